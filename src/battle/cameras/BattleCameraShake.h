#pragma once
#include "engine/animation/Curve.h"
#include "engine/templates/Ui.h"

class Animator;

struct ShakeArgs {
  Vec3 EvaluatePosition(float t) const { return {curveX.At(t), curveY.At(t), curveZ.At(t)}; }

  int shakeType = 0;
  float duration = 0;
  Curve curveX{.keys = {}}, curveY{.keys = {}}, curveZ{.keys = {}};
};

// Shakes a camera as a blow lands. What else moves that camera rests meanwhile.
class BattleCameraShake : public Component {
 public:
  Setting<std::vector<ShakeArgs>> shakeArgs{this, "shakeArgs"};

  void SetBattleCamera(Node& camTrans) { operateTransTarget = camTrans; }
  void SetIsAnimatorEnable(std::string aniName) { animatorStr = std::move(aniName); }  // the state to go on with
  const ShakeArgs* GetShakeArgs(int shakeType) const;

  void Shake(int shakeType);
  void Tick();
  void Reset();  // leaves the camera where the shake has put it

 private:
  Animator* SceneAnimator() const;  // none unless it was playing

  Handle<Node> operateTransTarget;
  const ShakeArgs* curShakeArgs = nullptr;
  float shakeTime = 0;
  std::string animatorStr;
  Vec3 basePosition;
};
