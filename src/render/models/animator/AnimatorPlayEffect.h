#pragma once
#include "engine/animation/Animator.h"
#include "engine/looks/Particles.h"
#include "engine/templates/Links.h"

struct EffectPlayPair {
  float PlayTime = 0;  // a part of one round of the state
  std::vector<Handle<Particles>> targetParticleSystems{};
};

// Starts particles at fixed points of one state, once in each of its rounds.
class AnimatorPlayEffect : public Component {
 public:
  Links<std::vector<EffectPlayPair>> effectList{this, "effectList"};
  Setting<float> Range{this, "Range", 0.01f};
  Setting<std::string> StateName{this, "StateName"};

  void OnCreate() override { animator = node.Get<Animator>(); }
  void OnFrame() override;

 private:
  static float GetCurPercent(float normalizedTime) { return normalizedTime - std::floor(normalizedTime); }

  Handle<Animator> animator;
  std::vector<bool> markEffectList;  // which have fired in this round
};
