/*
 * Makes a row for each awakening level that the table holds for the hero, joining the level's name
 * and its skill from two further tables.
 */
#include "features/heroes/awake/AwakeInstroPage.h"

#include "queries/HeroAwakeBlo.h"
#include "queries/TableHeroSkillBlo.h"

static Class<AwakeInstroItem> awakeInstroItemEntry{"AwakeInstroItem"};
static PageClass<AwakeInstroPage> awakeInstroPageEntry{"AwakeInstroPage", PopUp};

void AwakeInstroPage::DoOpen() {
  QXPage::DoOpen();
  const auto levels = HeroAwakeBlo::GetHeroAwakeByOneIndex(Param<AwakeInstroPageParam>().heroId);
  item.Show(levels, [](AwakeInstroItem& row, const TableHeroAwake* level) {
    const auto* named = HeroAwakeBlo::GetHeroAwakeLevelById(level->awakeLevel);
    row.instroName = std::string(FieldOr(named, &TableHeroAwakeLevel::name, ""));
    const auto* skill = TableHeroSkillBlo::GetTableSkill(level->skillId);
    // A level whose skill id has no table row keeps its name and hides the card.
    row.skill.SetActive(skill);
    if (skill) row.skill->Show(*skill);
  });
}
