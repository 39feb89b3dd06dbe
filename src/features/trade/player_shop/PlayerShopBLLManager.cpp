/*
 * Answers from the tables what players' shops deal in, and keeps no state of its own. The rows of
 * the deal table say which goods there are, while the equipment and item tables give their names.
 * Searches by name, by id or by level, place and class return the same kind of model. The choices
 * for the last of these are read from packed strings in the configuration, and pieces of the wrong
 * form are skipped.
 */
#include "features/trade/player_shop/PlayerShopBLLManager.h"

#include <fmt/format.h>

#include "base/Cells.h"
#include "base/Find.h"
#include "data/common/Qualities.h"
#include "protocol/Enumerations.h"
#include "queries/TableTradeTypeBlo.h"
#include "tables/TableEquipment.h"
#include "tables/TableGem.h"
#include "tables/TableItem.h"
#include "tables/TableTextBlo.h"
#include "tables/TableTradeConfig.h"

using enum msg::ItemBaseType;

// Both kinds are looked up in the equipment table, and the models made from them carry plain
// EQUIPMENT.
static bool IsEquipment(const TablePlayerDealConfig& row) {
  return row.itemLogicType == EQUIPMENT || row.itemLogicType == EQUIPMENT_STATIC;
}

std::string SearchEquipAndItemModel::ColouredName() const {
  std::string name = itemName;
  // Equipment isn't looked up among the gems, so a gem that happens to have the same id can't add
  // a level to its name.
  if (const auto* gem = itemType == EQUIPMENT ? nullptr : tableGemDao.GetById(itemId))
    name += "(" + T("numberLv", int{gem->level}) + ")";
  const auto colour = CommonMethod::GetItemBaseQualityColor(itemId, itemType);
  const bool isCommon = colour == CommonMethod::ParseItemQualityColor(1);  // whose grey is unreadable on a card
  return isCommon ? name : fmt::format("<color=#{}>{}</color>", colour, name);
}

