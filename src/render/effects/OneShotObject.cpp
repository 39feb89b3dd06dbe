/*
 * Plays a pooled copy of a prefab under the node and takes it back after a time, on the next Fire
 * or on Clear. The prefab is registered before it is spawned, and stays so until another is fired
 * or the component is cleared or disabled.
 */
#include "render/effects/OneShotObject.h"

#include "assets/pools/GameObjectPoolManager.h"
#include "common/Nodes.h"
#include "engine/templates/Class.h"

static Class<OneShotObject> oneShotObjectEntry{
    "OneShotObject",
    {{"Fire", static_cast<void (OneShotObject::*)()>(&OneShotObject::Fire)}, {"Clear", &OneShotObject::Clear}}};

void OneShotObject::Fire(Prefab effect, float seconds) {
  // Also cancels the timer of the effect before, which would otherwise cut the new one short.
  DestroyCachedObject();
  if (!effect) return;
  RegistPrefab(effect);
  cachedObject = GameObjectPoolManager::Instance().Spawn(effect->Root());
  CommonMethod::AttachToTransform(*cachedObject, &node);
  if (seconds > 0) CallLater(seconds, {this, &OneShotObject::DestroyCachedObject});
}

void OneShotObject::Clear() {
  DestroyCachedObject();
  UnregistPrefab();
}

void OneShotObject::RegistPrefab(Prefab effect) {
  if (!effect || effect == curPrefabObj) return;
  UnregistPrefab();
  curPrefabObj = std::move(effect);
  pools = GameObjectPoolManager::Instance();
  pools->RegistPrefab(&curPrefabObj->Root(), 1);
}

void OneShotObject::UnregistPrefab() {
  if (const auto known = std::exchange(curPrefabObj, nullptr); known && pools) pools->UnregistPrefab(&known->Root());
}

void OneShotObject::DestroyCachedObject() {
  CancelCalls();
  if (cachedObject) GameObjectPoolManager::Instance().Unspawn(std::exchange(cachedObject, nullptr));
}

void OneShotObject::OnDisable() {
  CancelCalls();
  // Here the copy is destroyed, not handed back to the pool.
  Destroy(std::exchange(cachedObject, nullptr).Get());
  UnregistPrefab();
}

template ClassInfo& ClassInfo::Of<OneShotObject>();
