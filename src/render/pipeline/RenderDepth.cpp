/*
 * Passes single renderers on to the list kept by DepthNeededObject, and can enter or remove all
 * the collected ones at once.
 */
#include "render/pipeline/RenderDepth.h"

#include "engine/templates/Class.h"
#include "render/water/DepthNeededObject.h"

static Class<RenderDepth> renderDepthEntry{"RenderDepth"};

void RenderDepth::UpdateRenderer(Renderer& renderer) { DepthNeededObject::UpdateToSceneAllDepthNeededObject(renderer); }
void RenderDepth::RemoveRenderer(Renderer& renderer) { DepthNeededObject::RemoveFromList(renderer); }

void RenderDepth::UpdateRenderer() {
  for (const auto& renderer : m_collectedRenderer) {
    // Only active renderers are entered, whereas removal below also takes those that have been
    // switched off since.
    if (renderer && renderer->IsActive()) UpdateRenderer(*renderer);
  }
}

void RenderDepth::RemoveRenderer() {
  for (const auto& renderer : m_collectedRenderer) {
    if (renderer) RemoveRenderer(*renderer);
  }
}
