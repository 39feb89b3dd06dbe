/*
 * Passes a camera's finished picture through the registered handlers, each reading what the one
 * before it wrote. The last writes to the destination, so one handler needs no texture in between.
 */
#include "story/cutscene/CutsceneCameraPostEffect.h"

#include "engine/looks/Blit.h"

void CutsceneCameraPostEffect::RegisterEffectHandler(const Handler& handler) {
  if (handler && std::ranges::count(handlers, handler) == 0) handlers.push_back(handler);
}

void CutsceneCameraPostEffect::OnImageDone(RenderTexture* source, RenderTexture* destination) {
  std::erase_if(handlers, [](const Handler& handler) { return !handler.IsAlive(); });
  auto* camera = node.Get<Camera>();
  if (handlers.empty() || !camera) return Blit(*source, *destination);
  // A copy, so that a handler may register or unregister during its call.
  const auto chain = handlers;
  std::shared_ptr<RenderTexture> between;
  for (const Handler& handler : chain) {
    const bool isLast = &handler == &chain.back();
    const auto next =
        isLast ? nullptr : RenderTexture::Temporary(source->width, source->height, source->format, source->depthBits);
    handler(*camera, between ? *between : *source, next ? *next : *destination);
    between = next;
  }
}
