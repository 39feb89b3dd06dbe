/*
 * Turns events into questions, tips and pages, wherever the player is. Listen ties each event to
 * its handler; both invitation handlers look up the people involved, then ask through
 * AskWithCountDown, and the answer goes to the server through ChatGroupData. The callbacks run
 * after the handlers have returned, so they capture ids and the group reference by value.
 */
#include "features/friends/boxes/FriendMessageBox.h"

#include "battle/BattleViewManager.h"
#include "data/common/ChatMarkup.h"
#include "features/chat/ChatMsgData.h"
#include "features/chat/Events.h"
#include "features/chat/GameInterface.h"
#include "features/chat/groups/ChatGroupData.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/friends/reports/ReportPage.h"
#include "features/team/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"

static const LoginDataEntry<FriendMessageBox> friendMessageBoxEntry;

void FriendMessageBox::Listen() {
  using namespace CommonEvent;
  On(ON_MESSAGE_BOX_MASTER_JUDGE_INVITE, &FriendMessageBox::ShowMessageBox_MasterJudgeInvite);
  On(ON_MESSAGE_BOX_CHAT_GROUP_INVITATION, &FriendMessageBox::ShowMessageBox_ChatGroupInvitation);
  // Team chat belongs to the team that was left, so its mini messages go once there is no team.
  On(ON_TEAM_STATE_CHANGE, [](bool hasTeam) {
    if (!hasTeam) ChatMsgData::GetChatMsgData().ClearMiniTeamChatMsg();
  });
  On(ON_POPUP_REPORT_PAGE, [](const ChatReportInfoData& whom) { OpenPage<ReportPage>(whom); });  // raised by scripts
  On(ON_FRIEND_UI_POPUP_WORD_TIP, [](const std::string& words) {                                 // raised by scripts
    if (!words.empty()) Tip(words);
  });
}

// Who does not answer in time has said no; who only closes the box has said nothing.
static void AskWithCountDown(std::string question, Callback<void(int)> answered) {
  // Both kinds of question share this one configured time. The timer sits on the left button,
  // whose answer is 0, the same as pressing no.
  const int seconds = GameInterface::GetTabConfig(FriendEnum::chatGroupInviteTime);
  MessageBoxManager::CreateMessageBox({.title = T("Tip"),
                                       .content = std::move(question),
                                       .callback = std::move(answered),
                                       .boxType = BoxType::TwoButtom,
                                       .isOpenClose = true,
                                       .timerType = BtnTimerType::LeftBtn,
                                       .timeSecond = static_cast<float>(seconds)});
}

void FriendMessageBox::ShowMessageBox_MasterJudgeInvite(int64_t inviterId, int64_t invitedId, int64_t chatGroupId) {
  const Contacter* inviter = FriendData::GetContacter(inviterId);
  const Contacter* invited = FriendData::GetContacter(invitedId);
  const ChatGroup* group = ChatGroupData::GetChatGroupData().GetChatGroup(chatGroupId);
  // The names for the question come from these three. If one is unknown, or a battle is on, the
  // invitation is dropped here and not kept for later.
  if (BattleViewManager::enabled() || !inviter || !invited || !group) return;
  AskWithCountDown(T("MasterJudgeInvitation", inviter->Friend->playerName, invited->Friend->playerName, group->Name),
                   [=](int choice) {
                     // 1 is yes and 0 is no, and either is sent as the verdict. A negative choice
                     // means that the box was closed, and then nothing is sent.
                     if (choice >= 0)
                       ChatGroupData::CSMasterJudgeResultRequest(inviterId, invitedId, chatGroupId, choice == 1);
                   });
}

void FriendMessageBox::ShowMessageBox_ChatGroupInvitation(int64_t inviterId,
                                                          const msg::Ref<msg::ChatGroupInfo>& group) {
  const Contacter* inviter = FriendData::GetContacter(inviterId);
  // Here the group comes with the event, as the player isn't in it yet and it need not be among
  // their own groups.
  if (BattleViewManager::enabled() || !inviter || !group) return;
  AskWithCountDown(T("ChatGroupInvitation", inviter->Friend->playerName, ChatMarkup::OfName(group->chatGroupName)),
                   [=](int choice) {
                     // Yes goes through JoinChatGroup, which checks the limit first; no is replied
                     // at once; a negative choice matches neither line.
                     if (choice == 1) JoinChatGroup(inviterId, group);
                     if (choice == 0)
                       ChatGroupData::CSReplyChatGroupInvitationRequest(inviterId, group->chatGroupId, false);
                   });
}

void FriendMessageBox::JoinChatGroup(int64_t inviterId, const msg::Ref<msg::ChatGroupInfo>& group) {
  auto& groups = ChatGroupData::GetChatGroupData();
  // Being at the limit is already too many: with a limit of 5, a player in 5 groups gets the tip
  // and one in 4 may join.
  if (groups.GetChatGroupNumber() >= GameInterface::GetTabConfig(FriendEnum::JOIN_CHAT_GROUP_COUNT_MAX))
    return Tip(T("AddChatGroupNumberMax"));
  // The group is entered locally before the acceptance is sent, without waiting for an answer.
  groups.CreateChatGroup(group);
  ChatGroupData::CSReplyChatGroupInvitationRequest(inviterId, group->chatGroupId, true);
}
