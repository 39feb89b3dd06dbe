#pragma once

// Tells its owner, who passes the time, how many whole intervals have gone by.
class PassiveTimer {
 public:
  explicit PassiveTimer(float interval = 0) { SetInterval(interval); }

  bool Enabled() const { return enabled; }
  void SetEnabled(bool value) { enabled = value; }
  float Interval() const { return interval; }
  void SetInterval(float value);  // 0 never reports; a negative one throws

  int Update(float deltaTime);  // intervals completed since the last call
  float ElapsedTime() const { return elapsedTime; }
  float TotalElapsedTime() const { return totalElapsedTime; }
  void ResetElapsedTime() { elapsedTime = 0; }
  void ResetTotalElapsedTime() { totalElapsedTime = 0; }
  void Reset() { elapsedTime = totalElapsedTime = 0; }

 private:
  bool enabled = true;
  float elapsedTime = 0, totalElapsedTime = 0, interval = 0;
};
