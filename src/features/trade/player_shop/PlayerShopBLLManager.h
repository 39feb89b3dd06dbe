#pragma once
#include <string>
#include <vector>

#include "tables/TablePlayerDealConfig.h"
#include "tables/TableTradeType.h"

// Something that a search may find.
struct SearchEquipAndItemModel {
  int itemId = 0, itemType = 0;
  std::string itemName;

  std::string ColouredName() const;  // of a gem, with its level
};

// One of the choices that narrow down a search for equipment.
struct ShopTradeSearchModel {
  int id = 0;
  std::string des;
  int lowestLevel = 0, highestLevel = -1;  // of a choice of levels
};

// What players' shops deal in.
namespace PlayerShopBLLManager {
std::vector<TableTradeType*> GetTradeTypeBuyPageList();  // the types at the top, as the page lists them
std::vector<TableTradeType*> SubTypesOf(const TableTradeType& type);
std::vector<TablePlayerDealConfig*> GetPlayerShopInfo(const TableTradeType& type);  // all goods of a type

std::vector<SearchEquipAndItemModel> GetSearchSimilarItems(std::string_view name);  // whose names contain it
SearchEquipAndItemModel GetSearchSimilarItems(int itemId);                          // no id: it is not known

// Equipment is chosen by levels, place and class. Only one class has single pieces.
constexpr int singlePieces = 1;
std::vector<ShopTradeSearchModel> Levels();
std::vector<ShopTradeSearchModel> Places();
std::vector<ShopTradeSearchModel> Classes(int searchType);
std::vector<SearchEquipAndItemModel> GetSearchSimilarItems(int searchType, const ShopTradeSearchModel& level,
                                                           int equipPosition);
}
