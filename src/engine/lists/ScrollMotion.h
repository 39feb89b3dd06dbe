#pragma once
#include "base/maths/Maths.h"

// How scrolled content moves, along one axis each; for all kinds of lists.
struct ScrollPace {
  bool elastic = true;      // goes beyond its ends and comes back
  bool inertia = true;      // glides on after a drag
  float elasticity = 0.1f;  // seconds for the way back
  float slowdown = 0.135f;  // the part of its speed that is left after a second
  float slowest = 0.5f;     // units a second: what is slower stands still
  float slowestGlide = 0;   // the same for gliding alone
};

// The way that content, moved by `delta`, has to go until it covers the view again.
Vec2 Overshoot(const Area& view, const Area& content, Vec2 delta = {});

// How much of a pull of `over` units beyond an end the content withstands.
float RubberDelta(float over, float viewSize);

// Where content that nobody holds is `dt` seconds later. It settles on whole multiples of `line`, if there is one.
float Glide(float at, float overshoot, float line, float& velocity, const ScrollPace& pace, float dt);
