/*
 * Holds one container for each bag type and answers questions about cells and items across them.
 * Server messages go through UpdateBagContainer, which changes the container first and raises an
 * event afterwards. The queries mostly join the cells of several bags into a new list and filter
 * it; the cells themselves are shared with the containers. Clear destroys the containers, so
 * container pointers and cell list references obtained here must not be kept beyond it.
 */
#include "data/items/BagData.h"

#include "base/Find.h"
#include "base/Log.h"
#include "data/Events.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "queries/TableBagConfigBlo.h"
#include "queries/TablePlayerDealBlo.h"

using enum msg::BagType;

static const LoginDataEntry<BagData> bagDataEntry;

BagData& Bag() { return Data<BagData>(); }

namespace {
constexpr int carried[] = {CUSTOM_ITEM_BAG, CUSTOM_EQUIP_BAG, CUSTOM_MATERIAL_BAG, CUSTOM_TATTER_BAG, CUSTOM_GEM_BAG};

// The list is a copy that callers may filter or cut, but its pointers lead to the same cells as
// the bags, so a later update shows through them. The cells come in the order of the given types.
BagData::Cells Joined(const BagData& bag, std::span<const int> bagTypes) {
  BagData::Cells joined;
  for (const int type : bagTypes) {
    const auto& cells = bag.CellsOf(type);
    joined.insert(joined.end(), cells.begin(), cells.end());
  }
  return joined;
}

bool IsLocked(const BagCell& cell) { return cell.isLock; }
bool IsFilled(const BagCell& cell) { return cell.isFill; }
// Relies on the storage types having consecutive values from the first to the fifth.
bool IsWarehouse(int bagType) { return bagType >= COMMON_STORAGE_ONE && bagType <= COMMON_STORAGE_FIVE; }
}

void BagData::Listen() {
  // Pushed changes and the reply to a storage purchase carry the same kind of update and take the
  // same path.
  On([this](const msg::SCUpdateContainer& push) {
    if (push.updateData) UpdateBagContainer(*push.updateData);
  });
  On([this](const msg::SCBuyStorage& reply) {
    if (reply.container) UpdateBagContainer(*reply.container);
  });
}

void BagData::UpdateBagContainer(const msg::ContainerUpdateData& update) {
  auto* container = GetItemContainer(update.bagType);
  // An update for a bag that the tables do not know is dropped without an event.
  if (!container) return;
  container->Update(update.cells, update.totalSize);
  Cells touched;
  for (const auto& cell : update.cells) {
    if (auto own = container->GetBagCellByIndex(cell->index)) touched.push_back(std::move(own));
  }
  // Raised once all cells are set and the bag is open, so listeners read the finished state. It is
  // raised even if no cell was touched, and a cell named twice in the update is listed twice.
  EventManager::TriggerEvent(CommonEvent::BagUpdateContainer, touched);
}

const std::vector<std::unique_ptr<BagContainer>>& BagData::GetAllBagContainers() const {
  // Emptiness is the sign that nothing has been built yet, so the first question after Clear makes
  // fresh containers, all locked and unopened.
  if (allBagContainers.empty()) {
    for (const auto* row : tableBagConfigDao) {
      const auto isSame = [row](const auto& container) { return container->BagType == row->bagType; };
      // Several table rows may share a bag type; the first makes the container and the others are
      // skipped.
      if (std::ranges::any_of(allBagContainers, isSame)) continue;
      allBagContainers.push_back(std::make_unique<BagContainer>(row->bagType));
    }
  }
  return allBagContainers;
}
BagContainer* BagData::GetItemContainer(int bagType) const {
  for (const auto& container : GetAllBagContainers()) {
    if (container->BagType == bagType) return container.get();
  }
  return nullptr;
}
bool BagData::IsContainerOpen(int bagType) const {
  const auto* container = GetItemContainer(bagType);
  return container && container->isOpen;
}

const BagData::Cells& BagData::CellsOf(int bagType) const {
  // The result is a reference, so an unknown bag needs an empty list that outlives the call.
  static const Cells none;
  const auto* container = GetItemContainer(bagType);
  return container ? container->indexCell : none;
}
const BagData::Cells& BagData::GetItemListByBagType(int bagType) const {
  const auto* container = GetItemContainer(bagType);
  if (container && !container->isOpen) Log::Info("{} 没开启", text::NameOf(static_cast<msg::BagType>(bagType)));
  return CellsOf(bagType);
}
const BagData::Cells& BagData::GetItemListByBagTabButtomType(int tab) const {
  constexpr int tabs = 5;
  static const Cells none;
  // Tabs count from 0 and follow the order of the bag types: tab 0 is CUSTOM_ITEM_BAG and tab 2 is
  // the type two values above it. A tab outside 0 to 4 gives an empty list.
  return tab >= 0 && tab < tabs ? GetItemListByBagType(tab + CUSTOM_ITEM_BAG) : none;
}
BagData::Cells BagData::AllCells() const {
  std::vector<int> types;
  for (const auto& container : GetAllBagContainers()) types.push_back(container->BagType);
  return Joined(*this, types);
}
BagData::Cells BagData::GetNormalItemList() const { return Joined(*this, carried); }
std::shared_ptr<BagCell> BagData::GetBagCellByIndex(int bagType, int index) const {
  return At(CellsOf(bagType), index);
}

