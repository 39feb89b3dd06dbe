#pragma once
#include <deque>

#include "battle/layers/IBattleMessageLayer.h"
#include "engine/routines/Routine.h"
#include "protocol/Message.h"

namespace msg {
struct ErrorMessage;
struct SCFightAutoSetting;
struct SCFightBegin;
struct SCFightLoadStatus;
struct SCFightRefresh;
}

// A battle that the server fights while it is shown. Rounds and turns wait here for a state that plays them, and a
// round also for the turns before it.
class BattleConnectLayer : public IBattleMessageLayer {
 public:
  using IBattleMessageLayer::IBattleMessageLayer;
  static BattleConnectLayer* Live();  // none where the battle has another source
  static void LeaveForScene();        // without a result
  static void LeaveLostFight();       // and says that it is over

  void Initialize() override;
  void Tick() override;
  bool IsHaveNextPacket() const override { return !battleMessageQueue.empty(); }
  bool IsHaveNextAction() const { return AnnouncedTurns() > 0; }
  void CleareQueue() { battleMessageQueue.clear(); }

  void CSFightLoadStatus(int64_t playerUid, double progress, bool isFinish) override;
  void CSNextActionReady() override;
  void CSFightUnitAction(int64_t heroUid, FightCampEnum camp, SkillClassType skillClass, int index) override;
  void CSFightUnitActionDone(int64_t heroUid, FightCampEnum camp) override;
  void CSFightAutoSetting(int autoState) override;
  void CSFightSkipRequest() override;
  void CSFightExitRequest() override;
  void CSFightRefresh();
  void ForceDeal() { CSFightRefresh(); }
  static Routine CSFightReconnect(int64_t fightUid);  // joins the fight anew if it goes on, and leaves it if not

 private:
  void Enqueue(const Message& message);
  size_t AnnouncedTurns() const;
  bool AwaitsTurns(const Message& next) const;
  void TellWhileFighting(const Message& request) const;
  void SCFightBeginCallback(const msg::SCFightBegin& begin);
  void SCFightLoadStatusCallback(const msg::SCFightLoadStatus& status);
  void SCFightRefreshCallback(const msg::SCFightRefresh& refresh);
  void SCFightAutoSettingCallback(const msg::SCFightAutoSetting& setting);
  void CheckEnemyRunAwayCallback(const msg::ErrorMessage& error);

  std::deque<Message> battleMessageQueue;
};
