#pragma once
#include <functional>
#include <list>

#include "base/Callback.h"

// Timers that their owner feeds with time.
namespace TimerUtils {
class ITimer {
 public:
  virtual ~ITimer() = default;
  virtual void ConsumeTime(float costTime) = 0;
};

class Timer : public ITimer {
 public:
  Timer();
  const int64_t id;  // when it was made, in ticks since 1970 on the player's clock face
  float seconds = 0;
};

// Counts down once for each restart.
class TimerController : public Timer {
 public:
  void RestartTimer(float duration);
  void ConsumeTime(float costTime) override;

  Callback<void()> whenTimeOut;
  float duration = 0;
};

// Tells regularly how much time went by since it last did.
class ClockerController : public Timer {
 public:
  void RestartTimer() { clockerUpdateTime = seconds = 0; }
  void ConsumeTime(float costTime) override;

  Callback<void(float seconds)> intervalAction;
  float updatePerSeconds = 1;
  float clockerUpdateTime = 0;
  bool pauseClocker = false;
};

class TimerCollection : public ITimer {
 public:
  void ConsumeTime(float costTime) override;
  std::list<Timer*> timers;  // its owner's
};
}
