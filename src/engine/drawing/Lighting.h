#pragma once
#include "engine/gpu/Gpu.h"

class Camera;

// The light, air and shadows in which a camera sees things. One that shows the world has those of the scene; one that
// shows figures on a page has clear air and a light of its own, unless a lamp is meant for its layers only.
class Lighting {
 public:
  Lighting(Gpu& gpu, const Camera& camera, bool showsWorld);  // draws the shadow map, so aim the GPU afterwards

  const ViewValues& Values() const { return values; }

 private:
  void TakeSurroundings();
  void PaintShadows(Gpu& gpu, const Camera& camera);

  ViewValues values;
  std::shared_ptr<RenderTexture> shadowMap;
};
