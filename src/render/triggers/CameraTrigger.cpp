/*
 * Passes a collider's crossings on to the two player hooks only when it belongs to the player's
 * own character, and gives the derived camera triggers shared steps for finding the camera, ending
 * and starting over.
 */
#include "render/triggers/CameraTrigger.h"

#include "engine/space/Collider.h"
#include "render/cameras/CameraController.h"
#include "scene/objects/ActorRoot.h"

ActorRoot* HostPlayerOf(const Collider& collider) {
  auto* actor = collider.node.Get<ActorRoot>();
  return actor && actor->IsPlayerSelf() ? actor : nullptr;
}

void CameraTrigger::OnTriggerEnter(Collider& other) {
  if (ActorRoot* player = HostPlayerOf(other)) OnPlayerEnter(*player);
}

void CameraTrigger::OnTriggerLeave(Collider& other) {
  if (HostPlayerOf(other)) OnPlayerExit();
}

Camera* CameraTrigger::LookCamera() {
  const auto* controller = CameraController::Instance();
  // lookCamera can be empty even with a controller, so callers test the result.
  return controller ? controller->lookCamera.Get() : nullptr;
}

void CameraTrigger::EndIfOnce(TriggerTimesType timesType) {
  if (timesType == TriggerTimesType::Once) Destroy(&node);
}

void CameraTrigger::Restart() {
  node.SetActive(false);
  node.SetActive(true);
}
