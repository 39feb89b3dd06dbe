/*
 * Puts a model of a building on a plot for a while, after a spell of smoke. Begin makes the holder
 * under the plot's ground node, DelayShowModel loads into it, and Hide clears it and brings the
 * ground back. Without a scene or ground node there is no holder, and DelayShowModel returns at
 * once.
 */
#include "features/home_land/buildings/HomeBuildingPreview.h"

#include "features/home_land/decorations/PreviewLook.h"
#include "features/home_land/Events.h"
#include "features/home_land/scene/HeldModels.h"
#include "features/home_land/scene/SceneHomeLand.h"
#include "framework/events/EventManager.h"
#include "queries/TableHomeLandBlo.h"
#include "ui/effects/UIEffectManager.h"

void HomeBuildingPreview::Begin(int plot) {
  gridId = plot;
  const auto* scene = SceneHomeLand::Current();
  Node* ground = scene ? scene->GetBuildingRoot(plot) : nullptr;
  if (!ground) return;
  models = MakeNode("preview", ground).Add<HeldModels>();
  models->onLoaded = [this](Node& model) { models->node.GetOrAdd<PreviewLook>().Begin(model); };
}

void HomeBuildingPreview::End() {
  Hide();
  isLoading = false;
  if (models) Destroy(&models->node);
}

void HomeBuildingPreview::Hide() {
  Smoke(false);
  if (!models) return;
  if (auto* look = models->node.Get<PreviewLook>()) look->End();
  models->Clear();
  SetGroundShown(true);
}

void HomeBuildingPreview::Smoke(bool rises) {
  if (smoke) smoke->Clear();
  smoke = rises ? UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_HomeLand_Smoke, &models->node) : nullptr;
}

void HomeBuildingPreview::SetGroundShown(bool shown) const {
  EventManager::TriggerEvent(CommonEvent::HOME_LAND_SHOW_GRID_MODEL, gridId, shown);
}

Routine HomeBuildingPreview::DelayShowModel(int buildingType) {
  const auto* level = TableHomeLandBlo::GetHomeBuildingByLevel(buildingType, 1);
  if (!models || !level) co_return;
  isLoading = true;
  Hide();
  Smoke(true);
  co_await Seconds{1.5f};
  // A modelPath of house gives SimpleModels/house/house_model.
  const auto path = fmt::format("SimpleModels/{0}/{0}_model", level->modelPath);
  models->Show({path});
  const double patience = TheClock().unscaledTime + 5;  // nothing comes where the resources lack it
  // The wait ends when the model is there, when End has destroyed the holder, or after 5 unscaled
  // seconds, so a model that never comes can't keep isLoading set.
  co_await Until{[&] { return !models || models->ModelOf(path) || TheClock().unscaledTime > patience; }};
  isLoading = false;
  Smoke(false);
  // The ground is hidden only for a model that arrived; otherwise the plot would look empty.
  if (models && models->ModelOf(path)) SetGroundShown(false);
}
