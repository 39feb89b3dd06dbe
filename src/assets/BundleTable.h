#pragma once
#include "assets/BuildTimeAssetBundleData.h"
#include "assets/RuntimeAssetInfo.h"
#include "framework/containers/OrderedDictionary.h"
#include "framework/containers/SimpleObjectPool.h"

// The bundles that assets in use need. They open a few each frame, the most urgent first, and close with all their
// objects once nobody needs them.
class BundleTable {
 public:
  explicit BundleTable(const BuildTimeAssetBundleData& config) : config(config) {}

  bool Attach(RuntimeAssetInfo& asset);  // finds or makes the records of its bundles; false if one is not listed
  void RaisePriority(RuntimeAssetInfo& asset, int priority);
  void Take(const RuntimeAssetInfo& asset);  // one reference on each
  void Release(const RuntimeAssetInfo& asset, int count);

  bool AreOpen(const RuntimeAssetInfo& asset) const;
  bool AreWaiting(const RuntimeAssetInfo& asset) const;  // some of them at least

  void OpenWaiting();                           // as many as fit into a frame, one at least
  bool OpenNow(const RuntimeAssetInfo& asset);  // false if one of them does not open

  const std::unordered_map<int, RuntimeBundleInfo*>& All() const { return allBundles; }
  void CloseUnused();  // even those that stay open otherwise

 private:
  RuntimeBundleInfo* Find(int index);
  bool Open(RuntimeBundleInfo& bundle);
  void OfferClosing(RuntimeBundleInfo& bundle, int count);
  void Forget(RuntimeBundleInfo& bundle);

  const BuildTimeAssetBundleData& config;
  std::unordered_map<int, RuntimeBundleInfo*> allBundles;
  OrderedDictionary<int, RuntimeBundleInfo*> waitingBundleTask{
      [](RuntimeBundleInfo* a, RuntimeBundleInfo* b) { return b->priority - a->priority; }};
  // How many references assets hold on bundles that list this one: it stays open for their sake.
  std::unordered_map<int, int> preHoldBundleReference;
  SimpleObjectPool<RuntimeBundleInfo> bundleInfoPool{{}, &RuntimeBundleInfo::Release};
};
