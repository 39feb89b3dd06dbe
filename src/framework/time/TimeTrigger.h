#pragma once
#include "base/Any.h"
#include "base/Callback.h"

// Calls its handler after or every so many seconds of game time. It counts from `Start` on and ends with its owner.
class TimeTrigger : public Object {
 public:
  using Handler = Callback<void(const Any& args)>;

  TimeTrigger() = default;
  TimeTrigger(Handler handler, float duration, bool isLoop = false, Any args = {})
      : duration(duration), isLoop(isLoop), handler(std::move(handler)), args(std::move(args)), running(true) {}
  TimeTrigger(Handler handler, bool isLoop, Any args = {})
      : TimeTrigger(std::move(handler), 0, isLoop, std::move(args)) {}

  void Start();
  void Start(float seconds) {
    duration = seconds;
    Start();
  }
  void StartTimeTrigger() { running = true; }
  void Stop() { running = false; }
  void Reset() {
    passedTime = 0;
    running = false;
  }
  void RemoveThis();

  bool IsRunting() const { return running && handler; }

  bool Tick(float delta);  // whether it fires now
  void TimeOver();
  void CallHandler() const;

  float duration = 0;
  bool isLoop = false;
  float passedTime = 0;  // since it last fired

 private:
  Handler handler;
  Any args;
  bool running = false;
};
