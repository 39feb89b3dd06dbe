#include "features/guild_fight/managers/UFEventPanal.h"

#include "engine/device/Screen.h"
#include "engine/templates/Class.h"
#include "features/guild_fight/managers/PlaceCopy.h"
#include "framework/effects/CommonEffectManager.h"
#include "render/cameras/CameraController.h"
#include "render/cameras/CameraGuster.h"

static Class<UFEventPanal> eventPanalEntry{"UFEventPanal"};

UFEventPanal* UFEventPanal::Place(Pressed onPress) {
  Node* made = PlaceCopy("restobundle/Prefab/EventPanal", CommonEffectManager::Instance().UIRoot());
  auto* panel = made ? made->Get<UFEventPanal>() : nullptr;
  if (!panel) return nullptr;
  panel->node.SetIndex(0);
  panel->onPointDownStart = std::move(onPress);
  return panel;
}

// A drag over the whole screen crosses the whole map.
void UFEventPanal::OnDrag(PointerEvent& drag) {
  constexpr Vec2 reach{140, 80};
  auto* controller = CameraController::Instance();
  const auto* guster = CameraGuster::Instacne();
  if (!controller || !guster || !guster->ControlBySlide || controller->autoUpdateOffset) return;
  const Vec2 part = drag.delta * reach * Vec2{1.f / TheScreen().width, 1.f / TheScreen().height};
  controller->SetCameraOffsetWithBound({-part.x, 0, -part.y});
}
