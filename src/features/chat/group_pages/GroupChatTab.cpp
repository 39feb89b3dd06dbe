#include "features/chat/group_pages/GroupChatTab.h"

#include "features/chat/group_pages/MessageBox_CreateChatGroup.h"
#include "features/chat/groups/ChatGroupData.h"
#include "ui/red_points/RedPointTips.h"

static Class<GroupChatTab> groupChatTabEntry{"GroupChatTab"};

static ChatGroupData& Groups() { return ChatGroupData::GetChatGroupData(); }

void GroupChatTab::RegistHandler() {
  using enum CommonEvent::Id;
  On(ON_POPUP_GROUP_CHAT_TAB, &GroupChatTab::ClickChatGroupTab);
  On(ON_CREATE_CHAT_GROUP, &GroupChatTab::RefreshGroupInfo);
  On(ON_GET_CHAT_GROUP, &GroupChatTab::RefreshGroupInfo);
  On(ON_MODIFY_GROUP_CHAT_NAME, [this] { RefreshGroupInfo(); });
  On(ON_ADD_GROUP_CHAT_MEMBER, [this](int64_t, int64_t) { RefreshGroupInfo(); });
  On(ON_CHAT_GROUP_NEW_MSG, [this](int64_t, int64_t) { RefreshGroupInfo(); });
  On(ON_QUIT_GROUP_CHAT, [this](int64_t, int64_t) { ForgetGone(); });
  On(ON_DISBAND_GROUP_CHAT, [this](int64_t) { ForgetGone(); });
}

void GroupChatTab::Refresh() {
  ChatGroupData::CSGetChatGroupRequest();
  RefreshGroupInfo();
  ShowChat();
}

void GroupChatTab::RefreshGroupInfo() {
  std::vector<int64_t> ids;
  bool isUnread = false;
  for (const auto& group : Groups().chatGroupList) {
    ids.push_back(group->Id);
    isUnread = isUnread || group->UnreadChatMsg;
  }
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
  if (!Groups().GetChatGroup(groupId)) return;
  ChatTab.SetActive(false);
  ParentTransform.SetActive(true);
  sidePages.Show(std::to_underlying(type) - 1, *ParentTransform, {groupId});
}

void GroupChatTab::ForgetGone() {
  const bool isGone = curChatGroupId != 0 && !Groups().GetChatGroup(curChatGroupId);
  if (isGone) curChatGroupId = 0;
  RefreshGroupInfo();
  if (isGone) ShowChat();
}

void GroupChatTab::OnNewGroup() { MessageBox_CreateChatGroup::CreateGroup(); }

void GroupChatTab::Release() {
  sidePages.Reset();
  ChatTab->CloseTab();
  curChatGroupId = 0;
}
