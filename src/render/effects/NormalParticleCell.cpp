/*
 * Fetches an effect by its path, copies the loaded template under the cell's node, and lets the
 * copy outlive a play when the cell is pooled. A pooled cell keeps both copy and asset reference,
 * so its next play needs no load.
 */
#include "render/effects/NormalParticleCell.h"

#include "assets/AssetManager.h"
#include "engine/looks/Particles.h"
#include "engine/templates/Template.h"

void NormalParticleCell::LoadParticle() {
  if (!res && !particleResUrl.empty()) res.emplace(particleResUrl);
}

bool NormalParticleCell::IsParticleLoaded() const {
  return !HasFailed() && AssetManager::Instance().IsAssetLoaded(particleResUrl);
}

Node* NormalParticleCell::SpawnParticle() {
  const auto effect = IsParticleLoaded() ? AssetManager::Instance().GetAsset<Template>(particleResUrl) : nullptr;
  if (!effect) return nullptr;
  Node& copy = Copy(*effect, &node);
  copy.SetLayerBelow(currentLayer);
  return &copy;
}

void NormalParticleCell::OnRecycle() {
  isValid = false;
  if (isPooled && particleObj) {
    elapsedTime = 0;
    particleObj->SetActive(false);
    for (auto* particles : particleObj->GetAllBelow<Particles>(true)) particles->Clear(false);
    return;
  }
  // Also reached by a pooled cell whose effect never came; clearing the flag makes the controller
  // destroy the cell.
  isPooled = false;  // without its row it is of no use to the next
  ForgetRow();
  Destroy(std::exchange(particleObj, nullptr).Get());
  res.reset();
}

template ClassInfo& ClassInfo::Of<NormalParticleCell>();
