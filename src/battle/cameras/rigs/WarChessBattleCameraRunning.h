/*
 * A camera state with its own hooks for start, reset, events and late frames, plus a smoothing
 * setting, a shake addition and a target position that may be unset.
 */
#pragma once
#include "battle/cameras/BattleCameraShake.h"
#include "battle/cameras/IBattleCameraState.h"

// Glides along with the left duellist.
class WarChessBattleCameraRunning : public IBattleCameraState {
 public:
  Setting<float> smooth{this, "smooth", 3.f};
  Needs<BattleCameraShake> shakeAddition{this};

  void Init() override;
  void Reset() override;
  void PushEvent(const BattleCameraEventEnum& event) override;
  void OnLateFrame() override;

 private:
  std::optional<Vec3> m_camTargetPos;
};
