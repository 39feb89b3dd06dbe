#pragma once
#include "render/pipeline/RendererVisibility.h"

// Enters the renderers below its node among those whose depth the water reads, while they are seen.
class RenderDepth : public IRendererBehaviour {
 public:
  void UpdateRenderer();  // all of them
  void RemoveRenderer();
  void UpdateRenderer(Renderer& renderer) override;
  void RemoveRenderer(Renderer& renderer) override;
  void OnCreate() override { m_collectedRenderer = WatchAllBelow(); }

 private:
  RendererList m_collectedRenderer;
};
