#pragma once
#include "render/water/ColorGradient.h"
#include "render/water/DepthNeededObject.h"
#include "render/water/PlanarReflection.h"
#include "render/water/RefractionObject.h"

// Sails with the boat, so that every camera that draws the boat gets the ocean's effects.
class OceanRenderController : public Component {
 public:
  void Serve(const Node& ocean);
  void OnDrawnBy(Camera& cam) override;

 private:
  Handle<RefractionObject> refracRenderController;
  Handle<DepthNeededObject> depthRenderController;
  Handle<PlanarReflection> reflecRenderController;
  Handle<ColorGradient> colorGradient;
};
