/*
 * Keeps pools of objects by the path of their template. InitPool loads the template and registers
 * it with GameObjectPoolManager, copies are then borrowed and returned, and UnInitPool undoes both
 * steps. The set of paths records which pools were made here, so that UnInitPool ends just those.
 */
#include "assets/ResourceManager.h"

#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "base/Log.h"
#include "data/common/DeviceMemory.h"
#include "engine/templates/Template.h"
#include "features/friends/FriendDefine.h"

void ResourceManager::InitPool(const std::string& path, int size) {
  // A pool keeps the size it was first made with; a later call with another size changes nothing.
  // A path that fails to load is not entered, so the next call tries again.
  if (pools.contains(path)) return;
  if (!AssetManager::Instance().LoadAssetImmediately<Template>(path)) {
    return Log::Error("[ResourceManager] Invalide prefab name for pooling :{}", path);
  }
  GameObjectPoolManager::Instance().RegisterBundleObject(path, size);
  pools.insert(path);
}

void ResourceManager::InitChatItemPool() {
  static constexpr std::pair<const char*, int> rows[] = {{FriendDefine::PrefabPath_Friend_SelfChatMsgItem, 5},
                                                         {FriendDefine::PrefabPath_Friend_OtherChatMsgItem, 5},
                                                         {FriendDefine::PrefabPath_Friend_SystemMsgItem, 3},
                                                         {FriendDefine::PrefabPath_Friend_SystemChatMsgItem, 3},
                                                         {FriendDefine::PrefabPath_Friend_BroadcastChatMsgItem, 3}};
  if (CommonMethod::IsLowMemoryDevice()) return;
  for (const auto& [path, count] : rows) InitPool(path, count);
}

void ResourceManager::UnInitPool() {
  // The set is already empty when the loop starts. Each pool is ended before the template of its
  // copies is unloaded.
  for (const std::string& path : std::exchange(pools, {})) {
    GameObjectPoolManager::Instance().UnregisterBundleObject(path);
    AssetManager::Instance().UnloadAsset(path);
  }
}

Node* ResourceManager::GetObjectFromPool(const std::string& path, bool autoActive, int autoCreate) {
  if (autoCreate > 0) InitPool(path, autoCreate);
  Node* copy = pools.contains(path) ? GameObjectPoolManager::Instance().SpawnBundleObject(path) : nullptr;
  if (copy) copy->SetActive(autoActive);
  return copy;
}

void ResourceManager::ReturnObjectToPool(Node* copy) {
  auto& all = GameObjectPoolManager::Instance();
  // A node that belongs to no pool is left as it is.
  if (copy && all.TryGetPoolId(copy)) all.Unspawn(copy);
}

template ClassInfo& ClassInfo::Of<ResourceManager>();
