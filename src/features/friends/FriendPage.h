#pragma once
#include "features/friends/FriendPageParam.h"
#include "features/friends/tabs/FriendTabBase.h"

// "UIFriendPage": friends, mail, and the groups that chat together.
class FriendPage : public QXPage {
 public:
  using Parameter = FriendPageParam;

  void OnCreate() override;
  void DoOpen() override;
  void DoReopen() override { ShowWanted(); }
  void DoClose(bool immediately) override;

 private:
  void ShowWanted();
  void ShowFriendTab(FriendPageType type, std::vector<Any> params = {});

  UiList<Toggle> FriendTabBtns{this, "FriendTabBtns"};
  Ui<Node> FriendTabParent{this, "FriendTabParent"};
  FriendTabSlots tabs{"FriendTab", "MailPage", "ChatGroupTab"};
};
