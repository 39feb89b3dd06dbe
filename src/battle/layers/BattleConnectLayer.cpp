/*
 * Carries the talk between a running fight and the server. Messages that make up the turns wait in
 * a queue, which Tick empties while the view is in a state that can play them; the others act on
 * arrival, and several of them only if the current state is the one they are meant for. The
 * methods that begin with CS send requests, and those that drive the fight fall silent once the
 * battle is over.
 */
#include "battle/layers/BattleConnectLayer.h"

#include "battle/BattleManager.h"
#include "battle/BattleViewManager.h"
#include "battle/entrance/EntranceState.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/states/ResLoadState.h"
#include "battle/units/BattleRole.h"
#include "features/tasks/TaskAutomationManager.h"
#include "framework/events/EventManager.h"
#include "network/NetworkDriver.h"
#include "network/Talk.h"
#include "protocol/battle.h"
#include "protocol/explore.h"
#include "protocol/secret_place.h"
#include "protocol/system.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"

BattleConnectLayer* BattleConnectLayer::Live() {
  // Null without a battle, and also if the battle's layer is of another kind.
  return CurrentBattle() ? dynamic_cast<BattleConnectLayer*>(&CurrentBattle()->Layer()) : nullptr;
}

// The task that led here would lead back at once.
void BattleConnectLayer::LeaveForScene() {
  TaskAutomationManager::ClearAutoCompleteTask();
  auto& battles = BattleManager::Instance();
  battles.End();
  // The resolver is asked only after End, so it acts with the battle already closed.
  if (battles.GetCurResolve()) battles.GetCurResolve()->OnRetreat();
}

void BattleConnectLayer::LeaveLostFight() {
  LeaveForScene();
  Tip(T("FightOverMeanwhile"));
}

void BattleConnectLayer::Initialize() {
  for (const int id : {msg::SCNextRoundExport::Id, msg::SCNextActionReady::Id, msg::SCFightUnitAction::Id,
                       msg::SCFightUnitActionDone::Id, msg::SCCommonFightExport::Id}) {
    talk::Hear(Lasting(), id, {this, &BattleConnectLayer::Enqueue});
  }
  // The result does not queue, so it gets through even while turns wait or the state plays none.
  talk::Hear(Lasting(), msg::SCFightResult::Id, [this](const Message& result) { Deliver(result); });
  On(&BattleConnectLayer::SCFightBeginCallback);
  On(&BattleConnectLayer::SCFightLoadStatusCallback);
  On(&BattleConnectLayer::SCFightAutoSettingCallback);
  On(&BattleConnectLayer::SCFightRefreshCallback);
  On(&BattleConnectLayer::CheckEnemyRunAwayCallback);
  On([](const msg::SCFightPlayerExit&) { LeaveForScene(); });
  On([this](const msg::SCUpdateSecretPlaceFightingScore& told) { viewCtrl.secretPlaceFightScore = told.curScore; });
  On([](const msg::SCRefreshFightingConditon& told) { MessageBoxManager::CreateExploreFightTip(told); });
}

void BattleConnectLayer::Enqueue(const Message& message) {
  if (!message) return;
  // Done on arrival and not on delivery, so it is ahead of the time the message spends in the
  // queue.
  PrepareSummons(message);
  battleMessageQueue.push_back(message);
}

void BattleConnectLayer::Tick() {
  const BattleStateEnum state = viewCtrl.GetCurrentStateType();
  // Relies on the order of the enum: a state placed between these two would count as one that
  // plays turns.
  const bool playsTurns = state >= BattleStateEnum::HeroAttackWait && state <= BattleStateEnum::HeroAttackAfter;
  const bool isBoard = viewCtrl.GetFightType() == FightType::WarChess;  // where each turn is a battle of its own
  if (!playsTurns && !isBoard) return;
  // The unit manager is checked before each message, since the one just delivered may have ended
  // the fight.
  while (!battleMessageQueue.empty() && viewCtrl.unitManager) {
    // The message stays in front and is tried again at the next tick; those behind it wait too,
    // which keeps the order.
    if (!isBoard && AwaitsTurns(battleMessageQueue.front())) return;
    // Taken out of the queue before it is delivered, so a delivery that fills or clears the queue
    // does not touch the message in hand.
    const Message next = std::move(battleMessageQueue.front());
    battleMessageQueue.pop_front();
    Deliver(next);
  }
}

// What a round changes was reckoned after those turns.
bool BattleConnectLayer::AwaitsTurns(const Message& next) const {
  // EndRound is asked only when a round message is in front, and is told how many turns are
  // announced behind it: with a round, a ready, an action and a ready in the queue, that is 2.
  return next.Id() == msg::SCNextRoundExport::Id && !viewCtrl.EndRound(AnnouncedTurns());
}

size_t BattleConnectLayer::AnnouncedTurns() const {
  return std::ranges::count(battleMessageQueue, msg::SCNextActionReady::Id, &Message::Id);
}

