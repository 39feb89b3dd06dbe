#pragma once
#include "base/Errors.h"
#include "framework/core/FsmStateBase.h"

// A machine with one state for each value of an enumeration. It switches at once and checks nothing.
//   struct TeamStateManager : FsmControllerBase<TeamStateType> {
//     TeamStateManager() { AddState<TeamNormalState>(TeamStateType::NormalState); }
//   };
template <class T>
class FsmControllerBase {
 public:
  using State = FsmStateBase<T>;

  FsmControllerBase() = default;
  FsmControllerBase(const FsmControllerBase&) = delete;  // its states point back
  virtual ~FsmControllerBase() = default;

  virtual void InitState() { allStates.clear(); }

  // The first one under a key stays.
  template <class S, class... More>
  void AddState(T stateType, More&&... more) {
    AddState(stateType, std::make_shared<S>(stateType, *this, std::forward<More>(more)...));
  }
  void AddState(T stateType, std::shared_ptr<State> state) { allStates.try_emplace(stateType, std::move(state)); }

  State* GetState(T stateType) const {
    auto found = allStates.find(stateType);
    return found == allStates.end() ? nullptr : found->second.get();
  }
  State* GetCurrentState() const { return currentState.get(); }
  T GetCurrentStateType() const { return currentState ? currentState->GetStateType() : T{}; }

  virtual void SwitchState(T stateType) {
    LeaveCurrent();
    auto found = allStates.find(stateType);
    if (found == allStates.end()) throw KeyNotFound("the state machine has no such state");
    const auto next = currentState = found->second;  // held here too, since its own call may drop it
    next->Enter();
  }

  virtual void UpdateState() {
    if (const auto state = currentState) state->Update();
  }

  void StopStateManager() {
    LeaveCurrent();
    currentState.reset();
  }

 protected:
  std::shared_ptr<State> currentState;
  std::unordered_map<T, std::shared_ptr<State>> allStates;

 private:
  void LeaveCurrent() {
    if (const auto state = currentState) {
      state->Leave();
      state->Lasting().End();
    }
  }
};
