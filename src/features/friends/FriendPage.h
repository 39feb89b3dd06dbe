#pragma once
#include "engine/widgets/Choices.h"
#include "features/friends/FriendPageParam.h"
#include "features/friends/tabs/FriendTabBase.h"

// "UIFriendPage": friends, mail, and the groups that chat together.
class FriendPage : public QXPage {
 public:
  using Parameter = FriendPageParam;

  void DoOpen() override;
  void DoReopen() override { ShowWanted(); }
  void DoClose(bool immediately) override;

 private:
  void ShowWanted();
  void ShowFriendTab(FriendPageType type, std::vector<Any> params = {});
  void ChooseTab(FriendPageType type) { ShowFriendTab(type); }

  Choices<Toggle> FriendTabBtns{this, "FriendTabBtns", 3, &FriendPage::ChooseTab};
  Ui<Node> FriendTabParent{this, "FriendTabParent"};
  FriendTabSlots tabs{"FriendTab", "MailPage", "ChatGroupTab"};
};
