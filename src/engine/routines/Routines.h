#pragma once
#include "base/Callback.h"
#include "engine/routines/Errand.h"
#include "engine/routines/Routine.h"

class Component;
class Node;

// One started routine with those that it waits for.
class RoutineRun : public std::enable_shared_from_this<RoutineRun> {
 public:
  RoutineRun(Routine routine, Component& owner);
  bool IsDone() const { return done; }
  void Stop();  // frees its locals, at once or as soon as the stretch that runs now ends
  void Start();
  void Resume();
  static Component* Asker() { return now ? now->owner.Get() : nullptr; }  // whose routine runs now

  const Handle<Component> owner;
  const bool beginsAnew;  // each time that its owner is enabled

 private:
  friend struct Routine::promise_type;
  void End();

  const std::string& ownerName;
  Routine root;
  std::shared_ptr<Errand> errand;
  Routine::Frame current;
  bool running = false, done = false, stopped = false;
  static inline RoutineRun* now = nullptr;
};

// All waiting routines and delayed calls.
class Routines {
 public:
  std::shared_ptr<RoutineRun> Begin(Routine routine, Component& owner);

  void Suspend(std::shared_ptr<RoutineRun> run, Waiting& waiting);
  void RunDue(Wait step);  // the oldest first; delayed calls before them
  size_t Count() const;    // those that wait

  void Call(Component& owner, float first, float interval, Callback<void()> callback);
  void CancelCalls(Component& owner, const Callback<void()>* callback = nullptr);

 private:
  struct Waiter {
    int64_t frame;
    double time, realTime;
    Waiting* waiting;
    std::shared_ptr<RoutineRun> run;
  };
  struct DelayedCall {
    double due;
    float interval;
    Handle<Component> owner;
    Callback<void()> callback;
    std::shared_ptr<Errand> errand{};  // of a call that is made once
    bool cancelled = false;
  };
  bool IsAsleep(RoutineRun& run) const;
  void MakeCalls();

  std::array<std::vector<Waiter>, 3> waiters;
  std::vector<std::shared_ptr<DelayedCall>> calls, due;  // by time; those being made now
};
