/*
 * Has an attached camera draw the gradient areas as the given camera sees them and puts the
 * picture into the water's material; without a material the attachment is taken off.
 */
#include "render/water/ColorGradient.h"

#include "data/common/DeviceMemory.h"
#include "engine/templates/Class.h"
#include "render/water/WaterSurface.h"

static Class<ColorGradient> colorGradientEntry{"ColorGradient"};

std::shared_ptr<SimplifyCamera> ColorGradient::OnAddAttachmentToCamera(Camera& cam) {
  // The 0.3 replaces the setting even where that is lower, such as 0.2.
  const float ratio = CommonMethod::IsLowMemoryDevice() ? 0.3f : *RTResolutionRatio;
  return Attach(cam, "[COLOR_GRADIENT]", {.resolution = PartOfScreen(ratio), .renderGameObjectInactive = true});
}

void ColorGradient::OnAttachmentUpdate(Camera& cam, SimplifyCamera& attach, bool isValid) {
  const auto material = SurfaceMaterialOf(node);
  if (!isValid || !material) return attach.UnAttachCommandBuffer();
  RenderAsSeenBy(cam, attach, gradientAreaRenderers);
  material->SetTexture(*matPropertyName, attach.RenderTexture);
}
