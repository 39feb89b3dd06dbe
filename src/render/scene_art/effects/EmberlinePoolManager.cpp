/*
 * Spawns effect objects from the shared pools, or as plain copies on a device with little memory,
 * and takes them back in the matching way. Spawn registers an original that has no pool yet and
 * remembers it, so that Clear can later give up the pools registered here.
 */
#include "render/scene_art/effects/EmberlinePoolManager.h"

#include "assets/pools/GameObjectPoolManager.h"
#include "data/common/DeviceMemory.h"

static Class<EmberlineCurrent> emberlineCurrentEntry{"EmberlineCurrent"};

GameObjectPoolManager& EmberlinePoolManager::manager() { return GameObjectPoolManager::Instance(); }

Node* EmberlinePoolManager::Spawn(const Node* original) {
  if (!original) return nullptr;
  if (CommonMethod::IsLowMemoryDevice()) return &Copy(*original);
  if (!manager().IsContainsAsset(original->Serial())) {
    manager().RegistPrefab(original, 1);
    // An original can still be listed although its pool has gone in the meantime; the test keeps
    // it from being listed twice.
    if (!std::ranges::count(origianlCache, Handle(original))) origianlCache.emplace_back(original);
  }
  return manager().Spawn(*original);
}

void EmberlinePoolManager::UnSpawn(Node* object) {
  if (!object) return;
  if (CommonMethod::IsLowMemoryDevice()) return Destroy(object);
  manager().Unspawn(object);
}

void EmberlinePoolManager::UnSpawn(Node* object, float delay) {
  if (!object) return;
  if (CommonMethod::IsLowMemoryDevice()) return DestroyAfter(object, delay);
  manager().Unspawn(object, delay);
}

void EmberlinePoolManager::Clear() {
  for (const auto& original : std::exchange(origianlCache, {})) {
    if (original) {
      manager().UnregistPrefab(original);
    } else {
      // The original is gone, so only the serial in its handle can still name the pool.
      manager().DestroyPool(original.Serial());
    }
  }
}
