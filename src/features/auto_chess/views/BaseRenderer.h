#pragma once
#include "engine/nodes/Component.h"
#include "features/auto_chess/field/BaseUnit.h"

// Shows a unit of the field. Without one it rests: its node is switched off, and it may serve another unit.
class BaseRenderer : public Component {
 public:
  virtual void OnRendererBorn() {}
  virtual void OnRendererDestroy() {}
  virtual void OnRendererUpdate() {}
  virtual void OnConnect(BaseUnit* data) = 0;
  virtual void OnDisconnect();
  virtual void RefreshRenderer() = 0;

  void OnCreate() override { OnRendererBorn(); }
  void OnFrame() override { OnRendererUpdate(); }
  void OnDestroy() override { OnRendererDestroy(); }

 protected:
  Handle<BaseUnit> ownerUnit;
};
