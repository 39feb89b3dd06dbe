#include "features/collections/pokedex/CollectionMasterPage.h"

#include "base/Cells.h"
#include "data/common/Properties.h"
#include "data/common/Texts.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableQXDexBlo.h"
#include "queries/TableQXDexDescriptionBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"

static Class<CollectionMasterSubItem> collectionMasterSubItemEntry{"CollectionMasterSubItem"};
static Class<CollectionMasterItem> collectionMasterItemEntry{"CollectionMasterItem"};
static Class<CollectionMasterPage> collectionMasterPageEntry{"CollectionMasterPage"};

static std::string NameOfTarget(const TableQXDex& row, int kind, int id) {
  enum { Hero = 1, Ship = 3, WithStars = 2 };
  if (kind == Ship) return std::string(FieldOr(TableShipBlo::GetTableShip(id), &TableShip::shipName, ""));
  if (kind != Hero) return "";
  const std::string name(TableHeroBlo::GetHeroName(id));
  const auto* condition = row.SubType == WithStars ? TableQXDexDescriptionBlo::GetDescription(row.ConditionID) : nullptr;
  return condition ? text::Replace(condition->Text, "{0}", std::to_string(row.Param)) + name : name;
}

void CollectionMasterSubItem::Refresh(const std::string& prop, const std::string& reward, bool active) {
  m_PropNameText = prop;
  m_RewardText = reward;
  m_RewardText->SetColor(CommonMethod::HexToColor(active ? "578509FF" : "CE6B1AFF"));
}

void CollectionMasterItem::Refresh(const CollectionMasterItemData& data) {
  m_SubItemRoot->SetActive(false);
  const auto* row = TableQXDexBlo::GetData(data.id);
  if (!row) return;
  std::string units = T("have");
  const auto targets = Cells<int, int>(row->Targets);
  for (size_t i = 0; i < targets.size(); ++i) {
    const auto& [kind, id] = targets[i];
    const bool has = i < data.states.size() && data.states[i];
    units += fmt::format("{}<color={}>{}</color>", i > 0 ? "+" : "", has ? "#5C8016FF" : "#D2575AFF",
                         NameOfTarget(*row, kind, id));
  }
  m_TargetText = units;

  const std::string whom = T(row->IsGlobalProp < 1 ? "SpecificHeroGet" : "AllHeroGet");
  std::vector<std::pair<std::string, std::string>> bonuses;
  for (const auto& [property, value] : Cells<int, int>(row->Reward1))
    bonuses.emplace_back(whom + CommonMethod::GetPropertyName(property), fmt::format("+{}", value));
  for (const auto& [property, value] : Cells<int, float>(row->Reward4))
    bonuses.emplace_back(whom + CommonMethod::GetPropertyName(property), fmt::format("+{:.0f}%", value * 100));
  m_SubItems.Show(bonuses, [&](CollectionMasterSubItem& item, const auto& bonus) {
    item.Refresh(bonus.first, bonus.second, data.active);
  });
}

void CollectionMasterPage::Refresh(const std::vector<CollectionMasterItemData>& datas) {
  node.SetActive(true);
  m_Items.Show(datas, [](CollectionMasterItem& item, const CollectionMasterItemData& data) { item.Refresh(data); });
}
