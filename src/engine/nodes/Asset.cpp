#include "engine/nodes/Asset.h"

static std::array<const AssetMaker*, 256>& Makers() {
  static std::array<const AssetMaker*, 256> makers{};
  return makers;
}

AssetMaker::AssetMaker(AssetType type, Read read, StandIn standIn, Thread thread)
    : read(read), standIn(standIn), thread(thread) {
  Makers()[static_cast<int>(type)] = this;
}

const AssetMaker* AssetMaker::Of(AssetType type) { return Makers()[static_cast<int>(type)]; }
