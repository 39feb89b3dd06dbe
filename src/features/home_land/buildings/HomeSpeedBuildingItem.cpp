/*
 * One entry of the speed-up list: it shows an item with the number the player holds, and each use
 * sends a request to spend exactly one on the plot.
 */
#include "features/home_land/buildings/HomeSpeedBuildingItem.h"

#include "common/Prompts.h"
#include "data/player/StaticData.h"
#include "features/home_land/HomeLandData.h"
#include "queries/TableItemBlo.h"

static Class<HomeSpeedBuildingItem> homeSpeedBuildingItemEntry{"HomeSpeedBuildingItem"};

void HomeSpeedBuildingItem::OnCreate() {
  longPress->isCanContinueCall = true;
  // Tap and held press share one handler, so each repeat passes the same count check.
  longPress->SingleClick = longPress->LongPressClick = {this, &HomeSpeedBuildingItem::OnClickUse};
}

void HomeSpeedBuildingItem::SetItem(int id, int grid) {
  itemId = id;
  gridId = grid;
  const auto* row = TableItemBlo::GetTableItem(id);
  itemName = std::string(FieldOr(row, &TableItem::name, ""));
  desc = std::string(FieldOr(row, &TableItem::intro, ""));
  Refresh();
}

void HomeSpeedBuildingItem::Refresh() {
  maxCount = Root().GetItemCountById(itemId, msg::ItemBaseType::ITEM);
  icon->SetData(itemId, msg::ItemBaseType::ITEM, maxCount, {});
}

void HomeSpeedBuildingItem::OnClickUse() {
  // Compares with the number read at the last Refresh, which the page repeats after the plot's
  // update.
  if (maxCount < 1) return CommonMethod::PopMaterialLessTips();
  HomeLandData::Instance().OnSpeedBuilding(gridId,
                                           {msg::ItemBase{.id = itemId, .type = msg::ItemBaseType::ITEM, .num = 1}});
}
