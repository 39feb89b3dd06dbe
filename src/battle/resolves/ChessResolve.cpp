/*
 * Forces the low-memory override on for the length of a board fight and gathers what must be
 * undone in `duringBattle`. Results come from replay data rather than a message.
 */
#include "battle/resolves/ChessResolve.h"

#include "battle/results/ReplayResultData.h"
#include "data/common/DeviceMemory.h"
#include "framework/events/EventManager.h"

void ChessResolve::Begin() {
  using namespace CommonMethod;
  // Undoes a battle that was never ended; otherwise the forced `true` would be read below as the
  // setting to restore.
  duringBattle.End();
  BattleResolveBase::Begin();
  lastEnabledLowMemoryDeviceOverride = GetLowMemoryDeviceOverride();
  SetLowMemoryDeviceOverride(true);
  duringBattle.Add([] { SetLowMemoryDeviceOverride(lastEnabledLowMemoryDeviceOverride); });
}

bool ChessResolve::End() {
  duringBattle.End();
  return BattleResolveBase::End();
}

void ChessResolve::HearDuringBattle(GameEvent<> event, Callback<void()> listener) {
  EventManager::AddEventListener(event, listener);
  // Removal needs the same event and listener, so both are copied into the undo step.
  duringBattle.Add([=] { EventManager::RemoveEventListener(event, listener); });
}

void ChessResolve::SetFightResultData(const msg::Ref<msg::FightRoom>& room) { resultData = ReplayResultData(room); }
void ChessResolve::SetFightResultData(bool isLeftWin) { ReplayResultData::SetWinner(resultData, isLeftWin); }
