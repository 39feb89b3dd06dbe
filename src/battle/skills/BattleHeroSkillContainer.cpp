/*
 * Keeps the state of one slot: the skill in it, the rounds until that is ready, and whether it was
 * cast this round. SetSkill fills the slot; Clear empties it but remembers the id, so that a later
 * SetSkill can tell a returning skill from a new one. RoundBegin counts down, EnqueueConfirm
 * starts the count anew, and IsSkillCanCast reads the outcome.
 */
#include "battle/skills/BattleHeroSkillContainer.h"

#include "battle/BattleViewManager.h"
#include "battle/skills/BattleHeroSkillManager.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "battle/units/BattleHero.h"

namespace {
bool IsFirstGuidedBattle() {
  const BattleGuideCtrl* guide = BattleViewManager::Instance().guideCtrl;
  return guide && guide->IsFirstBattle();
}
}

void BattleHeroSkillContainer::SetSkill(BattleHeroSkill& skill, int skillId, int cool) {
  curSkillId = skillId;
  // The id is stored even so, but an empty slot stays empty, and the player cannot cast from it.
  if (skillClass == SkillClassType::UltimateSkill && skillIndex == 0 && IsFirstGuidedBattle()) return;
  currentSkill = &skill;
  // After a Clear, a skill with the same id keeps its running count. Otherwise a cool of 2 is
  // stored as 3, and the next RoundBegin makes it 2.
  if (skillId != preSkillId) SetCoolDownNum(cool);
  skill.skillContainer = this;
}

void BattleHeroSkillContainer::Clear() {
  preSkillId = std::exchange(curSkillId, 0);
  currentSkill = nullptr;
}

void BattleHeroSkillContainer::RoundBegin() {
  isCasted = false;
  if (curCoolDownNum > 0) --curCoolDownNum;
}

void BattleHeroSkillContainer::EnqueueConfirm() {
  isCasted = true;
  if (!currentSkill) return Log::Warning("Cant Find Skill, currentSkill is null, curSkillId: {}", curSkillId);
  SetCoolDownNum(GetCoolDownNum());
  // The flag is static, so it also blocks the slots of other units that the player leads.
  if (currentSkill->isFinal) isFinalSkillCasted = true;
}

bool BattleHeroSkillContainer::IsSkillCanCast() const {
  if (!owner->IsLedByPlayer()) return true;
  return curCoolDownNum <= 0 && !isCasted && !isFinalSkillCasted && currentSkill && currentSkill->IsSkillCanCast();
}

bool BattleHeroSkillContainer::IsSlienced() const {
  return slienceFactor > 0 || owner->skillManager->slienceSkillManager.IsSkillSlience(curSkillId);
}

int BattleHeroSkillContainer::GetCoolDownNum() const { return currentSkill ? currentSkill->GetCoolDownNum() : 0; }

int BattleHeroSkillContainer::GetUltimateSkillClassCoolDownNum() const {
  const auto roundsOf = [&](int index) {
    const auto* slot = owner->GetSkillContainer(skillClass, index);
    return slot ? slot->curCoolDownNum : 0;
  };
  return currentSkill ? roundsOf(0) + roundsOf(1) : 0;
}
