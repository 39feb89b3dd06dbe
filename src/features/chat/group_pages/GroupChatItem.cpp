/*
 * Fills one row of the group list and reports taps on it. A tap first clears the unread mark in
 * the shared group data and then tells the owner which group it was.
 */
#include "features/chat/group_pages/GroupChatItem.h"

#include "features/chat/group_pages/GroupChatOperate.h"
#include "features/chat/groups/ChatGroupData.h"
#include "tables/TableConfig.h"

void GroupChatItem::Init(int64_t id, bool isChosen, Callback<void(int64_t)> clickBgAction) {
  groupId = id;
  clickAction = std::move(clickBgAction);
  const ChatGroup* group = ChatGroupData::GetChatGroupData().GetChatGroup(id);
  // The id and the callback are already stored, so a tap still reports a group that is not found.
  if (!group) return;
  HeadGCIH->Init(*group);
  GroupNameText = group->Name;
  memberText = fmt::format("{}/{}", group->GetMemberNumber(), TableConfig::chatGroupMaxNumLimit);
  SelectedObject.SetActive(isChosen);
  // The chosen group shows no dot, even while its unread flag is set.
  RedPoint.SetActive(group->UnreadChatMsg && !isChosen);
}

void GroupChatItem::OnBackgroudClick() {
  auto& groups = ChatGroupData::GetChatGroupData();
  const ChatGroup* group = groups.GetChatGroup(groupId);
  if (group && group->UnreadChatMsg) groups.SetUnreadChatMsg(groupId, false);
  clickAction(groupId);
}

void GroupChatItem::OnRightBtnClick() { OpenPage<GroupChatOperate>(groupId); }
