#pragma once
#include "engine/templates/Ui.h"

class Camera;

// One storey of the display over a head.
class HudChildBase : public Component {
 public:
  Setting<int> priority{this, "priority"};  // the lowest stands at the bottom
  Setting<float> Height{this, "height"};    // in the units of its container

  void OnEnable() override { node.SetLocalRotation(Quat::identity); }
};

// Stacks its children over an object, faces the screen, and keeps its size there.
class Hud : public Component {
 public:
  static constexpr float BaseScale = 0.01f;

  Handle<Node> anchorTrans;
  bool isCovered = false;  // by a page: then it hides

  void AddHudChild(HudChildBase& child);
  void RemoveHudChild(HudChildBase& child);
  void ReSortingAllChild();

  static bool ShouldUpdateHudTransform(const Camera* camera);  // it is one of the scenes' own
  void UpdateHud(const Camera* sceneCamera, float originalDistanceScale);

 private:
  std::vector<Handle<HudChildBase>> hudChildList;
};
