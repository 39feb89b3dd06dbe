#pragma once
#include "render/models/ModelRenderKit.h"

// Further materials on a renderer, each of which draws its mesh once more.
class ModelAdditionMaterialKit : public IModelRenderKitFunction {
 public:
  using IModelRenderKitFunction::IModelRenderKitFunction;

  void Initialize() override { UnInitialize(); }
  void UnInitialize() override;

  void AddMaterial(std::shared_ptr<Material> mt, SkinnedRenderer& render);
  bool HasMaterial(const Material& mt, const SkinnedRenderer& render) const;  // among the added ones, by its name
  void ResetMaterial(SkinnedRenderer& render);                                // leaves the first one

 private:
  SkinnedRenderers opertaedRenders;
};