namespace PlayerShopBLLManager {
std::vector<TableTradeType*> GetTradeTypeBuyPageList() {
  auto types = All(TableTradeTypeBlo::GetTotalTypeInfoByTradeType(TableTradeTypeBlo::PlayerShop),
                   &TableTradeType::showInBuyPage, 1);
  // Being stable, the sort leaves types with equal buyPageSortId in the order of the table.
  std::ranges::stable_sort(types, {}, &TableTradeType::buyPageSortId);
  return types;
}

std::vector<TableTradeType*> SubTypesOf(const TableTradeType& type) {
  // Not sorted, unlike the types at the top; the order is the one the lookup gives.
  return All(TableTradeTypeBlo::GetPlayerShopSubTypeByType(type.itemTypeId), &TableTradeType::showInBuyPage, 1);
}

std::vector<TablePlayerDealConfig*> GetPlayerShopInfo(const TableTradeType& type) {
  return All(tablePlayerDealConfigDao, [&](const TablePlayerDealConfig& row) {
    // The first case is for a type at the top, the second for one below another. Type 10 gets the
    // rows with 10 and 0, and type 12 below it gets those with 10 and 12, which aren't listed for
    // type 10 itself.
    return (row.itemType == type.itemTypeId && row.itemSubType == 0) ||
           (row.itemType == type.belongTybe && row.itemSubType == type.itemTypeId);
  });
}

// A row whose goods are missing from their own table gives an empty model, with itemId 0.
static SearchEquipAndItemModel Known(const TablePlayerDealConfig& row) {
  if (IsEquipment(row)) {
    const auto* piece = tableEquipmentDao.GetById(row.itemId);
    return piece ? SearchEquipAndItemModel{piece->equipId, EQUIPMENT, std::string(piece->name)}
                 : SearchEquipAndItemModel();
  }
  const auto* item = tableItemDao.GetById(row.itemId);
  return item ? SearchEquipAndItemModel{item->itemId, ITEM, std::string(item->name)} : SearchEquipAndItemModel();
}

std::vector<SearchEquipAndItemModel> GetSearchSimilarItems(std::string_view name) {
  std::vector<SearchEquipAndItemModel> found;
  for (const auto* row : tablePlayerDealConfigDao.CacheList()) {
    auto known = Known(*row);
    // Upper and lower case must match, and an empty name finds all goods that are known.
    if (known.itemId != 0 && known.itemName.contains(name)) found.push_back(std::move(known));
  }
  return found;
}

SearchEquipAndItemModel GetSearchSimilarItems(int itemId) {
  const auto* row = tablePlayerDealConfigDao.GetById(itemId);
  return row ? Known(*row) : SearchEquipAndItemModel();
}

// "1=20~40&2=41~50"
std::vector<ShopTradeSearchModel> Levels() {
  std::vector<ShopTradeSearchModel> levels;
  for (const auto piece : text::Split(TableTradeConfig::PlayerShopSearchLevel, "&")) {
    const auto parts = text::Split(piece, "=");
    // The number of parts is checked before the second is read. "1=20~40" gives "1" and then "20"
    // and "40"; a piece without "=" or "~" is skipped.
    const auto range = parts.size() == 2 ? text::Split(parts[1], "~") : std::vector<std::string_view>();
    if (range.size() != 2) continue;
    const auto from = text::Parse<int>(range[0]), to = text::Parse<int>(range[1]);
    // A bound that is no number drops the piece, but an id that is none only becomes -1.
    if (from && to)
      levels.push_back({text::Parse<int>(parts[0]).value_or(-1), fmt::format("{}~{}", *from, *to), *from, *to});
  }
  return levels;
}

// The choices of "1&2" in that order, with the words of "1~Blades&2~Hats".
static std::vector<ShopTradeSearchModel> Choices(std::string_view ids, const std::string& words) {
  // The ids decide which choices there are and their order: "2&1" with the words above gives Hats,
  // then Blades. An id without words is left out, and of several words for one id the first is
  // taken.
  std::vector<ShopTradeSearchModel> choices;
  for (const int id : Numbers(ids, "&")) {
    for (const auto piece : text::Split(words, "&")) {
      const auto parts = text::Split(piece, "~");
      if (parts.size() != 2 || text::Parse<int>(parts[0]) != id) continue;
      // Copied, because the piece only points into words.
      choices.push_back({id, std::string(parts[1])});
      break;
    }
  }
  return choices;
}
std::vector<ShopTradeSearchModel> Places() {
  return Choices(TableTradeConfig::PlayerShopSearchType, T("PlayerShopSearchType"));
}
std::vector<ShopTradeSearchModel> Classes(int searchType) {
  return searchType == singlePieces
             ? Choices(TableTradeConfig::PlayerShopSearchSingleQuality, T("PlayerShopSearchSingleQuality"))
             : Choices(TableTradeConfig::PlayerShopSearchQuality, T("PlayerShopSearchQuality"));
}

std::vector<SearchEquipAndItemModel> GetSearchSimilarItems(int searchType, const ShopTradeSearchModel& level,
                                                           int equipPosition) {
  std::vector<SearchEquipAndItemModel> found;
  for (const auto* row : tablePlayerDealConfigDao.CacheList()) {
    if (!IsEquipment(*row) || row->itemSubType != searchType) continue;
    const auto* piece = tableEquipmentDao.GetById(row->itemId);
    // Both ends belong to the range: 20~40 finds levels 20 and 40 but not 41. A model left at its
    // default range of 0 to -1 finds nothing.
    if (piece && piece->equipPosition == equipPosition && piece->useLevel >= level.lowestLevel &&
        piece->useLevel <= level.highestLevel)
      found.push_back({piece->equipId, EQUIPMENT, std::string(piece->name)});
  }
  return found;
}
}
