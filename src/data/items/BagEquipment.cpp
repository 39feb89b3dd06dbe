/*
 * Lists what lies in the player's bags piece by piece, so a stack of 3 gives three entries. Cells
 * come from the bag data, a test picks the wanted ones, and AddPieces repeats each by its count up
 * to a common limit. The lookups by id, position or guid then search such a list, which is built
 * anew at each call.
 */
#include "base/Find.h"
#include "base/Log.h"
#include "base/Numbers.h"
#include "data/heroes/EquipData.h"
#include "data/items/BagData.h"
#include "data/items/BagExtraFunction.h"
#include "queries/TableEquipmentBlo.h"

using enum msg::BagType;

namespace {
using BagExtraFunction::Cells, BagExtraFunction::Items;
constexpr size_t most = 10'000;  // a wrong count from the server must not fill the memory

template <class T>
void AddPieces(std::vector<T>& list, const BagCell& cell, const T& piece) {
  // A negative count adds nothing. The lists start empty and grow only here, so they never pass
  // the limit and the subtraction cannot wrap around.
  const size_t count = std::max(cell.Count, 0), room = most - list.size();
  // With 9,990 entries listed and a count of 30, ten are added and the error is logged. After that
  // the room is 0, so further cells are dropped silently and a list logs this once at most.
  if (room > 0 && count > room) Log::Error("{} holds {} pieces, too many to list", cell.key, cell.Count);
  list.insert(list.end(), std::min(count, room), piece);
}

template <class Test>
Items Pieces(const Cells& cells, Test test) {
  Items items;
  for (const auto& cell : cells) {
    // std::invoke lets the test be a member function such as BagCell::IsEquipment as well as a
    // lambda.
    if (cell->isFill && std::invoke(test, *cell)) AddPieces(items, *cell, cell->item);
  }
  return items;
}
auto HasSubType(int itemSubType) {
  return [itemSubType](const BagCell& cell) { return cell.cellInfo->itemSubType == itemSubType; };
}
bool IsIdentified(const msg::Item& item) { return item.equip && item.equip->identify == 1; }
const Cells& EquipmentBag() { return Bag().CellsOf(CUSTOM_EQUIP_BAG); }
}

Items BagExtraFunction::GetBagItemList(const Cells& cells) { return Pieces(cells, &BagCell::IsEquipment); }
Items BagExtraFunction::GetAllBagEquipItem(bool isAllBag) {
  return GetBagItemList(isAllBag ? Bag().AllCells() : EquipmentBag());
}
Items BagExtraFunction::GetBagEquipsById(int id) { return All(GetAllBagEquipItem(false), &msg::Item::itemId, id); }
Items BagExtraFunction::GetBagEquipsByType(int equipPosition) {
  return All(GetAllBagEquipItem(false), [equipPosition](const msg::Item& item) {
    // Equipment without a table row counts as position 0.
    return FieldOr(GetEquipData(item.itemId), &TableEquipment::equipPosition, 0) == equipPosition;
  });
}
Items BagExtraFunction::GetAllBagItemsByType(int itemSubType) {
  return Pieces(Bag().AllCells(), HasSubType(itemSubType));
}
Items BagExtraFunction::GetAllNormalBagItemsType(int itemSubType) {
  return Pieces(Bag().GetNormalItemList(), HasSubType(itemSubType));
}

Cells BagExtraFunction::GetBagEquipCells(int bagType, bool isNeedIdentify) {
  Cells cells;
  for (const auto& cell : Bag().CellsOf(bagType)) {
    // The entries of a stack all point to the same cell.
    if (cell->IsEquipment() && (!isNeedIdentify || cell->IsIdentified())) AddPieces(cells, *cell, cell);
  }
  return cells;
}

TableEquipment* BagExtraFunction::GetEquipData(int itemId) { return TableEquipmentBlo::GetTableEquip(itemId); }
msg::Ref<msg::Item> BagExtraFunction::GetEquipItem(int64_t guid, bool isAllBag) {
  return Find(GetAllBagEquipItem(isAllBag), &msg::Item::itemGuid, guid);
}

std::shared_ptr<EquipData> BagExtraFunction::GetBagEquipData(int64_t guid) {
  const auto found = All(GetAllBagEquipItem(false), &msg::Item::itemGuid, guid);
  // If several entries carry the guid, the last one is used.
  if (!found.empty()) return std::make_shared<EquipData>(found.back(), nullptr);
  Log::Error("equip is null:{}", guid);
  return nullptr;
}

std::vector<std::shared_ptr<EquipData>> BagExtraFunction::GetAllBagEquipData(bool isNeedIdentify, bool isAllBag) {
  std::vector<std::shared_ptr<EquipData>> pieces;
  for (const auto& item : GetAllBagEquipItem(isAllBag)) {
    if (!isNeedIdentify || IsIdentified(*item)) pieces.push_back(std::make_shared<EquipData>(item, nullptr));
  }
  // The level decides and quality only breaks ties: level 10 with quality 4 comes before level 20
  // with quality 1.
  SortBy(pieces, [](const auto& piece) { return std::pair(piece->useLevel, piece->quality); });
  return pieces;
}
