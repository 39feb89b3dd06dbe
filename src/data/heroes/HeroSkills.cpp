/*
 * Builds a hero's skill list and manages the slots that its skills are equipped in. FillSkills
 * makes a SkillData at level 0 for every table row, LinkPassiveSkills ties passives to the skills
 * they strengthen, and UpdateSkill puts in the reported levels. The list must be filled before
 * linking or updating, since both look skills up by id and skip those they don't find. The slots
 * are read from and written to one comma-separated text of skill ids.
 */
#include "base/Cells.h"
#include "data/heroes/HeroData.h"
#include "queries/TableHeroSkillBlo.h"
#include "tables/TableHero.h"
#include "tables/TableHeroPromote.h"

using enum msg::SkillType;

int HeroData::FillSkills(SkillList& skills, bool promoted) {
  skills.clear();
  // Rows are numbered downwards, so the lowest one has the largest number; no skills give 0.
  int lowest = 0;
  for (const auto* row : TableHeroSkillBlo::GetAllTableSkillByHeroIdAndPromotion(heroId, promoted)) {
    skills.push_back(std::make_shared<SkillData>(row->skillId, *this));
    lowest = std::max(lowest, skills.back()->skillViewHierarychy);
  }
  return lowest;
}

// Links are appended without clearing, so run this once for each filled list: a second run would
// make GetSkillCostActionAdditionPoint count a passive twice.
void HeroData::LinkPassiveSkills() {
  for (const auto& passive : skillInfo) {
    if (passive->skillType != passive_skill) continue;
    for (const int id : passive->GetPassiveEffectSkillId()) {
      if (const auto skill = GetSkillById(id)) skill->AddEffectPassiveSkill(passive);
    }
  }
}

std::shared_ptr<SkillData> HeroData::GetSkillByViewHierarchyAndVertical(int hierarchy, int vertical) const {
  return Find(skillInfo, &SkillData::skillViewHierarychy, hierarchy, &SkillData::skillViewVertical, vertical);
}
std::shared_ptr<SkillData> HeroData::GetDefaultSkillData() const {
  return Find(skillInfo, &SkillData::skillType, default_skill);
}

void HeroData::UpdateSkill(const msg::Skill& skill) {
  if (const auto own = GetSkillById(skill.id)) own->SetInstData(skill);
}
void HeroData::UpdateSkill(const std::vector<msg::Ref<msg::Skill>>& skills) {
  for (const auto& skill : skills) UpdateSkill(*skill);
}

// Skills stay in the list with their switch as it was; only the level and what derives from it
// start over.
void HeroData::ResetAllSkills() {
  for (const auto& skill : skillInfo) skill->Reset();
  for (SkillOnData& slot : onSkills) slot.Clear();
}

void HeroData::SetSkillInfo() {
  // The maximum only grows, so a tree with fewer rows does not lower it.
  skillMaxHierarchyNum = std::max(skillMaxHierarchyNum, FillSkills(skillInfo, ShowPromotion()));
}

void HeroData::UpdateSkillLevel() {
  for (const auto& skill : skillInfo) skill->SetLevelMax();
}

SkillOnData* HeroData::GetUISkillOnByIndex(SkillOnData::SkillOnIndex index) { return At(onSkills, index); }

bool HeroData::IsSkillequiped(const SkillData& skill) const {
  // Compares addresses, so a Clone of an equipped skill does not count as equipped.
  return std::ranges::any_of(onSkills, [&](const SkillOnData& slot) { return slot.GetCurSkill().get() == &skill; });
}

// A slot that the text has no number for is empty; numbers beyond the slots are left out.
void HeroData::SetSkillEquipInfo(std::string_view info) {
  const auto ids = text::Split(info, ",");
  for (size_t i = 0; i < onSkills.size(); ++i) {
    onSkills[i].SetData(i < ids.size() ? text::Parse<int>(ids[i]).value_or(0) : 0);
  }
}

// Writes one id for every slot, in slot order, so that SetSkillEquipInfo can put each back at the
// same index.
std::string HeroData::ParseSkillEquipInfo() const {
  std::vector<std::string> ids;
  for (const SkillOnData& slot : onSkills) ids.push_back(fmt::format("{}", slot.SkillId()));
  return text::Join(ids, ",");
}

SkillOnData* HeroData::GetEmptySolt(int skillType) {
  const auto empty = [&](int from, int to) -> SkillOnData* {
    for (int i = from; i <= to && i < std::ssize(onSkills); ++i) {
      if (onSkills[static_cast<size_t>(i)].IsEmpty()) return &onSkills[static_cast<size_t>(i)];
    }
    return nullptr;
  };
  if (skillType == normal_skill) return empty(0, 2);
  // Ultimates have slot 3, and slot 4 as well at promotion level 3.
  if (skillType == ultimate_skill) return empty(3, promotionLevel == 3 ? 4 : 3);
  return nullptr;
}

bool HeroData::IsHaveEmptySkillOnSolt() {
  return std::ranges::any_of(std::array{normal_skill, ultimate_skill}, [&](int type) {
    // An empty slot counts only if an unlocked, unequipped skill of the same type is there to fill
    // it.
    return GetEmptySolt(type) && Find(skillInfo, [&](const SkillData& skill) {
             return skill.skillType == type && skill.IsUnlock() && !IsSkillequiped(skill) && !skill.IsRelatedSkill() &&
                    !skill.IsExtensionSkill() && skill.skillViewVertical < 7;
           });
  });
}

void HeroData::ParseSkillPointAddInfo(std::string_view info) {
  skillPointAddInfo.clear();
  for (const auto& [item, count] : Cells<int, int>(info)) skillPointAddInfo[item] = count;
}

int HeroData::GetSkillAddInfoByItemId(int itemId) const {
  const auto found = skillPointAddInfo.find(itemId);
  return found == skillPointAddInfo.end() ? 0 : found->second;
}

int HeroData::GetSkillAddInfoLimitByItemId(int) const {
  // The item makes no difference: the last row for the present promotion sets one limit, and the
  // hero's own row does where there is none.
  const auto promotions =
      All(tableHeroPromoteDao.GetByOneIndex(heroId), &TableHeroPromote::promotionLevel, promotionLevel);
  return promotions.empty() ? FieldOr(heroData, &TableHero::SkillBookMax, 0) : promotions.back()->skillBookUpper;
}
