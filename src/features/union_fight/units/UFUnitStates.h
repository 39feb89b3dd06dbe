#pragma once
#include "features/union_fight/units/UFUnitStateController.h"

class UnionFightFortress;
class UnionFightPlayer;
class UnionFightPlayerBehaviour;

// What each state of a unit looks like. A record that does not fit the kind of the unit shows nothing.
class UFUnitState : public FsmStateBase<msg::USFUnitStateType> {
 public:
  using FsmStateBase::FsmStateBase;

 protected:
  UnionFightUnit& Unit() const { return Controller<UFUnitStateController>().Unit; }
  const msg::USFClientUnitStateInfo& Info() const { return *Controller<UFUnitStateController>().GetStateInfo(); }
  UnionFightPlayer* Ship() const;               // none of a fortress
  UnionFightPlayerBehaviour* ShipView() const;  // of the ship, if it has one
  static UnionFightFortress* FortressOf(int uid);
  void Appear() const;  // also out of a fortress
};

class UFUnitStateNormal : public UFUnitState {
 public:
  using UFUnitState::UFUnitState;
};

// It lies in a fortress, and is not seen.
class UFUnitStateGarrison : public UFUnitState {
 public:
  using UFUnitState::UFUnitState;
  void Enter() override;
  void Leave() override;
};

class UFUnitStateMoving : public UFUnitState {
 public:
  using UFUnitState::UFUnitState;
  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  void SailOn(UnionFightPlayer& ship, UnionFightPlayerBehaviour& view, const UnionFightFortress& target) const;
};

class UFUnitStateBattling : public UFUnitState {
 public:
  using UFUnitState::UFUnitState;
  void Enter() override;
  void Update() override;
  void Leave() override;

 private:
  void CircleAround(UnionFightPlayerBehaviour& view, UnionFightPlayerBehaviour& target) const;
  void TurnSideTo(UnionFightPlayerBehaviour& view, const UnionFightFortress& target) const;
};

// Sunk, until it is revived.
class UFUnitStateDeath : public UFUnitState {
 public:
  using UFUnitState::UFUnitState;
  void Enter() override;
  void Leave() override;

 protected:
  void Sink() const;
  void TellFleetIsLost() const;
  void Revive() const;
};

// All its fleets are lost.
class UFUnitStateGhost : public UFUnitStateDeath {
 public:
  using UFUnitStateDeath::UFUnitStateDeath;
  void Enter() override;
  void Leave() override {}
};

// Its next fleet gets ready.
class UFUnitStateReorganize : public UFUnitStateDeath {
 public:
  using UFUnitStateDeath::UFUnitStateDeath;
  void Leave() override;
};

class UFUnitStateWaiting : public UFUnitState {
 public:
  using UFUnitState::UFUnitState;
  void Enter() override;
};

class UFUnitStateBeAttacked : public UFUnitState {
 public:
  using UFUnitState::UFUnitState;
  void Enter() override { ShowAttack(true); }
  void Leave() override { ShowAttack(false); }

 private:
  void ShowAttack(bool isAttacked) const;
};
