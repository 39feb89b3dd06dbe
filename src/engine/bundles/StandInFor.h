#pragma once
#include "engine/nodes/Asset.h"

// Makes what is missing below a folder, before the stand-in of the asset's class is asked. Of several that fit a path,
// the one with the longest folder is asked first.
//   static StandInFor effects{AssetType::Template, "particles/", &EffectByName};
struct StandInFor {
  StandInFor(AssetType type, std::string_view folder, AssetMaker::StandIn make);  // the folder in lower case

  static std::shared_ptr<Asset> Make(const std::string& path, AssetType type);
};
