#pragma once
#include "engine/animation/Animator.h"

// Stages the targets of a close-up on moving slots: one for each clip named like "attack03_h01".
class SkillCloseUpHit : public Component {
 public:
  Setting<std::shared_ptr<const Controller>> animatorCtrl{this, "animatorCtrl"};  // of its own model
  std::vector<std::shared_ptr<const Controller>> animatorCtrls;                   // of all models of the unit

  // Whether the skill has slots. Targets beyond them stay where they are.
  bool Hit(std::string_view skillAniName, std::span<Node* const> targets, bool isDead, float deadTime);
  void HitDone();  // once the units have left the slots
  void OnFrame() override;

  std::vector<Handle<Node>> curTargets;

 private:
  struct HitAnimator {
    Handle<Animator> animator;
    std::string curAniName;
  };
  void AddSlot(const std::shared_ptr<const Controller>& controller, const std::string& clipName);

  std::vector<HitAnimator> hitAnimators;
  std::optional<float> untilEnd;  // when the slots play their clips for the dying
};
