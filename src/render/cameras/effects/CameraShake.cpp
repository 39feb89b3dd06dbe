/*
 * Moves a node through a chain of jolts, each aimed at a point around its stored place of rest.
 * StartShake fixes the target and its rest, then runs Shake, which picks a new aim whenever a jolt
 * is complete and clears the target at the end.
 */
#include "render/cameras/effects/CameraShake.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "base/Random.h"
#include "engine/templates/Class.h"

static Class<CameraShake> cameraShakeEntry{"CameraShake", {{"TestShake", &CameraShake::TestShake}}};

namespace {
struct Jolt {
  Vec3 from, to;
  Quat tiltFrom, tiltTo;
  float speed = 0;
};
}

CameraShake::Properties CameraShake::Properties::Of(float angle, float strength, float speed, float duration,
                                                    float noisePercent, float dampingPercent, float rotationPercent) {
  return {
      angle, strength, speed, 0, duration, Clamp01(noisePercent), Clamp01(dampingPercent), Clamp01(rotationPercent)};
}

// Falls from 1 at the start to 0 at the end. Halfway, a dampingPercent of 0 gives (1 - 0.25)
// cubed, about 0.42, while 1 leaves only about 0.004.
float CameraShake::DampingCurve(float x, float dampingPercent) {
  const float y = 1 - std::pow(Clamp01(x), Lerp(2, 0.25f, dampingPercent));
  return y * y * y;
}

void CameraShake::Init() { oriPos = (targetTsm ? *targetTsm : node).LocalPosition(); }

void CameraShake::StartShake(Node* target, std::optional<Properties> prop) {
  if (!target) return Log::Error("你找不到对象");
  // The same target keeps its stored rest, since reading it in mid-shake would take a displaced
  // position for it.
  if (targetTsm != target) {
    OnDisable();
    targetTsm = target;
    Init();
  }
  currentShakeCoroutine.Stop();
  currentShakeCoroutine = Run(Shake(prop.value_or(*properties)));
}

// A page whose tab closes meanwhile does not stay askew.
void CameraShake::OnDisable() {
  if (!targetTsm) return;
  targetTsm->SetLocalPosition(*oriPos);
  targetTsm->SetLocalRotation(Quat::identity);
  targetTsm = nullptr;
}

Routine CameraShake::Shake(Properties prop) {
  // Offsets the half turn that the first jolt adds below. A noisePercent of 0.5 lets each jolt
  // stray by up to 45 degrees.
  float completion = 0, moved = 0, angle = prop.angle - 180;
  Jolt jolt;
  while (Node* target = targetTsm) {
    if (moved >= 1 || completion == 0) {
      const float damping = DampingCurve(completion, prop.dampingPercent);
      angle += 180 + (Random::Float() - 0.5f) * 180 * prop.noisePercent;
      const float cos = std::cos(ToRadians(angle)), sin = std::sin(ToRadians(angle));
      const Vec3 direction = isXZ ? Vec3{cos, 0, sin} : Vec3{cos, sin, 0};
      const Vec3 to = *oriPos + direction * prop.strength * damping;
      const Quat tilt = Quat::Euler(Normalize(Vec3{to.y, to.x, 0}) * prop.rotationPercent * damping * maxAngle);
      jolt = {target->LocalPosition(), to, target->LocalRotation(), tilt, Lerp(prop.minSpeed, prop.maxSpeed, damping)};
      moved = 0;
    }
    const float length = Distance(jolt.from, jolt.to);
    // Once completion reaches 1 the damping is 0 and the next jolt aims at rest; the one after
    // starts where it ends. Leaving here also keeps the division below from a zero length.
    if (length == 0) break;  // it rests
    completion += TheClock().delta / prop.duration;
    moved += TheClock().delta / length * jolt.speed;
    target->SetLocalPosition(Lerp(jolt.from, jolt.to, moved));
    target->SetLocalRotation(Slerp(jolt.tiltFrom, jolt.tiltTo, moved));
    co_await NextFrame();
  }
  targetTsm = nullptr;
}
