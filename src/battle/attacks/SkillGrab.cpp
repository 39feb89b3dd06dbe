/*
 * Hangs the skill's target on a bone or an effect for a stretch of the skill's time and then gives
 * it back to the battlefield. UpdateGrabLogic drives it with the time the skill has run: it
 * searches for a hold until one turns up, takes the target once and lets it go when the stretch is
 * over. isGrabbing stays true after the release, which keeps the same object from taking the
 * target a second time.
 */
#include "battle/attacks/SkillGrab.h"

#include "battle/attacks/ReleaseDealer.h"
#include "battle/skills/BattleHeroSkill.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHeroFollower.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "common/Nodes.h"
#include "render/models/ModelRenderKit.h"

namespace {
enum GrabSource { CastersBone, SkillsEffect, HitsEffect };
}

SkillGrab::SkillGrab(const BattleHeroSkill& skill, const ReleaseDealer& dealer, BattleHero& target)
    : skill(skill), dealer(dealer), grabTarget(target) {}

// Once its time is over, it is put back in every frame: no blow moves it before the skill ends.
void SkillGrab::UpdateGrabLogic(float skillPassTime) {
  const float sinceStart = skillPassTime - skill.GetGrabStartTime();
  if (!grabTarget || sinceStart < 0) return;
  if (Node* hold = isGrabbing ? nullptr : FindHold()) Take(*hold);
  if (sinceStart >= skill.GetGrabDuration()) LetGo();
}

Node* SkillGrab::FindHold() const {
  const std::string_view bone = skill.GetGrabbingReferenceBoneName();
  switch (skill.GetGrabbingSourceType()) {
    case CastersBone: {
      ModelRenderKit* kit = skill.ownHero->GetModelRenderKit();
      return kit ? kit->GetBoneByName(bone) : nullptr;
    }
    case SkillsEffect: {
      const auto effects = skill.GetParticleObj(skill.firstParticleId);
      if (effects.empty()) return nullptr;
      Node* named = CommonMethod::GetSubTransformByName(*effects.front(), bone);
      // An effect that has no node of that name still holds the target at its own node; for a hit
      // effect there is then no hold.
      return named ? named : effects.front();
    }
    case HitsEffect: {
      ParticleObj* effect = dealer.FindHitParticle(skill.firstHitParticleId);
      return effect ? CommonMethod::GetSubTransformByName(effect->node, bone) : nullptr;
    }
  }
  return nullptr;
}

void SkillGrab::Take(Node& hold) {
  if (hold.IsBelow(grabTarget->node)) return;  // an effect that it carries itself
  isGrabbing = true;
  grabPreLocalScale = grabTarget->node.LocalScale();
  Battlefield::Put(grabTarget->node, hold);
  for (BattleHeroFollower* follower : grabTarget->curFollowers) {
    if (follower && follower->IsBindInModel()) follower->OnGrabOn();
  }
}

void SkillGrab::LetGo() {
  if (!isGrabbing || !grabTarget) return;
  grabTarget->node.SetParent(&Battlefield::Centre());
  grabTarget->battleHeroTransform->ResetPosition();
  // The saved scale is local, so it goes back only after the parent has been changed.
  grabTarget->node.SetLocalScale(grabPreLocalScale);
}
