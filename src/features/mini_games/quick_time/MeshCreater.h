#pragma once
#include "engine/animation/Animator.h"

// Told by the ring's animation how far it has closed in.
class CircleAnimationClick : public Component {
 public:
  void AnimationInRangeEvent() { inRange = true; }
  void AnimationEndEvent() { click = true; }

  bool inRange = false;  // a tap hits from now on
  bool click = false;    // the attempt is over
  Needs<Animator> animator{this};
};

// The ring of the game of skill, with its marks for hit and miss.
class MeshCreater : public Component {
 public:
  void InitCircle();
  void StartUpdateCircle();
  void DecideValue(bool decide);
  void Reset();

  Ui<CircleAnimationClick> circle{this, "circle"};

 private:
  Ui<Node> win{this, "win"}, lose{this, "lose"};
};
