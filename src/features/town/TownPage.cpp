#include "features/town/TownPage.h"

#include "battle/BattleViewManager.h"
#include "common/SceneChecks.h"
#include "data/items/BagData.h"
#include "data/player/DrugsData.h"
#include "data/player/StaticData.h"
#include "data/red_points/RedPointTips.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/Events.h"
#include "features/guide/SkipNewUserMgr.h"
#include "features/mini_games/cooking/SpringActiveDataMgr.h"
#include "features/prison/Events.h"
#include "features/pvp/Events.h"
#include "features/tasks/TaskLogic.h"
#include "features/team/Events.h"
#include "features/town/buttons/TownAction.h"
#include "features/town/Events.h"
#include "features/town/left_bar/TownLeftBar.h"
#include "features/town/widgets/BuyGiftAppear.h"
#include "platform/Events.h"
#include "platform/PlatformSDK.h"
#include "platform/SDKChannels.h"
#include "protocol/bounty_and_prison.h"
#include "protocol/common.h"
#include "protocol/lucky_draws.h"
#include "scene/Events.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "story/PlotManager.h"
#include "tables/TableActivityEntrance.h"
#include "ui/Events.h"
#include "ui/red_points/RedPointCheckMethod.h"

using enum msg::RedPointType;

static PageClass<TownPage> townPageEntry{"TownPage", ScenePage, {{"Press", &TownPage::Press}}};

void TownPage::OnCreate() {
  autoHpBtn->glow = {this, &TownPage::ShowGlow};
  drugsBtn->onClick.Add([this] { Press("drugsBtn"); });
  values->pickFightMode = [this] {
    if (fightModelPanel->isShow()) {
      fightModelPanel->ClosePanel();
    } else {
      fightModelPanel->OpenPanel();
    }
  };
}

void TownPage::Press(std::string name) { TownAction::Press(name); }

void TownPage::OnFrame() {
  const bool isUnderDrugs = !Data<DrugsData>().buffs.empty();
  if (drugsBtn->node.Active() != isUnderDrugs) drugsBtn.SetActive(isUnderDrugs);
  hpEffect2.SetActive(TheClock().time < healingEnd);
  hpEffect3.SetActive(TheClock().time < lastingHealingEnd);
}

void TownPage::DoOpen() {
  QXPage::DoOpen();
  Register();
  Come();
  SkipNewUserMgr::SendSkipNewUser();
  if (Root().login.turnOpen && !CommonMethod::IsInFieldAndCanFight(false)) Tell(msg::CSGetTurnTableInfo{});
  if (Root().GetActivityOpenState(msg::KeyValueEnum::SpringActivity)) SpringActiveDataMgr::SendGetCookInfo();
  if (SDKChannels::IsAliSDK()) PlatformSDK::GetIfHasCoupon();
  SetUnionBtnsVisible();
}

void TownPage::DoReopen() {
  QXPage::DoReopen();
  Come();
  RefreshStates();
  bountyHunt->ShowHideBountyHuntButton();
  autoHpBtn->UpdateHpItem();
  mount->CheckRideMountState();
}

void TownPage::Come() {
  Tell(msg::CSPrisonInfo{});
  ResumePlotQueue();
  ShowAllTaskUIEffect();
  onlineReward->Refresh();
  if (triggerGiftEffet) {  // the page was hidden during its flight
    Destroy(std::exchange(triggerGiftEffet, nullptr));
    giftIcon.SetActive(true);
  }
  Data<BuyGiftAppear>().CheckNeedOpenEffect();
  PlayHideTween(false, false);
  RedPointCheckMethod::ShowFormationRedPoint();
  ShowLadderProp();
  RefreshSpecialRedPoint();
}

// Battles and stories may leave something to tell.
void TownPage::RefreshStates() {
  bot->OnBotStateChange();
  bountyHunt->RefreshBountyHuntButtons();
}

void TownPage::DoRefresh() {
  RefreshStates();
  sideButtons->Refresh();
  RefreshSpecialRedPoint();
}

void TownPage::DoClose(bool immediately) {
  if (leftBar) leftBar->Hide();
  fightModelPanel->ClosePanel();
  QXPage::DoClose(immediately);
  PausePlotQueue(*this);
  EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect);
}

void TownPage::NotifyCoverPageOpen(const std::string& coverPageName) {
  QXPage::NotifyCoverPageOpen(coverPageName);
  if (coverPageName != "UITaskPage" && coverPageName != "UIChannelPage") PausePlotQueue(*this);
  if (coverPageName == "MatchedPage") SetLadderPropWin(false);
  EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect);
}

