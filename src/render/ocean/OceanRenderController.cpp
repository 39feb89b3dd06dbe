/*
 * Passes the boat's draw calls on to the ocean's four water effects, which are looked up in Serve.
 */
#include "render/ocean/OceanRenderController.h"

static Class<OceanRenderController> oceanRenderControllerEntry{"OceanRenderController"};

void OceanRenderController::Serve(const Node& ocean) {
  refracRenderController = ocean.Get<RefractionObject>();
  depthRenderController = ocean.Get<DepthNeededObject>();
  reflecRenderController = ocean.Get<PlanarReflection>();
  colorGradient = ocean.Get<ColorGradient>();
}

void OceanRenderController::OnDrawnBy(Camera& cam) {
  const auto tell = [&](const auto& effect) {
    // An active effect on a layer that this camera sees gets the call on its own, and telling it
    // again would run it twice.
    const bool hearsByItself = effect && effect->IsActive() && cam.Sees(effect->node.Layer());
    if (effect && !hearsByItself) effect->OnWillRenderObject(cam);
  };
  tell(refracRenderController);
  tell(depthRenderController);
  tell(reflecRenderController);
  tell(colorGradient);
}
