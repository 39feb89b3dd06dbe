#pragma once
#include "engine/cameras/Camera.h"

// Leads the picture of a cutscene's camera through the effects that are on, in the order of their coming:
//   CutsceneCameraPostEffect::Get(camera).RegisterEffectHandler({this, &CameraFisheye::OnRenderPostEffectImage});
class CutsceneCameraPostEffect : public Component {
 public:
  using Handler = Callback<void(Camera& camera, RenderTexture& source, RenderTexture& destination)>;

  static CutsceneCameraPostEffect& Get(Camera& camera) { return camera.node.GetOrAdd<CutsceneCameraPostEffect>(); }
  void RegisterEffectHandler(const Handler& handler);  // at most once
  void UnregisterEffectHandler(const Handler& handler) { std::erase(handlers, handler); }

  void OnImageDone(RenderTexture* source, RenderTexture* destination) override;

 private:
  std::vector<Handler> handlers;
};
