/*
 * Moves its node after a unit's view and turns two-finger gestures into a scale. Each frame the
 * fingers may change the scale, which then sets lookCamera's local position; each late frame
 * places the node at the unit plus cameraOffset and turns it towards the unit.
 */
#include "features/union_fight/cameras/UnionFightCameraController.h"

#include "base/Clock.h"
#include "engine/input/Input.h"
#include "engine/templates/Class.h"
#include "features/guide/GuideManagerBase.h"
#include "features/union_fight/units/UnionFightUnit.h"
#include "features/union_fight/views/UnionFightObjBehaviourBase.h"
#include "ui/pages/PageHelpers.h"

static Class<UnionFightCameraController> unionFightCameraEntry{"UnionFightCameraController"};

void UnionFightCameraController::OnFrame() {
  if (!IsInFront("TownPage") || GuideManagerBase::Running()) return;
  HandleFingers();
  // A scale of 1 gives (-0.5, -0.5, -0.5) and 0.2 gives (-0.1, -0.1, -0.1), so a smaller scale is
  // nearer.
  lookCamera->node.SetLocalPosition(Vec3{-0.5f, -0.5f, -0.5f} * vectorScale);
}

// Spreading and closing fingers bring the camera nearer alike; only the speeds differ.
void UnionFightCameraController::HandleFingers() {
  const auto& touches = The<Input>().Touches();
  // Forgotten, so that the next pair of fingers isn't measured against this one.
  if (touches.size() < 2) return lastTochPoints.reset();
  using enum TouchPoint::Phase;
  if (touches[0].phase != Moved || touches[1].phase != Moved) return;
  const Fingers now{touches[0].position, touches[1].position};
  const auto before = std::exchange(lastTochPoints, now);
  // The first pair has nothing before it, so the change is 0 and its places are just remembered.
  const float gap = Distance(now[0], now[1]), change = before ? gap - Distance((*before)[0], (*before)[1]) : 0;
  if (std::abs(change) <= Threshold) return;
  const float speed = (change > 0 ? ZoomInSpeed : ZoomOutSpeed) + gap * 0.001f;
  SetScale(vectorScale - speed * TheClock().delta);
}

void UnionFightCameraController::OnLateFrame() {
  if (!followUnit || !followUnit->behaviourUnit) return;
  const Vec3 place = followUnit->behaviourUnit->GetPosition();
  node.SetPosition(place + *cameraOffset);
  node.LookAt(place);
}
