#pragma once

// A piece of work that waits its turn in an action queue.
class IQueueAction {
 public:
  virtual ~IQueueAction() = default;

  virtual bool CanTick() const = 0;  // one that cannot is finished once it has started
  virtual bool IsFinished() const = 0;
  virtual void Init() {}
  virtual void Start() = 0;
  virtual void Tick() {}
  virtual void Abort() {}   // before its own end
  virtual void UnInit() {}  // the last call
};
