/*
 * Finds a shader's path by the position of its name in a parallel list, and loads it through the
 * AssetManager.
 */
#include "render/tools/ShaderAssetsBundleConfig.h"

#include "assets/AssetManager.h"
#include "engine/templates/DataAsset.h"

static DataAsset<ShaderAssetsBundleConfig> shaderBundleConfigEntry{"ShaderAssetsBundleConfig"};

std::string ShaderAssetsBundleConfig::GetPathInBundle(std::string_view shaderName) const {
  const size_t place = std::ranges::find(shaderNames, shaderName) - shaderNames.begin();
  // A name that is not found gives the size of shaderNames, so this one check covers it as well as
  // a shorter list of paths.
  return place < std::min(shaderNames.size(), shaderInBundlePaths.size()) ? shaderInBundlePaths[place] : "";
}

void ShaderAssetsBundleConfig::GetBundleShaderAsync(std::string_view shaderName, ShaderCallback callBack) const {
  const std::string path = GetPathInBundle(shaderName);
  // For an unknown name the callback is not called, nor is it below when what was loaded is no
  // shader.
  if (!callBack || path.empty()) return;
  AssetManager::Instance().LoadAssetAsync(path, [callBack = std::move(callBack)](const std::shared_ptr<Asset>& loaded) {
    if (const auto shader = AssetTraits<Shader>::In(loaded)) callBack(shader);
  });
}
