/*
 * Shows the bonuses that a hero gives as an assistant. SubMemberTab fetches the hero's rows and
 * puts each into the cell that its orderNum names. That cell shows either its closed state or,
 * through ShowBonus, the unlock conditions and the list made by BonusesOf.
 */
#include "features/heroes/info/SubMemberTab.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "data/heroes/HeroData.h"
#include "features/heroes/info/AssistConditions.h"
#include "queries/TableFormationInfoBlo.h"
#include "tables/TableTextBlo.h"

static Class<SubMemberAttribute> subMemberAttributeEntry{"SubMemberAttribute"};
static Class<SubMemberTab> subMemberTabEntry{"SubMemberTab"};

namespace {
// The icon is a view and owns no text, so a Bonus must not outlive the text it points to.
struct Bonus {
  std::string_view icon;
  std::string name, value = {};
};

// The g format drops trailing zeros: 0.05 gives +5% and 0.125 gives +12.5%.
std::string PercentOf(double part) { return fmt::format("+{:g}%", part * 100); }

std::vector<Bonus> BonusesOf(const TableHeroAssist& row) {
  using enum msg::HeroPropEnum;
  std::vector<Bonus> all;
  const auto add = [&](int property, std::string value) {
    all.push_back({CommonMethod::GetPropIconName(property), CommonMethod::GetPropertyName(property), std::move(value)});
  };
  for (const auto& [property, value] : Cells<int, double>(row.propAdd)) {
    // propAdd mixes shares and plain amounts. Properties within these two enum ranges, ends
    // included, are shares, so 0.05 reads +5%, while 12.5 of another property reads +12.5.
    const bool isPart = (property >= cri && property <= damagereduce) || (property >= tcri && property <= treatreduce);
    add(property, isPart ? PercentOf(value) : fmt::format("+{}", value));
  }
  for (const auto& [property, value] : Cells<int, double>(row.propAddPercent)) add(property, PercentOf(value));
  // A backslash followed by n in the table text becomes a real line break. This entry has no
  // value, so its number stays empty.
  if (!row.descIndex.empty()) all.push_back({row.descIcon, text::Replace(row.descIndex, "\\n", "\n")});
  return all;
}
}

void SubMemberAttribute::SetSubMemberAttribute(const TableHeroAssist& assistData, const HeroData& hero) {
  if (assistData.isOpen == 1) return ShowBonus(assistData, hero);
  unOpen.SetActive(true);
  open.SetActive(false);
}

void SubMemberAttribute::ShowBonus(const TableHeroAssist& assistData, const HeroData& hero) {
  unOpen.SetActive(false);
  open.SetActive(true);
  const auto conditions = AssistConditions::Of(assistData.unlockCondition, hero);
  lockState_on.SetActive(conditions.areMet);
  lockState_off.SetActive(!conditions.areMet);
  lockCondition = text::Join(conditions.words, "; ");
  attriItem.Show(BonusesOf(assistData),
                 [](HeroPropertyRow& row, const Bonus& bonus) { row.Set(bonus.icon, bonus.name, bonus.value, ""); });
}

void SubMemberTab::SetSubMemberTabData(const HeroData& hero) {
  const auto rows = TableFormationInfoBlo::GetTableHeroAssistsByHeroId(hero.heroId);
  node.SetActive(!rows.empty());
  // Cells that no row names have to stay hidden, whatever the hero before had shown in them.
  for (SubMemberAttribute* cell : attrCell) cell->node.SetActive(false);
  for (const auto* row : rows) {
    // orderNum counts from 1, so 1 means cell 0; a number outside the list is skipped, as it would
    // index past the cells.
    if (row->orderNum < 1 || row->orderNum > attrCell.Count()) continue;
    attrCell[row->orderNum - 1].node.SetActive(true);
    attrCell[row->orderNum - 1].SetSubMemberAttribute(*row, hero);
  }
}
