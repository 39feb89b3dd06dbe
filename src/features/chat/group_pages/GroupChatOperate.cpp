/*
 * Offers the actions on one group: settings, clearing its messages, quitting and disbanding.
 * DoOpen takes the group's id, and later steps look the group up again by it. Quitting and
 * disbanding first check who is the master, then ask, and send their request from the answer's
 * callback.
 */
#include "features/chat/group_pages/GroupChatOperate.h"

#include "data/player/PlayerData.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/chat/group_pages/GroupChatTabType.h"
#include "features/chat/groups/ChatGroupData.h"
#include "ui/MessageBoxManager.h"

static PageClass<GroupChatOperate> groupChatOperateEntry{"GroupChatOperate", PopUp};

static const ChatGroup* GroupOf(int64_t id) { return ChatGroupData::GetChatGroupData().GetChatGroup(id); }

// The first group in the list, or 0 if there are none.
int64_t GroupChatOperate::Sample() {
  const auto& all = ChatGroupData::GetChatGroupData().chatGroupList;
  return all.empty() ? 0 : all.front()->Id;
}

void GroupChatOperate::DoOpen() {
  QXPage::DoOpen();
  groupId = Param<int64_t>();
  const ChatGroup* group = GroupOf(groupId);
  if (!group) return Close();
  HeadGCIH->Init(*group);
  GroupNameText = group->Name;
  // The ids that come with the events are not compared. What counts is whether the group can still
  // be found, so the page stays when another member quits. The group data must have changed before
  // the event is raised.
  const auto closeIfGone = [this] {
    if (!GroupOf(groupId)) Close();
  };
  On(CommonEvent::ON_QUIT_GROUP_CHAT, [=](int64_t, int64_t) { closeIfGone(); });
  On(CommonEvent::ON_DISBAND_GROUP_CHAT, [=](int64_t) { closeIfGone(); });
}

// An unknown group counts as not being the master, so disbanding is refused while quitting goes on
// to the question.
bool GroupChatOperate::IsMaster() const {
  const ChatGroup* group = GroupOf(groupId);
  return group && group->MasterPlayerId == Me().playerId;
}

void GroupChatOperate::OnGroupChatSet() {
  Close();
  EventManager::TriggerEvent(CommonEvent::ON_POPUP_GROUP_CHAT_TAB, GroupChatTabType::Set, groupId);
}

void GroupChatOperate::OnClearChats() {
  Close();
  ChatMsgData::GetChatMsgData().ClearGroupChatMsg(groupId);
  EventManager::TriggerEvent(CommonEvent::ON_CLEAR_GROUP_CHAT_MSG, groupId);
}

// The answer may come after the page has gone, so the callback holds a Handle to test and its own
// copy of the id. Choice 1 sends the request; whatever the choice, the page closes if it still
// exists.
void GroupChatOperate::AskThen(const char* question, void (*request)(int64_t)) {
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = T(question),
                                       .callback =
                                           [self = Handle(this), request, id = groupId](int choice) {
                                             if (choice == 1) request(id);
                                             if (self) self->Close();
                                           },
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom});
}

void GroupChatOperate::OnQuitGroupChat() {
  // A master cannot quit and can only disband, and for the others it is the other way round.
  if (IsMaster()) return Tip(T("MasterCannotQuitChatGroup"));
  AskThen("QuitChatGroup", &ChatGroupData::CSQuitChatGroupRequest);
}

void GroupChatOperate::OnDisbandGroupChat() {
  if (!IsMaster()) return Tip(T("CanMasterDisbandChatGroup"));
  AskThen("DisbandChatGroup", &ChatGroupData::CSDepartChatGroupRequest);
}
