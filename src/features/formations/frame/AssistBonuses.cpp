/*
 * Works out what assisting heroes add to a formation. AssistantsOf picks the heroes on the places
 * open at a layout level. Of then goes through the table rows of those heroes, drops rows whose
 * unlock condition is not met, and sums the rest into one total per property.
 */
#include "features/formations/frame/AssistBonuses.h"

#include "base/Cells.h"
#include "features/heroes/info/AssistConditions.h"
#include "queries/TableFormationInfoBlo.h"

Heroes AssistBonuses::AssistantsOf(const FormationData& formation, int arrayLevel) {
  const auto* row = TableFormationInfoBlo::GetFormationLvInfo(formation.curArrayId, arrayLevel);
  // With no row for this level the limit is 0 and nobody assists. With a limit of 3, a hero at pos
  // 2 counts and one at pos 3 does not.
  const int open = FieldOr(row, &TableFormationLev::assistHeroNum, 0);
  Heroes heroes;
  for (const auto& slot : formation.subBattleHeros) {
    if (slot->battleHero && slot->pos < open) heroes.push_back(slot->battleHero);
  }
  return heroes;
}

bool AssistBonuses::CheckHeroConditionIsUnlock(const HeroData& hero, const TableHeroAssist& row) {
  return AssistConditions::Of(row.unlockCondition, hero).areMet;
}

// Whether a value is a part or a number is told by its point, not by its column.
static void Add(std::map<int, ArraySubProp>& bonuses, std::string_view column) {
  for (const auto& [property, value] : Cells<int, std::string_view>(column)) {
    // So "0.05" adds to the part and "5" to the number, whichever of the two columns holds it.
    if (value.contains('.')) {
      bonuses[property].percentValue += text::ParseOr(value, 0.f);
    } else {
      bonuses[property].addValue += text::ParseOr(value, 0);
    }
  }
}

std::map<int, ArraySubProp> AssistBonuses::Of(const Heroes& assistants) {
  std::map<int, ArraySubProp> bonuses;
  for (const auto& hero : assistants) {
    for (const auto* row : TableFormationInfoBlo::GetTableHeroAssistsByHeroId(hero->heroId)) {
      if (!CheckHeroConditionIsUnlock(*hero, *row)) continue;
      Add(bonuses, row->propAdd);
      Add(bonuses, row->propAddPercent);
    }
  }
  return bonuses;
}
