/*
 * Steers a ship around the battle circle. Each Tick works out a progress in turns, sets place and
 * heading on the circle as the destination, and leaves the movement to UFMovingBehaviour, so the
 * base Tick has to come last.
 */
#include "features/union_fight/views/movement/UFBattleMovingBehaviour.h"

#include "base/maths/Quat.h"

constexpr float wholeTurn = 2 * std::numbers::pi_v<float>;

void UFBattleMovingBehaviour::SetBattleArea(const Vec3& center, float radius) {
  battleCenter = center;
  battleRadius = radius;
}

void UFBattleMovingBehaviour::SetCurrProgressByPos(const Vec3& pos) {
  const Vec3 way = pos - battleCenter;
  // Straight towards -z gives a quarter turn, 0.25; Repeat brings negative angles into 0 to 1.
  currProgress = Repeat(std::atan2(-way.z, way.x) / wholeTurn, 1);
}

void UFBattleMovingBehaviour::Tick(float deltaTime) {
  if (isBattleMovingActive) {
    if (syncProgressBhr) {
      // Half a turn from the leader is the far side: 0.75 becomes 0.25.
      currProgress = Repeat(syncProgressBhr->currProgress + 0.5f, 1);
    } else if (battleRadius > 0) {
      // Distance over circumference gives turns; without a radius it would divide by zero.
      currProgress += battleMoveSpeed * deltaTime / (battleRadius * wholeTurn);
    }
    static const Quat acrossTheCircle = Quat::Euler(0, 120, 0);
    const float angle = Repeat(currProgress, 1) * wholeTurn;
    const Vec3 offset = Vec3{std::cos(angle), 0, -std::sin(angle)} * battleRadius;
    SetDestPos(battleCenter + offset);
    // The tangent is 90 degrees from the offset, so 120 turns the bow 30 degrees inwards.
    SetDestDir(Normalize(acrossTheCircle * offset));
  }
  UFMovingBehaviour::Tick(deltaTime);
}
