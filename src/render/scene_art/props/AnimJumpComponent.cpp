/*
 * Moves a model along a curve when `StartJump` is set, with the run clip stretched to last as long
 * as the flight. It then stands at the end for a while and goes back to the start.
 */
#include "render/scene_art/props/AnimJumpComponent.h"

#include "render/models/AniName.h"

static Class<AnimJumpComponent> animJumpEntry{"AnimJumpComponent"};

void AnimJumpComponent::TakePlace() {
  if (!*cure) return;
  const Vec3 start = (*cure)->startPos, way = *(*cure)->endPos - start;
  node.SetPosition(start);
  // Height is left out so that the model stays upright.
  node.SetForward({way.x, 0, way.z});
}

void AnimJumpComponent::OnFrame() {
  // The curve's time must be positive, as it divides below; until then a request for a jump waits.
  if (!*cure || !*animator || (*cure)->AnimRealTime <= 0) return;
  if (StartJump) Jump();
  if (!JumpUpdate) return;
  if (curTime < (*cure)->AnimRealTime) {
    curTime += TheClock().delta;
    return node.SetPosition((*cure)->EvaluatePosition(curTime / (*cure)->AnimRealTime));
  }
  JumpUpdate = false;
  // Kept, so that the next jump can stop the rest.
  resting = Run(Rest());
}

void AnimJumpComponent::Jump() {
  resting.Stop();  // or it would pull the model back in mid-air
  JumpUpdate = true;
  StartJump = false;
  curTime = 0;
  // The clip and the flight should end together: a clip of 1 s over a flight of 2 s plays at speed
  // 0.5.
  if (const float length = (*animator)->ClipLength(AniName::RUSH); length > 0) AnimTime = length;
  TakePlace();
  (*animator)->Play(AniName::RUSH);
  (*animator)->SetSpeed(AnimTime / (*cure)->AnimRealTime);
}

Routine AnimJumpComponent::Rest() {
  (*animator)->SetSpeed(1);
  (*animator)->Play(AniName::STAND);
  co_await Seconds(2.5f);
  TakePlace();
}
