/*
 * Lays the blended vignette and colour adjustments over the scene's own grading, which is kept
 * aside to start from on every frame and to put back on disabling.
 */
#include "render/pipeline/PostProcessComponents.h"

#include "base/The.h"
#include "engine/looks/Surroundings.h"
#include "engine/templates/Class.h"

static Class<PostProcessVolume> postProcessVolumeEntry{"PostProcessVolume"};

namespace {
struct Ungraded {
  std::optional<Surroundings::Grading> ofScene;
};
}

void PostProcessVolume::OnLateFrame() {
  auto& grading = TheSurroundings().grading;
  auto& ofScene = The<Ungraded>().ofScene;
  if (!ofScene) ofScene = grading;
  grading = *ofScene;
  if (const auto vignette = Blended<Vignette>(); vignette->IsActive()) grading.vignette = vignette->intensity;
  if (const auto colors = Blended<ColorAdjustments>(); colors->IsActive()) {
    // A saturation of -100 gives 0 and one of 50 gives 1.5; an exposure of 1 doubles the filter.
    grading.saturation = 1 + colors->saturation / 100;
    grading.contrast = 1 + colors->contrast / 100;
    grading.filter = colors->colorFilter.Value() * std::exp2(colors->postExposure.Value());
  }
}

void PostProcessVolume::OnDisable() {
  // The exchange empties the store, so the next volume to run saves the scene's grading afresh.
  if (const auto ofScene = std::exchange(The<Ungraded>().ofScene, {})) TheSurroundings().grading = *ofScene;
}
