#pragma once
#include "features/friends/tabs/FriendTabBase.h"

// The player's friends: the latest contacts, the groups, and who might become one. In the head stands how the player
// shows to them.
class FriendTab : public FriendTabBase {
 public:
  void OnCreate() override;
  void RegistHandler() override;
  void Refresh() override;
  void Release() override;

 private:
  enum Tabs { RecentContact, Group, AddFriend, EditGroup };
  void ClickFriendTab(int tab, std::vector<Any> params = {});
  void PopupEditGroupWindow(bool show) { ClickFriendTab(show ? EditGroup : Group); }
  void OnStateSettingBtnClick();
  void RefreshStateInfo();

  UiList<Toggle> FriendTabOffBtns{this, "FriendTabOffBtns"};
  Ui<Node> head{this, "head"};
  Ui<Node> FriendTabParent{this, "FriendTabParent"};
  Ui<Node> onlineIcon{this, "onlineIcon"}, busyIcon{this, "busyIcon"};
  Ui<Text> OnlineText{this, "OnlineText"};
  Ui<Button> StateSettingBtn{this, "StateSettingBtn", &FriendTab::OnStateSettingBtnClick};
  FriendTabSlots tabs{"RecentContact", "Group", "AddFriend", "EditorGroup"};
};
