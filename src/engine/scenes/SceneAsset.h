#pragma once
#include "engine/nodes/Asset.h"
#include "engine/templates/Form.h"

// What a scene's file says; each load makes its nodes anew.
struct SceneAsset : Asset {
  static constexpr AssetType Type = AssetType::Scene;
  std::vector<form::Node> nodes;
};
