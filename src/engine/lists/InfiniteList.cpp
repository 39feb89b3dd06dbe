#include "engine/lists/InfiniteList.h"

static Class<InfiniteList> entry{"InfiniteList"};

void InfiniteList::Show(int count, ClassInfo& row, Filler wanted) {
  filler = std::make_shared<Filler>(std::move(wanted));
  RowsAre(row);
  Setup(count);
}

void InfiniteList::Fill(Node& cell, int index) {
  const auto running = filler;  // it may be replaced by what it does
  if (running) (*running)(cell, index);
}
