#pragma once
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"
#include "battle/exports/FightExport.h"

class BattleViewCtrl;
class BattleViewManager;
class Message;

// Where a battle's records come from, and whom it tells how far it has got: the server, a recording or a script.
// Camps are those of the server here. A layer overrides the requests that mean something to it.
class IBattleMessageLayer : public Object, public Hearing {
 public:
  explicit IBattleMessageLayer(BattleViewManager& manager);
  BattleViewCtrl& GetViewCtrl() const { return viewCtrl; }
  Scope& Lasting() { return lasting; }

  virtual void Initialize() {}
  virtual void UnInitialize() { lasting.End(); }
  virtual void Tick() {}  // after the state's step
  virtual bool IsHaveNextPacket() const { return false; }
  virtual bool IsReplay() const { return false; }  // whose whole record lies here

  virtual void CSFightLoadStatus(int64_t /*playerUid*/, double /*progress*/, bool /*isFinish*/) {}
  virtual void CSNextActionReady() {}
  virtual void CSFightUnitAction(int64_t /*heroUid*/, FightCampEnum, SkillClassType, int /*index*/) {}
  virtual void CSFightUnitActionDone(int64_t /*heroUid*/, FightCampEnum) {}
  virtual void CSFightAutoSetting(int /*autoState*/) {}
  virtual void CSFightSkipRequest() {}
  virtual void CSFightExitRequest() {}

 protected:
  // For the messages of rounds, turns and single cells; others are passed over.
  void PrepareSummons(const Message& message) const;  // as it arrives, so that their models load meanwhile
  void Deliver(const Message& message) const;         // to the controller; also the result

  BattleViewCtrl& viewCtrl;

 private:
  Scope lasting;
};
