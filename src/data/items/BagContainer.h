#pragma once
#include "data/items/BagCell.h"
#include "data/items/GetItemBindStyle.h"

// One bag, warehouse or bin.
class BagContainer {
 public:
  using Cells = std::vector<std::shared_ptr<BagCell>>;

  explicit BagContainer(int bagType);  // all cells empty and locked

  const int BagType;
  const bool infiniteBag;  // grows with what the server sends
  bool isOpen = false;     // the server has told what it holds
  Cells indexCell;         // cells stay at their index

  void Update(const std::vector<msg::Ref<msg::Cell>>& cells, int totalSize);
  std::shared_ptr<BagCell> GetBagCellByIndex(int index) const;
  Cells GetBagCellByItemId(int itemId, int itemBaseType) const;
  Cells GetFilledBagCell() const;
  bool AnyFill() const { return !GetFilledBagCell().empty(); }
  bool AnyNotFill(int count = 1) const;  // that many cells are free

  template <class Test>
  int64_t Count(Test test, GetItemBindStyle bind) const {
    int64_t count = 0;
    for (const auto& cell : indexCell) {
      if (cell->isFill && test(*cell->cellInfo) && Passes(*cell, bind)) count += cell->Count;
    }
    return count;
  }

 private:
  void Grow(int size);
  static bool Passes(const BagCell& cell, GetItemBindStyle bind);
};
