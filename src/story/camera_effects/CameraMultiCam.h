#pragma once
#include "engine/templates/Links.h"
#include "engine/widgets/Image.h"
#include "story/camera_effects/CameraEffectBase.h"
#include "story/cutscene/CameraEffectUtils.h"

// Up to three cameras share one picture: the red, green and blue of the mask say what each of them shows. It takes the
// place of the shot's own, or appears on images and materials.
class CameraMultiCam : public CameraEffectBase {
 public:
  CameraMultiCam() : CameraEffectBase("Hidden/MultiCamEffectShader") {}
  void OnRenderPostEffectImage(Camera& camera, RenderTexture& source, RenderTexture& destination) override;

  Setting<bool> outputToPlotCamera{this, "outputToPlotCamera", true};
  Setting<std::shared_ptr<const Surface>> maskTexture{this, "maskTexture"};
  Links<std::vector<Handle<Camera>>> cameras{this, "cameras"};
  Links<std::vector<Handle<RawImage>>> targetImages{this, "targetImages"};
  Setting<std::vector<PlotMaterialParamInfo>> targetMaterialParams{this, "targetMaterialParams"};

 private:
  void DoCache() override;
  void DoClearCache() override;
  void Draw(RenderTexture& source, RenderTexture& destination, Material& material) override;
  void AddTo(int part, RenderTexture& source);
  std::shared_ptr<RenderTexture> composite;
};
