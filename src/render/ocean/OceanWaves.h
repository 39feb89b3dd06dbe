#pragma once
#include "base/maths/Maths.h"

class Material;

struct CPUWaveInfo {
  float steepness = 0;
  float frequency = 0;  // radians a metre
  float a = 0, c = 0;   // its height and its speed
  Vec2 d;               // where it travels
};

// The four waves that the ocean's shader draws, by the same clock, for what floats on them.
class OceanWaves {
 public:
  void InitOceanWaveInfo(const Material& water);
  CPUWaveInfo HandleGPUWaveInfo(const Vec4& written) const;  // direction, steepness, length

  static Vec3 GerstnerWave(const CPUWaveInfo& wave, const Vec3& worldPos, Vec3& tangent, Vec3& binormal);
  float GetGerstnerWaveYPos(const Vec3& v, Vec3& normal) const;  // with the height of `v` itself

  float gravityScale = 1;
  std::array<CPUWaveInfo, 4> oceanWaveInfo{};
};
