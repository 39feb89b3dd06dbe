/*
 * Stages a skill's targets on animated slots. Hit finds the controller that has the skill's clips,
 * makes a slot with its own animator for each hit clip, and fills the slots in the order of the
 * targets. If the targets die, OnFrame counts down and switches the slots to their clips for the
 * dying, and HitDone destroys the slots.
 */
#include "battle/cameras/close_ups/SkillCloseUpHit.h"

#include "base/Clock.h"
#include "battle/units/Battlefield.h"
#include "engine/templates/Class.h"

static Class<SkillCloseUpHit> closeUpHitEntry{"SkillCloseUpHit"};

bool SkillCloseUpHit::Hit(std::string_view skillAniName, std::span<Node* const> targets, bool isDead, float deadTime) {
  // Only the lists are emptied: the slots of an earlier hit keep their nodes until HitDone.
  hitAnimators.clear();
  curTargets.clear();
  const auto isOfSkill = [&](const auto& clip) { return clip->name.starts_with(skillAniName); };
  const auto found = std::ranges::find_if(animatorCtrls, [&](const auto& controller) {
    return controller && std::ranges::any_of(controller->clips, isOfSkill);
  });
  if (found == animatorCtrls.end()) return false;

  const std::string slotPrefix = std::string(skillAniName) + "_h";
  for (const auto& clip : (*found)->clips) {
    // For "attack03", the clip "attack03_h01" makes a slot, while "attack03_h01d" is left for
    // OnFrame to play at the death.
    if (clip->name.starts_with(slotPrefix) && !clip->name.ends_with('d')) AddSlot(*found, clip->name);
  }
  for (size_t i = 0; i < std::min(targets.size(), hitAnimators.size()); ++i) {
    Battlefield::Put(*targets[i], hitAnimators[i].animator->node, {}, {-90, 180, 0});
    curTargets.emplace_back(targets[i]);
  }
  // Without a death this also cancels a countdown left over from an earlier hit.
  untilEnd = isDead ? std::optional(deadTime) : std::nullopt;
  return !hitAnimators.empty();
}

void SkillCloseUpHit::AddSlot(const std::shared_ptr<const Controller>& controller, const std::string& clipName) {
  auto& animator = MakeNode(fmt::format("hit{:02}", hitAnimators.size() + 1), &node).Add<Animator>();
  animator.SetController(controller);
  animator.Play(clipName, 0, 0);
  hitAnimators.push_back({animator, clipName});
}

void SkillCloseUpHit::OnFrame() {
  if (!untilEnd || (*untilEnd -= TheClock().delta) > 0) return;
  untilEnd.reset();
  for (const auto& [animator, curAniName] : hitAnimators) {
    if (animator) animator->Play(curAniName + "d", 0, 0);
  }
}

void SkillCloseUpHit::HitDone() {
  for (Node* slot : node.Children()) Destroy(slot);  // also those of earlier skills of the turn
  hitAnimators.clear();
}
