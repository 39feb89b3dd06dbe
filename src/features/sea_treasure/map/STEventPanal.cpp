#include "features/sea_treasure/map/STEventPanal.h"

#include "engine/templates/Class.h"
#include "features/guild_fight/views/hud/UFEventPanal.h"
#include "features/sea_treasure/map/SeaTreasureManager.h"
#include "features/sea_treasure/SeaTreasureCamera.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraTools.h"
#include "ui/widgets/Spawn.h"

static const Class<STEventPanal> treasureEventPanalEntry{"STEventPanal"};

STEventPanal* STEventPanal::Place() {
  Remove();
  Node* canvas = CommonEffectManager::Instance().UIRoot();
  placed = canvas ? Spawn<STEventPanal>("restobundle/Prefab/STEventPanal", *canvas) : nullptr;
  if (placed) placed->node.SetIndex(0);
  return placed;
}

void STEventPanal::Remove() {
  if (const auto old = std::exchange(placed, nullptr)) DestroyNow(&old->node);
}

void STEventPanal::OnClick(PointerEvent& tap) {
  if (std::exchange(isDrag, false)) return;
  EventManager::TriggerEvent(CommonEvent::ST_CLOSESEARCH_SCENEUI);
  SeaTreasureManager::Instance().Click(tap.position);
}

void STEventPanal::OnBeginDrag(PointerEvent&) {
  isDrag = true;
  Node* rig = CameraTools::Instance().GetCurrentCameraObj();
  if (auto* camera = rig ? rig->Get<SeaTreasureCamera>() : nullptr) camera->SetSTCameraState(false, nullptr);
}

void STEventPanal::OnDrag(PointerEvent& drag) {
  if (Node* camera = CameraTools::Instance().GetCurrentCameraObj()) SeaBounds().Drag(*camera, drag.delta);
}
