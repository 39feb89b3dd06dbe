#pragma once
#include "data/items/BagCell.h"

// An item that is offered for levelling a hero: how many the player has, and how many are chosen.
struct ExpItemData {
  ExpItemData() = default;
  ExpItemData(std::shared_ptr<const CellInfo> itemData, int expV, uint32_t id, int theIndex, int curnum, int sortValue);

  std::shared_ptr<const CellInfo> itemData;
  int ExpValue = 0;  // of one
  uint32_t ExpDataCellId = 0;
  int indexValue = 0, CurNum = 0, sortValue = 0;
  int UseNum = 0;

  int CompareTo(const ExpItemData& other) const;  // for `SortBy`: those that give most come first
  int GetUseLevel() const;
  ExpItemData DeepClone() const;  // with nothing chosen, and at no place of a list
};
