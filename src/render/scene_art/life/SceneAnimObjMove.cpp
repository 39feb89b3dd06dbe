/*
 * Walks an idling prop to one random point after another, and stops while it does anything else.
 */
#include "render/scene_art/life/SceneAnimObjMove.h"

#include "base/Random.h"
#include "render/scene_art/life/SceneAnimObj.h"

static Class<SceneAnimObjMove> sceneAnimObjMoveEntry{"SceneAnimObjMove"};

void SceneAnimObjMove::OnFrame() {
  const auto* prop = node.Get<SceneAnimObj>();
  if (!prop || !prop->IsIdling()) {
    // Dropping the state makes the prop choose a new target when it idles again.
    curState = AnimObjMoveState::None;
  } else if (curState == AnimObjMoveState::None) {
    // Drawn around the starting place, not the present one, so the walk cannot drift away: a
    // distance of 2 keeps x and z within 2 of the start.
    targetPosition = initPosition + Vec3{Random::Float(-distance, distance), 0, Random::Float(-distance, distance)};
    curState = AnimObjMoveState::Moving;
  } else {
    Walk();
  }
}

void SceneAnimObjMove::Walk() {
  const Vec3 next = MoveTowards(node.Position(), targetPosition, speed * TheClock().delta);
  if (next == targetPosition) {
    curState = AnimObjMoveState::None;
  } else {
    node.LookAt(targetPosition);
  }
  node.SetPosition(next);
}
