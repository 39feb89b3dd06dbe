/*
 * Plays a recorded battle by answering the view's requests from a queue of steps. Parts of the
 * recording are gathered until the last has come, then grouped into steps, and the loading state
 * is told. From then on CSNextActionReady delivers one batch at a time, and a skip jumps to the
 * result. If the record holds no result, one is made up so that the battle can end.
 */
#include "battle/replays/BattleReplayLayer.h"

#include "battle/BattleManager.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/replays/FightReplayManager.h"
#include "battle/states/ResLoadState.h"
#include "battle/units/BattleHero.h"
#include "battle/units/HeroOnceAction.h"
#include "framework/events/EventManager.h"
#include "protocol/battle.h"
#include "ui/boxes/Confirm.h"

void BattleReplayLayer::Initialize() { On(&BattleReplayLayer::SCReplayDataCallback); }

void BattleReplayLayer::SCReplayDataCallback(const msg::SCReplayData& part) {
  // A part that came after the last one could replace steps that are already being played.
  if (isComplete) return;
  TakeRoom(part.fightRoom);
  records.insert(records.end(), part.replayDatas.begin(), part.replayDatas.end());
  if (part.isMsgFinish <= 0) return;
  isComplete = true;
  TakeRecords(std::exchange(records, {}));
  TellComplete();
}

void BattleReplayLayer::TakeRoom(const msg::Ref<msg::FightRoom>& room) const {
  if (!room) return;
  BattleManager::Instance().GetCurResolve()->SetFightResultData(room);
  if (auto* loading = viewCtrl.CurrentStateAs<IResLoadState>()) loading->OnRepalyDataCallback(room);
}

void BattleReplayLayer::TakeRecords(std::vector<msg::Ref<msg::ReplayData>> recorded) {
  // The outcome is handed over before the first step plays.
  for (const auto& record : recorded) {
    if (record->scFightResult) TakeResult(*record->scFightResult);
  }
  stepQueue = ReplayStep::Group(std::move(recorded));
}

void BattleReplayLayer::TakeResult(const msg::SCFightResult& result) {
  BattleManager::Instance().GetCurResolve()->SetFightResultData(result.winCamp == 0);
}

void BattleReplayLayer::TellComplete() const {
  // Without a unit manager there is nothing to play the steps on.
  if (!viewCtrl.unitManager && viewCtrl.CurrentStateAs<ResLoadState>()) return Refuse();
  if (auto* loading = viewCtrl.CurrentStateAs<IResLoadState>()) loading->OnReplayDataFinishCallback();
}

void BattleReplayLayer::Refuse() {
  Tip(T("Replay_Unreadable"));
  BattleManager::Instance().BattleOver(false, {});
}

// Nobody else has anything to load.
void BattleReplayLayer::CSFightLoadStatus(int64_t, double, bool isFinish) {
  auto* loading = viewCtrl.CurrentStateAs<ResLoadState>();
  if (!isFinish || !loading) return;
  std::vector<msg::Ref<msg::LoadProgress>> all;
  for (const BattleRole* role : viewCtrl.GetAllRoleInfo()) all.push_back(msg::LoadProgress{role->uid, 100, 1});
  loading->UpdateLoadProgress(all);
}

void BattleReplayLayer::CSFightAutoSetting(int autoState) {
  EventManager::TriggerEvent(CommonEvent::ON_FIGHT_AUDO_SET, autoState);
}

void BattleReplayLayer::CSNextActionReady() {
  PlayReplayStep();
  // An empty queue with the battle still going means that the record brought no result.
  if (!viewCtrl.isBattleOver && stepQueue.empty()) MakeUpResult();
}

bool BattleReplayLayer::PlayReplayStep() {
  if (stepQueue.empty()) return false;
  std::vector<Message> batch;
  // At least one step is taken. The batch is complete before its first message goes out, so a
  // handler that changes stepQueue cannot disturb it.
  for (bool isFull = false; !isFull && !stepQueue.empty(); stepQueue.pop_front()) {
    std::ranges::copy(stepQueue.front().stepMessages, std::back_inserter(batch));
    isFull = EndsBatch(stepQueue.front());
  }
  isReadQueue = true;
  for (const Message& message : batch) {
    PrepareSummons(message);
    Deliver(message);
  }
  return true;
}

// Feeds the step to a throwaway action just to read its length. A step that does not start with
// SCNextActionReady, or has no acting hero, counts as 0.
static float PlayingTimeOf(const ReplayStep& step) {
  const auto* ready = step.stepMessages.front().As<msg::SCNextActionReady>();
  if (!ready) return 0;
  HeroOnceAction action;
  action.SCNextActionReady(*ready);
  return action.actionHero ? action.GetActionTime() : 0;
}

bool BattleReplayLayer::EndsBatch(const ReplayStep& step) const {
  const bool isAutoChess = BattleManager::Instance().IsAutoChessFight();
  if (auto& replays = FightReplayManager::Instance(); isAutoChess && replays.IsNeedAcceleratePlay()) {
    // Catching up: with 10 still to skip, a step of 4 leaves 6, and the next step joins the same
    // batch.
    replays.AutoChessFightPlayedTime -= PlayingTimeOf(step);
    return step.step == ReplayStepEnum::Result;
  }
  // A RoundExport step runs on into the next one unless it opens a new wave. In auto chess the
  // first batch stops there too.
  if (step.step != ReplayStepEnum::RoundExport || (isAutoChess && !isReadQueue)) return true;
  return viewCtrl.IsNextWave(*step.stepMessages.front().As<msg::SCNextRoundExport>());
}

void BattleReplayLayer::CSFightSkipRequest() {
  // Emptied before the result goes out, so that nothing more can be played after it.
  const auto left = std::exchange(stepQueue, {});
  const auto result = std::ranges::find(left, ReplayStepEnum::Result, &ReplayStep::step);
  if (result != left.end()) return Deliver(result->stepMessages.back());
  if (!viewCtrl.isBattleOver) MakeUpResult();
}

void BattleReplayLayer::MakeUpResult() const {
  Log::Error("Replay Cant find SCFightResult Message. FightUID:{}", viewCtrl.fightUid);
  const msg::SCFightResult leftWins{.fightUid = viewCtrl.fightUid};
  TakeResult(leftWins);
  Deliver(leftWins);
}
