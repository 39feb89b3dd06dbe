#pragma once
#include "protocol/crafting.h"

// What the player has learnt besides fighting: felling, fishing, cooking and so on.
class LifeSkillData {
 public:
  std::vector<msg::Ref<msg::LifeSkill>> lifeSkills;

  void InitData(std::vector<msg::Ref<msg::LifeSkill>> skills);
  void SetLifeSkill(const msg::Ref<msg::LifeSkill>& lifeSkill);
  msg::Ref<msg::LifeSkill> GetLifeSkillByType(int type) const;
  void CheckRedPoint() const;  // only switches points on; the pages switch them off
};
