/*
 * Lists the sets of heroes and ships with the bonuses each one brings. The page hands every record
 * to an item, which looks up the set's row, names its targets along with whether each is owned,
 * and fills a folded list of bonuses. A press on the item unfolds that list and scrolls to it. The
 * bonuses are filled in while folded, so unfolding needs no data.
 */
#include "features/collections/pokedex/CollectionMasterPage.h"

#include "base/Cells.h"
#include "base/OrderedMap.h"
#include "common/UICommonMethod.h"
#include "data/common/Properties.h"
#include "data/common/Texts.h"
#include "features/collections/TableQXDexDescriptionBlo.h"
#include "features/collections/UnitNames.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableQXDexBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"

static Class<CollectionMasterSubItem> collectionMasterSubItemEntry{"CollectionMasterSubItem"};
static Class<CollectionMasterItem> collectionMasterItemEntry{"CollectionMasterItem"};
static Class<CollectionMasterPage> collectionMasterPageEntry{"CollectionMasterPage"};

// Gives a ship's own name or a hero's; for the subtype with stars the condition's text goes before
// the hero's name, with Param put in for {0}. Another kind gives an empty name.
static std::string NameOfTarget(const TableQXDex& row, int kind, int id) {
  enum { Hero = 1, Ship = 3, WithStars = 2 };
  if (kind == Ship) return std::string(FieldOr(TableShipBlo::GetTableShip(id), &TableShip::shipName, ""));
  if (kind != Hero) return "";
  const std::string name(TableHeroBlo::GetHeroName(id));
  const auto* condition =
      row.SubType == WithStars ? TableQXDexDescriptionBlo::GetDescription(row.ConditionID) : nullptr;
  return condition ? text::Replace(condition->Text, "{0}", std::to_string(row.Param)) + name : name;
}

void CollectionMasterSubItem::Refresh(const std::string& prop, const std::string& reward, bool active) {
  m_PropNameText = prop;
  m_RewardText = reward;
  m_RewardText->SetColor(CommonMethod::HexToColor(active ? "578509FF" : "CE6B1AFF"));
}

void CollectionMasterItem::Refresh(const CollectionMasterItemData& data) {
  // Folded first, so that an item used again starts closed, even when its row is not found.
  m_SubItemRoot->SetActive(false);
  const auto* row = TableQXDexBlo::GetData(data.id);
  if (!row) return;
  std::vector<std::pair<std::string, bool>> units;
  const auto targets = Cells<int, int>(row->Targets);
  for (size_t i = 0; i < targets.size(); ++i) {
    const auto& [kind, id] = targets[i];
    // A target beyond the end of states counts as not owned.
    units.emplace_back(NameOfTarget(*row, kind, id), i < data.states.size() && data.states[i]);
  }
  m_TargetText = T("have") + UnitNames(units);

  const std::string whom = T(row->IsGlobalProp < 1 ? "SpecificHeroGet" : "AllHeroGet");
  // Flat and percent bonuses on one property share a key: 50 in Reward1 and 0.05 in Reward4 give
  // +50 and +5%.
  OrderedMap<std::string, std::vector<std::string>> bonuses;
  for (const auto& [property, value] : Cells<int, int>(row->Reward1))
    bonuses[whom + CommonMethod::GetPropertyName(property)].push_back(fmt::format("+{}", value));
  for (const auto& [property, value] : Cells<int, float>(row->Reward4))
    bonuses[whom + CommonMethod::GetPropertyName(property)].push_back(fmt::format("+{:.0f}%", value * 100));
  // The name stands only on the first line of its values; the others get an empty one. Comparing
  // addresses finds that first line even when two values are equal.
  std::vector<std::pair<std::string, std::string>> lines;
  for (const auto& [name, values] : bonuses)
    for (const auto& value : values) lines.emplace_back(&value == &values.front() ? name : "", value);
  m_SubItems.Show(lines, [&](CollectionMasterSubItem& item, const auto& line) {
    item.Refresh(line.first, line.second, data.active);
  });
}

void CollectionMasterItem::FoldOut() {
  m_SubItemRoot->SetActive(!m_SubItemRoot->Active());
  if (m_SubItemRoot->Active()) Run(Locate());
}

// So that what was unfolded is seen.
Routine CollectionMasterItem::Locate() {
  co_await Seconds(0.1f);
  if (auto* scroll = node.GetAbove<ScrollView>()) UICommonMethod::ScrollToItem(*scroll, &node);
}

void CollectionMasterPage::Refresh(const std::vector<CollectionMasterItemData>& datas) {
  // Shows the page again after Hide.
  node.SetActive(true);
  m_Items.Show(datas, [](CollectionMasterItem& item, const CollectionMasterItemData& data) { item.Refresh(data); });
}
