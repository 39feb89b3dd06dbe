#pragma once
#include "engine/animation/StateBehaviour.h"
#include "framework/core/Singleton_Enjin.h"
#include "render/scene_art/walking/ArtModelFootPrint.h"

// The prints hang under its node, and so stay where they were made.
class FootPrintManager : public Singleton_Enjin<FootPrintManager> {
 public:
  static int GetParticleIdByFootPrintArea(SceneFootPrintArea::SceneFootPrintAreaType type);  // 0: none
};

// On a model that leaves prints.
class ModelFootPrint : public Component {
 public:
  Setting<Vec3> leftPrintOffset{this, "leftPrintOffset"}, rightPrintOffset{this, "rightPrintOffset"};
  // When in its walk a foot lands. One at 0 leaves nothing.
  Setting<float> leftNormalizeTime{this, "leftNormalizeTime"}, rightNormalizeTime{this, "rightNormalizeTime"};

  virtual void OnLeftFootPrint() { Print(leftPrintOffset); }
  virtual void OnRightFootPrint() { Print(rightPrintOffset); }

 private:
  void Print(const Vec3& offset);
};

// On the state in which such a model walks.
class FootPrintStateBehaviour : public StateBehaviour {
 public:
  void OnStateStep(Animator& animator, const AnimatorState& now) override;

 private:
  float lastNormalizeTime = -1;
  bool isLeft = false, isRight = false;  // has printed in this cycle
};
