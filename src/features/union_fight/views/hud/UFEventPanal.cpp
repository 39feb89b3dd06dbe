/*
 * Catches presses and drags on the sea behind the pages. Place spawns the panel under the effect
 * manager's UI root and stores the callback that presses are handed to. OnStart takes the camera's
 * limits from the map's row, and each drag then moves the camera within them.
 */
#include "features/union_fight/views/hud/UFEventPanal.h"

#include "engine/device/Screen.h"
#include "engine/templates/Class.h"
#include "features/union_fight/Events.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "queries/TableUnionFightBlo.h"
#include "render/cameras/CameraController.h"
#include "ui/widgets/Spawn.h"

static Class<UFEventPanal> eventPanalEntry{"UFEventPanal"};

UFEventPanal* UFEventPanal::Place(Pressed onPress) {
  Node* canvas = CommonEffectManager::Instance().UIRoot();
  auto* panel = canvas ? Spawn<UFEventPanal>("restobundle/Prefab/EventPanal", *canvas) : nullptr;
  if (!panel) return nullptr;
  // The first child lies behind its siblings, so they get their presses before the panel does.
  panel->node.SetIndex(0);
  panel->OnPointDownStart = std::move(onPress);
  return panel;
}

void UFEventPanal::OnStart() {
  const auto* map = TableUnionFightBlo::GetUnionFightMap(UnionFightBattleCtrl::Instance().MapId);
  // A row with lists of another length is not used, and the default bounds stay.
  if (!map || map->center.size() != 3 || map->bound.size() != 2) return;
  // The bound is measured from the centre to each side: a centre x of 10 and a width of 50 allow
  // -40 to 60.
  const float x = map->center[0], z = map->center[2], width = map->bound[0], height = map->bound[1];
  bounds = {.left = x - width, .right = x + width, .top = z + height, .bottom = z - height};
}

void UFEventPanal::OnDown(PointerEvent& press) {
  // Goes out before the callback runs, so what the press leads to comes after the closing.
  EventManager::TriggerEvent(CommonEvent::UF_CloseFortressSceneUI);
  OnPointDownStart(press.position);
}

void UFEventPanal::OnDrag(PointerEvent& drag) {
  if (auto* controller = CameraController::Instance()) bounds.Drag(controller->node, drag.delta);
}

void SeaBounds::Drag(Node& camera, Vec2 fingerMoved) const {
  const Vec2 screen{static_cast<float>(TheScreen().width), static_cast<float>(TheScreen().height)};
  const Vec3 place = camera.Position();
  // The camera moves against the finger, which makes the sea follow it. With the default bounds,
  // half a screen to the right takes x from 0 to -70, as the map is 140 wide. The height y is
  // kept.
  const float x = place.x - fingerMoved.x / screen.x * (right - left);
  const float z = place.z - fingerMoved.y / screen.y * (top - bottom);
  camera.SetPosition({std::clamp(x, left, right), place.y, std::clamp(z, bottom, top)});
}
