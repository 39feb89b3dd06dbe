/*
 * Shows the player's chat groups as a list, with the chosen group's chat beside it or a side page
 * in the chat's place. Events from ChatGroupData end in RefreshGroupInfo, which builds the list
 * anew from the shared group data, so the tab itself keeps no groups, only two ids. curChatGroupId
 * says whose chat is open and setGroupId whose side page is; 0 means none. ShowChat is the way
 * back from a side page.
 */
#include "features/chat/group_pages/GroupChatTab.h"

#include "data/red_points/RedPointTips.h"
#include "features/chat/Events.h"
#include "features/chat/group_pages/MessageBox_CreateChatGroup.h"
#include "features/chat/groups/ChatGroupData.h"
#include "framework/tools/DataMessageTool.h"

static Class<GroupChatTab> groupChatTabEntry{"GroupChatTab"};

static ChatGroupData& Groups() { return ChatGroupData::GetChatGroupData(); }

void GroupChatTab::RegistHandler() {
  using namespace CommonEvent;
  On(ON_POPUP_GROUP_CHAT_TAB, &GroupChatTab::ClickChatGroupTab);
  On(ON_CREATE_CHAT_GROUP, &GroupChatTab::RefreshGroupInfo);
  On(ON_GET_CHAT_GROUP, &GroupChatTab::RefreshGroupInfo);
  On(ON_MODIFY_GROUP_CHAT_NAME, [this] { RefreshGroupInfo(); });
  On(ON_ADD_GROUP_CHAT_MEMBER, &GroupChatTab::RefreshGroupInfo);
  On(ON_CHAT_GROUP_NEW_MSG, &GroupChatTab::RefreshGroupInfo);
  On(ON_QUIT_GROUP_CHAT, &GroupChatTab::ForgetGone);
  On(ON_DISBAND_GROUP_CHAT, &GroupChatTab::ForgetGone);
  // Kept in a variable and copied into the clean-up below, so that what is removed equals what was
  // added.
  const DataMessageTool::DataMessageHandler pointsChanged{this, &GroupChatTab::OnRedPoints};  // somebody has written
  DataMessageTool::AddHandler(RedPointTips::Changed, pointsChanged);
  Lasting().Add([=] { DataMessageTool::RemoveHandler(RedPointTips::Changed, pointsChanged); });
}

void GroupChatTab::Refresh() {
  // Sends nothing once the groups are loaded. Until then the list below may be empty;
  // ON_GET_CHAT_GROUP draws it again when the answer is there.
  ChatGroupData::CSGetChatGroupRequest();
  RefreshGroupInfo();
  ShowChat();
}

void GroupChatTab::RefreshGroupInfo() {
  std::vector<int64_t> ids;
  bool isUnread = false;
  for (const auto& group : Groups().chatGroupList) {
    ids.push_back(group->Id);
    // The group whose chat is open does not count as unread, even if its mark is set.
    isUnread = isUnread || (group->UnreadChatMsg && group->Id != curChatGroupId);
  }
  // This only puts the red point out. Lighting it is not done here.
  if (!isUnread) ShowRedPoint(msg::RedPointType::GROUP_MESSAGE, false);
  groups.Show(ids, [this](GroupChatItem& row, int64_t id) {
    row.Init(id, id == curChatGroupId, {this, &GroupChatTab::ClickGroupChatItemBg});
  });
}

void GroupChatTab::ClickGroupChatItemBg(int64_t groupId) {
  curChatGroupId = groupId;
  RefreshGroupInfo();
  ShowChat();
}

void GroupChatTab::ShowChat() {
  // Reset before anything is shown, so that ForgetGone no longer takes a closed side page for an
  // open one.
  setGroupId = 0;
  sidePages.Close();
  ParentTransform.SetActive(false);
  if (curChatGroupId != 0) {
    ChatTab->Init(ChatType::Group, 0, curChatGroupId);
  } else {
    ChatTab->SetBlank(true, ChatType::Group);
  }
  ChatTab->ShowTab(std::vector<Any>());
  ChatTab.SetActive(true);
}

// The settings stand where the chat was; it goes on behind them.
void GroupChatTab::ClickChatGroupTab(GroupChatTabType type, int64_t groupId) {
  if (type == GroupChatTabType::Chat) return ShowChat();
  // The group may have gone since the button was drawn; then the present view stays.
  if (!Groups().GetChatGroup(groupId)) return;
  setGroupId = groupId;
  ChatTab.SetActive(false);
  ParentTransform.SetActive(true);
  // Chat has no side page, so the others move down by one: Set is 1 and opens slot 0, InviteFriend
  // is 2 and opens slot 1.
  sidePages.Show(std::to_underlying(type) - 1, *ParentTransform, {groupId});
}

// Runs when somebody leaves a group or a group ends. If another member left, the group is still
// found and only the list is drawn again.
void GroupChatTab::ForgetGone() {
  const auto isGone = [](int64_t groupId) { return groupId != 0 && !Groups().GetChatGroup(groupId); };
  const bool endsChat = isGone(curChatGroupId);
  // Cleared before the list is drawn, so that no row is compared with a group that is gone.
  if (endsChat) curChatGroupId = 0;
  RefreshGroupInfo();
  // A side page can belong to a group other than the open chat. If only that one is gone, the chat
  // that was open comes back.
  if (endsChat || isGone(setGroupId)) ShowChat();
}

void GroupChatTab::OnNewGroup() { MessageBox_CreateChatGroup::CreateGroup(); }

void GroupChatTab::Release() {
  sidePages.Reset();
  ChatTab->CloseTab();
  curChatGroupId = 0;
}
