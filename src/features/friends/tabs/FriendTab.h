#pragma once
#include "engine/widgets/Choices.h"
#include "features/friends/tabs/FriendTabBase.h"

// The player's friends: the latest contacts, the groups, and who might become one. In the head stands how the player
// shows to them.
class FriendTab : public FriendTabBase {
 public:
  void RegistHandler() override;
  void Refresh() override;
  void Release() override;

 private:
  enum Tabs { RecentContact, Group, AddFriend, EditGroup };
  void ClickFriendTab(int tab, std::vector<Any> params = {});
  void ChooseTab(int tab) { ClickFriendTab(tab); }
  void PopupEditGroupWindow(bool show) { ClickFriendTab(show ? EditGroup : Group); }
  void OnStateSettingBtnClick();
  void RefreshStateInfo();

  Choices<Toggle> FriendTabOffBtns{this, "FriendTabOffBtns", 3, &FriendTab::ChooseTab};
  Ui<Node> head{this, "head"};
  Ui<Node> FriendTabParent{this, "FriendTabParent"};
  Ui<Node> onlineIcon{this, "onlineIcon"}, busyIcon{this, "busyIcon"};
  Ui<Text> OnlineText{this, "OnlineText"};
  Ui<Button> StateSettingBtn{this, "StateSettingBtn", &FriendTab::OnStateSettingBtnClick};
  FriendTabSlots tabs{"RecentContact", "Group", "AddFriend", "EditorGroup"};
};
