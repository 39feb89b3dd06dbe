#include "engine/looks/RenderTexture.h"

#include "base/The.h"
#include "engine/drawing/RealDrawing.h"
#include "engine/looks/Blit.h"
#include "engine/nodes/Engine.h"

namespace {
struct TexturePool {
  static constexpr int keptFrames = 30;
  struct Entry {
    std::shared_ptr<RenderTexture> texture;
    int idleFrames = 0;
  };

  TexturePool() {
    TheEngine().At(Step::Free).Add([this] {
      for (Entry& entry : entries) entry.idleFrames += entry.texture.use_count() == 1;
      std::erase_if(entries, [](const Entry& entry) { return entry.idleFrames > keptFrames; });
    });
  }
  std::vector<Entry> entries;
};
}

RenderTexture::RenderTexture(int width, int height, Format format) : format(format) { Make(width, height); }

std::shared_ptr<RenderTexture> RenderTexture::Temporary(int width, int height, Format format, int depthBits) {
  width = std::max(width, 1), height = std::max(height, 1);
  auto& entries = The<TexturePool>().entries;
  for (auto& [texture, idleFrames] : entries) {
    if (texture.use_count() > 1 || texture->width != width || texture->height != height) continue;
    if (texture->format != format || texture->depthBits != depthBits || texture->released) continue;
    idleFrames = 0;
    texture->name.clear();
    texture->wrap = Wrap::Clamp;
    return texture;
  }
  const auto made = std::make_shared<RenderTexture>(width, height, format);
  made->depthBits = depthBits;
  return entries.emplace_back(made).texture;
}

void RenderTexture::Release() {
  id = {};
  paintLater = nullptr;
  released = true;
}

void RenderTexture::Make(int newWidth, int newHeight) {
  Release();
  width = newWidth, height = newHeight;
  released = false;
}

Surface RenderTexture::Read() const {
  Gpu* gpu = released ? nullptr : GpuOrError();
  if (!gpu) return {width, height};
  const auto bytes = Temporary(width, height);
  const RealDrawing drawing(*gpu);
  Blit(*this, *bytes);
  return gpu->Read(*bytes);
}