void BattleConnectLayer::SCFightBeginCallback(const msg::SCFightBegin& begin) {
  auto* loading = viewCtrl.CurrentStateAs<IResLoadState>();
  // Counts only while resources load and only with a room. The skip numbers are stored before the
  // state is told, so it can already read them.
  if (!loading || !begin.room) return;
  BattleManager::Instance().skipFightMaxTime = begin.totalSkipNum;
  BattleManager::Instance().skipFightTime = begin.curSkipNum;
  loading->OnFightDataCallback(begin);
}

void BattleConnectLayer::SCFightLoadStatusCallback(const msg::SCFightLoadStatus& status) {
  if (auto* loading = viewCtrl.CurrentStateAs<ResLoadState>()) loading->UpdateLoadProgress(status.progresses);
}

void BattleConnectLayer::SCFightRefreshCallback(const msg::SCFightRefresh& refresh) {
  // A reconnecting state handles the refresh by itself. During the entrance the view is rebuilt
  // here, and in any other state the message is dropped.
  if (auto* reconnecting = viewCtrl.CurrentStateAs<IReconnectState>()) return reconnecting->OnNotifyRefresh(refresh);
  auto* entrance = viewCtrl.CurrentStateAs<EntranceState>();
  if (!entrance || !refresh.room) return;
  viewCtrl.fightUid = refresh.room->roomUid;
  viewCtrl.Refresh(refresh.room);
  viewCtrl.Panel()->Init();
  // What was queued dates from before the refresh, so it is cleared before the entrance goes on.
  CleareQueue();
  entrance->OnNotifyRefresh();
}

void BattleConnectLayer::SCFightAutoSettingCallback(const msg::SCFightAutoSetting& setting) {
  if (viewCtrl.GetAllRoleInfo().empty()) return;  // it answers a fight that was left, and the next one still loads
  BattleRole* role = viewCtrl.GetRoleInfo(setting.playerUid);
  if (!role) return Log::Error("SCFightAutoSettingCallback Role is NULL, uid: {}", setting.playerUid);
  role->autoState = setting.isAuto;
  // The setting is stored for any known role, but the event goes out only for the player's own,
  // and not while resources still load.
  if (viewCtrl.GetCurrentStateType() != BattleStateEnum::ResLoad && viewCtrl.IsMySelfRole(role)) {
    EventManager::TriggerEvent(CommonEvent::ON_FIGHT_AUDO_SET, role->autoState);
  }
}

void BattleConnectLayer::CheckEnemyRunAwayCallback(const msg::ErrorMessage& error) {
  constexpr int enemyRanAway = 80111, partnerSkips = 80121;
  if (error.code == enemyRanAway) viewCtrl.OnEnemyRunAway();
  if (error.code == partnerSkips) viewCtrl.OnPartenerRequestSkip();
}

void BattleConnectLayer::TellWhileFighting(const Message& request) const {
  // A request about the course of the fight means nothing once it is over, so it is dropped
  // without a word.
  if (!viewCtrl.isBattleOver) Tell(request);
}

void BattleConnectLayer::CSFightLoadStatus(int64_t playerUid, double progress, bool isFinish) {
  TellWhileFighting(msg::CSFightLoadStatus{msg::LoadProgress{playerUid, progress, isFinish}});
}

void BattleConnectLayer::CSNextActionReady() { TellWhileFighting(msg::CSNextActionReady{}); }

void BattleConnectLayer::CSFightUnitAction(int64_t heroUid, FightCampEnum camp, SkillClassType skillClass, int index) {
  TellWhileFighting(msg::CSFightUnitAction{msg::FightOnceOperate{
      .optUnit = msg::OperateHero{.camp = std::to_underlying(camp), .uid = heroUid},
      .optSkill = msg::OperateSkill{.skillClass = std::to_underlying(skillClass), .skillIndex = index}}});
}

void BattleConnectLayer::CSFightUnitActionDone(int64_t heroUid, FightCampEnum camp) {
  TellWhileFighting(msg::CSFightUnitActionDone{msg::OperateHero{.camp = std::to_underlying(camp), .uid = heroUid}});
}

// These four go out even after the battle is over, as they do not pass through TellWhileFighting.
void BattleConnectLayer::CSFightAutoSetting(int autoState) { Tell(msg::CSFightAutoSetting{autoState}); }
void BattleConnectLayer::CSFightSkipRequest() { Tell(msg::CSFightSkipRequest{}); }
void BattleConnectLayer::CSFightExitRequest() { Tell(msg::CSFightPlayerExit{.fightUid = viewCtrl.fightUid}); }
void BattleConnectLayer::CSFightRefresh() { Tell(msg::CSFightRefresh{}); }

// `BattleManager` hears of the room.
Routine BattleConnectLayer::CSFightReconnect(int64_t fightUid) {
  const auto reply = co_await Ask(msg::CSFightReconnect{fightUid});
  // No reply while the socket is connected counts as an answer, and like a reply without a room it
  // means that the fight is gone. No reply with the connection down proves nothing, so the fight
  // is not left.
  const bool isAnswered = reply || NetworkDriver::Instance().SocketIsConnected();
  if (isAnswered && (!reply || !reply->room)) LeaveLostFight();
}
