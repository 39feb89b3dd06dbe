/*
 * Finds pools by the serial of their template, by asset path, or by the serial of a copy.
 * Registering creates a pool or raises its refCount; unregistering lowers it, and below 1 the pool
 * goes with its copies. Spawn and Unspawn reach the pool through idMap, while objects of no pool
 * are plainly copied and destroyed. Entries of bundlePools lead to living pools only, which is why
 * the result of Find is used untested there.
 */
#include "assets/pools/GameObjectPoolManager.h"

#include "assets/AssetManager.h"
#include "engine/device/Device.h"
#include "engine/templates/Template.h"
#include "framework/events/EventManager.h"
#include "framework/events/Lifelong.h"
#include "platform/Events.h"

void GameObjectPoolManager::OnCreate() {
  tranCache = MakeNode("cache", &node);
  tranCache->SetActive(false);
  HearAlways(*this, CommonEvent::PLATFORM_LOW_MEMORY_WARNING, &GameObjectPoolManager::OnPlatformLowMemory);
}

void GameObjectPoolManager::OnPlatformLowMemory() {
  // A pool with 6 idle copies loses all 6 on iOS and 2 elsewhere; copies in use stay.
  TrimAll(TheDevice().platform == Platform::Ios ? 0 : 4);
  FreeUnused();
}

GameObjectPool* GameObjectPoolManager::Find(PoolId id) {
  const auto found = pools.find(id);
  return found == pools.end() ? nullptr : &found->second;
}

PoolId GameObjectPoolManager::New(const Node& prefab, int num) {
  const PoolId id = prefab.Serial();
  const auto [pool, isNew] = pools.try_emplace(id, *this, prefab);
  // A new pool starts with a refCount of 1, so only a known one is raised.
  if (!isNew) ++pool->second.refCount;
  // The template maps to itself, so that Spawn finds the pool when it is given the template.
  idMap[id] = id;
  // Fills up to num instead of adding num, and used copies count: with 3 there, a num of 5 makes
  // 2.
  pool->second.PrePopulate(num);
  return id;
}

void GameObjectPoolManager::RegistPrefab(const Node* prefab, int preNum) {
  if (prefab) New(*prefab, preNum);
}

void GameObjectPoolManager::UnregistPrefab(const Node* prefab) {
  auto* pool = prefab ? Find(prefab->Serial()) : nullptr;
  if (pool && --pool->refCount < 1) DestroyPool(prefab->Serial());
}

void GameObjectPoolManager::RegisterBundleObject(const std::string& assetPath, int preNum) {
  if (const auto known = bundlePools.find(assetPath); known != bundlePools.end()) {
    ++Find(known->second)->refCount;
    return;
  }
  const auto asset = AssetManager::Instance().GetAsset<Template>(assetPath);
  if (!asset) return;
  // The template may have a pool already, through its node or another path. It is then registered
  // once more, and no copies are made ahead.
  const PoolId id = New(asset->Root(), IsContainsAsset(asset->Root().Serial()) ? 0 : preNum);
  bundlePools[assetPath] = id;
  auto& pool = *Find(id);
  // Keeps the template alive, as new copies are made from its root.
  pool.asset = asset;
  if (pool.bundlePath.empty()) pool.bundlePath = assetPath;
}

void GameObjectPoolManager::UnregisterBundleObject(const std::string& assetPath, int time) {
  const auto known = bundlePools.find(assetPath);
  // From a refCount of 3, a time of 2 leaves 1 and the pool stays; a time of 3 leaves 0 and it is
  // destroyed.
  if (known != bundlePools.end() && (Find(known->second)->refCount -= time) < 1) DestroyPool(known->second);
}

Node* GameObjectPoolManager::SpawnBundleObject(const std::string& assetPath) {
  const auto known = bundlePools.find(assetPath);
  return known == bundlePools.end() ? nullptr : Spawn(known->second);
}

Node* GameObjectPoolManager::Spawn(PoolId poolId) {
  auto* pool = Find(poolId);
  return pool ? pool->Spawn() : nullptr;
}

Node* GameObjectPoolManager::Spawn(const Node& object) {
  const auto id = TryGetPoolId(&object);
  return id ? Spawn(*id) : &Copy(object);
}

void GameObjectPoolManager::Unspawn(Node* object) {
  if (!object) return;
  const auto id = TryGetPoolId(object);
  // A template's serial is its own pool id, so this lets only copies back into the pool.
  if (id && *id != object->Serial()) {
    Find(*id)->Unspawn(*object);
  } else {
    Destroy(object);
  }
}

void GameObjectPoolManager::Unspawn(Node* object, float duration) { Run(UnspawnLater(object, duration)); }

// Takes a handle because the node may be destroyed during the wait; it is null by then, and
// Unspawn does nothing.
Routine GameObjectPoolManager::UnspawnLater(Handle<Node> object, float duration) {
  co_await Seconds(duration);
  Unspawn(object);
}

std::optional<PoolId> GameObjectPoolManager::TryGetPoolId(const Node* object) const {
  const auto found = object ? idMap.find(object->Serial()) : idMap.end();
  return found != idMap.end() && IsContainsAsset(found->second) ? std::optional(found->second) : std::nullopt;
}

void GameObjectPoolManager::DestroyPool(PoolId poolId) {
  auto* pool = Find(poolId);
  if (!pool) return;
  // Copies go first, while the pool that lists them still exists.
  pool->UnspawnAll();
  std::erase_if(bundlePools, [=](const auto& entry) { return entry.second == poolId; });
  idMap.erase(poolId);
  pools.erase(poolId);
}

void GameObjectPoolManager::DestoryObjOfPool(const Node* object) {
  if (const auto id = TryGetPoolId(object)) DestroyPool(*id);
}

int GameObjectPoolManager::TrimAll(int keepPerPool) {
  int destroyed = 0;
  for (auto& [id, pool] : pools) destroyed += pool.TrimAvailable(keepPerPool);
  return destroyed;
}

void GameObjectPoolManager::ClearAll() {
  for (auto& [id, pool] : pools) pool.UnspawnAll();
  pools.clear();
  bundlePools.clear();
  idMap.clear();
}

template ClassInfo& ClassInfo::Of<GameObjectPoolManager>();
