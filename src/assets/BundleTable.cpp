/*
 * Counts the references that assets hold on bundles, and opens and closes the bundles by these
 * counts. Attach must come first, since it links an asset to its bundle records. Take then adds
 * references and queues new bundles, which OpenWaiting opens bit by bit or OpenNow at once.
 * Release lowers the same counts and forgets a bundle with none left, unless it is busy, or open
 * and either held for other bundles or of shaders.
 */
#include "assets/BundleTable.h"

#include "assets/BundleUtil.h"
#include "base/Clock.h"

using State = AssetLoadState;

constexpr double secondsEachFrame = 0.01;

RuntimeBundleInfo* BundleTable::Find(int index) {
  if (const auto known = allBundles.find(index); known != allBundles.end()) return known->second;
  const auto* listed = config.GetBundleInfo(index);
  if (!listed) return nullptr;
  auto& made = bundleInfoPool.Get();
  made.SetData(*listed);
  return allBundles[index] = &made;
}

bool BundleTable::Attach(RuntimeAssetInfo& asset) {
  const auto isListed = [&](int index) { return config.GetBundleInfo(index) != nullptr; };
  // All numbers are checked before a record is made, so a refusal leaves the asset and the table
  // as they were.
  if (!isListed(asset.bundleIndex) || !std::ranges::all_of(asset.dependBundleIndexes, isListed)) return false;
  asset.bundleInfo = Find(asset.bundleIndex);
  for (const int index : asset.dependBundleIndexes) asset.dependBundleInfos.push_back(Find(index));
  return true;
}

void BundleTable::RaisePriority(RuntimeAssetInfo& asset, int priority) {
  if (asset.priority >= priority) return;
  asset.priority = priority;
  asset.ForEachBundle([=](RuntimeBundleInfo& bundle) { bundle.priority = std::max(bundle.priority, priority); });
}

void BundleTable::Take(const RuntimeAssetInfo& asset) {
  asset.ForEachBundle([&](RuntimeBundleInfo& bundle) {
    ++bundle.refCount;
    // Only a bundle in state None is queued: one that waits or is open just gains a reference, and
    // one that failed to open gets another try.
    if (bundle.state != State::None) return;
    bundle.state = State::Waiting;
    waitingBundleTask.Add(bundle.index, &bundle);
  });
  if (!asset.bundleInfo) return;
  for (const int index : asset.bundleInfo->dependIndexes) ++preHoldBundleReference[index];
}

void BundleTable::Release(const RuntimeAssetInfo& asset, int count) {
  if (!asset.bundleInfo) return;
  // Holds are dropped before the asset's own bundle is offered, since closing that gives back the
  // record whose list is read here. With 2 holds on bundle 5, a release of 1 leaves it held; the
  // next brings the holds to 0 and offers 5 for closing, without lowering its own references.
  for (const int index : asset.bundleInfo->dependIndexes) {
    const auto held = preHoldBundleReference.find(index);
    if (held != preHoldBundleReference.end() && (held->second -= count) > 0) continue;
    if (held != preHoldBundleReference.end()) preHoldBundleReference.erase(held);
    if (const auto bundle = allBundles.find(index); bundle != allBundles.end()) OfferClosing(*bundle->second, 0);
  }
  OfferClosing(*asset.bundleInfo, count);
  for (auto* bundle : asset.dependBundleInfos) OfferClosing(*bundle, count);
}

void BundleTable::OfferClosing(RuntimeBundleInfo& bundle, int count) {
  if (bundle.state == State::Recycled || (bundle.refCount -= count) > 0) return;
  if (bundle.busyCount > 0) return;  // offered again by the asset that is being loaded
  const bool staysOpen = preHoldBundleReference.contains(bundle.index) || bundle.bundleType == BundleType::Shader;
  if (bundle.state != State::Complete || !staysOpen) Forget(bundle);
}

void BundleTable::Forget(RuntimeBundleInfo& bundle) {
  // The queue and the map must lose the record before it returns to the pool, which may hand it
  // out again for another bundle.
  waitingBundleTask.Remove(bundle.index);
  allBundles.erase(bundle.index);
  if (bundle.bundle) bundle.bundle->Close(true);
  bundleInfoPool.Release(bundle);
}

bool BundleTable::Open(RuntimeBundleInfo& bundle) {
  waitingBundleTask.Remove(bundle.index);
  bundle.bundle = Bundle::Open(BundleUtil::GetBundleAbsPath(bundle.bundlePath));
  bundle.state = bundle.bundle ? State::Complete : State::None;  // the next one to need it tries again
  return bundle.bundle != nullptr;
}

bool BundleTable::AreOpen(const RuntimeAssetInfo& asset) const {
  bool areOpen = true;
  asset.ForEachBundle([&](const RuntimeBundleInfo& bundle) { areOpen = areOpen && bundle.state == State::Complete; });
  return areOpen;
}

bool BundleTable::AreWaiting(const RuntimeAssetInfo& asset) const {
  bool areWaiting = false;
  asset.ForEachBundle(
      [&](const RuntimeBundleInfo& bundle) { areWaiting = areWaiting || bundle.state == State::Waiting; });
  return areWaiting;
}

void BundleTable::OpenWaiting() {
  const double start = TheClock().Real();
  // The time is checked before each opening, so a slow one can run past the limit, and the rest
  // wait for the next call.
  while (waitingBundleTask.Count() > 0 && TheClock().Real() - start <= secondsEachFrame) {
    Open(*waitingBundleTask.First());
  }
}

bool BundleTable::OpenNow(const RuntimeAssetInfo& asset) {
  bool areOpen = true;
  asset.ForEachBundle(
      [&](RuntimeBundleInfo& bundle) { areOpen = areOpen && (bundle.state == State::Complete || Open(bundle)); });
  return areOpen;
}

void BundleTable::CloseUnused() {
  // Forget erases from allBundles, which must not happen while that is being walked, so the unused
  // are gathered first.
  std::vector<RuntimeBundleInfo*> unused;
  for (const auto& [index, bundle] : allBundles) {
    if (bundle->refCount == 0 && bundle->busyCount == 0) unused.push_back(bundle);
  }
  for (auto* bundle : unused) Forget(*bundle);
}
