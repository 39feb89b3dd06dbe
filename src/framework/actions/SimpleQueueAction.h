/*
 * Wraps plain callbacks and routines as queue actions. The callback kind does its work in Start
 * and, if it has a tick, stays busy until that answers false; the routine kind is done when its
 * Running is.
 */
#pragma once
#include "base/Callback.h"
#include "engine/routines/Routine.h"
#include "framework/actions/IQueueAction.h"

// An action made of callbacks; `tick` answers whether it is still busy.
class SimpleQueueAction : public IQueueAction {
 public:
  explicit SimpleQueueAction(Callback<void()> action, Callback<bool()> tick = {}, Callback<void()> abort = {})
      : action(std::move(action)), tick(std::move(tick)), abort(std::move(abort)) {}

  bool CanTick() const override { return static_cast<bool>(tick); }
  bool IsFinished() const override { return isFinished; }
  void Start() override { action(); }
  // Calls tick unchecked, so CanTick must have answered true first; a false from tick finishes the
  // action.
  void Tick() override { isFinished = !tick(); }
  void Abort() override {
    isFinished = true;
    abort();
  }

 private:
  Callback<void()> action;
  Callback<bool()> tick;
  Callback<void()> abort;
  bool isFinished = false;
};

// A routine that holds its queue until it ends.
class SimpleCoroutineQueueAction : public IQueueAction {
 public:
  explicit SimpleCoroutineQueueAction(Routine routine) : routine(std::move(routine)) {}

  bool CanTick() const override { return true; }
  bool IsFinished() const override { return isStarted && running.Done(); }
  void Start() override;
  void Abort() override;

 private:
  Routine routine;
  Running running;
  bool isStarted = false;
};
