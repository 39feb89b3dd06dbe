#include "engine/input/WheelPinch.h"

#include "engine/input/Input.h"

namespace {
constexpr int firstWheelFinger = 100;
constexpr float secondsPerNotch = 0.08f, longestPinch = 0.4f;
constexpr float startsApart = 320, leastApart = 40, pixelsPerFrame = 10;  // a frame's way must count as a pinch
}

void WheelPinch::Turn(Vec2 position, float notches) {
  if (apart == 0) center = position;
  if (secondsLeft * notches < 0) secondsLeft = 0;
  secondsLeft = std::clamp(secondsLeft + notches * secondsPerNotch, -longestPinch, longestPinch);
}

void WheelPinch::Lift(std::vector<TouchPoint>& touches) {
  std::erase_if(touches, [](const TouchPoint& touch) { return touch.id >= firstWheelFinger; });
  secondsLeft = apart = 0;
}

void WheelPinch::Step(float seconds, std::vector<TouchPoint>& touches) {
  if (apart == 0 && secondsLeft == 0) return;
  std::erase_if(touches, [](const TouchPoint& touch) { return touch.id >= firstWheelFinger; });
  if (!touches.empty()) secondsLeft = 0;  // real fingers come first
  if (secondsLeft == 0 || (apart != 0 && apart < leastApart)) {
    apart = 0;
    return;
  }

  auto phase = TouchPoint::Phase::Moved;
  if (apart == 0) {
    phase = TouchPoint::Phase::Began;
    apart = startsApart;
    moves = 0;
  } else {
    apart += std::copysign(pixelsPerFrame, secondsLeft);
    if (++moves > 1) secondsLeft = MoveTowards(secondsLeft, 0, seconds);  // the first move only tells where they are
  }
  touches.push_back({firstWheelFinger, center - Vec2{apart / 2, 0}, phase});
  touches.push_back({firstWheelFinger + 1, center + Vec2{apart / 2, 0}, phase});
}
