#pragma once
#include <set>
#include "engine/widgets/Choices.h"

#include "engine/lists/InfiniteList.h"
#include "features/friends/tabs/FriendTabBase.h"

// Names the player's groups of friends, and moves or removes friends whom the player has ticked.
class EditGroupTab : public FriendTabBase {
 public:
  static constexpr int EditGropuNumber = 4;

  void RegistHandler() override;
  void Init() override;
  void Refresh() override;

 private:
  void ShowGroup(int group);
  void ShowFriends();
  void OnGroupSetNameBtnClick();
  void Rename(const std::string& typed) const;
  void MoveTo(int group);
  void OnDelFriendsBtnClick();
  void OnCloseBtnClick();
  void ShowMode() const;
  void SwitchMode(int mode) { Run(ChooseMode(mode)); }
  Routine ChooseMode(int mode);

  Choices<Toggle> GroupTabBtns{this, "GroupTabBtns", EditGropuNumber, &EditGroupTab::ShowGroup};
  Choices<Button> GroupBtns{this, "GroupBtns", EditGropuNumber, &EditGroupTab::MoveTo};  // where the ticked ones may go
  Choices<Toggle> Toggles{this, "Toggles", 3, &EditGroupTab::SwitchMode};  // whose messages in groups the player gets
  Ui<Button> GroupSetNameBtn{this, "GroupSetNameBtn", &EditGroupTab::OnGroupSetNameBtnClick};
  Ui<Button> DelFriendsBtn{this, "DelFriendsBtn", &EditGroupTab::OnDelFriendsBtnClick};
  Ui<Button> CloseBtn{this, "CloseBtn", &EditGroupTab::OnCloseBtnClick};
  Ui<Text> GroupContacterNumber{this, "GroupContacterNumber"};
  Ui<InfiniteList> ContactParent{this, "ContactParent"};
  Ui<Node> emptyText{this, "emptyText"};

  int currentContactGroup = 0;
  std::set<int64_t> ticked;
};
