#include "ui/effects/UIEffectResManager.h"

#include "assets/AssetLoadHelper.h"
#include "queries/TableUIEffectBlo.h"
#include "ui/effects/UIEffectManager.h"

UIEffectResManager& UIEffectResManager::Instance() { return UIEffectManager::Beside<UIEffectResManager>(); }

std::string UIEffectResManager::GetUIEffectResAssetPath(int resId) {
  const auto* row = TableUIEffectBlo::GetTableUIEffect(resId);
  return row ? fmt::format("Particles/{}", row->resourceUrl) : "";
}

void UIEffectResManager::LoadUIEffectRes(int resId) {
  UIEffectRes& res = resDict[resId];
  if (res.users++ > 0) return;
  res.assetPath = GetUIEffectResAssetPath(resId);
  if (res.assetPath.empty()) {
    res.loadStatus = UIEffectResLoadStatus::Error;
    return;
  }
  const auto become = [&res](UIEffectResLoadStatus status) {
    return [&res, status](const std::string&) { res.loadStatus = status; };
  };
  assets = AssetManager::Instance();
  res.load =
      Run(AssetLoadHelper::Instance().LoadBundleObjectAsync(res.assetPath, {}, become(UIEffectResLoadStatus::Loaded),
                                                            AssetType::Template, become(UIEffectResLoadStatus::Error)));
  res.isHeld = assets->WillLoadAsset(res.assetPath);
}

void UIEffectResManager::UnloadUIEffectRes(int resId) {
  const auto found = resDict.find(resId);
  if (found == resDict.end() || --found->second.users > 0) return;
  Release(found->second);
  resDict.erase(found);
}

void UIEffectResManager::Release(UIEffectRes& res) {
  res.load.Stop();
  if (res.isHeld && assets) AssetLoadHelper::Instance().UnloadBundleObject(res.assetPath);
}

void UIEffectResManager::Reset() {
  for (auto& [resId, res] : resDict) Release(res);
  resDict.clear();
}

UIEffectResLoadStatus UIEffectResManager::GetUIEffectResLoadStatus(int resId) const {
  const auto found = resDict.find(resId);
  return found == resDict.end() ? UIEffectResLoadStatus::None : found->second.loadStatus;
}

Node* UIEffectResManager::GetUIEffectRes(int resId) const {
  if (GetUIEffectResLoadStatus(resId) != UIEffectResLoadStatus::Loaded) return nullptr;
  return AssetLoadHelper::Instance().SpawnBundleObject(resDict.at(resId).assetPath);
}
