#pragma once
#include "engine/nodes/Node.h"
#include "render/models/IModelRenderKitFunction.h"

class Camera;

// Where bars and numbers stand above a model, in the world of the UI. Worked out once for a frame and a camera.
class ModelHudPosManager : public IModelRenderKitFunction {
 public:
  using IModelRenderKitFunction::IModelRenderKitFunction;

  void Initialize() override;
  virtual Vec3 GetHUDPosition();

 protected:
  Vec3 Above(const Node& root, const Node& bone);

 private:
  int64_t lastHudFrame = -1;
  Vec3 hudPosition;
  Handle<Camera> cacheCamera;
};

// The same for the mirrored copy, if there is one.
class ModelReflectHudPosManager : public ModelHudPosManager {
 public:
  using ModelHudPosManager::ModelHudPosManager;
  Vec3 GetHUDPosition() override;
};
