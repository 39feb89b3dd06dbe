/*
 * Runs one play of an effect from the particle table: Init reads the row and starts the load,
 * Valid starts the clock, and OnFrame fetches the copy once it is loaded and ends the play when
 * its time is up. Loading, spawning and pooling are left to virtual methods.
 */
#include "render/effects/ParticleObj.h"

#include "assets/AssetLoadHelper.h"
#include "base/Clock.h"
#include "common/Nodes.h"
#include "engine/looks/Particles.h"
#include "queries/TableParticleBlo.h"

bool ParticleObj::Init(int id, std::string_view newArgs, int layer) {
  particleId = id;
  args = newArgs;
  defaultLayer = currentLayer = layer;
  const auto* row = TableParticleBlo::GetTableParticle(id);
  particleResUrl = row ? AssetPrefixes::particlePrefix + std::string(row->ResourceUrl) : "";
  if (!row) return false;
  duration = static_cast<float>(row->Duration);
  isLoop = row->IsLoop > 0;
  particleObj = nullptr;
  LoadParticle();
  return true;
}

void ParticleObj::ReuseFromPool(int newDefaultLayer, std::string_view newArgs) {
  args = newArgs;
  defaultLayer = currentLayer = newDefaultLayer;
  elapsedTime = 0;
  isValid = false;
  OnReuseFromPool();
  // Without a kept copy the load starts over, and CheckResource attaches the effect when it comes.
  if (!particleObj) return LoadParticle();
  particleObj->SetActive(true);
  particleObj->SetLayerBelow(currentLayer);
  for (auto* particles : particleObj->GetAllBelow<Particles>()) particles->Play(false);
}

void ParticleObj::OnRecycle() {
  ForgetRow();
  if (particleObj) AssetLoadHelper::Instance().UnspawnBundleObject(std::exchange(particleObj, nullptr));
}

void ParticleObj::ForgetRow() {
  particleId = 0;
  duration = elapsedTime = 0;
  isLoop = false;
}

void ParticleObj::Valid() {
  isValid = true;
  elapsedTime = 0;
  // A ParticlePlaying made during play 1 holds 1, and reads as none once this is 2.
  ++plays;
}

void ParticleObj::OnFrame() {
  if (!isValid) return;
  elapsedTime += TheClock().delta;
  // Loading time counts too. With a duration of 2 and frames of 0.5, a play that does not loop
  // ends on the fourth frame.
  if (!CheckResource() || (!isLoop && elapsedTime >= duration)) InValid();
}

bool ParticleObj::CheckResource() {
  if (!particleObj && IsParticleLoaded()) {
    particleObj = SpawnParticle();
    SetParticleObj0();
  }
  return true;
}

void ParticleObj::SetParticleObj0() {
  if (!particleObj) return;
  CommonMethod::AttachToTransform(*particleObj, &node);
  particleObj->SetLayerBelow(currentLayer);
}

void ParticleObj::OnForceLayerChange(int layer) {
  currentLayer = layer;
  if (particleObj) particleObj->SetLayerBelow(layer);
}
