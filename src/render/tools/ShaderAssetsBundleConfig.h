#pragma once
#include "base/Callback.h"
#include "engine/looks/Shader.h"

using ShaderCallback = Callback<void(const std::shared_ptr<Shader>&)>;

// Which shader lies at which path, and what is loaded ahead.
struct ShaderAssetsBundleConfig : Asset {
  static constexpr AssetType Type = AssetType::Other;

  std::vector<std::string> shaderNames, shaderInBundlePaths;  // side by side
  std::vector<std::string> variantsInBundlePaths, preLoadShaders;
  int maxToleranceTime = 3;  // seconds that the warm-up waits for one of them
  using Self = ShaderAssetsBundleConfig;
  using Fields = FieldList<&Self::shaderNames, &Self::shaderInBundlePaths, &Self::variantsInBundlePaths,
                           &Self::preLoadShaders, &Self::maxToleranceTime>;

  std::string GetPathInBundle(std::string_view shaderName) const;                         // "" for an unknown one
  void GetBundleShaderAsync(std::string_view shaderName, ShaderCallback callBack) const;  // silent where none comes
};
