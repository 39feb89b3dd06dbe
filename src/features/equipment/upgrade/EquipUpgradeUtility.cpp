/*
 * Reads the steps of equipment from one table that holds levels and promotions, told apart by
 * updateType. The kind of piece picks the columns for costs and properties, and
 * GetKVByAttributeString turns the text of the latter into a map. The remaining functions write
 * level and promotion onto an icon.
 */
#include "features/equipment/upgrade/EquipUpgradeUtility.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "base/Log.h"
#include "data/heroes/EquipData.h"
#include "data/items/BagCell.h"
#include "tables/TableEquipLevelUpdate.h"
#include "ui/icons/CommonIcon.h"

namespace {
enum UpdateType { LevelUp = 1, Promotion = 2 };

using Column = std::string_view TableEquipLevelUpdate::*;
// Pointers to members, so a column can be chosen by kind before there is a row to read.
struct Columns {
  Column costs, props;
};

Columns ColumnsOf(int equipType) {
  using Row = TableEquipLevelUpdate;
  switch (equipType) {
    case msg::EquipType::helmet: return {&Row::fangJuCosts, &Row::fangJuProps};
    case msg::EquipType::ring: return {&Row::shouHuJuCosts, &Row::shouHuJuProps};
    case msg::EquipType::jewelry: return {&Row::jingHuJuCosts, &Row::jingHuJuProps};
    // Weapons come here, and so does a kind that is not named above.
    default: return {&Row::weaponCosts, &Row::weaponProps};
  }
}

void ShowLevels(CommonIcon& icon, int level, int promoteLevel) {
  if (!icon.leftTop) return;
  // Level 30 with promotion 3 reads "Lv30" with "+3" below it.
  icon.leftTop->SetText(fmt::format("Lv{}\n{}", level, EquipUpgradeUtility::GetPromoteLevelString(promoteLevel)));
  icon.leftTop->node.SetActive(true);
}
}

TableEquipLevelUpdate* EquipUpgradeUtility::GetByLevel(int level) {
  return Find(tableEquipLevelUpdateDao, &TableEquipLevelUpdate::updateType, LevelUp, &TableEquipLevelUpdate::level,
              level);
}

int EquipUpgradeUtility::GetAimNextLv(const EquipData& equip) {
  // The first match is taken, so the rows must rise by level. Gaps do no harm: with rows for 10
  // and 15, a piece at 10 gets 15.
  const auto* next = Find(tableEquipLevelUpdateDao, [&](const TableEquipLevelUpdate& row) {
    return row.updateType == LevelUp && row.level > equip.equipLevel;
  });
  return FieldOr(next, &TableEquipLevelUpdate::level, -1);
}

std::string_view EquipUpgradeUtility::GetCost(const TableEquipLevelUpdate* step, int equipType) {
  if (step) return step->*ColumnsOf(equipType).costs;
  // A missing step is logged and has no cost, so callers may pass on what GetByLevel returns
  // without a test. GetAttribute takes a reference and needs a real step.
  Log::Warning("tableData == null");
  return "";
}

std::string_view EquipUpgradeUtility::GetAttribute(const TableEquipLevelUpdate& step, int equipType) {
  return step.*ColumnsOf(equipType).props;
}

std::map<int, double> EquipUpgradeUtility::GetKVByAttributeString(std::string_view properties) {
  std::map<int, double> values;
  // A property listed twice keeps its last value: "1,100;1,50" gives 50 for property 1.
  for (const auto& [id, value] : Cells<int, double>(properties)) values[id] = value;
  return values;
}

std::map<int, double> EquipUpgradeUtility::GetPromotePropDicByLevel(int promoteLevel, int equipType) {
  // Below 1 there is no promotion, so the table is not searched.
  if (promoteLevel < 1) return {};
  const auto* row = Find(tableEquipLevelUpdateDao, &TableEquipLevelUpdate::updateType, Promotion,
                         &TableEquipLevelUpdate::level, promoteLevel);
  return row ? GetKVByAttributeString(GetAttribute(*row, equipType)) : std::map<int, double>();
}

std::string EquipUpgradeUtility::GetPromoteLevelString(int promoteLevel) {
  return promoteLevel < 1 ? "" : "+" + text::Of(promoteLevel);
}

void EquipUpgradeUtility::SetCommonIconEquipLevel(CommonIcon& icon, const EquipData& equip) {
  ShowLevels(icon, equip.equipLevel, equip.promoteLevel);
}
void EquipUpgradeUtility::SetCommonIconEquipLevel(CommonIcon& icon, const BagCell& cell) {
  // An item that is no equipment leaves the icon as it was.
  if (cell.item->equip) ShowLevels(icon, cell.item->equip->equipLevel, cell.item->equip->promoteLevel);
}
