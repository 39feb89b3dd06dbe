#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"

// On the node that all views of the sea fight hang below. It drives the fight.
class UnionFightManager : public Component {
 public:
  static constexpr const char *NodeName = "UnionFightManager", *Path = "restobundle/Prefab/UnionFightManager";
  static UnionFightManager* Instance() { return instance; }

  Setting<Curve> shipDeadCurve{this, "shipDeadCurve"};  // how a sinking ship fades

  void UnLoad();  // all below it goes
  void OnCreate() override { instance = this; }
  void OnFrame() override;

 private:
  static inline Handle<UnionFightManager> instance;
};
