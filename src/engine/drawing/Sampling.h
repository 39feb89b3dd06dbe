#pragma once
#include <bit>

#include "engine/drawing/Surface.h"

// Colours between texels.
namespace sampling {
// The two texels beside a place along one axis, and how much of the second one shows, of 256.
struct Pair {
  int first, second;
  uint32_t part;
  bool operator==(const Pair&) const = default;
};

inline Pair Around(float place, int from, int to) {  // none outside of from .. to - 1
  const int fixed = static_cast<int>(std::floor((place - 0.5f) * 256));
  return {std::clamp(fixed >> 8, from, to - 1), std::clamp((fixed >> 8) + 1, from, to - 1),
          static_cast<uint32_t>(fixed & 255)};
}

inline Color32 Mix(const Color32& a, const Color32& b, uint32_t part) {
  constexpr uint32_t odd = 0xFF00FF;  // two channels at a time
  const auto x = std::bit_cast<uint32_t>(a), y = std::bit_cast<uint32_t>(b);
  const uint32_t low = ((x & odd) * (256 - part) + (y & odd) * part) >> 8 & odd;
  const uint32_t high = ((x >> 8 & odd) * (256 - part) + (y >> 8 & odd) * part) & ~odd;
  return std::bit_cast<Color32>(low | high);
}

inline Color32 At(const Surface& surface, const Pair& across, const Pair& down) {
  const Color32 *top = &surface.At(0, down.first), *bottom = &surface.At(0, down.second);
  return Mix(Mix(top[across.first], top[across.second], across.part),
             Mix(bottom[across.first], bottom[across.second], across.part), down.part);
}
}
