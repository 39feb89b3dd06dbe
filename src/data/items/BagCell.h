#pragma once
#include <string>

#include "protocol/bag.h"

// How a stack is described to the player.
struct CellInfo {
  int itemId = 0;
  bool isBind = false, isShowBind = false;                  // it can still be bound
  int itemType = 0, itemSubType = 0;                        // -1 for equipment
  int64_t itemUseCD = 0, itemSellCD = 0, itemActiveCD = 0;  // until when; server time
  float itemUseCDTime = 0;                                  // seconds that one use takes
  std::string itemName, itemDesc;
  std::string_view getPathDesc, itemIcon;
  bool canDeal = false, canRecycle = false;
  int recyclePrice = 0;       // for one
  std::string recycleString;  // the currency's name
  bool canMoveToWarehourse = false;
  int quality = 0;
  bool preciousGoogs = false;
  float smallstPrice = 0;
  bool face2faceDeal = false;
};

// A place in a bag. It stays the same for a whole login, whatever comes and goes in it.
struct BagCell {
  BagCell(int bagType, int index);

  int Index;
  int bagType;
  std::string key;     // unique over all bags
  bool isLock = true;  // until the server has named it; it may have to be bought
  bool isFill = false;
  int Count = 0;
  // An empty cell holds a thing that is nothing: whoever kept the cell while its thing went may still ask.
  std::shared_ptr<const CellInfo> cellInfo = std::make_shared<CellInfo>();
  msg::Ref<msg::Item> item = msg::Item{};

  void Set(const msg::Cell& cell);
  bool IsBind() const { return item->bind; }
  bool IsOverdue() const;
  bool Holds(int itemId, int itemBaseType) const {
    return isFill && cellInfo->itemId == itemId && cellInfo->itemType == itemBaseType;
  }
  bool IsEquipment() const;
  bool IsIdentified() const;  // equipment whose properties the player has uncovered
};
