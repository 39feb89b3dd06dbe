#include "engine/lists/InfiniteList.h"

static Class<InfiniteList> infiniteListEntry{"InfiniteList"};

void InfiniteList::Show(RowFilling rows) {
  filler = std::make_shared<Filler>(std::move(rows.fill));
  RowsAre(rows.rowClass);
  Setup(rows.count);
}

void InfiniteList::Fill(Node& cell, int index) {
  const auto running = filler;  // it may be replaced by what it does
  if (running) (*running)(cell, index);
}

template ClassInfo& ClassInfo::Of<InfiniteList>();
