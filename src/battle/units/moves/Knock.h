#pragma once
#include <functional>

#include "base/maths/Vectors.h"

class Node;

// The course of something that is thrown: it flies, may hang for a moment, lands, lies, and gets up.
class Knock {
 public:
  static constexpr Vec3 gravity{0, -9.8f, 0};
  static float Fly(Node& body, Vec3& speed);  // for one frame; answers the new height
  static void PutOnGround(Node& body);

  void Straight();  // hangs in the air
  void StopForce() { phase = Phase::None; }
  bool isForceing() const { return phase != Phase::None; }

  std::function<void()> onForce, onStraight, onFallGround, onRiseUp, onRiseUpComplete;
  float straightDuration = 0.2f, groundDuration = 0;

 protected:
  void Throw(Vec3 targetSpeed, float disLimit);
  void Step(Node& body, float riseUpDuration);
  static void Tell(const std::function<void()>& moment);

  bool isPreUnderDisplacement = false;  // it began below the ground

 private:
  enum class Phase { None, Flying, Hanging, Lying, RisingUp };
  void Enter(Phase next);
  void StepFlight(Node& body);

  Phase phase = Phase::None;
  float passTime = 0, distanceLimit = 0;
  Vec3 speed;
  bool isLimited = false;
};
