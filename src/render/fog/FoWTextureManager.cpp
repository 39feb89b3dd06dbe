/*
 * Keeps a square fog picture over a world rectangle, where 255 is full fog and 0 is none, and
 * loads and saves it as half floats. TexelAt turns world positions into texels, and Blend moves a
 * circle of texels towards a value: a step per call for SetFogOfWarAlpha, at once for
 * ResetFogOfWarAlpha. Blend and ResetFogOfWar raise the picture's revision.
 */
#include "render/fog/FoWTextureManager.h"

#include <cstring>

#include "base/Clock.h"
#include "base/Numbers.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/looks/Shader.h"
#include "engine/templates/Class.h"

static Class<FoWTextureManager> foWTextureManagerEntry{"FoWTextureManager"};

using StoredFog = _Float16;  // one for each texel, row by row from the bottom

void FoWTextureManager::OnCreate() {
  instance = this;
  LoadTexture();
  TheShaderGlobals().SetKeyword(FOWKEYWORD, true);
}

std::string FoWTextureManager::FilePath() const {
  return ThePaths().persistent + "/WoFTextures/" + std::filesystem::path(*FoWTextureId).filename().string();
}

void FoWTextureManager::CreateFoWTexture() {
  const int size = std::clamp(*FogOfWarTextureSize, 1, 4096);
  fogOfWarTexture = std::make_shared<Surface>(size, size, Color32{255, 255, 255, 255});
}

void FoWTextureManager::ResetFogOfWar() {
  if (!fogOfWarTexture) return;
  std::ranges::fill(fogOfWarTexture->pixels, Color32{255, 255, 255, 255});
  ++fogOfWarTexture->revision;
}

void FoWTextureManager::LoadTexture() {
  // Comes first so that a missing or refused file leaves full fog.
  CreateFoWTexture();
  const std::string path = FilePath(), &device = TheDevice().graphics;
  if (!std::filesystem::exists(path)) return Log::Warning("文件不存在创建文件 {} Deviece:{}", path, device);
  const int size = fogOfWarTexture->width;
  const auto bytes = ReadFile(path, size * size * sizeof(StoredFog));
  // At size 512 the file must hold 524288 bytes, so one saved at a smaller size is refused.
  if (!bytes || bytes->size() != size * size * sizeof(StoredFog)) {
    return Log::Error("Read战争迷雾图失败 :{} Deviece:{}", bytes ? "it is too short" : bytes.error(), device);
  }
  for (int i = 0; i < size * size; ++i) {
    StoredFog fog;
    std::memcpy(&fog, bytes->data() + i * sizeof fog, sizeof fog);
    // A stored 0.5 becomes 127.5 plus 0.5, so 128; results outside 0 to 255 are clamped.
    FogAt({i % size, i / size}) = static_cast<uint8_t>(std::clamp(ToInt<int>(float(fog) * 255 + 0.5f), 0, 255));
  }
  Log::Info("读取成功 {}", path);
}

void FoWTextureManager::EncodeTexture() const {
  const int size = fogOfWarTexture->width;
  std::vector<StoredFog> stored;
  for (int i = 0; i < size * size; ++i) stored.push_back(StoredFog(FogAt({i % size, i / size}) / 255.f));
  const auto written =
      WriteFile(FilePath(), {reinterpret_cast<const char*>(stored.data()), stored.size() * sizeof(StoredFog)});
  if (!written) return Log::Error("保存战争迷雾图失败 :{} Deviece:{}", written.error(), TheDevice().graphics);
  Log::Info("创建完成");
}

std::optional<FoWTextureManager::Texel> FoWTextureManager::TexelAt(Vec3 worldPosition) const {
  const Vec3 offset = worldPosition - *fogOfWarCenter;
  const float u = offset.x / fogOfWarSize->x + 0.5f, v = offset.z / fogOfWarSize->z + 0.5f;
  // Written as a negation so that NaN, from a zero size, is refused too. At 512 texels, an offset
  // of 25 in a width of 100 gives u 0.75 and texel 384; u of exactly 1 would give 512 and is held
  // to 511.
  if (!fogOfWarTexture || !(u >= 0 && u <= 1 && v >= 0 && v <= 1)) return {};
  const int size = fogOfWarTexture->width;
  return Texel{std::min(int(u * float(size)), size - 1), std::min(int(v * float(size)), size - 1)};
}

void FoWTextureManager::Blend(Texel center, float radius, uint8_t target, float part) {
  const int size = fogOfWarTexture->width;
  const int reach = std::clamp(ToInt<int>(radius / fogOfWarSize->z * float(size)), 0, 2 * size);
  for (int y = std::max(1, center.y - reach); y <= std::min(size - 2, center.y + reach); ++y) {
    for (int x = std::max(1, center.x - reach); x <= std::min(size - 2, center.x + reach); ++x) {
      if (int(std::hypot(x - center.x, y - center.y)) > reach) continue;
      uint8_t& fog = FogAt({x, y});
      // The cap keeps a long frame from overshooting: 0.2 seconds times 6 would be 1.2. At 1/60
      // second the part is 0.1, so 255 goes to 229 on its way to 0.
      fog = static_cast<uint8_t>(std::lerp(float(fog), float(target), std::min(part, 1.f)));
    }
  }
  ++fogOfWarTexture->revision;
}

void FoWTextureManager::SetFogOfWarAlpha(Vec3 worldPosition, float radius, float fogNewAlpha) {
  if (!fogOfWarTexture) return Log::Info("SetFogOfWarAlpha Null");
  const auto center = TexelAt(worldPosition);
  const auto target = static_cast<uint8_t>(std::clamp(fogNewAlpha, 0.f, 1.f) * 255);
  // A settled centre skips the whole circle and leaves the revision as it is.
  if (center && FogAt(*center) != target) Blend(*center, radius, target, TheClock().delta * 6);
}

void FoWTextureManager::ResetFogOfWarAlpha(Vec3 worldPosition, float radius) {
  if (const auto center = TexelAt(worldPosition)) Blend(*center, radius, 255, 1);
}
