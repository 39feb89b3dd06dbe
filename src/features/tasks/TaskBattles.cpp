#include "features/auto_chess/AutoChessManager.h"
#include "features/pvp/LadderManager.h"
#include "features/tasks/TaskLogic.h"
#include "framework/events/EventManager.h"
#include "queries/TableRaidEpisodeBlo.h"
#include "queries/TableRaidMainCopyBlo.h"
#include "scene/NetSceneReference.h"
#include "story/PlotManager.h"

using msg::RaidType;

static void HideEffects() { EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect); }

// A plot that cannot be played does not keep the player from the battle.
static void PlayBefore(int plotSeqId, const Callback<void()>& enter) {
  const bool isPlaying =
      plotSeqId >= 1 && PlotManager::Instance().PlayPlotSequences(
                            {.plotSeqId = plotSeqId, .onPreEndAction = enter, .cancelOutEffect = true});
  if (!isPlaying) enter();
}

// A match that is being sought would pull the player out of it.
void TaskLogic::PrepareTaskBattle() {
  if (auto& ladder = LadderManager::Instance(); ladder.IsExistenceMatchState()) ladder.CancelMatchInProgress();
  auto& autoChess = AutoChessManager::Ins();
  if (autoChess.cacheData.matchState == msg::AutoChessMatchState::MATCH) autoChess.SendCSCancelAutoChessMatch();
  HideEffects();
  HaveBattleToEnterWhenPlayPlot = true;
}

void TaskLogic::EnterTaskBattle(int taskId, int targetId, int plotSeqId) {
  PrepareTaskBattle();
  const auto enter = [=] {
    HideEffects();
    NetSceneReference::SendCSTaskEnterFight(taskId, targetId);
  };
  PlayBefore(plotSeqId, enter);
}

const TableRaidRunMap* TaskLogic::FindRunMap(RaidType raidType, int raidId) {
  const auto runMapOf = [](const auto* episode) {
    return episode ? TableRaidMainCopyBlo::GetTableRaidRunMap(episode->runMapId) : nullptr;
  };
  switch (raidType) {
    case RaidType::MAIN_RAID:
      return runMapOf(TableRaidEpisodeBlo::GetTableMainStoryEpisode(raidId));
    case RaidType::SIDE_RAID:
      return runMapOf(TableRaidEpisodeBlo::GetTableSideStoryEpisode(raidId));
    default:
      return nullptr;
  }
}

// Where the run map asks for a formation first, the page for it plays the plot: until then its number stays.
void TaskLogic::EnterTaskBattle_Raid(int taskId, int targetId, RaidType raidType, int raidId, int plotSeqId) {
  PrepareTaskBattle();
  EnterTaskBattlePlotId = plotSeqId;
  if (!FindRunMap(raidType, raidId)) return;
  const auto enter = [=] {
    raidType == RaidType::MAIN_RAID ? NetSceneReference::SendCSEnterMainStoryRaid(taskId, targetId)
                                    : NetSceneReference::SendCSEnterTaskRunRaidFight(taskId, targetId);
  };
  PlayBefore(std::exchange(EnterTaskBattlePlotId, 0), enter);
}
