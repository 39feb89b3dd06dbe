#pragma once
#include "engine/animation/StateBehaviour.h"

// Shows effects on a model's root while an animation state runs, or for a part of it.
class DravikBearProjectile : public StateBehaviour {
 public:
  Setting<std::vector<std::string>> particlePrefab{this, "particlePrefab"};  // paths of templates
  Setting<bool> isLimitDuration{this, "isLimitDuration"};
  Setting<float> duration{this, "duration"};

  void OnStateEnter(Animator&, const AnimatorState&) override;
  void OnStateStep(Animator&, const AnimatorState&) override;
  void OnStateLeave(Animator&, const AnimatorState&) override { Clear(); }

 private:
  std::vector<Handle<Node>> particleCache;
  float passTime = 0;

  void Clear();
};
extern template ClassInfo& ClassInfo::Of<DravikBearProjectile>();
