#pragma once
#include "engine/looks/Material.h"
#include "render/tools/ShaderAssetsBundleConfig.h"

struct CameraEffectUtils {
  static void FindShaderAutoAdaptAsync(std::string_view name, const ShaderCallback& onLoadCallBack);  // none if missing
};

// A texture of a material that an effect's picture is shown by.
struct PlotMaterialParamInfo {
  std::shared_ptr<Material> material;
  std::string paramName;
};
