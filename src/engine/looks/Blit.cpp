#include "engine/looks/Blit.h"

#include "engine/cameras/Render.h"
#include "engine/drawing/RealDrawing.h"

void Blit(const Surface& from, RenderTexture& to, const Material* material, int pass) {
  Gpu* gpu = CameraOnlyMakesItsCalls() ? nullptr : GpuOrError();
  if (!gpu) return;
  if (from.paintLater) std::exchange(from.paintLater, nullptr)(const_cast<Surface&>(from));
  if (&from == &to) {
    const auto spare = RenderTexture::Temporary(to.width, to.height, to.format);
    Blit(from, *spare);
    return Blit(*spare, to, material, pass);
  }
  gpu->Aim(to);
  PaintThrough(*gpu, {std::shared_ptr<void>(), &from}, material, pass);
  ++to.revision;
}
