#pragma once
#include <cstdint>

// The wall clock in steps of one frame, in milliseconds. Measured in UTC: a change of zone is no passing of time.
class TimerClock {
 public:
  static TimerClock& GetInstance();
  TimerClock() { StartSysTime(); }

  void StartSysTime();
  void Update();

  int64_t FrameTime() const { return frameTime; }
  int64_t SysDeltaTimeMiliSec() const { return frameTime > lastFrameTime ? frameTime - lastFrameTime : 0; }
  float SysDeltaTimeSec() const { return static_cast<float>(SysDeltaTimeMiliSec()) * 0.001f; }

  int GetPlanoTimeScale() const { return planoTimeScale; }
  void SetPlanoTimeScale(int value) { planoTimeScale = value; }
  void AddPlanoTimeScale() { ++planoTimeScale; }
  float GetSysBalanceTimeScale() const;  // against the game's own scale

 private:
  int64_t localSysTime = 0, frameTime = 0, lastFrameTime = 0;
  int planoTimeScale = 1;
};
