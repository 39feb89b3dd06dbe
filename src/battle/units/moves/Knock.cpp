/*
 * Moves a thrown node under gravity and runs it through flying, hanging, lying and rising up.
 * Throw starts the course, and Step has to be called once a frame to carry it on. The time within
 * a phase counts from Enter, which clears it.
 */
#include "battle/units/moves/Knock.h"

#include "base/Clock.h"
#include "engine/nodes/Node.h"

// The way uses the speed from before the frame: at 5 upwards and a delta of 0.1 it rises 0.5 -
// 0.049 = 0.451, and then the speed is 4.02.
float Knock::Fly(Node& body, Vec3& speed) {
  const float delta = TheClock().delta;
  body.SetLocalPosition(body.LocalPosition() + speed * delta + gravity * (delta * delta / 2));
  speed += gravity * delta;
  return body.LocalPosition().y;
}

void Knock::PutOnGround(Node& body) { body.SetLocalPosition({body.LocalPosition().x, 0, body.LocalPosition().z}); }

void Knock::Tell(const std::function<void()>& moment) {
  if (moment) moment();
}

void Knock::Enter(Phase next) {
  phase = next;
  passTime = 0;
}

void Knock::Throw(Vec3 targetSpeed, float disLimit) {
  speed = targetSpeed;
  distanceLimit = disLimit;
  isLimited = false;
  Enter(Phase::Flying);
}

void Knock::Straight() {
  // One that lies keeps its phase and only the callback is told; one that hangs starts its wait
  // anew.
  if (phase == Phase::None || phase == Phase::RisingUp) return;
  if (phase != Phase::Lying) Enter(Phase::Hanging);
  Tell(onStraight);
}

void Knock::Step(Node& body, float riseUpDuration) {
  passTime += TheClock().delta;
  if (phase == Phase::Flying) {
    StepFlight(body);
  } else if (phase == Phase::Hanging && passTime >= straightDuration) {
    Enter(Phase::Flying);
  } else if (phase == Phase::Lying && passTime >= groundDuration) {
    Enter(Phase::RisingUp);
    Tell(onRiseUp);
  } else if (phase == Phase::RisingUp && passTime >= riseUpDuration) {
    Enter(Phase::None);
    Tell(onRiseUpComplete);
  }
}

void Knock::StepFlight(Node& body) {
  if (TheClock().delta <= 0) return;  // or it would land before it has left the ground
  const float height = Fly(body, speed);
  // A start below the ground is measured with its sign, or a depth of 3 would break a limit of 2
  // at once.
  if (!isLimited && (isPreUnderDisplacement ? height : std::abs(height)) > distanceLimit) {
    isLimited = true;
    speed.y = 0;
  }
  // While it still climbs from below, a height under 0 is no landing.
  const bool isClimbingOut = isPreUnderDisplacement && !isLimited && speed.y >= 0;
  if (height > 0 || isClimbingOut) return;
  PutOnGround(body);
  Enter(Phase::Lying);
  Tell(onFallGround);
}