void TownPage::NotifyCoverPageRemove() {
  ResumePlotQueue();
  ShowAllTaskUIEffect();
  ShowLadderProp();
  PlayHideTween(false, true);
  mainMenu->CheckBagBox();
  RefreshSpecialRedPoint();
  QXPage::NotifyCoverPageRemove();
}

// The parts of the page hear for themselves.
void TownPage::Register() {
  using namespace CommonEvent;
  On(On_ClickPlayerLink2TownPage, &TownPage::OnClickPlayerLink2TownPage);
  On(ON_LADDER_REFRESH, &TownPage::ShowLadderProp);
  On(ON_AUTOCHESS_MATCH_INFO_UPDATE, &TownPage::ShowLadderProp);
  On(ON_JOIN_TEAM, &TownPage::OnJoinTeam);
  On(ACTIVITY_ONLINEREWARD, [this] { onlineReward->Refresh(); });
  On(ACTIVITY_BUYGIFT, &TownPage::SetBuyGiftEffect);
  On(ACTIVITY_LIMITGIFTICON, [this] { giftIcon.SetActive(true); });
  On(ON_SCPrisonInfo, &TownPage::SetLeftBar);
  On(ON_PrisonOut, &TownPage::TriggerOutPrison);
  On(ON_VOCHER_REDPOINT, [this](bool show) { yybsdkBtn->UpdateRedPointState(show); });
}

void TownPage::PlayHideTween(bool hide, bool immediately) {
  Log::Info("the town page {}{}", hide ? "hides" : "shows", immediately ? " at once" : "");
  for (const auto* side : {&topSide, &leftSide, &rightSide, &bottomSide}) (*side)->Play(hide);
  if (hide) {
    fightModelPanel->ClosePanel();
    HideUIModules();
  } else {
    ShowUIModules();
  }
}

void TownPage::PausePlayerAutoPath() {
  Player* host = GamePlayerManager::Instance().PlayerObj;
  if (host && !std::exchange(_pausedPlayerAutoPath, true)) host->PauseState(MoveState_AutoPath);
}

void TownPage::ResumePlayerAutoPath() {
  Player* host = GamePlayerManager::Instance().PlayerObj;
  if (host && std::exchange(_pausedPlayerAutoPath, false)) host->ResumeState(MoveState_AutoPath);
}

void TownPage::OnClickPlayerLink2TownPage(Player* player) {
  if (player) sceneHeroClick->OpenPanel(*player);
}

void TownPage::ShowLadderProp() { SetLadderPropWin(CommonMethod::IsPlayerInMatchState()); }

void TownPage::RefreshSpecialRedPoint() {
  const bool isAnyLit = std::ranges::any_of(tableActivityEntranceDao.CacheList(), [](const auto* row) {
    return row->redPoint != 0 && CommonMethod::ReadRedPointState(row->redPoint);
  });
  ShowRedPoint(ACTIVITY_ASSEMBLES, isAnyLit);
}

void TownPage::ShowGlow(bool lasting, float seconds) {
  (lasting ? lastingHealingEnd : healingEnd) = TheClock().time + seconds;
}

void TownPage::SetBuyGiftEffect(bool isFirst) {
  if (triggerGiftEffet) return;
  if (!isFirst) return giftIcon.SetActive(true);
  auto& flight = triggerGift.Copy();
  triggerGiftEffet = &flight.node;
  flight.SetOpenObject(giftIcon->node);
  flight.FlayEffectPlay();
}

void TownPage::PausePlotQueue(const Page& hidden) {
  const auto& scene = SceneManager::Instance().currentScene;
  if (scene && scene->PageName() != hidden.Name()) return;  // it does not come back there
  if (!std::exchange(TaskLogic::Instance().TownPagePausedPlotQueue, true)) PlotManager::Instance().PausePlotQueue();
}

void TownPage::ResumePlotQueue() {
  if (std::exchange(TaskLogic::Instance().TownPagePausedPlotQueue, false)) PlotManager::Instance().ResumePlotQueue();
}

void TownPage::ShowAllTaskUIEffect() {
  const auto& scene = SceneManager::Instance().currentScene;
  if (!scene || !scene->EnableTaskUIEffet || PlotManager::Instance().IsPlayingOrPendingPlotSequences()) return;
  if (TaskLogic::Instance().HaveBattleToEnterWhenPlayPlot || BattleViewManager::enabled()) return;
  EventManager::TriggerEvent(CommonEvent::On_Show_AllPlayingUIEffect);
}
