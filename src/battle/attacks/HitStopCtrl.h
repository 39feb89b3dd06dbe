#pragma once
#include <optional>
#include <string_view>

#include "engine/animation/Curve.h"

class BattleViewCtrl;

// Slows the whole battle down along a curve for a moment, at a strong hit.
class HitStopCtrl {
 public:
  explicit HitStopCtrl(BattleViewCtrl& viewCtrl) : viewCtrl(viewCtrl) {}

  void HitStop(float duration, std::string_view curveName);  // with the last curve, where this one is not loaded
  void Tick(float deltaTime);                                // unscaled
  void Unload();                                             // leaves the pace where it is
  void SetEnable(bool value) { isEnable = value; }           // a running one finishes
  bool IsInHitStop() const { return isInHitStop; }

 private:
  BattleViewCtrl& viewCtrl;
  std::optional<Curve> curHitStopCurve;
  float hitStopDuration = 0, hitStopPassTime = 0;
  bool isInHitStop = false, isEnable = true;
};
