#pragma once
#include "framework/core/FsmStateBase.h"

// A state without fields of its own: what its machine does as it is entered, as it is left, and in each step.
//   AddState<StepState<Board>>(Phase::Fight, &Board::BeginFight, &Board::EndFight);
template <class Machine>
class StepState : public Machine::State {
 public:
  using Step = void (Machine::*)();

  template <class Key, class Controller>
  StepState(Key key, Controller& controller, Step enter = nullptr, Step leave = nullptr, Step update = nullptr)
      : Machine::State(key, controller), enter(enter), leave(leave), update(update) {}

  void Enter() override { Do(enter); }
  void Leave() override { Do(leave); }
  void Update() override { Do(update); }

 private:
  void Do(Step step) {
    if (step) (static_cast<Machine&>(this->controller).*step)();
  }
  const Step enter, leave, update;
};
