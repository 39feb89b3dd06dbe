#pragma once
#include "features/chat/group_pages/GroupChatItem.h"
#include "features/chat/group_pages/GroupChatTabType.h"
#include "features/chat/views/ContactChatTab.h"

// The tab "Groups" of the friends' page: the player's chat groups, and the chat of the chosen one or its settings.
class GroupChatTab : public FriendTabBase {
 public:
  void RegistHandler() override;
  void Refresh() override;
  void Release() override;

 private:
  void RefreshGroupInfo();
  void ClickGroupChatItemBg(int64_t groupId);
  void ClickChatGroupTab(GroupChatTabType type, int64_t groupId);
  void ShowChat();
  void ForgetGone();
  void OnNewGroup();
  void OnRedPoints(const Any&) { groups.Refresh(); }

  Ui<InfiniteList> groups{this, "groups"};
  Ui<Button> newGroupBtn{this, "newGroupBtn", &GroupChatTab::OnNewGroup};
  Ui<ContactChatTab> ChatTab{this, "ChatTab"};
  Ui<Node> ParentTransform{this, "ParentTransform"};
  FriendTabSlots sidePages{"GroupChatSet", "GroupChatInviteFriend"};

  int64_t curChatGroupId = 0;
  int64_t setGroupId = 0;  // whose settings stand in place of the chat
};
