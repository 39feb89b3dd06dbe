#pragma once
#include "data/items/BagContainer.h"
#include "data/LoginData.h"
#include "data/player/Me.h"
#include "protocol/Enumerations.h"

// Everything that the player holds beside currencies, as the server tells it.
class BagData : public LoginData {
 public:
  using Cells = BagContainer::Cells;

  void Listen() override;
  void Reset() override { Clear(); }
  void Clear() { allBagContainers.clear(); }
  void UpdateBagContainer(const msg::ContainerUpdateData& update);

  // One for each bag that the tables know; they are made at the first question.
  const std::vector<std::unique_ptr<BagContainer>>& GetAllBagContainers() const;
  BagContainer* GetItemContainer(int bagType) const;  // none for an unknown bag
  bool IsContainerOpen(int bagType) const;

  // Cells by their bag, the locked and the empty ones too.
  const Cells& CellsOf(int bagType) const;
  const Cells& GetItemListByBagType(int bagType) const;  // the same, and logs that the server has not opened the bag
  Cells AllCells() const;
  Cells GetNormalItemList() const;  // of the five bags that the player carries
  std::shared_ptr<BagCell> GetBagCellByIndex(int bagType, int index) const;
  const Cells& GetItemListByBagTabButtomType(int tab) const;  // of the bag page's tabs

  // Items by what they are.
  int64_t GetItemNumInBagByItemId(int bagType, int itemId, int itemBaseType,
                                  GetItemBindStyle bind = GetItemBindStyle::GetAll) const;
  int64_t GetItemNumInBagBySubType(int bagType, int itemId, int itemSubType,
                                   GetItemBindStyle bind = GetItemBindStyle::GetAll) const;
  std::shared_ptr<BagCell> GetBagCell(int bagType, int itemId, int itemBaseType) const;
  void GetParticularItem(int bagType, int itemSubType, Cells& list) const;
  bool CheckBagBoxCanUse() const;
  Cells GetNormalHaveItemList() const;
  Cells GetNormalHaveRecycleItemList() const;
  Cells GetPlayerShopCanSellItems() const;
  Cells GetCanSellInFaceToFaceItem() const;

  // Warehouses.
  std::vector<BagContainer*> GetWareHouseBagList() const;
  std::vector<int> GetWareHouseList() const;

  // Cells that are yet to be bought.
  Cells GetAllLockCell() const;
  std::shared_ptr<BagCell> GetFirstLockCell() const;
  int GetLastCellIndex() const;
  Cells GetLockCellByBagType(int bagType) const;
  Cells GetRowCells(int bagType) const;
  Cells GetLockCellInRaw(int bagType, int cellsPerRow, int index) const;

 private:
  mutable std::vector<std::unique_ptr<BagContainer>> allBagContainers;
};
