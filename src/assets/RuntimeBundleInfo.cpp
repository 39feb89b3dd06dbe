/*
 * Fills a bundle record for its next use and empties it on its way back to the pool; assigning a
 * whole new value resets the counts and the state too.
 */
#include "assets/RuntimeBundleInfo.h"

void RuntimeBundleInfo::SetData(const BuildTimeBundleInfo& data) {
  *this = {.bundlePath = data.bundlePath,
           .index = data.index,
           .dependIndexes = data.dependsIndexes,
           .bundle = nullptr,
           .bundleType = data.type};
}

void RuntimeBundleInfo::Release() {
  bundle = nullptr;
  priority = refCount = busyCount = 0;
  state = AssetLoadState::Recycled;
}
