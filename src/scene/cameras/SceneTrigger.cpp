/*
 * Blends two camera poses by where the collider inside stands, and hands the result to
 * SceneCameraParse as text.
 */
#include "scene/cameras/SceneTrigger.h"

#include "engine/space/Collider.h"
#include "engine/templates/Class.h"
#include "scene/cameras/SceneCameraParse.h"

static Class<SceneTrigger> sceneTriggerEntry{"SceneTrigger"};

void SceneTrigger::OnCreate() {
  if (node.Get<Collider>() && node.Get<Collider>()->Trigger()) return;
  Log::Info("[TriggerError] gameobject name:{}", node.Name());
  Destroy(this);
}

void SceneTrigger::OnTriggerStay(Collider& other) {
  const Vec3 place = other.node.Position();
  // The first call always passes, as no place is stored yet. The test for an empty list also
  // guards min_element below, whose result is dereferenced.
  if (std::exchange(characterPosition, place) == place || cameraParams->empty()) return;
  const auto distance = [&](const CameraParam& pose) { return Length(pose.characterPosition - place); };
  const CameraParam &middle = *centerCamera, &nearest = *std::ranges::min_element(*cameraParams, {}, distance);
  const float fromMiddle = Length(node.Position() - place), whole = fromMiddle + distance(nearest);
  // At 3 from this node and 1 from the nearest pose, t is 3 / 4 = 0.75. When both distances are 0
  // the middle pose wins.
  const float t = whole > 0 ? fromMiddle / whole : 0;
  const auto turn = [&](float Vec3::* axis) {
    // Turns the shorter way: from 350 to 10 degrees, halfway is 360, not 180.
    return middle.Rotation.*axis + DeltaAngle(middle.Rotation.*axis, nearest.Rotation.*axis) * t;
  };
  const Vec3 eye = Lerp(middle.Position, nearest.Position, t);
  const std::string pose =
      fmt::format("p:x={}&p:y={}&p:z={}#r:x={}&r:y={}&r:z={}#fov={}", eye.x, eye.y, eye.z, turn(&Vec3::x),
                  turn(&Vec3::y), turn(&Vec3::z), std::lerp(middle.FieldOfView, nearest.FieldOfView, t));
  if (std::exchange(sendStr, pose) == pose) return;
  if (SceneCameraParse* parser = SceneCameraParse::Instance()) parser->Parse(pose);
  Log::Info("{}", pose);
}
