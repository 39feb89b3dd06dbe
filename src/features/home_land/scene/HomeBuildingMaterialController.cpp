/*
 * Darkens a building's models, or gives them their full colour back, through a colour override on
 * their renderers. The overview event works the shade out anew, the scene view event sets full
 * strength, and whoever changes the lock or the models calls Shade.
 */
#include "features/home_land/scene/HomeBuildingMaterialController.h"

#include "engine/looks/Renderer.h"
#include "features/home_land/Events.h"
#include "features/home_land/HomeLandData.h"
#include "features/home_land/scene/HeldModels.h"
#include "framework/events/EventManager.h"

static Class<HomeBuildingMaterialController> homeBuildingMaterialEntry{"HomeBuildingMaterialController"};

void HomeBuildingMaterialController::OnCreate() {
  On(CommonEvent::HOME_LAND_SET_OVERVIEW, &HomeBuildingMaterialController::Shade);
  On(CommonEvent::HOME_LAND_SET_SCENEVIEW, [this] { SetStrength(1); });
}

void HomeBuildingMaterialController::Shade() {
  constexpr float inShade = 0.45f;
  SetStrength(isBuildingLocked && HomeLandData::Instance().isInOverview ? inShade : 1);
}

void HomeBuildingMaterialController::SetStrength(float strength) const {
  static const PropertyId color = "_Color";
  const auto* models = node.Get<HeldModels>();
  if (!models) return;
  // Only models that have already come are reached, so Shade has to run again after each arrival.
  for (const Node* model : models->Models()) {
    for (Renderer* renderer : model->GetAllBelow<Renderer>(true)) {
      renderer->overrides.SetColor(color, {strength, strength, strength});
    }
  }
}
