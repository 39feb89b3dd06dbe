/*
 * Sets renderQ on the non-null shared materials of the node's renderer when enabled, and does not
 * restore the old queue.
 */
#include "render/effects/RenderQueueKit.h"

#include "engine/looks/Renderer.h"
#include "engine/templates/Class.h"

static Class<RenderQueueKit> renderQueueKitEntry{"RenderQueueKit"};

void RenderQueueKit::OnEnable() {
  const auto* renderer = node.Get<Renderer>();
  if (!renderer) return;
  for (const auto& material : renderer->SharedMaterials()) {
    if (material) material->SetQueue(renderQ);
  }
}
