/*
 * Turns colours, size names and render textures into plain bytes, pixel sizes and surfaces.
 */
#pragma once
#include "base/maths/Maths.h"
#include "engine/looks/RenderTexture.h"

namespace TextureDefine {
enum class SquareTextureSize { SIZE_2048, SIZE_1024, SIZE_512, SIZE_256, SIZE_64 };

struct TextureSize {
  int Width = 0, Height = 0;
};

constexpr Color32 GetColor32(const Vec4& color) {  // cut off, not rounded
  // A part of 0.5 gives 127, since 127.5 loses its fraction; clamping first keeps the result
  // within 0 to 255.
  const auto byte = [](float part) { return static_cast<int>(Clamp01(part) * 255); };
  return {byte(color.x), byte(color.y), byte(color.z), byte(color.w)};
}

constexpr TextureSize GetSquareTextureSize(SquareTextureSize type) {
  constexpr int sides[] = {2048, 1024, 512, 256, 64};
  // The sides stand in the order of the enumerators; a value beyond them gets 1024.
  const auto index = static_cast<size_t>(type);
  const int side = index < std::size(sides) ? sides[index] : 1024;
  return {side, side};
}

inline std::shared_ptr<Surface> GetRTPixels(const RenderTexture& rt) { return std::make_shared<Surface>(rt.Read()); }
}
