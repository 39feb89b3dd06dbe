#pragma once
#include "engine/nodes/Asset.h"

struct Sprite;

// The pictures that a text may hold: <sprite=3> is the fourth one.
struct SpriteSheet : Asset {
  static constexpr AssetType Type = AssetType::Other;

  std::vector<std::shared_ptr<const Sprite>> sprites;
};
