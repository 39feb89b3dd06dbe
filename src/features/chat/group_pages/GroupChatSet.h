/*
 * Binds the widgets of a group's settings page, by name, to the methods that answer them. Texts
 * show the group's name, notice and number; the buttons and the two toggles call the private
 * handlers. The handlers share one group id and one set of player ids, so both have to fit the
 * group on show.
 */
#pragma once
#include <set>

#include "engine/lists/InfiniteList.h"
#include "features/chat/groups/ChatGroup.h"
#include "features/friends/tabs/FriendTabBase.h"

// The settings of one chat group and its members. Most of them are the master's.
class GroupChatSet : public FriendTabBase {
 public:
  void OnCreate() override;
  void RegistHandler() override;
  void Init() override;
  void Refresh() override;

 private:
  const ChatGroup* Group() const;
  bool IsMaster() const;
  void ShowMembers();
  std::string RoleOf(int64_t playerId) const;

  void Rename();
  void ChangeNotice();
  void RejectMembers();
  void OnNewMsgAttention(bool isOn);
  void OnOnlyMasterCanInvite(bool isOn);

  Ui<Text> GroupChatNameText{this, "GroupChatNameText"}, GroupChatNoticeText{this, "GroupChatNoticeText"};
  Ui<Text> GroupNumberText{this, "GroupNumberText"};
  Ui<Button> GroupChatChangeNameBtn{this, "GroupChatChangeNameBtn", &GroupChatSet::Rename};
  Ui<Button> GroupChatChangeNoticeBtn{this, "GroupChatChangeNoticeBtn", &GroupChatSet::ChangeNotice};
  Ui<Button> RejectMemberBtn{this, "RejectMemberBtn", &GroupChatSet::RejectMembers};
  Ui<Button> AddGO{this, "AddGO"}, CloseBtn{this, "CloseBtn"};
  Ui<Toggle> NewMsgAttentionToggle{this, "NewMsgAttentionToggle", &GroupChatSet::OnNewMsgAttention};
  Ui<Toggle> OnlyMasterCanInviteToggle{this, "OnlyMasterCanInviteToggle", &GroupChatSet::OnOnlyMasterCanInvite};
  Ui<InfiniteList> members{this, "members"};

  // 0 stands for no group, as it does in GroupChatTab, which hands the id over when it opens the
  // page.
  int64_t groupId = 0;
  // A set, so a player id is held once however often it is put in.
  std::set<int64_t> ticked;
};
