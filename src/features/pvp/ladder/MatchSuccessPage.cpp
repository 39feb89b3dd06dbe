/*
 * Shows a found match with a countdown and lets the player report ready. The page follows the
 * ladder controller's state: LadderMatch4ReadyState offers the button, LadderReadyState shows the
 * waiting hint, and with neither the page closes as soon as it opens. The button sends the
 * request, and the ready event swaps button for hint and loads the fight's prefab. When time runs
 * out, a player who was ready goes back to searching and the prefab is unloaded; either way the
 * page closes.
 */
#include "features/pvp/ladder/MatchSuccessPage.h"

#include "base/AnyOf.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "features/pvp/Events.h"
#include "features/pvp/ladder/TableHeadIconBlo.h"
#include "features/pvp/LadderFightVS.h"
#include "features/pvp/LadderManager.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GamePlayerManager.h"

static PageClass<MatchSuccessPage> matchSuccessPageEntry{"MatchedPage", PopUp};

static LadderController& Match() { return *LadderManager::Instance().ladderController; }

void MatchSuccessPage::DoOpen() {
  QXPage::DoOpen();
  const bool isAwaited = Match().CurrentAs<LadderMatch4ReadyState>() || Match().CurrentAs<LadderReadyState>();
  if (!isAwaited) return Close();  // called off while another page or a fight lay above
  StopPlayer();
  On(CommonEvent::ON_LADDER_READR_STATE, &MatchSuccessPage::ReadyCallBack);
  On(CommonEvent::ON_CLOSE_MATCH_SUCCESS, [this] { Close(); });
  match = Param<MatchSuccessPageParam>();
  // Takes off the whole seconds since the match was found, so a page opened late shows what is
  // left: 30000 with 4700 gone leaves 26000.
  match.milliseconds -= (ServerTimerTool::CurrentUTCJavaTime() - match.foundAt) / 1000 * 1000;
  readyBtn.SetActive(Match().CurrentAs<LadderMatch4ReadyState>());
  readyTips.SetActive(Match().CurrentAs<LadderReadyState>());
  challengeState.SetActive(LadderManager::Instance().challengeIsReady);
  // A late opening can make the rest negative, hence the floor at zero. The remainder keeps to
  // seconds within a minute: 75000 shows 15.
  time = std::max<int64_t>(match.milliseconds, 0) / 1000 % 60;
  ShowPlayers();
  CallEvery(1, 1, {this, &MatchSuccessPage::CountDown});
}

void MatchSuccessPage::StopPlayer() {
  AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  GamePlayerManager::Instance().PlayerStopMovement();
  EventManager::TriggerEvent(CommonEvent::ON_STOP_PLOT);
  EventManager::TriggerEvent(CommonEvent::ON_STOP_DIALOG);
}

// Who the opponent is stays open until the fight.
void MatchSuccessPage::ShowPlayers() {
  const auto captain = Role().GetCaptainHero();
  const auto strangers = TableHeadIconBlo::GetHeadIconListByType(match.areaType);
  // An entry is drawn from the list and dereferenced below, so an empty list has to leave first.
  if (strangers.empty()) return;
  myIcon = captain ? captain->GetHeroIcon() : "";
  challengerIcon = AnyOf(strangers)->iconName;
  playerInfo = T("serverContent", Me().serverId, Me().playerName);
  challengerInfo = T("MatchPlayer");
}

void MatchSuccessPage::OnClickReadyBtn() {
  // The state may have moved on since the button was shown; the click then sends nothing.
  if (auto* found = Match().CurrentAs<LadderMatch4ReadyState>()) found->ReadyRequest();
}

void MatchSuccessPage::ReadyCallBack() {
  readyBtn.SetActive(false);
  readyTips.SetActive(true);
  LadderFightVS::Load("Prefab/LadderFight");
}

void MatchSuccessPage::CountDown() {
  // Tested before the second is taken off, so 0 stays in view until the next call: 1000 becomes 0
  // now, and the call after that gives up.
  if (match.milliseconds < 1) return GoOnWithoutOpponent();
  match.milliseconds -= 1000;
  time = std::max<int64_t>(match.milliseconds, 0) / 1000 % 60;
  readyBtn.SetActive(Match().CurrentAs<LadderMatch4ReadyState>());
  if (LadderManager::Instance().challengeIsReady) challengeState.SetActive(true);
}

void MatchSuccessPage::GoOnWithoutOpponent() {
  if (Match().CurrentAs<LadderReadyState>()) {
    LadderManager::Instance().SearchOn(match.areaType);
    LadderFightVS::UnLoad();
  }
  Close();
}

void MatchSuccessPage::DoClose(bool immediately) {
  // Ends the countdown, which must not go on for a closed page.
  CancelCalls();
  QXPage::DoClose(immediately);
}

MatchSuccessPageParam MatchSuccessPage::Sample() {
  constexpr int ladder = std::to_underlying(LadderType::SSR);
  // DoOpen closes the page unless a match is pending, so the controller is told of one before the
  // parameters are returned.
  Match().FollowServer(ladder, msg::IntegralState::MATCHSUCCESS);
  return {ladder, 30'000};
}
