#include "features/pvp/ladder_war/LadderWarPage.h"

#include "common/PageShortcuts.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "framework/core/Singleton_Enjin.h"
#include "startup/loading/LoadingPanel.h"
#include "ui/shared_pages/ExplainType.h"

static Class<LadderWarMenu> ladderWarMenuEntry{"LadderWarMenu"};

LadderWarTreeData& LadderWarPage::Tree() { return LadderCompetitionManager::Instance().warTreeData; }

void LadderWarPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_LADDER_COMPETITION_READY_FIGHT, &CommonMethod::OnLadderCompetitionReadyWindow);
  On(CommonEvent::ON_LADDER_COMPETITION_FIGHT, &CommonMethod::OnLadderCompetitionFight);
  LadderCompetitionManager::SendReadyFightWindow();
}

// The curtain must open again, whatever becomes of the page.
static Routine SweepToWinners() {
  if (auto* curtain = LoadingPanel::Instance()) curtain->ShowSweepMask();
  co_await Seconds(1);
  if (auto* curtain = LoadingPanel::Instance()) curtain->HideSweepMask();
  OpenPage("UILadderWarWinnerPage");
}

void LadderWarPage::OpenWinners() {
  if (Tree().raceProgressType != RaceType::RaceEnd) return Tip(T("LadderWar_NotArriveWinner"));
  CoroutineManager::Instance().Run(SweepToWinners());
}

void LadderWarMenu::OpenRules() { CommonMethod::OpenExplainPage(ExplainType::LadderWar); }
