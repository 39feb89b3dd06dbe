/*
 * Links renderers to the behaviours that keep lists of them. Watch puts a RenderGameObjetVisible
 * beside the renderer, and this passes each change of visibility to all behaviours entered with
 * it.
 */
#include "render/pipeline/RendererVisibility.h"

#include "engine/templates/Class.h"

static Class<RenderGameObjetVisible> renderGameObjetVisibleEntry{"RenderGameObjetVisible"};
static Class<RendererCollection> rendererCollectionEntry{"RendererCollection"};

void IRendererBehaviour::Watch(Renderer& renderer) {
  // Several behaviours share one component on the node. Init does not look for duplicates, so
  // watching twice brings every message twice.
  renderer.node.GetOrAdd<RenderGameObjetVisible>().Init(*this, renderer);
}

RendererList IRendererBehaviour::WatchAllBelow() {
  RendererList watched;
  for (Renderer* renderer : node.GetAllBelow<Renderer>()) {
    if (renderer->Enabled()) Watch(*watched.emplace_back(renderer));
  }
  return watched;
}

void RenderGameObjetVisible::Init(IRendererBehaviour& behaviour, Renderer& renderer) {
  m_Renderer = &renderer;
  behaviours.emplace_back(&behaviour);
}

void RenderGameObjetVisible::Tell(void (IRendererBehaviour::*news)(Renderer&)) const {
  for (const auto& behaviour : behaviours) {
    // The handles are tested at each message, as a behaviour or the renderer may be gone by then.
    // The call through the member pointer is virtual and reaches the derived class's override.
    if (behaviour && m_Renderer) (*behaviour.*news)(*m_Renderer);
  }
}

void RenderToTargetTexture::OnCreate() {
  if ((targetRenderer = node.Get<Renderer>())) Watch(*targetRenderer);
}

void RenderToTargetTexture::UpdateRenderer() {
  // Adding needs an active renderer, while removing needs only one that exists.
  if (targetRenderer && targetRenderer->IsActive()) AddRendererToTargetList(*targetRenderer);
}

void RenderToTargetTexture::RemoveRenderer() {
  if (targetRenderer) RemoveRendererFromTargetList(*targetRenderer);
}
