#pragma once
#include "engine/nodes/Asset.h"

// The raw bytes of a file.
class TextAsset : public Asset {
 public:
  static constexpr AssetType Type = AssetType::Text;
  std::string bytes;
};
