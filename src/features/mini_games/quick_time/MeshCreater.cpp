/*
 * Shows the closing ring and the mark for hit or miss. A round runs from StartUpdateCircle through
 * DecideValue to Reset.
 */
#include "features/mini_games/quick_time/MeshCreater.h"

// Registers the two methods by name, so that events in the animation can call them.
static Class<CircleAnimationClick> circleAnimationClickEntry{
    "CircleAnimationClick",
    {{"AnimationInRangeEvent", &CircleAnimationClick::AnimationInRangeEvent},
     {"AnimationEndEvent", &CircleAnimationClick::AnimationEndEvent}}};
static Class<MeshCreater> meshCreaterEntry{"MeshCreater"};

void MeshCreater::InitCircle() {
  node.SetActive(true);
  circle.SetActive(true);
  // Almost stands still, so the ring is visible but doesn't close yet.
  circle->animator->SetSpeed(0.001f);
}

void MeshCreater::StartUpdateCircle() {
  // Cleared before the animation restarts; a click left over from the last round would end the new
  // one at once.
  circle->inRange = circle->click = false;
  circle.SetActive(true);
  circle->animator->Play("close", 0, 0.f);
  circle->animator->SetSpeed(1);
}

void MeshCreater::DecideValue(bool decide) {
  (decide ? win : lose).SetActive(true);
  circle.SetActive(false);
}

void MeshCreater::Reset() {
  for (const auto* mark : {&win, &lose}) mark->SetActive(false);
  circle.SetActive(false);
}
