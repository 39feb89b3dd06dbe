/*
 * Gives the ladder war's pages their common behaviour: opening one listens for the two competition
 * fight events and asks for the ready window, and the winners' page opens only once the race has
 * ended.
 */
#include "features/pvp/ladder_war/LadderWarPage.h"

#include "common/PageShortcuts.h"
#include "features/pvp/Events.h"
#include "features/pvp/LadderCompetitionManager.h"
#include "startup/loading/Curtain.h"
#include "ui/shared_pages/ExplainType.h"

static Class<LadderWarMenu> ladderWarMenuEntry{"LadderWarMenu"};

// Hands out the manager's own object, so a change made through it is seen by its other users.
LadderWarTreeData& LadderWarPage::Tree() { return LadderCompetitionManager::Instance().warTreeData; }

void LadderWarPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_LADDER_COMPETITION_READY_FIGHT, &CommonMethod::OnLadderCompetitionReadyWindow);
  On(CommonEvent::ON_LADDER_COMPETITION_FIGHT, &CommonMethod::OnLadderCompetitionFight);
  // Sent after the handlers are registered, so that an answer finds them in place.
  LadderCompetitionManager::SendReadyFightWindow();
}

void LadderWarPage::OpenWinners() {
  if (Tree().raceProgressType != RaceType::RaceEnd) return Tip(T("LadderWar_NotArriveWinner"));
  Run(BehindCurtain(1, [] { OpenPage("UILadderWarWinnerPage"); }));
}

void LadderWarMenu::OpenRules() { CommonMethod::OpenExplainPage(ExplainType::LadderWar); }
