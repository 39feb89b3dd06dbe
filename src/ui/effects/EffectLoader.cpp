#include "ui/effects/EffectLoader.h"

#include "assets/AssetLoadHelper.h"
#include "common/Nodes.h"
#include "queries/TableUIEffectBlo.h"

static Class<EffectLoader> effectLoaderEntry{"EffectLoader"};

void EffectLoader::OnStart() {
  if (loadOnStart) LoadEffect();
}

std::string EffectLoader::WantedPath() const {
  const auto* row = *effectId != 0 ? TableUIEffectBlo::GetTableUIEffect(effectId) : nullptr;
  return row ? fmt::format("Particles/{}", row->resourceUrl) : *resPath;
}

// The load goes on while the page is hidden, so it does not run on this component.
void EffectLoader::LoadEffect() {
  const std::string path = WantedPath();
  if (effectObj || isLoading || path.empty()) return;
  isLoading = true;
  held.push_back(path);
  CoroutineManager::Instance().Run(AssetLoadHelper::Instance().LoadBundleObjectAsync(
      path, {}, {this, &EffectLoader::OnLoaded}, AssetType::Template, {this, &EffectLoader::OnFailed}));
}

void EffectLoader::OnLoaded(const std::string& path) {
  isLoading = false;
  if (path != WantedPath()) {  // switched meanwhile
    Release();
    return LoadEffect();
  }
  effectObj = AssetLoadHelper::Instance().SpawnBundleObject(path);
  if (!effectObj) return OnFailed(path);
  CommonMethod::AttachToTransform(*effectObj, &Anchor());
  effectObj->SetActive(true);
}

// The next `Show` tries again.
void EffectLoader::OnFailed(const std::string& path) {
  isLoading = false;
  Release();
  Log::Error("Effect Load Fail:{}", path);
}

void EffectLoader::UnLoadEffect(bool unloadBundle) {
  if (isLoading || !effectObj) return;
  Destroy(std::exchange(effectObj, nullptr).Get());
  if (unloadBundle) Release();
}

void EffectLoader::Release() {
  for (const auto& path : std::exchange(held, {})) AssetLoadHelper::Instance().UnloadBundleObject(path);
}

void EffectLoader::SwitchEffect(int newEffectId, bool unloadBundle) {
  if (newEffectId == effectId) return;
  UnLoadEffect(unloadBundle);
  effectId = newEffectId;
}

void EffectLoader::SwitchEffect(const std::string& newPath, bool unloadBundle) {
  if (newPath == WantedPath()) return;
  UnLoadEffect(unloadBundle);
  resPath = newPath;
  effectId = 0;
}

void EffectLoader::Show() {
  LoadEffect();
  Anchor().SetActive(true);
}

void EffectLoader::OnDestroy() {
  isLoading = false;
  UnLoadEffect(true);
  Release();
}

template ClassInfo& ClassInfo::Of<EffectLoader>();
