#pragma once
#include "data/items/BagContainer.h"
#include "engine/lists/InfiniteList.h"

// The grids of the bag's pages are lists of rows of four, of which only those in view exist:
//   ShowCells(*grid, cells, [](RecycleCellItem& view, const auto& cell) { view.Show(cell); });
// `cell` is none where the last row is longer than the list.
template <class CellView>
class BagInfinityCell : public InfinityBaseItem {
 public:
  static constexpr int croCount = 4;
  UiList<CellView> items{this, "items", croCount};
};

template <class View, class F>
void ShowCells(InfiniteList& grid, const BagContainer::Cells& cells, F fill, int leastRows = 0) {
  constexpr int perRow = BagInfinityCell<View>::croCount;
  const int rows = std::max((static_cast<int>(cells.size()) + perRow - 1) / perRow, leastRows);
  grid.Show(std::views::iota(0, rows), [cells, fill](BagInfinityCell<View>& row, int index) {
    for (int i = 0; i < row.items.Count(); ++i) fill(row.items[i], At(cells, index * perRow + i));
  });
}

// The views of all cells that are in sight.
template <class View, class F>
void ForEachCell(InfiniteList& grid, F act) {
  for (const Node* node : grid.Cells()) {
    if (const auto* row = node->Get<BagInfinityCell<View>>())
      for (const auto& view : row->items) act(*view);
  }
}
