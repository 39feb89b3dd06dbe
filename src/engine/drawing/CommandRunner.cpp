/*
 * Plays back the commands recorded in a camera's buffers, each through the Do that takes its type.
 * Aim and Look set the target and view that later commands share, and a painter is made only once
 * something is to be shown with them. Borrowed textures stay in a map from one event to the next,
 * so a later buffer can read what an earlier one drew.
 */
#include "engine/drawing/CommandRunner.h"

#include "engine/looks/Blit.h"

bool CommandRunner::Run(CameraEvent event, std::shared_ptr<RenderTexture> cameraTarget, const PixelArea& viewport) {
  const auto buffers = Attached(camera, event);
  own = std::move(cameraTarget);
  ownViewport = viewport;
  for (const auto& buffer : buffers) {
    // Each buffer starts at the camera's own target and view, whatever the one before it left
    // behind.
    Do(CommandBuffer::Aim{});
    Do(CommandBuffer::Look{camera.View(), camera.Projection()});
    for (const auto& command : buffer->Recorded()) std::visit([this](const auto& one) { Do(one); }, command);
  }
  // Lets go of the camera's target, so the runner does not keep it alive between events.
  own = aimedAt = nullptr;
  return !buffers.empty();
}

std::shared_ptr<RenderTexture> CommandRunner::Find(const CommandBuffer::Target& target) const {
  if (!target.temporary) return target.texture ? target.texture : own;
  const auto found = temporaries.find(*target.temporary);
  // An id that was not borrowed, or was given back, yields null, and drawing to it is then
  // skipped.
  return found == temporaries.end() ? nullptr : found->second;
}

void CommandRunner::AimAgain() {
  painter.reset();
  if (!aimedAt) return;
  // The camera's target is limited to its viewport; other textures are drawn to as a whole.
  if (aimedAt == own) return gpu.Aim(*own, ownViewport);
  gpu.Aim(*aimedAt);
}

void CommandRunner::Do(const CommandBuffer::Aim& aim) {
  aimedAt = Find(aim.target);
  AimAgain();
}

void CommandRunner::Do(const CommandBuffer::Wipe& wipe) {
  if (aimedAt) gpu.Clear(wipe.depth, wipe.color ? std::optional(wipe.to) : std::nullopt);
}

void CommandRunner::Do(const CommandBuffer::Look& look) {
  view = look.view, projection = look.projection;
  painter.reset();
}

void CommandRunner::Do(const CommandBuffer::Global& global) {
  ShaderGlobals& globals = TheShaderGlobals();
  if (const auto* number = std::get_if<float>(&global.value)) globals.SetNumber(global.id, *number);
  if (const auto* vector = std::get_if<Vec4>(&global.value)) globals.SetVector(global.id, *vector);
  if (const auto* target = std::get_if<CommandBuffer::Target>(&global.value))
    globals.SetTexture(global.id, Find(*target));
}

void CommandRunner::Do(const CommandBuffer::Borrow& borrow) {
  temporaries[borrow.id] = RenderTexture::Temporary(borrow.width, borrow.height);
}

void CommandRunner::Do(const CommandBuffer::GiveBack& back) { temporaries.erase(back.id); }

void CommandRunner::Do(const CommandBuffer::Show& show) {
  if (!show.renderer || !aimedAt) return;
  if (!painter) painter.emplace(gpu, values, view, projection);
  const auto material = show.material ? show.material : show.renderer->SharedMaterial();
  painter->Paint(*show.renderer, material.get(), RendererPainter::ShaderOf(*show.renderer, material.get()), show.part);
}

void CommandRunner::Do(const CommandBuffer::Transfer& copy) {
  const auto from = Find(copy.from), to = Find(copy.to);
  if (from && to) Blit(*from, *to, copy.material.get(), copy.pass);
  // The copying aims the GPU at its own goal, so the target of the commands that follow is set
  // again.
  AimAgain();
}
