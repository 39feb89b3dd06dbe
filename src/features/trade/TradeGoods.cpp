/*
 * Looks up the name, description and use level of a thing by its id and type, and fills an icon
 * with it. The three lookups share one helper, which picks the ship, equipment or item table by
 * type and hands the row to a generic lambda. The lambda tests at compile time which fields the
 * row has, so one body serves all three tables.
 */
#include "features/trade/TradeGoods.h"

#include "protocol/Enumerations.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableItemBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/PageManager.h"

using enum msg::ItemBaseType;

// `use` gets the row of the thing's own table, if it has one.
template <class Use>
static auto WithRow(int itemId, int itemType, Use use) -> decltype(use(*TableItemBlo::GetTableItem(0))) {
  if (itemType == SHIP) {
    if (const auto* ship = TableShipBlo::GetTableShip(itemId)) return use(*ship);
  } else if (itemType == EQUIPMENT || itemType == EQUIPMENT_STATIC) {
    if (const auto* piece = TableEquipmentBlo::GetTableEquip(itemId)) return use(*piece);
  } else if (const auto* item = TableItemBlo::GetTableItem(itemId)) {
    return use(*item);
  }
  // An id without a row gives an empty string, or level 0, so callers need no check of their own.
  return {};
}

std::string trade_goods::NameOf(int itemId, int itemType) {
  return WithRow(itemId, itemType, [](const auto& row) {
    if constexpr (requires { row.shipName; })
      return std::string(row.shipName);
    else
      return std::string(row.name);
  });
}

std::string trade_goods::DescriptionOf(int itemId, int itemType) {
  return WithRow(itemId, itemType, [](const auto& row) {
    if constexpr (requires { row.shipDesc; })
      return TableTextBlo::TransferText(row.shipDesc);
    else
      return TableTextBlo::TransferText(row.intro);
  });
}

int trade_goods::LevelOf(int itemId, int itemType) {
  return WithRow(itemId, itemType, [](const auto& row) {
    if constexpr (requires { row.useLevel; })
      return int{row.useLevel};
    else
      return 0;
  });
}

void trade_goods::ShowIn(CommonIcon& icon, const msg::Ref<msg::Item>& item, int itemType, int64_t count) {
  icon.Refresh(msg::ItemBase{.id = item->itemId, .type = itemType}, count, true);
  // Cleared first, so that a handler set for an earlier piece of equipment does not stay on an
  // icon that now shows something else.
  icon.ClickItemFunc = {};
  if (itemType == EQUIPMENT) icon.ClickItemFunc = [item] { OpenPage("EquipInfoPage", item); };
}
