#pragma once
#include "engine/nodes/Asset.h"
#include "engine/templates/Class.h"
#include "engine/templates/DataAsset.h"

// Which copies of their pictures cameras keep.
struct PyrelleRenderPipelineAsset : Asset {
  static constexpr AssetType Type = AssetType::Other;
  bool supportsCameraDepthTexture = false, supportsCameraOpaqueTexture = false;
  bool supportsCameraOpaqueTransparentTexture = false;
  bool useRendererCopyOnDemand = false;  // the `RendererCopyActionController` sets those above

  using Self = PyrelleRenderPipelineAsset;
  using Fields = FieldList<&Self::supportsCameraDepthTexture, &Self::supportsCameraOpaqueTexture,
                           &Self::supportsCameraOpaqueTransparentTexture, &Self::useRendererCopyOnDemand>;
};

// Scenes are authored for this pipeline. The engine draws them; here are only its settings.
struct PyrelleRenderPipeline {
  static constexpr const char* k_ShaderTagName = "PyrellePipeline";
  static std::shared_ptr<PyrelleRenderPipelineAsset>& asset();  // none until one is assigned
};
