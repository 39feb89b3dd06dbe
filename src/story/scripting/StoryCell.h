#pragma once
#include "base/Hearing.h"
#include "base/Object.h"
#include "base/Scope.h"

// One command of a story. It waits for its own delay, begins, and goes on in each frame until it has finished.
class StoryCell : public Object, public Hearing {
 public:
  explicit StoryCell(float delayTime) : delayTime(delayTime), timeLeft(delayTime) {}
  int storyConfigId = 0;

  virtual void Prepare() {}  // as its document is loaded
  void Update(float seconds);
  bool IsFinished() const { return isFinished; }
  virtual void Reset();  // for another run of its story
  virtual void Release() { lasting.End(); }
  Scope& Lasting() { return lasting; }

 protected:
  virtual void Begin() = 0;
  virtual void Go(float /*seconds*/) {}
  void Finish() { isFinished = true; }

  const float delayTime;
  float timeLeft;

 private:
  bool hasBegun = false, isFinished = false;
  Scope lasting;
};
