/*
 * Loads an effect by path in a coroutine, hangs the spawned copy under the node and gives the
 * bundle reference back when it is cleared. The status tells whether an unload is still owed:
 * Loading and Loaded hold a reference, None and Error do not.
 */
#include "render/effects/OneShotObjectByPath.h"

#include "assets/AssetLoadHelper.h"
#include "base/Log.h"
#include "common/Nodes.h"
#include "engine/templates/Class.h"

using Status = OneShotObjectByPath::EffectResLoadStatus;

static Class<OneShotObjectByPath> oneShotByPathEntry{"OneShotObjectByPath"};

static std::string EffectPath(std::string_view effect) { return AssetPrefixes::particlePrefix + std::string(effect); }

void OneShotObjectByPath::Fire(std::string_view effect) {
  // After an error the same path may be tried again, since only a load under way or done is left
  // alone.
  const bool isUnderWay = loadStatus == Status::Loading || loadStatus == Status::Loaded;
  if (isUnderWay && resPath == EffectPath(effect)) return;
  if (isUnderWay) Clear();
  Load(effect);
}

// Not run by this component, which may be hidden before the load is done.
void OneShotObjectByPath::Load(std::string_view effect) {
  if (effect.empty()) return;
  // Must come before resPath changes, because Release unloads by the old path.
  Clear();
  resPath = EffectPath(effect);
  loadStatus = Status::Loading;
  assets = AssetManager::Instance();
  loading = CoroutineManager::Instance().Run(
      AssetLoadHelper::Instance().LoadBundleObjectAsync(resPath, {}, {this, &OneShotObjectByPath::OnLoaded},
                                                        AssetType::Template, {this, &OneShotObjectByPath::OnFailed}));
}

void OneShotObjectByPath::OnLoaded() {
  effectObj = AssetLoadHelper::Instance().SpawnBundleObject(resPath);
  if (!effectObj) return OnFailed();
  CommonMethod::AttachToTransform(*effectObj, &node);
  effectObj->SetActive(true);
  loadStatus = Status::Loaded;
}

// A load that was accepted holds its reference although nothing came of it.
void OneShotObjectByPath::OnFailed() {
  if (assets->WillLoadAsset(resPath)) AssetLoadHelper::Instance().UnloadBundleObject(resPath);
  loadStatus = Status::Error;
  Log::Error("技能button特效加载失败:{}", resPath);
}

void OneShotObjectByPath::Clear() {
  Destroy(std::exchange(effectObj, nullptr).Get());
  Release();
}

void OneShotObjectByPath::Release() {
  loading.Stop();
  // The status is reset as it is read, so a second Release, as from the destructor after Clear,
  // unloads nothing.
  const Status was = std::exchange(loadStatus, Status::None);
  const bool holds = was == Status::Loading || was == Status::Loaded;
  if (holds && assets) AssetLoadHelper::Instance().UnloadBundleObject(resPath);
}
