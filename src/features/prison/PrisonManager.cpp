#include "features/prison/PrisonManager.h"

#include "battle/BattleViewManager.h"
#include "battle/FightType.h"
#include "data/common/Arguments.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "features/bounty/BountyHuntManager.h"
#include "features/chat/messages/TextChatMsg.h"
#include "features/friends/FriendData.h"
#include "features/prison/Events.h"
#include "features/town/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/common.h"
#include "startup/GameMain.h"
#include "story/dialogs/DialogHelper.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

using namespace CommonEvent;

static const LoginDataEntry<PrisonManager> prisonManagerEntry;

static void PrisonNotice(const std::string& words) {
  MessageBoxManager::CreateMessageBox({.name = MessageBoxManager::MessageBoxType::PrisonOutBox,
                                       .title = T("PrisonOut_Tips"),
                                       .content = words,
                                       .boxType = BoxType::TwoButtom});
}

void PrisonManager::Reset() {
  state = PrisonState::OutPrison;
  canPriosnOut = false;
  killingTooMuchToPrison = 0;
  prisonEndTime = {};
  wardenFightResult.reset();
}

void PrisonManager::Listen() {
  const auto fight = [] { GameMain::ToBattle(FightType::ChallengeWarden); };
  On(&PrisonManager::ReceivePrisonInfo);
  On(&PrisonManager::ReceivePayResult);
  On([fight](const msg::SCSelfWardenFight&) { fight(); });
  On([fight](const msg::SCHelpWardenFight&) { fight(); });
  On([this](const msg::SCKillMuchToPrison& told) { killingTooMuchToPrison = told.killNum; });
  On([this](const msg::SCRequestPrisonOut&) {
    state = PrisonState::OutPrison;
    EventManager::TriggerEvent(ON_PrisonOut);
  });
  On([](const msg::SCGuaranteeSuccess&) { PrisonNotice(T("PrisonOut_Guarantee")); });
  On(&PrisonManager::HelpWardenFightResult);
  On([](const msg::SCRequestGuarantee& reply) { RequestGaurenteeResult(reply); });
  On([](const msg::SCInviteRescue& call) { ReceiveARescueRequest(call); });
  HearChoices();

  // What the town has kept for the player until now.
  On(ON_HelpWardenFightResult, [this](const Message& result) {
    if (const auto* told = result.As<msg::SCHelpWardenFightSuccess>()) HelpWardenFightResult(*told);
  });
  On(ON_WardenFightResult, [](const Message& result) {
    constexpr int won = 90835, lost = 90836;
    const auto* told = result.As<msg::SCWardenFightResult>();
    if (told && told->isForSelf == 1) DialogHelper::OpenDialog(told->isWin == 1 ? won : lost);
  });
}

// What the gatekeeper offers.
void PrisonManager::HearChoices() {
  On(ON_RequestGuarantee, &PrisonManager::RequestFriendGuarantee);
  On(ON_Boss_Challenge, &PrisonManager::ChallengeTheWarden);
  On(ON_PayARansom, &PrisonManager::PayARansom);
  On(ON_CheckTheDetainees, [] { OpenPage("PrisonPage/ListOfDetainees"); });
  On(ON_SE_RequestPrisonOut, &PrisonManager::SendMessagePrisonOut);
}

bool PrisonManager::IsFree() const {
  if (canPriosnOut) GlobalLazyMessageManager::Instance().CreateGlobalPopTip("InPrison_CanOut");
  return canPriosnOut;
}

void PrisonManager::RequestFriendGuarantee() {
  if (IsFree()) return;
  if (FriendData::GetDoubleFriends().empty()) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("NoOneCanGuaranteeYou");
  } else {
    OpenPage("PrisonPage/FriendGuarantee");
  }
}
void PrisonManager::ChallengeTheWarden() {
  if (!IsFree()) Tell(msg::CSSelfWardenFight{});
}
void PrisonManager::PayARansom() {
  if (!IsFree()) Tell(msg::CSPayForFreedom{.isPreview = 1});
}
void PrisonManager::SendMessagePrisonOut() { Tell(msg::CSRequestPrisonOut{}); }
void PrisonManager::RequestFriendHelp() { OpenPage("PrisonPage/SeekHelp"); }

void PrisonManager::ReceivePrisonInfo(const msg::SCPrisonInfo& info) {
  state = info.isInPrison == 1 ? PrisonState::InPrison : PrisonState::OutPrison;
  prisonEndTime = Date::FromUnix(ServerTimerTool::CurrentUTCJavaTime() + info.prisonSurplusTime);
  EventManager::TriggerEvent(ON_SCPrisonInfo, info);
}

void PrisonManager::ReceivePayResult(const msg::SCPayForFreedom& reply) {
  if (reply.isPreview != 1) return Tell(msg::CSPrisonInfo{});
  const TimeSpan left = prisonEndTime - ServerTimerTool::CurrentUTCTime();
  const int price = reply.cost ? int(reply.cost->num) : 0;
  MessageBoxManager::CreateMessageBox(
      {.title = T("PrisonOut_Pay"),
       .content = T("PrisonOut_Time", std::max(static_cast<int64_t>(left.TotalMinutes()), int64_t{0}), price),
       .callback = IfConfirmed([] { Tell(msg::CSPayForFreedom{}); }),
       .boxType = BoxType::TwoButtom});
}

void PrisonManager::HelpWardenFightResult(const msg::SCHelpWardenFightSuccess& told) {
  if (BattleViewManager::enabled() && !wardenFightResult) {
    wardenFightResult = FightResult{told, false};
    return;
  }
  PrisonNotice(T("PrisonOut_FriendHelp", ChatMarkup::OfName(told.helpPlayerName)));
}

// The friend reads of it in their chat.
void PrisonManager::RequestGaurenteeResult(const msg::SCRequestGuarantee& reply) {
  const TextChatMsg words(Me().playerId, ServerTimerTool::CurrentUTCJavaTime(), T("Prison_RequestFriendGuarantee"),
                          false);
  msg::ContacterChatInfo letter = words.GenerateCCI().value();
  letter.fromId = Me().playerId;
  Tell(msg::CSSendContacterChat{.msg = letter, .toId = reply.friendPlayerId});
  EventManager::TriggerEvent(ON_RequestGaurentee, reply);
}

void PrisonManager::ReceiveARescueRequest(const msg::SCInviteRescue& call) {
  constexpr int accepted = 1;
  constexpr float patience = 30;
  const int64_t friendId = call.beRescuedId;
  std::string name;
  for (const Contacter* known : FriendData::GetDoubleFriends()) {
    if (known->Friend->playerId == friendId) name = known->Friend->playerName;
  }
  MessageBoxManager::CreateMessageBox({.name = MessageBoxManager::MessageBoxType::RescueRequestBox,
                                       .title = T("BeConvoy_SeekHelp"),
                                       .content = T("BeConvey_HelpContent", name),
                                       .callback =
                                           [friendId](int answer) {
                                             if (answer == accepted)
                                               BountyHuntManager::Instance().AutoPathRescue.SetState(true, friendId);
                                             Tell(msg::CSConfirmInviteRescue{friendId, answer});
                                           },
                                       .destorySame = true,
                                       .boxType = BoxType::TwoButtom,
                                       .timerType = BtnTimerType::RightBtn,
                                       .timeSecond = patience});
}
