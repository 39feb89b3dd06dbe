#pragma once
#include "base/Object.h"

class ModelRenderKit;

// One of the things that a model's kit can do. It lives from the kit's `Initialize` to its `UnInitialize`, so others
// ask for it anew or hold a handle.
class IModelRenderKitFunction : public Object {
 public:
  explicit IModelRenderKitFunction(ModelRenderKit& kit) : modelRenderKit(kit) {}

  virtual void Initialize() {}
  virtual void UnInitialize() {}
  virtual void Tick() {}

  ModelRenderKit& modelRenderKit;
};
