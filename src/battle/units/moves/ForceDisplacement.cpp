/*
 * Starts a throw and only then tells onForce, so the listener finds the flight already running.
 */
#include "battle/units/moves/ForceDisplacement.h"

#include "engine/templates/Class.h"

static Class<ForceDisplacement> forceDisplacementEntry{"ForceDisplacement"};

void ForceDisplacement::Force(Vec3 targetSpeed, float disLimit) {
  Throw(targetSpeed, disLimit);
  Tell(onForce);
}
