/*
 * Flies the union camera from one pose to another. A request stores the start and end poses and
 * BeginGlide notes the time; OnFrame then blends between them until IsAtEnd holds and isMoving
 * falls. MoveToSceneCamera also leaves WaitMoveEnd waiting for that moment, to switch to the
 * player's camera. These calls share one set of poses, so the latest request replaces the glide
 * under way.
 */
#include "features/union/manor/UnionCameraController.h"

#include "base/Find.h"
#include "base/Log.h"
#include "engine/nodes/Engine.h"
#include "features/union/manor/UnionManor.h"
#include "render/cameras/CameraTools.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/UnionStrongerManager.h"

using enum msg::UnionBuilding;

static Class<UnionCameraController> unionCameraControllerEntry{"UnionCameraController"};

struct UnionCameraController::Viewpoint {
  msg::UnionBuilding building;
  Setting<Vec3> UnionCameraController::*position, UnionCameraController::*rotation;
};

constexpr UnionCameraController::Viewpoint UnionCameraController::viewpoints[] = {
    {UNION_NONE, &UnionCameraController::unionPos, &UnionCameraController::unionRotation},
    {UNION_MEETINGHALL, &UnionCameraController::meetingHallPos, &UnionCameraController::meetingHallRotation},
    {UNION_SHOP, &UnionCameraController::unionShopPos, &UnionCameraController::unionShopgRotation},
    {UNION_STOREROOM, &UnionCameraController::storeRoomPos, &UnionCameraController::storeRoomRotation},
    {UNION_TRAININGROOM, &UnionCameraController::trainPos, &UnionCameraController::trainRotation},
    {UNION_COMMAND_CENTER, &UnionCameraController::centerPos, &UnionCameraController::centerRotation},
};

const UnionCameraController::Viewpoint* UnionCameraController::ViewOf(msg::UnionBuilding type) {
  return Find(viewpoints, &Viewpoint::building, type);
}

void UnionCameraController::SwitchBuildingPos(msg::UnionBuilding type) {
  // Without this, an earlier WaitMoveEnd would take the end of the new glide for its own and
  // switch to the player's camera.
  handingOver.Stop();
  startPos = node.Position();
  startRotation = node.Rotation();
  const Viewpoint* view = ViewOf(type);
  // The former end pose stays in force. This happens for UNION_DINNERHALL, which has a page but no
  // row in viewpoints.
  if (!view) return;
  endPos = this->*view->position;
  endRotation = Quat::Euler(this->*view->rotation);
}

void UnionCameraController::BeginGlide() {
  isMoving = true;
  startTime = TheClock().time;
}

void UnionCameraController::CameraMoveToBuilding(msg::UnionBuilding type) {
  SwitchBuildingPos(type);
  BeginGlide();
}

void UnionCameraController::CameraDirectToBuilding(msg::UnionBuilding type) {
  SwitchBuildingPos(type);
  isMoving = false;
  node.SetRotation(endRotation);
  node.SetPosition(endPos);
}

void UnionCameraController::ResetCameraTrans() {
  CameraMoveToBuilding(UNION_NONE);
  const Node& player = CameraTools::Instance()._sceneCamera->node;
  // Replaces the start that CameraMoveToBuilding has just taken from this camera, so it must come
  // after that call; the end stays the view over all.
  startPos = player.Position();
  startRotation = player.Rotation();
}

void UnionCameraController::HidePeople(bool npcsToo) {
  unseen = Together({GamePlayerManager::Instance().HideAllPlayers(), UnionStrongerManager::Instance().Hide(),
                     npcsToo ? GameNpcManager::Instance().Hide() : nullptr});
}

void UnionCameraController::MoveToSceneCamera() {
  handingOver.Stop();
  BeginGlide();
  const Node& player = CameraTools::Instance()._sceneCamera->node;
  startPos = node.Position();
  startRotation = node.Rotation();
  endPos = player.Position();
  endRotation = player.Rotation();
  if (!node.ActiveInTree()) return UnionManor::SwithUnionView(true);
  handingOver = Run(WaitMoveEnd());
}

Routine UnionCameraController::WaitMoveEnd() {
  co_await Until{[this] { return !isMoving; }};
  UnionManor::SwithUnionView(true);
}

bool UnionCameraController::IsAtEnd() const {
  constexpr float near = 0.001f, nearDegrees = 0.1f;  // the angle of two equal turns is never quite zero
  return Length(node.Position() - endPos) <= near && Angle(node.Rotation(), endRotation) <= nearDegrees;
}

void UnionCameraController::OnFrame() {
  if (!isMoving) return;
  // With the default 1.5 seconds, 0.75 seconds give a share of 0.5. A duration of 0 arrives at
  // once instead of dividing by zero.
  const float share = duation > 0 ? Clamp01(static_cast<float>(TheClock().time - startTime) / duation) : 1;
  // The last step skips the curve and lands exactly on the end pose. A curve set to finish short
  // of 1 would otherwise keep IsAtEnd false, and whoever waits for IsMoving would wait forever.
  const float way = share < 1 ? curve->At(share) : 1;
  node.SetPosition(Lerp(startPos, endPos, way));
  node.SetRotation(Slerp(startRotation, endRotation, way));
  isMoving = !IsAtEnd();
}

float UnionCameraController::GetStartRotationY(msg::UnionBuilding type) const {
  // Going through a quaternion brings the setting into the range of the camera's own angles: a
  // plain turn of -30 comes back as 330.
  if (const Viewpoint* view = ViewOf(type)) return Quat::Euler(this->*view->rotation).ToEuler().y;
  Log::Error("No Building Type:{}", text::Of(type));
  return 0;
}
