#pragma once
#include "features/union_fight/UnionFightBattleCtrl.h"

struct TableSceneClient;

// What the client does in each phase of a visit.
class UFStateBase : public FsmStateBase<UFState> {
 public:
  using FsmStateBase::FsmStateBase;

 protected:
  UnionFightBattleCtrl& Fight() const { return Controller<UnionFightBattleCtrl>(); }
};

class UFNoneState : public UFStateBase {
  using UFStateBase::UFStateBase;
};

// Brings the map. The phase that the server has reached by then comes next.
class UFResLoadState : public UFStateBase {
 public:
  using UFStateBase::UFStateBase;
  bool IsSceneLoadComplete() const { return isSceneLoadComplete; }
  void Enter() override;

 private:
  static void InitUnionFightRoot();
  Routine LoadScene();
  void OnSceneLoaded(const TableSceneClient& row);
  void GiveUp();

  bool isSceneLoadComplete = false;
};

class UFReadyState : public UFStateBase {
 public:
  using UFStateBase::UFStateBase;
  void Enter() override;
};

class UFFightState : public UFStateBase {
 public:
  using UFStateBase::UFStateBase;
  void Enter() override;
};

class UFEndState : public UFStateBase {
  using UFStateBase::UFStateBase;
};

// Nothing enters it: who lost the connection enters the fight anew.
class UFReconnectState : public UFStateBase {
  using UFStateBase::UFStateBase;
};
