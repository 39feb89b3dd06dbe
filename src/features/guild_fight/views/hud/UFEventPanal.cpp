#include "features/guild_fight/views/hud/UFEventPanal.h"

#include "engine/device/Screen.h"
#include "engine/templates/Class.h"
#include "features/guild_fight/UnionFightBattleCtrl.h"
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
  panel->node.SetIndex(0);
  panel->OnPointDownStart = std::move(onPress);
  return panel;
}

void UFEventPanal::OnStart() {
  const auto* map = TableUnionFightBlo::GetUnionFightMap(UnionFightBattleCtrl::Instance().MapId);
  if (!map || map->center.size() != 3 || map->bound.size() != 2) return;
  const float x = map->center[0], z = map->center[2], width = map->bound[0], height = map->bound[1];
  cameraLeftLimit = x - width;
  cameraRightLimit = x + width;
  cameraTopLimit = z + height;
  cameraBottomLimit = z - height;
}

void UFEventPanal::OnDown(PointerEvent& press) {
  EventManager::TriggerEvent(CommonEvent::UF_CloseFortressSceneUI);
  OnPointDownStart(press.position);
}

// The sea follows the finger. A drag over the whole screen crosses the whole map.
void UFEventPanal::OnDrag(PointerEvent& drag) {
  auto* controller = CameraController::Instance();
  if (!controller) return;
  const Vec2 screen{static_cast<float>(TheScreen().width), static_cast<float>(TheScreen().height)};
  const Vec3 place = controller->node.Position();
  const float x = place.x - drag.delta.x / screen.x * (cameraRightLimit - cameraLeftLimit);
  const float z = place.z - drag.delta.y / screen.y * (cameraTopLimit - cameraBottomLimit);
  controller->node.SetPosition({std::clamp(x, cameraLeftLimit, cameraRightLimit), place.y,
                                std::clamp(z, cameraBottomLimit, cameraTopLimit)});
}
