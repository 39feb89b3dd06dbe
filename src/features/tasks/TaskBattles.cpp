#include "features/auto_chess/AutoChessManager.h"
#include "features/pvp/LadderManager.h"
#include "features/tasks/TableRaidEpisodeBlo.h"
#include "features/tasks/TableRaidMainCopyBlo.h"
#include "features/tasks/TaskLogic.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/raid.h"
#include "protocol/task.h"
#include "story/PlotManager.h"
#include "ui/Events.h"

using msg::RaidType;

static void HideEffects() { EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect); }

// The effects of tasks wait for the battle, but not for one that does not come.
static void StayOutOfBattle() {
  TaskLogic::Instance().HaveBattleToEnterWhenPlayPlot = false;
  EventManager::TriggerEvent(CommonEvent::On_Show_AllPlayingUIEffect);
}

template <msg::Request R>
static Routine AskForBattle(R request) {
  if (!co_await Ask(std::move(request))) StayOutOfBattle();
}

// A plot that cannot be played does not keep the player from the battle.
static void PlayBefore(int plotSeqId, const Callback<void()>& enter) {
  const bool isPlaying =
      plotSeqId >= 1 && PlotManager::Instance().PlayPlotSequences({.plotSeqId = plotSeqId,
                                                                   .onPreEndAction = enter,
                                                                   .onCancelledAction = &StayOutOfBattle,
                                                                   .cancelOutEffect = true});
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
    CoroutineManager::Instance().Run(AskForBattle(msg::CSTaskEnterFight{taskId, targetId}));
  };
  PlayBefore(plotSeqId, enter);
}

const TableRaidRunMap* TaskLogic::FindRunMap(RaidType raidType, int raidId) {
  const auto runMapOf = [](const auto* episode) {
    return episode ? TableRaidMainCopyBlo::GetTableRaidRunMap(episode->runMapId) : nullptr;
  };
  switch (raidType) {
    case RaidType::MAIN_RAID: return runMapOf(TableRaidEpisodeBlo::GetTableMainStoryEpisode(raidId));
    case RaidType::SIDE_RAID: return runMapOf(TableRaidEpisodeBlo::GetTableSideStoryEpisode(raidId));
    default: return nullptr;
  }
}

// The page that arranges the crew for a run map plays a plot that could not be played here.
void TaskLogic::EnterTaskBattle_Raid(int taskId, int targetId, RaidType raidType, int raidId, int plotSeqId) {
  EnterTaskBattlePlotId = plotSeqId;
  if (!FindRunMap(raidType, raidId)) return;
  PrepareTaskBattle();
  const auto enter = [=] {
    CoroutineManager::Instance().Run(raidType == RaidType::MAIN_RAID
                                         ? AskForBattle(msg::CSEnterMainStoryRaid{taskId, targetId})
                                         : AskForBattle(msg::CSEnterTaskRunRaidFight{taskId, targetId}));
  };
  PlayBefore(std::exchange(EnterTaskBattlePlotId, 0), enter);
}
