/*
 * Ends the watching of a recorded fight and supplies its result from the recording. The room must
 * be set before the winner, because SetWinner changes a result that is already there and does
 * nothing without one. When the replay is over, the player returns to the page that fits the kind
 * of record, or to the union fight if it was opened from there.
 */
#include "battle/resolves/ReplayResolve.h"

#include "battle/BattleManager.h"
#include "battle/replays/FightReplayManager.h"
#include "battle/results/ReplayResultData.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "scene/NetSceneReference.h"

static const ResolveEntry replayResolveEntry = ResolveEntry::Of<ReplayResolve>(FightType::WatchReplay);

// Kinds without a page of their own lead to the town; Ladder_SSR and Ladder_SR share the ladder
// page.
static BattleSkipType PageOfRecords(FightRecordType type) {
  switch (type) {
    case FightRecordType::Arena:
    case FightRecordType::UnionSeaFight: return BattleSkipType::ArenaPage;
    case FightRecordType::Ladder_SSR:
    case FightRecordType::Ladder_SR: return BattleSkipType::LadderPage;
    default: return BattleSkipType::Town;
  }
}

void ReplayResolve::OnBattleOver(bool, const Any&) {
  const auto& replays = FightReplayManager::Instance();
  // A union fight takes its viewer back itself, so ReturnToScene is skipped for it.
  if (!replays.IsWatchRecordInUnionFight()) return ReturnToScene(PageOfRecords(replays.GetCurFightReplayType()));
  BattleManager::Instance().UnloadBattleScene();
  BattleManager::Instance().End();
  UnionFightBattleCtrl::Instance().ReturnFromReplay();
}

void ReplayResolve::SetFightResultData(const msg::Ref<msg::FightRoom>& room) { resultData = ReplayResultData(room); }

void ReplayResolve::SetFightResultData(bool isLeftWin) { ReplayResultData::SetWinner(resultData, isLeftWin); }
