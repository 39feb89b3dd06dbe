#pragma once
#include "base/Handle.h"
#include "base/maths/Vectors.h"

class BattleHero;
class BattleHeroSkill;
class Node;
class ReleaseDealer;

// Holds a skill's main target for a while, on a bone of the caster or of an effect.
class SkillGrab {
 public:
  SkillGrab(const BattleHeroSkill& skill, const ReleaseDealer& dealer, BattleHero& target);
  void UpdateGrabLogic(float skillPassTime);
  void LetGo();  // nothing unless it was taken

 private:
  Node* FindHold() const;
  void Take(Node& hold);

  const BattleHeroSkill& skill;
  const ReleaseDealer& dealer;
  Handle<BattleHero> grabTarget;
  Vec3 grabPreLocalScale = Vec3::one;
  bool isGrabbing = false;
};
