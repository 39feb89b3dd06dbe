/*
 * Loads a particle effect named by a table row and hands it out as pooled copies or, on devices
 * with little memory, as the template itself. The choice is made when loading starts, and both
 * spawning and giving back follow it.
 */
#include "assets/load_events/ParticleLoadEvent.h"

#include "assets/AssetLoadHelper.h"
#include "base/Log.h"
#include "data/common/DeviceMemory.h"
#include "engine/templates/Template.h"
#include "tables/TableParticle.h"

std::vector<BundleLoadEvent::Resource> ParticleLoadEvent::Resources() {
  const auto* row = tableParticleDao.GetById(GetParticleId());
  if (!row) return {};
  particleRes = row->ResourceUrl;
  path = AssetLoadHelper::particlePrefix + particleRes;
  isShared = CommonMethod::IsLowMemoryDevice();
  return {{path, AssetType::Template, !isShared}};
}

Node* ParticleLoadEvent::SpawnParticle() {
  if (!IsLoadComplete()) return nullptr;
  Node* effect = nullptr;
  if (!isShared) {
    try {
      effect = AssetLoadHelper::Instance().SpawnBundleObject(path);
    } catch (const std::exception& error) {
      Log::Error("{} {}", error.what(), particleRes);
      return nullptr;  // the next one may succeed
    }
  } else if (const auto loaded = AssetManager::Instance().GetAsset<Template>(path)) {
    // This is the template's own root with const removed, so a caller must copy it and leave it
    // unchanged.
    effect = const_cast<Node*>(&loaded->Root());
    ++refCount0;
  }
  // A finished load that yields no node counts as failed, and later calls return null at once.
  if (!effect) loadResult = LoadEventState::Error;
  return effect;
}

void ParticleLoadEvent::UnSpawnParticle(Node* effect) {
  if (!isShared) return AssetLoadHelper::Instance().UnspawnBundleObject(effect);
  Destroy(effect);
  // After two hand-outs the first return leaves 1, and the second reaches 0 and drops a reference
  // to the event.
  if (--refCount0 <= 0) Unload();
}
