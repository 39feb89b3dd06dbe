#pragma once
#include "battle/cameras/IBattleCameraState.h"
#include "engine/templates/Ui.h"

// Glides up to the unit that has won.
class BattleCameraResult : public IBattleCameraState {
 public:
  struct View {
    Vec3 pos{}, euler{};  // of the arm, from the unit
    float dis = 0, fov = 30;
  };
  Setting<float> smooth{this, "smooth", 3.f};
  Setting<View> leftWinEnd{this, "leftWinEnd"}, rightWinEnd{this, "rightWinEnd"};

  void SetWinCamp(FightCampEnum camp, Node& lastUnit, float height);
  void Play() override;
  void Reset() override { target.reset(); }
  void OnFrame() override;

 private:
  FightCampEnum winCamp = FightCampEnum::Left;
  Handle<Node> focusUnit;
  float focusUnitHeight = 0;
  std::optional<View> target;
};
