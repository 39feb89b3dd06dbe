/*
 * Turns the material's four wave vectors into CPU wave values, then sums those waves at a point to
 * get the sea's height and normal. Until InitOceanWaveInfo has run, the waves are all zero and add
 * nothing.
 */
#include "render/ocean/OceanWaves.h"

#include "engine/looks/Material.h"
#include "render/tools/ShaderPropertyBinding.h"

void OceanWaves::InitOceanWaveInfo(const Material& water) {
  using Id = ShaderPropertyBinding;
  // Read first, since HandleGPUWaveInfo works out each speed from it.
  gravityScale = water.Number(Id::_OceanGravityScale);
  const std::array waves{Id::_OceanWaveA, Id::_OceanWaveB, Id::_OceanWaveC, Id::_OceanWaveD};
  for (size_t i = 0; i < waves.size(); ++i) oceanWaveInfo[i] = HandleGPUWaveInfo(water.Vector(waves[i]));
}

CPUWaveInfo OceanWaves::HandleGPUWaveInfo(const Vec4& written) const {
  if (written.w <= 0) return {};  // a wave that the material leaves out
  const float k = 6.2831855f / written.w;
  // With gravityScale 1, steepness 0.2 and length 62.83, k is 0.1, the height 2 and the speed
  // about 9.9.
  return {written.z, k, written.z / k, std::sqrt(gravityScale * 9.8f / k), Normalize(Vec2{written.x, written.y})};
}

Vec3 OceanWaves::GerstnerWave(const CPUWaveInfo& wave, const Vec3& worldPos, Vec3& tangent, Vec3& binormal) {
  const float time = TheShaderGlobals().Vector(ShaderPropertyBinding::_Time).y;
  const Vec2 d = wave.d;
  const float phase = wave.frequency * (Dot(d, Vec2{worldPos.x, worldPos.z}) - wave.c * time);
  const float sine = std::sin(phase), cosine = std::cos(phase);
  const Vec3 slope = Vec3{-d.x * sine, cosine, -d.y * sine} * wave.steepness;
  tangent += slope * d.x;
  binormal += slope * d.y;
  return Vec3{d.x * cosine, sine, d.y * cosine} * wave.a;
}

float OceanWaves::GetGerstnerWaveYPos(const Vec3& v, Vec3& normal) const {
  Vec3 tangent = Vec3::right, binormal = Vec3::forward;
  float height = v.y;
  for (const CPUWaveInfo& wave : oceanWaveInfo) height += GerstnerWave(wave, v, tangent, binormal).y;
  // Without waves, forward crossed with right gives straight up; the other order would point down.
  normal = Normalize(Cross(binormal, tangent));
  return height;
}
