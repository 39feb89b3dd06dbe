/*
 * The base of a machine's states: each knows its key and refers back to its machine, which must
 * outlive that use. The machine calls Enter on a switch, Update while the state is current and
 * Leave at the end, and then ends the state's scope.
 */
#pragma once
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"

template <class T>
class FsmControllerBase;

// One state of a machine. What it hears ends when it is left.
template <class T>
class FsmStateBase : public Object, public Hearing {
 public:
  FsmStateBase(T stateType, FsmControllerBase<T>& controller) : stateType(stateType), controller(controller) {}

  T GetStateType() const { return stateType; }
  FsmControllerBase<T>& Controller() const { return controller; }
  // An unchecked cast: C must be the machine's real class or one of its bases.
  template <class C>
  C& Controller() const {
    return static_cast<C&>(controller);
  }
  Scope& Lasting() { return lasting; }

  virtual void Enter() {}
  virtual void Update() {}
  virtual void Leave() {}

 protected:
  const T stateType;
  FsmControllerBase<T>& controller;

 private:
  Scope lasting;
};
