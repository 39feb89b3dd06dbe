/*
 * Builds the description of a stack from its table row and the values that came with the item.
 * GetCellInfo chooses the table by base type; both ways fill the common fields through FromRow
 * first and then add or override what differs. A missing row or a type without a table here gives
 * a blank description with item id 0.
 */
#include "data/items/BagExtraFunction.h"

#include "base/Log.h"
#include "protocol/equipment.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableItemBlo.h"
#include "queries/TablePlayerDealBlo.h"
#include "tables/TableTextBlo.h"

using enum msg::ItemBaseType;

namespace {
// What rows of items and of equipment have in common.
template <class Row>
CellInfo FromRow(const Row& row, const msg::Item& item, int id) {
  CellInfo info;
  // The caller passes the id because the two kinds of row name that field differently.
  info.itemId = id;
  info.isBind = item.bind;
  info.isShowBind = row.bindBtn == 1 && !item.bind;
  info.itemType = item.itemType;
  info.itemUseCD = item.cdTime;
  info.itemSellCD = item.tradeTime;
  info.itemName = row.name;
  info.itemDesc = TableTextBlo::TransferText(row.intro);
  // The description holds a view of the icon name, not a copy, so the table's text has to outlive
  // it.
  info.itemIcon = row.icon;
  info.canDeal = row.canDeal > 0;
  info.canRecycle = row.canSell == 1;
  info.recyclePrice = row.sellPrice;
  info.recycleString = BagExtraFunction::GetRecyclePriceText(item.itemId, item.itemType);
  info.canMoveToWarehourse = row.cantoWarehourse == 1;
  info.face2faceDeal = PlayerDealConfig::GetCanFace2Face(id);
  return info;
}

CellInfo OfItem(const msg::Item& item) {
  const auto* row = TableItemBlo::GetTableItem(item.itemId);
  if (!row) {
    Log::Error("ItemId : {} not exist in client", item.itemId);
    return {};
  }
  CellInfo info = FromRow(*row, item, row->itemId);
  info.itemActiveCD = item.expiredTime;
  info.itemSubType = row->itemSubType;
  info.itemUseCDTime = static_cast<float>(row->commonCd);
  info.getPathDesc = row->bagGetPath;
  info.quality = row->quality;
  info.preciousGoogs = row->isPrecious == 1;
  return info;
}

CellInfo OfEquipment(const msg::Item& item) {
  const auto* row = TableEquipmentBlo::GetTableEquip(item.itemId);
  if (!row) {
    Log::Error("EquipmentId : {} not exist in client", item.itemId);
    return {};
  }
  CellInfo info = FromRow(*row, item, row->equipId);
  const bool isIdentified = item.equip && item.equip->identify == 1;
  // FromRow has already stored the table's answer; this narrows it, so an unidentified piece
  // cannot be recycled even where its row allows it.
  info.canRecycle = info.canRecycle && isIdentified;
  // Hides the real name of an unidentified piece. An item that carries no equipment details keeps
  // the name from the table.
  if (item.equip && !isIdentified) info.itemName = T("unIdentifyEquip");
  info.itemSubType = -1;
  info.quality = row->equipQuality;
  info.preciousGoogs = item.equip && item.equip->preciousGoogs == 1;
  return info;
}
}

CellInfo BagExtraFunction::GetCellInfo(const msg::Item& item) {
  if (item.itemType == ITEM) return OfItem(item);
  return item.itemType == EQUIPMENT ? OfEquipment(item) : CellInfo();
}

CellInfo BagExtraFunction::GetCellInfoExt(const msg::Item& item) {
  CellInfo info = GetCellInfo(item);
  // Equipment loses both flags here, while ordinary items keep what their row says.
  if (item.itemType == EQUIPMENT) info.canRecycle = info.preciousGoogs = false;
  return info;
}

std::string BagExtraFunction::GetCellName(int itemId, int itemType) {
  if (itemType == ITEM) return std::string(FieldOr(TableItemBlo::GetTableItem(itemId), &TableItem::name, ""));
  if (itemType != EQUIPMENT) return "";
  const auto* row = TableEquipmentBlo::GetTableEquip(itemId);
  // Equipment without a row gets the text for unidentified pieces, whereas an item without one
  // gets an empty name.
  return row ? std::string(row->name) : T("unIdentifyEquip");
}
