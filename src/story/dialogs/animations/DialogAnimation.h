#pragma once
#include <memory>
#include <vector>

// Something that happens within a cell of a talk: a camera moves, an actor waves.
class DialogAnimation {
 public:
  virtual ~DialogAnimation() = default;
  virtual void DoPrepare() {}
  virtual void DoExecute() {}
  virtual void DoUpdate(float time) = 0;  // in seconds of the cell

  float startTime = 0, duration = 0;  // without a duration it is found out when it plays
  bool isExecuted = false, isDone = true;
};

// Starts what is due, and moves on what plays.
class DialogAnimationController {
 public:
  bool IsDone() const { return isDone; }
  void Update(float time);

 protected:
  std::vector<std::shared_ptr<DialogAnimation>> animations;
  bool isDone = true;
};
