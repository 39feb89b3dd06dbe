#pragma once
#include "engine/nodes/Node.h"
#include "render/models/IModelRenderKitFunction.h"

// Two places for the effects of buffs, "buffa" on the head and "buffb" on the spine, which stay upright.
class ModelBuffMounter : public IModelRenderKitFunction {
 public:
  using IModelRenderKitFunction::IModelRenderKitFunction;

  void Initialize() override;
  void UnInitialize() override;
  void Tick() override;

  Handle<Node> buffA, buffB;
};
