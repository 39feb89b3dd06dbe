/*
 * Finds the asset of an effect by its table row and counts the accepted loads for each id, so that
 * as many can be given back. A caller loads, polls the status until it is no longer Loading, asks
 * for a node, and unloads once for each load that answered true. An id without a count has the
 * status None and yields no node, even if its asset is loaded for someone else.
 */
#include "framework/effects/CommonEffectResManager.h"

#include "assets/AssetManager.h"
#include "engine/templates/Template.h"
#include "tables/TableCommonEffect.h"

std::string CommonEffectResManager::GetCommonEffectResAssetPath(CommonEffectResId resId) {
  const auto* row = tableCommonEffectDao.GetById(static_cast<int>(resId));
  return row ? fmt::format("Particles/{}", row->resourceUrl) : "";
}

bool CommonEffectResManager::LoadCommonEffectRes(CommonEffectResId resId) {
  const auto path = GetCommonEffectResAssetPath(resId);
  // A refused load is not counted, so the caller owes no unload for it.
  if (path.empty() || !AssetManager::Instance().LoadAsset(path, 5)) return false;
  ++uses[resId];
  return true;
}

void CommonEffectResManager::UnloadCommonEffectRes(CommonEffectResId resId) {
  const auto used = uses.find(resId);
  // An unload without a counted load is ignored, which also covers effects that end after
  // ResetAll.
  if (used == uses.end()) return;
  AssetManager::Instance().UnloadAsset(GetCommonEffectResAssetPath(resId), 1);
  // After three loads, two unloads leave a count of 1, and the third removes the entry.
  if (--used->second == 0) uses.erase(used);
}

void CommonEffectResManager::ResetAll() {
  // The counts are emptied first and each is returned in one call: an id used three times gives
  // back 3.
  for (const auto& [resId, count] : std::exchange(uses, {})) {
    AssetManager::Instance().UnloadAsset(GetCommonEffectResAssetPath(resId), count);
  }
}

CommonEffectResLoadStatus CommonEffectResManager::GetCommonEffectResLoadStatus(CommonEffectResId resId) const {
  if (!uses.contains(resId)) return CommonEffectResLoadStatus::None;
  const auto path = GetCommonEffectResAssetPath(resId);
  auto& assets = AssetManager::Instance();
  if (assets.IsAssetLoaded(path)) return CommonEffectResLoadStatus::Loaded;
  // Neither loaded nor still to come means the load has failed, so pollers stop waiting.
  return assets.WillLoadAsset(path) ? CommonEffectResLoadStatus::Loading : CommonEffectResLoadStatus::Error;
}

Node* CommonEffectResManager::GetCommonEffectRes(CommonEffectResId resId, Node* parent) const {
  if (GetCommonEffectResLoadStatus(resId) != CommonEffectResLoadStatus::Loaded) return nullptr;
  const auto path = GetCommonEffectResAssetPath(resId);
  const auto source = AssetManager::Instance().GetAsset<Template>(path);
  // Without its art an effect still takes its time, since others wait for its end.
  return source ? &Copy(*source, parent) : &MakeNode(path, parent);
}