int64_t BagData::GetItemNumInBagByItemId(int bagType, int itemId, int itemBaseType, GetItemBindStyle bind) const {
  const auto* container = GetItemContainer(bagType);
  const auto is = [=](const CellInfo& info) { return info.itemId == itemId && info.itemType == itemBaseType; };
  return container ? container->Count(is, bind) : 0;
}
int64_t BagData::GetItemNumInBagBySubType(int bagType, int itemId, int itemSubType, GetItemBindStyle bind) const {
  const auto* container = GetItemContainer(bagType);
  const auto is = [=](const CellInfo& info) { return info.itemId == itemId && info.itemSubType == itemSubType; };
  return container ? container->Count(is, bind) : 0;
}
std::shared_ptr<BagCell> BagData::GetBagCell(int bagType, int itemId, int itemBaseType) const {
  return Find(CellsOf(bagType), [=](const BagCell& cell) { return cell.Holds(itemId, itemBaseType); });
}
void BagData::GetParticularItem(int bagType, int itemSubType, Cells& list) const {
  for (const auto& cell : CellsOf(bagType)) {
    // Matches are added to what the list already holds, so a caller can gather from several bags
    // in turn.
    if (cell->isFill && cell->cellInfo->itemSubType == itemSubType) list.push_back(cell);
  }
}
bool BagData::CheckBagBoxCanUse() const {
  return std::ranges::any_of(GetNormalHaveItemList(),
                             [](const auto& cell) { return cell->cellInfo->itemSubType == msg::ItemSubType::GIFT; });
}

BagData::Cells BagData::GetNormalHaveItemList() const { return All(GetNormalItemList(), IsFilled); }
BagData::Cells BagData::GetNormalHaveRecycleItemList() const {
  // The carried bags without CUSTOM_TATTER_BAG.
  constexpr int recyclable[] = {CUSTOM_ITEM_BAG, CUSTOM_EQUIP_BAG, CUSTOM_MATERIAL_BAG, CUSTOM_GEM_BAG};
  return All(Joined(*this, recyclable), IsFilled);
}
BagData::Cells BagData::GetPlayerShopCanSellItems() const {
  return All(GetNormalHaveItemList(), [](const BagCell& cell) {
    const auto& info = *cell.cellInfo;
    // Equipment has to be identified before it can be offered, while other items pass this test at
    // once.
    const bool isKnown = !cell.IsEquipment() || cell.IsIdentified();
    return !info.isBind && info.itemSellCD == 0 && isKnown && TablePlayerDealBlo::GetTablePlayerDealConfig(info.itemId);
  });
}
BagData::Cells BagData::GetCanSellInFaceToFaceItem() const {
  return All(GetNormalHaveItemList(), [](const BagCell& cell) {
    const auto& info = *cell.cellInfo;
    return info.preciousGoogs && info.face2faceDeal && info.itemSellCD < 1 && !info.isBind;
  });
}

std::vector<BagContainer*> BagData::GetWareHouseBagList() const {
  std::vector<BagContainer*> warehouses;
  for (const auto& container : GetAllBagContainers()) {
    if (IsWarehouse(container->BagType)) warehouses.push_back(container.get());
  }
  return warehouses;
}
std::vector<int> BagData::GetWareHouseList() const {
  std::vector<int> types;
  for (const auto* warehouse : GetWareHouseBagList()) types.push_back(warehouse->BagType);
  return types;
}

BagData::Cells BagData::GetAllLockCell() const { return All(GetNormalItemList(), IsLocked); }
std::shared_ptr<BagCell> BagData::GetFirstLockCell() const { return First(GetAllLockCell()); }
// The index counts within the cell's own bag, although the search runs over all carried bags in
// their order. Without a locked cell the result is 0, which is also the index of a bag's first
// cell.
int BagData::GetLastCellIndex() const { return FieldOr(GetFirstLockCell(), &BagCell::Index, 0); }
BagData::Cells BagData::GetLockCellByBagType(int bagType) const { return All(CellsOf(bagType), IsLocked); }
BagData::Cells BagData::GetRowCells(int bagType) const {
  auto cells = GetLockCellByBagType(bagType);
  // Keeps at most the first four locked cells. The minimum matters because resizing a shorter list
  // to 4 would pad it with null pointers.
  cells.resize(std::min<size_t>(cells.size(), 4));
  return cells;
}
BagData::Cells BagData::GetLockCellInRaw(int bagType, int cellsPerRow, int index) const {
  // Guards the divisions below against a row length of 0.
  const int perRow = std::max(cellsPerRow, 1);
  // Integer division gives the row: with 5 cells per row, index 7 lies in row 1, so the locked
  // cells among indexes 5 to 9 are returned.
  return All(GetLockCellByBagType(bagType), [=](const BagCell& cell) { return cell.Index / perRow == index / perRow; });
}
