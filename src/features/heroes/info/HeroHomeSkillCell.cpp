/*
 * Reads which island skills a hero has and writes one of them into a cell. The list carries ids
 * and conditions alone; names, descriptions and pictures are looked up when a cell is filled.
 */
#include "features/heroes/info/HeroHomeSkillCell.h"

#include "base/Cells.h"
#include "data/heroes/HeroData.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/TableTextBlo.h"

static Class<HeroHomeSkillCell> heroHomeSkillCellEntry{"HeroHomeSkillCell"};

std::vector<HomeSkill> HomeSkill::Of(int heroId) {
  std::vector<HomeSkill> skills;
  const auto* row = TableHomeLandBlo::GetHomeHeroById(heroId);
  for (const auto& [id, kind, value] : Cells<int, int, int>(row ? row->skills : ""))
    skills.push_back({id, kind, value});
  return skills;
}

void HeroHomeSkillCell::SetHeroHomeSkillItem(const HeroData& hero, const HomeSkill& entry) {
  const auto* row = TableHomeLandBlo::GetHomeHeroSkillById(entry.skillId);
  // An unknown skill leaves the cell with what it showed before.
  if (!row) return;
  skillname = std::string(row->skillName);
  des = TableTextBlo::TransferText(row->skillDescription);
  skillIcon = row->skillIcon;
  // The kind picks the wording: kind 0 with value 30 speaks of level 30, another kind of that many
  // stars.
  role = T(entry.kind == 0 ? "HomeLandInactiveSkill_Level" : "HomeLandInactiveSkill_Star", entry.value);
  role.SetActive(entry.value >= (entry.kind == 0 ? hero.level : hero.star));
}
