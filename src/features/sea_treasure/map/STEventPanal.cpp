/*
 * Turns pointer events over the sea into actions: a tap closes the search UI and goes on to
 * SeaTreasureManager, while a drag releases the camera from the ship and moves it by the pointer's
 * delta.
 */
#include "features/sea_treasure/map/STEventPanal.h"

#include "engine/templates/Class.h"
#include "features/sea_treasure/Events.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/SeaTreasureCamera.h"
#include "features/union_fight/views/hud/UFEventPanal.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"

static const Class<STEventPanal> treasureEventPanalEntry{"STEventPanal"};

void STEventPanal::OnClick(PointerEvent& tap) {
  if (tap.dragging) return;  // it has only looked around
  EventManager::TriggerEvent(CommonEvent::ST_CLOSESEARCH_SCENEUI);
  SeaTreasureManager::Instance().Click(tap.position);
}

void STEventPanal::OnBeginDrag(PointerEvent&) {
  Node* rig = CameraTools::Instance().GetCurrentCameraObj();
  // SeaTreasureManager::FollowPlayer is the counterpart: it passes true and the ship's root to tie
  // the camera again.
  if (auto* camera = rig ? rig->Get<SeaTreasureCamera>() : nullptr) camera->SetSTCameraState(false, nullptr);
}

void STEventPanal::OnDrag(PointerEvent& drag) {
  if (Node* camera = CameraTools::Instance().GetCurrentCameraObj()) SeaBounds().Drag(*camera, drag.delta);
}
