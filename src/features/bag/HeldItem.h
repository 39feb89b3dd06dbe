#pragma once
#include "data/items/BagCell.h"

// What lay in a place of a bag when it was chosen, wherever it has been sorted to since.
class HeldItem {
 public:
  HeldItem() = default;
  explicit HeldItem(const std::shared_ptr<BagCell>& cell);

  // Another stack of its kind once this one is used up; none if that was the last.
  std::shared_ptr<BagCell> Cell() const;

 private:
  int bagType = -1, index = -1, itemId = 0, itemType = 0;
  int64_t guid = 0;
};
