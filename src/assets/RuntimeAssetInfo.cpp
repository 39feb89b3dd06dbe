/*
 * Holds the state of one asset while it is loaded, with the handlers that wait for it. They gather
 * through AddHandler until LoadOver marks the load complete and calls them.
 */
#include "assets/RuntimeAssetInfo.h"

#include "base/Log.h"

// The links to bundles and the waiting handlers are not reset here; Release clears those.
void RuntimeAssetInfo::SetData(const BuildTimeAssetInfo& data) {
  assetPath = data.assetPath;
  bundleIndex = data.bundleIndex;
  dependBundleIndexes = data.dependBundleIndexes;
  type = data.type;
  asset = nullptr;
  refCount = priority = 0;
  state = AssetLoadState::None;
}

void RuntimeAssetInfo::Release() { *this = {}; }

void RuntimeAssetInfo::AddHandler(const AssetCallback& handler, const Any& extraParam) {
  if (handler) callbacks.push_back({handler, extraParam});
}

// Values are never the same object, however equal they are.
static bool AreSame(const Any& a, const Any& b) {
  if (a.IsNone() || b.IsNone()) return a.IsNone() && b.IsNone();
  return a.Is<Object>() && b.Is<Object>() && a.Get<Object>() == b.Get<Object>();
}

void RuntimeAssetInfo::RemoveHandler(const AssetCallback& handler, const Any& extraParam) {
  // Only the first match goes, so a handler added twice is still called once.
  const auto found = std::ranges::find_if(callbacks, [&](const AssetCallbackData& entry) {
    return entry.handler == handler && AreSame(entry.extraParam, extraParam);
  });
  if (found != callbacks.end()) callbacks.erase(found);
}

void RuntimeAssetInfo::LoadOver() {
  state = AssetLoadState::Complete;
  // The first one may already release the asset, and with it this record.
  const auto object = asset;
  // The list is emptied before the calls, so a handler added during them is not called in this
  // round.
  const auto waiting = std::exchange(callbacks, {});
  Guarded(assetPath, [&] {
    for (const auto& [handler, extraParam] : waiting) handler(object, extraParam);
  });
}
