#include "data/common/Currencies.h"
#include "data/items/BagExtraFunction.h"
#include "data/player/PlayerCoinData.h"
#include "queries/TableEquipmentBlo.h"
#include "queries/TableItemBlo.h"

namespace {
struct Prices {
  int sellPrice = 0, currencyType = 0, buyBackPrice = 0, buyBackType = 0;
};

Prices PricesOf(int itemId, int itemType) {
  const auto read = [](const auto* row) {
    return row ? Prices{row->sellPrice, row->currencyType, row->buyBackPrice, row->buyBackType} : Prices();
  };
  return itemType == msg::ItemBaseType::EQUIPMENT ? read(TableEquipmentBlo::GetTableEquip(itemId))
                                                  : read(TableItemBlo::GetTableItem(itemId));
}

std::string CoinName(int type) { return type == 0 ? "" : CommonMethod::GetCurrencyNameByType(type); }
}

int BagExtraFunction::PriceTypeCount(int itemId, int itemType) { return PricesOf(itemId, itemType).sellPrice; }
std::string BagExtraFunction::GetRecyclePriceText(int itemId, int itemType) {
  return CoinName(PricesOf(itemId, itemType).currencyType);
}
int BagExtraFunction::PriceOutTypeCount(int itemId, int itemType) { return PricesOf(itemId, itemType).buyBackPrice; }
int BagExtraFunction::PriceOutCoinType(int itemId, int itemType) { return PricesOf(itemId, itemType).buyBackType; }
std::string BagExtraFunction::GetOutRecyclePriceText(int itemId, int itemType) {
  return CoinName(PricesOf(itemId, itemType).buyBackType);
}

bool BagExtraFunction::RecyclePriceEnoughByBagIndex(int itemId, int innerType, int64_t countAll) {
  const auto prices = PricesOf(itemId, innerType);
  return Coins().GetCoinValue(prices.currencyType) >= countAll * prices.sellPrice;
}
