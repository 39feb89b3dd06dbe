#pragma once
#include <vector>

#include "base/maths/Vectors.h"

struct TouchPoint;

// A mouse has no two fingers, so its wheel plays them: they part while it turns forward and close while it turns back.
// They are only among the touches and press no widget; a widget that scrolls keeps the wheel for itself.
class WheelPinch {
 public:
  void Turn(Vec2 position, float notches);
  void Step(float seconds, std::vector<TouchPoint>& touches);
  void Lift(std::vector<TouchPoint>& touches);  // for a press, which would be a third finger
  bool IsTurning() const { return secondsLeft != 0; }

 private:
  Vec2 center;
  float secondsLeft = 0;  // negative while they close
  float apart = 0;        // 0 while they are lifted
  int moves = 0;
};
