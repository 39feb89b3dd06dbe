#pragma once
#include "base/Handle.h"
#include "base/maths/Vectors.h"

class Node;
class SailorAnimation;

// Two heroes who change places in a formation: one rushes forward, the other jumps back. This moves one of them:
//   jump.emplace(modelId, model);  jump->JumpForward(from, to);    ... in each frame: jump->Update();
class JumpFunc {
 public:
  JumpFunc(int modelId, Node& model);

  void JumpForward(const Vec3& source, const Vec3& target) { Start(forward, source, target); }
  void JumpBackward(const Vec3& source, const Vec3& target) { Start(backward, source, target); }
  void Update();
  float GetDuration() const;  // of the move that runs, in seconds
  void Reset() { forward.isRunning = backward.isRunning = false; }

 private:
  struct Move {
    const char* animation;
    float startTime = 0, stopTime = 0;  // between them the model travels
    bool isRunning = false;
    float passed = 0;
    Vec3 source{}, target{};
  };
  SailorAnimation* Animation() const;
  void Start(Move& move, const Vec3& source, const Vec3& target);
  void Step(Move& move);

  Handle<Node> model;
  Move forward, backward;
};
