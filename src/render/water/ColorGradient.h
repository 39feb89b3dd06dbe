/*
 * Keeps the renderers of the colouring areas and lets the attacher update its picture only while
 * there is at least one.
 */
#pragma once
#include "render/pipeline/SimplifyCameraAttacher.h"

// Gives a water a picture of the areas that colour it.
class ColorGradient : public SimplifyCameraAttacher {
 public:
  // Add each renderer once: the list takes a duplicate as a second entry.
  void AddGradientAreaRenderers(Renderer& renderer) { gradientAreaRenderers->emplace_back(&renderer); }

 protected:
  bool CheckUpdate(Camera&, SimplifyCamera&) override { return !gradientAreaRenderers->empty(); }
  std::shared_ptr<SimplifyCamera> OnAddAttachmentToCamera(Camera& cam) override;
  void OnAttachmentUpdate(Camera& cam, SimplifyCamera& attach, bool isValid) override;

 private:
  Setting<std::string> matPropertyName{this, "matPropertyName", "_CustomColorGradiant"};
  Setting<float> RTResolutionRatio{this, "RTResolutionRatio", 0.5f};
  std::shared_ptr<RendererList> gradientAreaRenderers = std::make_shared<RendererList>();
};
