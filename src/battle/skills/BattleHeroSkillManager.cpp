/*
 * Builds a unit's skills from the server's data and deals them to a fixed set of slots. SetData is
 * the way in: it stores the server's list, builds and places the worn skills, then attaches the
 * passive ones. The skills are owned by includeSkills; slots and skills merely point at each
 * other, so emptying a slot destroys nothing. LoadResource and Update go over the built skills,
 * whether they stand in a slot or not.
 */
#include "battle/skills/BattleHeroSkillManager.h"

#include "battle/exports/FightSkillExport.h"
#include "protocol/battle.h"
#include "queries/TableHeroSkillBlo.h"
#include "queries/TableSailorBlo.h"

namespace {
constexpr std::pair<SkillClassType, int> slotsOfClass[] = {
    {SkillClassType::DefaultSkill, 1}, {SkillClassType::ActiveSkill, 100}, {SkillClassType::UltimateSkill, 2}};
}

BattleHeroSkillManager::BattleHeroSkillManager(BattleHero& belong) : owner(&belong) {
  // This makes 1 + 100 + 2 = 103 slots. Skills keep the address of their slot, so the vector must
  // not grow once the first SetSkill has run.
  for (const auto& [skillClass, count] : slotsOfClass) {
    for (int index = 0; index < count; ++index) curSkills.emplace_back(skillClass, index, belong);
  }
}

void BattleHeroSkillManager::SetData(const msg::FightHero& heroData) {
  // This has to come first, as ConfirmBattleHeroSkill looks ids up in this list and builds nothing
  // that it lacks.
  allSkillDatas = heroData.allSkillInfo;
  Equip(heroData);
  TakePassiveSkills(heroData);
}

void BattleHeroSkillManager::Equip(const msg::FightHero& heroData) {
  for (const auto& worn : heroData.skill) {
    ConfirmBattleHeroSkill(worn->skillId);
    if (auto* skill = GetBattleHeroSkill(worn->skillId, worn->sailorSkillId))
      ConfirmTransferSkills(skill->skillDictData);
  }
  // Old links are cut for the whole set before new ones are made, so a skill that is no longer
  // worn does not go on pointing at its former slot. The effects of earlier passives go too,
  // before TakePassiveSkills destroys those passives.
  for (const auto& skill : includeSkills) {
    skill->skillContainer = nullptr;
    skill->ClearEffectPassiveSkill();
  }
  for (const auto& worn : heroData.skill) {
    auto* skill = GetBattleHeroSkill(worn->skillId, worn->sailorSkillId);
    auto* slot = GetBattleHeroSkillContainer(SkillClassType{worn->skillClass}, worn->skillIndex);
    // Slots that heroData does not name are left as they are; Clear is what empties them.
    if (skill && slot) slot->SetSkill(*skill, worn->skillId, worn->curCoolDown);
  }
}

void BattleHeroSkillManager::TakePassiveSkills(const msg::FightHero& heroData) {
  passiveSkills.clear();
  for (const auto& passive : heroData.passiveSkill)
    ConfirmTransferSkills(passiveSkills.emplace_back(passive->skillId).dictSkillData);
  // A second loop is needed for two reasons. Adding to passiveSkills can move its elements, which
  // would invalidate references handed out earlier, and a passive may affect a skill that a later
  // one has just caused to be built.
  for (const BattleHeroPassiveSkill& passive : passiveSkills) {
    for (int id : passive.GetEffectSkillId()) {
      if (auto* skill = GetBattleHeroSkill(id)) skill->AddEffectPassiveSkill(passive);
    }
  }
}

// What a skill can turn into is loaded along with it.
void BattleHeroSkillManager::ConfirmTransferSkills(const TableSkill* skill) {
  // This goes one step deep: if 10 can turn into 11, and 11 into 12, a call for 10 builds 11 but
  // not 12.
  for (int id : FieldOr(skill, &TableSkill::possibleTransferSkillIds, {})) ConfirmBattleHeroSkill(id);
}

void BattleHeroSkillManager::ConfirmBattleHeroSkill(int skillId) {
  if (GetSkillData(skillId)) ConfirmBattleHeroSkill0(skillId);
}

// Needs both the rules row and the look row it names, and does nothing without them. A skill
// already built is kept, so repeated calls add no duplicates.
void BattleHeroSkillManager::ConfirmBattleHeroSkill0(int skillId) {
  const auto* rules = TableHeroSkillBlo::GetTableSkill(skillId);
  const auto* look = rules ? TableSailorBlo::GetTableSailorSkill(rules->SailorSkillId) : nullptr;
  if (look && !GetBattleHeroSkill(skillId, look->SkillId))
    includeSkills.push_back(std::make_unique<BattleHeroSkill>(*look, *rules, *owner));
}

void BattleHeroSkillManager::LoadResource() {
  for (const auto& skill : includeSkills) skill->LoadResource();
}

void BattleHeroSkillManager::Update() {
  for (const auto& skill : includeSkills) skill->audioCtrl.Tick();
}

void BattleHeroSkillManager::Clear() {
  for (auto& slot : curSkills) slot.Clear();
}

void BattleHeroSkillManager::SetSkillCD(int skillId, int cd) {
  // Empty slots have a null currentSkill and must be ruled out before the id is compared.
  const auto holdsIt = [&](const auto& slot) { return slot.currentSkill && slot.currentSkill->skillId == skillId; };
  if (auto* slot = Find(curSkills, holdsIt)) slot->SetCoolDownNum(cd);
}

const msg::FightHeroSkillData* BattleHeroSkillManager::GetSkillData(int skillId) const {
  return Find(allSkillDatas, &msg::FightHeroSkillData::id, skillId).get();
}

BattleHeroSkill* BattleHeroSkillManager::GetBattleHeroSkill(int skillId) const {
  const auto found = std::ranges::find(includeSkills, skillId, &BattleHeroSkill::skillId);
  return found == includeSkills.end() ? nullptr : found->get();
}

BattleHeroSkill* BattleHeroSkillManager::GetBattleHeroSkill(int skillId, int sailorSkillId) const {
  auto* skill = GetBattleHeroSkill(skillId);  // its row names one look only
  return skill && skill->sailorSkillId == sailorSkillId ? skill : nullptr;
}

BattleHeroSkill* BattleHeroSkillManager::GetBattleHeroSkill(const FightSkillExport& fse) {
  const auto* slot = GetBattleHeroSkillContainer(fse.skill.skillClass, fse.skill.skillIndex);
  // An empty slot yields null here; the search by id serves a class and index that have no slot,
  // such as ActiveSkill with index 100.
  return slot ? slot->currentSkill : GetBattleHeroSkill(fse.skill.skillId);
}

BattleHeroSkillContainer* BattleHeroSkillManager::GetBattleHeroSkillContainer(SkillClassType skillClass,
                                                                              int skillIndex) {
  using Slot = BattleHeroSkillContainer;
  return Find(curSkills, &Slot::skillClass, skillClass, &Slot::skillIndex, skillIndex);
}
