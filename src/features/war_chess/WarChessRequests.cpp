// What the player asks the server for, and the team that they arrange before the first round.
#include "base/Find.h"
#include "battle/Events.h"
#include "battle/FightSpeedType.h"
#include "battle/FightType.h"
#include "features/war_chess/Events.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"
#include "features/war_chess/WarChessRoot.h"
#include "features/war_chess/WCCopyData.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableWarChessBlo.h"
#include "render/cameras/CameraTools.h"
#include "startup/GameMain.h"
#include "ui/GlobalLazyMessageManager.h"

// Changes nothing on the board: the piece moves when the server's answer reaches OnMoveChess.
void WarChessCopyManager::OnWarChessMoveChess(int srcPos, int tarPos, std::vector<int> path) {
  Ask(msg::CSWarChessMoveChess{.srcPos = srcPos, .tarPos = tarPos, .warchessGoords = std::move(path)});
}

// A skillId of 0 means that the piece just waits. The outcome is shown by OnOperateChess when the
// answer comes.
void WarChessCopyManager::OnWarChessOperateChess(int srcPos, int tarPos, int actionType, int skillId, int extendPos) {
  Ask(msg::CSWarChessOperateChess{
      .srcPos = srcPos, .tarPos = tarPos, .extendPos = extendPos, .acionType = actionType, .skillId = skillId});
}

void WarChessCopyManager::OnAIPlayEnd() { Tell(msg::CSWarChessPlayEnd{.playState = true}); }
void WarChessCopyManager::OnRoundSkip() { Ask(msg::CSWarChessSkipRound{}); }

void WarChessCopyManager::OnWarChessQuit() {
  if (warChessData) Ask(msg::CSWarChessQuit{.chapterId = warChessData->chapterId});
}

// Sends just the ids of the team's heroes, in the team's order. The answer ends the copy through
// OnSkipChapter.
void WarChessCopyManager::OnWarChessSkip(const Team& team) {
  if (!warChessData) return;
  Ask(msg::CSWarChessSkipChapter{.chapterId = warChessData->chapterId,
                                 .heroIds = Each(team, &msg::WarChessHeroGrid::heroId)});
}

// Ids without a row in the table of war-chess heroes are not sent.
void WarChessCopyManager::OnHealingHero(int heroId) {
  if (TableWarChessBlo::GetWarChessHero(heroId)) Ask(msg::CSWarChessBuyHp{.heroId = heroId});
}

// The speed counts from 1 and must be 1 to 3, as it picks from the array: 2 reads speeds[1],
// WAR_CHESS_X2.
void WarChessCopyManager::SetFightSpeed(int speed) {
  constexpr FightSpeedType speeds[] = {FightSpeedType::WAR_CHESS_X1, FightSpeedType::WAR_CHESS_X2,
                                       FightSpeedType::WAR_CHESS_X3};
  fightSpeed = speed;
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_SPEED_SET, speeds[speed - 1]);
}

void WarChessCopyManager::OnHeroChange(Team team) {
  if (warChessData) warChessRoot->Run(BeginFight(std::move(team)));
}

// One battle shows every attack of the copy. It is given up where the server does not take the team.
Routine WarChessCopyManager::BeginFight(Team team) {
  // The battle is entered before the server has agreed. On success it simply stays, and
  // OnTeamPlaced puts the heroes in place; on refusal the lines below undo it and bring back the
  // board's camera.
  GameMain::ToBattle(FightType::WarChess);
  const int chapterId = warChessData->chapterId;
  if (co_await Ask(msg::CSWarChessHeroChange{.chapterId = chapterId, .heros = std::move(team)})) co_return;
  EventManager::TriggerEvent(CommonEvent::ON_WC_END);
  CameraTools::Instance().SwitchWarChessCamera();
}

// Finishes a drag. Cell 0 is valid but hero 0 is not, hence the different bounds. Once both are
// known the drag data is cleared, whether the hero could join or not.
void WarChessCopyManager::SubstituteHeros() {
  if (!warChessData || substituteData.targetHeroId < 1 || substituteData.targetGridId_A < 0) return;
  if (TryHeroJoinTeam()) {
    if (WCUnitGrid* cell = unitManager->GetGrid(substituteData.targetGridId_A)) {
      cell->CreateGridHero(substituteData.targetHeroId, true);
    }
    TellOfTeam();
  }
  ResetSubstituteData();
}

void WarChessCopyManager::TellOfTeam() {
  EventManager::TriggerEvent(CommonEvent::ON_WC_HERO_CHANGED_SUCCESSFULLY);
  EventManager::TriggerEvent(CommonEvent::WC_REFRESH_HERO_SELECT_PANEL);
}

// heroList runs parallel to heroGrids: the hero at index i stands on cell i, 0 for none. With
// cells {5, 8, 9} and heroes {11, 12}, dropping 11 on cell 8 swaps them to {12, 11, 0}, while
// dropping a new hero 13 there gives {11, 13, 0} and 12 leaves.
bool WarChessCopyManager::TryHeroJoinTeam() {
  const auto& cells = warChessData->heroGrids;
  auto& heroes = warChessData->heroList;
  const int heroId = substituteData.targetHeroId;
  const auto place = std::ranges::find(cells, substituteData.targetGridId_A) - cells.begin();
  if (place == std::ssize(cells)) return false;
  if (!IsHeroAlive(heroId)) {
    GlobalLazyMessageManager::Instance().CreateGlobalPopTip("Hero_Dead_Cant_Join_Team");
    return false;
  }

  // Worked out on a copy, so a refusal further down leaves the real team untouched. The resize
  // gives each cell a place, with 0 in the new ones.
  std::vector<int> team = heroes;
  team.resize(cells.size());
  const auto before = std::ranges::find(team, heroId);
  if (before != team.end()) {
    const WCUnitGrid* target = unitManager->GetGrid(cells[place]);
    const WCUnitHero* occupant = target ? target->GetHero() : nullptr;
    const int occupantId = occupant ? occupant->heroId : 0;
    // Dropped on the cell where it already stands: nothing changes and no event is raised.
    if (occupantId == heroId) return false;
    *before = occupantId;
    // The hero's former cell gets the occupant, or is emptied with id 0. The target cell is drawn
    // by SubstituteHeros after this returns.
    const WCUnitHero* shown = unitManager->GetPlayerHeroById(heroId);
    if (shown && shown->grid) shown->grid->CreateGridHero(occupantId, true);
  }
  team[place] = heroId;
  heroes = std::move(team);
  return true;
}

void WarChessCopyManager::HeroLeaveTeam(int heroId, int gridId) {
  const auto place = std::ranges::find(warChessData->heroList, heroId);
  // 0 marks an empty place, so without the first test hero 0 would be found in the list. The place
  // is set to 0 and not erased, which keeps the later heroes on their own cells.
  if (heroId < 1 || place == warChessData->heroList.end()) return;
  *place = 0;
  if (WCUnitGrid* cell = unitManager->GetGrid(gridId)) cell->CreateGridHero(0, true);
  TellOfTeam();
}
