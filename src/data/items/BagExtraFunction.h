#pragma once
#include "data/items/BagCell.h"

class EquipData;
struct TableEquipment;

// What the tables know of stacks in the bag, and what equipment lies there.
namespace BagExtraFunction {
// Blank, and logged, for an item without a row.
CellInfo GetCellInfo(const msg::Item& item);
CellInfo GetCellInfoExt(const msg::Item& item);  // of goods that nobody owns yet
std::string GetCellName(int itemId, int itemType);

// What recycling a piece brings, and what taking it back costs.
int PriceTypeCount(int itemId, int itemType);
std::string GetRecyclePriceText(int itemId, int itemType);  // the currency's name
int PriceOutTypeCount(int itemId, int itemType);
inline int PriceBuyBackPrice(int itemId, int itemType) { return PriceOutTypeCount(itemId, itemType); }
int PriceOutCoinType(int itemId, int itemType);
std::string GetOutRecyclePriceText(int itemId, int itemType);
inline std::string GetRecycleBuyBackPriceText(int itemId, int itemType) {
  return GetOutRecyclePriceText(itemId, itemType);
}
bool RecyclePriceEnoughByBagIndex(int itemId, int innerType, int64_t countAll);

// Lists name each piece of a stack.
using Cells = std::vector<std::shared_ptr<BagCell>>;
using Items = std::vector<msg::Ref<msg::Item>>;
Items GetBagItemList(const Cells& cells);  // the equipment among them
Items GetAllBagEquipItem(bool isAllBag);   // else only what lies in the equipment bag
Items GetBagEquipsById(int id);
Items GetBagEquipsByType(int equipPosition);
Items GetAllBagItemsByType(int itemSubType);
Items GetAllNormalBagItemsType(int itemSubType);
Cells GetBagEquipCells(int bagType, bool isNeedIdentify);

TableEquipment* GetEquipData(int itemId);
msg::Ref<msg::Item> GetEquipItem(int64_t guid, bool isAllBag);
inline msg::Ref<msg::Item> GetBagEquipItem(int64_t guid) { return GetEquipItem(guid, false); }
std::shared_ptr<EquipData> GetBagEquipData(int64_t guid);
std::vector<std::shared_ptr<EquipData>> GetAllBagEquipData(bool isNeedIdentify, bool isAllBag);  // the lowest first
}
