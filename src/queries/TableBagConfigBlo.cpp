/*
 * Works out how much a bag holds and what another cell or storage costs. Cell prices all go
 * through GetBagCellDict, which turns a cell's index into a purchase row, while storages are
 * looked up by their type directly.
 */
#include "queries/TableBagConfigBlo.h"

#include "base/Log.h"
#include "protocol/MessageClass.h"
#include "tables/CellFaults.h"
#include "tables/TableTextBlo.h"

namespace {
// Builds a text key from the currency number, so type 3 asks for "itemBaseCoinType3".
std::string CurrencyName(int type) { return T(fmt::format("itemBaseCoinType{}", type)); }
}

float TableBagConfigBlo::GetBagConfigValueByType(int bagType, msg::BagConfigType value) {
  if (value != msg::BagConfigType::CELL_TOTAL_NUM) return 0;
  // Takes the last row for the bag type, whereas GetTableData uses Find; the two can differ if a
  // type has several rows.
  const auto* row = Last(All(tableBagConfigDao, &TableBagConfig::bagType, bagType));
  return static_cast<float>(HowMany(row, &TableBagConfig::cellTotalNumber, 10'000));
}

TableBagBuy* TableBagConfigBlo::GetBagCellDict(int bagType, int index) {
  const int free = FieldOr(GetTableData(bagType), &TableBagConfig::freeCellNumber, 0);
  // Purchases are numbered from 1 after the free cells. With 20 free cells, index 20 gives 1 and
  // index 22 gives 3; the free indexes 0 to 19 also map to 1. Without a config row, free is 0 and
  // index 0 gives 1.
  return Find(tableBagBuyDao, &TableBagBuy::cellId, index < free ? 1 : index - free + 1);
}

int TableBagConfigBlo::GetBagCellPrice(int bagType, int index) {
  const auto* purchase = GetBagCellDict(bagType, index);
  if (!purchase) Log::Error("TableBagBuy表 可购买的序列少于 ，未解锁的数量,策划检查下表");
  // A missing purchase also ends in 0, so the number alone does not tell it from a row whose price
  // is 0.
  return FieldOr(purchase, &TableBagBuy::currencyNum, 0);
}

std::string TableBagConfigBlo::GetBagCellPriceText(int bagType, int index) {
  const auto* purchase = GetBagCellDict(bagType, index);
  return purchase ? CurrencyName(purchase->currencyType) : "";
}

TableBagConfigBlo::Price TableBagConfigBlo::GetStorageNumber(msg::BagType bagType) {
  if (const auto* row = Find(tableStorageBuyDao, &TableStorageBuy::storageType, bagType)) {
    return {row->currencyNum, CurrencyName(row->currencyType), row->currencyType};
  }
  const auto* name = msg::enumerations::BagType_::Class.Find(bagType);
  // The enum's name is logged when the value is a known one, and its bare number otherwise.
  Log::Error("table storageBuy no bagType {}", name ? name->name : text::Of(int{bagType}));
  return {};
}
