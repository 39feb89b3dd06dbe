/*
 * Draws all numbers from one 64-bit state, which `Bits` steps and scrambles; `Int` and `Float`
 * scale the top bits of one draw.
 */
#include "base/Random.h"

namespace {
uint64_t& State() {
  static uint64_t state = uint64_t{std::random_device()()} << 32 | std::random_device()();
  return state;
}
}

void Random::Seed(uint64_t seed) { State() = seed; }

uint64_t Random::Bits() {
  uint64_t bits = State() += 0x9E3779B97F4A7C15;  // splitmix64
  bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
  bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
  return bits ^ bits >> 31;
}

int Random::Int(int min, int max) {
  if (max <= min) return min;
  auto range = static_cast<uint64_t>(int64_t{max} - min);
  // The range is below 2^32, so the product fits 64 bits. For `Int(0, 6)`, top bits of 2^31 give
  // 3.
  return static_cast<int>(min + static_cast<int64_t>((Bits() >> 32) * range >> 32));
}

float Random::Float(float min, float max) {
  constexpr uint32_t steps = (1u << 24) - 1;
  return min + (max - min) * (static_cast<float>(Bits() >> 40) / static_cast<float>(steps));
}
