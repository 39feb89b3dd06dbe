/*
 * Plays a recording that arrives in portions. Queued steps are played first; when none is left the
 * server is asked for more, and its answer refills the queue and plays on at once.
 */
#include "battle/replays/ActionStepBattleReplayLayer.h"

#include "protocol/battle.h"

void ActionStepBattleReplayLayer::Initialize() {
  On([this](const msg::SCReplayFightBegin& begin) {
    TakeRoom(begin.fightRoom);
    if (begin.fightRoom) TellComplete();
  });
  On([this](const msg::SCReplayNextActionReady& next) {
    if (!next.replayDatas.empty()) TakeRecords(next.replayDatas);
    PlayReplayStep();
  });
  On([this](const msg::SCReplayFightSkipResult& skipped) {
    if (!skipped.scFightResult) return;
    // Drops the steps that are being skipped, so that none plays after the result.
    stepQueue.clear();
    TakeResult(*skipped.scFightResult);
    Deliver(*skipped.scFightResult);
  });
}

void ActionStepBattleReplayLayer::CSNextActionReady() {
  if (!PlayReplayStep()) Tell(msg::CSReplayNextActionReady{});
}

void ActionStepBattleReplayLayer::CSFightSkipRequest() { Tell(msg::CSReplayFightSkipResult{}); }
