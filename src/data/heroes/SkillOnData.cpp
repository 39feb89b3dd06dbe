/*
 * Looks a skill id up through the owning hero and announces the old and new ids only when the held
 * skill changes.
 */
#include "data/heroes/SkillOnData.h"

#include "data/Events.h"
#include "data/heroes/HeroData.h"
#include "framework/events/EventManager.h"

void SkillOnData::SetData(int skillId) {
  const int before = SkillId();
  const auto skill = ownHero ? ownHero->GetSkillById(skillId) : nullptr;
  if (skill == curSkill) return;
  curSkill = skill;
  EventManager::TriggerEvent(CommonEvent::ON_SKILL_EQUIP_CHANGE, this, before, SkillId());
}
