/*
 * Gives movers their shared steps: each turns or shifts the owner by at most what its speed allows
 * in the current frame, so they are meant to be called once per frame.
 */
#include "scene/movers/MoveComponent.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "scene/objects/GameObj.h"

void MoveComponent::RotateTo(float angleY) { owner.SetYaw(angleY); }

float MoveComponent::TurnTowards(float yaw, float degreesPerSecond) {
  // The remaining angle shrinks towards 0 along the shorter way. From yaw 350 to 10 it is 20; a
  // step of 5 leaves 15, and the owner gets -5, which is 355.
  const float left = MoveTowards(DeltaAngle(YawOf(owner.Direction()), yaw), 0, degreesPerSecond * TheClock().delta);
  RotateTo(yaw - left);
  return std::abs(left);
}

void MoveComponent::StepTowards(const Vec3& point, float speed) {
  owner.SetPosition(MoveTowards(owner.Position(), point, speed * TheClock().delta));
}

// Compares squares: 0.01 is 0.1 squared.
bool MoveComponent::IsAt(const Vec3& point) const { return SqrLength(point - owner.Position()) <= 0.01f; }

// Names that templates may carry. They move nothing.
namespace {
class MoveNavigation : public Component {};
class MoveSamplePosition : public Component {};
class MoveFixed : public Component {};
}

static Class<MoveNavigation> moveNavigationEntry{"MoveNavigation"};
static Class<MoveSamplePosition> moveSamplePositionEntry{"MoveSamplePosition"};
static Class<MoveFixed> moveFixedEntry{"MoveFixed"};
