#pragma once
#include "assets/pools/GameObjectPool.h"
#include "base/PathMap.h"
#include "framework/core/Singleton_Enjin.h"

// Copies of templates that are used again instead of being made anew: effects, dialogs, list items, models. A template
// from the resources is known by its path too, and its pool lasts as long as somebody is registered for it.
class GameObjectPoolManager : public Singleton_Enjin<GameObjectPoolManager> {
 public:
  PoolId New(const Node& prefab, int num = 1);  // registers once more where there is a pool
  void RegistPrefab(const Node* prefab, int preNum = 1);
  void UnregistPrefab(const Node* prefab);

  void RegisterBundleObject(const std::string& assetPath, int preNum = 1);  // of a loaded asset
  void UnregisterBundleObject(const std::string& assetPath, int time = 1);

  Node* SpawnBundleObject(const std::string& assetPath);  // none for a path without a pool
  Node* Spawn(PoolId poolId);
  Node* Spawn(const Node& object);  // of the pool that it belongs to, else a plain copy
  template <class T, class From>
  T* Spawn(const From& from) {  // none, and nothing taken, if the template has no such component
    return Component<T>(Spawn(from));
  }
  template <class T>
  T* SpawnBundleObject(const std::string& assetPath) {
    return Component<T>(SpawnBundleObject(assetPath));
  }
  void Unspawn(Node* object);  // back to its pool; one of no pool is destroyed
  void Unspawn(Node* object, float duration);

  std::optional<PoolId> TryGetPoolId(const Node* object) const;
  void DestroyPool(PoolId poolId);  // with all its copies, used ones too
  void DestoryObjOfPool(const Node* object);
  void RecyclePool(const Node* prefab) {
    if (prefab) DestroyPool(prefab->Serial());
  }
  int TrimAll(int keepPerPool);  // answers how many idle copies it destroyed
  void ClearAll();

  bool IsBundlePoolContainsAsset(const std::string& assetPath) const { return bundlePools.contains(assetPath); }
  bool IsContainsAsset(PoolId id) const { return pools.contains(id); }

 private:
  friend class GameObjectPool;

  void OnCreate() override;
  void OnPlatformLowMemory();
  GameObjectPool* Find(PoolId id);
  Routine UnspawnLater(Handle<Node> object, float duration);
  template <class T>
  T* Component(Node* spawned) {
    T* found = spawned ? spawned->Get<T>() : nullptr;
    if (!found) Unspawn(spawned);
    return found;
  }

  Handle<Node> tranCache;  // idle copies hang here and are not seen
  std::unordered_map<PoolId, GameObjectPool> pools;
  PathMap<PoolId> bundlePools;
  std::unordered_map<uint64_t, PoolId> idMap;  // of every template and copy, by its serial
};
extern template ClassInfo& ClassInfo::Of<GameObjectPoolManager>();
