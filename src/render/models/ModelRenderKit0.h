/*
 * Hands the start, end and frame calls on to the parts in `functions`, in list order. The list
 * begins empty and `RegistFunctions` adds nothing, so these calls do nothing until an owner fills
 * it.
 */
#pragma once
#include "engine/templates/Ui.h"
#include "render/models/IModelRenderKitFunction.h"

// A kit that brings no parts of its own.
class ModelRenderKit0 : public Component {
 public:
  Setting<int> modelId{this, "modelId"};
  Setting<bool> isHighQuality{this, "isHighQuality"};
  std::vector<std::unique_ptr<IModelRenderKitFunction>> functions;

  void Initialize() { Each(&IModelRenderKitFunction::Initialize); }
  void UnInitialize() { Each(&IModelRenderKitFunction::UnInitialize); }
  void RegistFunctions() {}
  void UnRegistFunctions() {}

  void OnFrame() override { Each(&IModelRenderKitFunction::Tick); }

 private:
  void Each(void (IModelRenderKitFunction::*call)());
};
