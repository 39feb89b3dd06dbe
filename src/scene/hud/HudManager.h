#pragma once
#include "framework/core/Singleton_Enjin.h"
#include "scene/hud/Hud.h"

// Turns all displays over heads to the camera, once that has moved.
class HudManager : public Singleton_Enjin<HudManager> {
 public:
  static constexpr int Order = 1000;

  // The distance at which a display has its base scale. This one makes its unit 87 pixels of 720.
  float originalDistanceScale = 0.1f;

  void AddHud(Hud& hud, Node* hudAnchor);
  void RemoveHud(Hud& hud);

  void OnLateFrame() override;

 private:
  void CoverOne(const Camera& camera);

  std::vector<Handle<Hud>> hudList;
  size_t turn = 0;
};
