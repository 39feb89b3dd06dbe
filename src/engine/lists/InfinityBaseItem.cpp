#include "engine/lists/InfinityBaseItem.h"

#include "engine/lists/InfinityScrollView.h"

static Class<InfinityBaseItem> infinityBaseItemEntry{"InfinityBaseItem"};

void InfinityBaseItem::Reload(InfinityScrollView& view, int index) {
  this->view = view;
  this->index = index;
}

void InfinityBaseItem::Show(InfinityScrollView& view, int index) {
  InfinityBaseItem::Reload(view, index);
  Reload(view, index);
}

void InfinityBaseItem::SelfReload() {
  if (view && index >= 0) Reload(*view, index);
}

template ClassInfo& ClassInfo::Of<InfinityBaseItem>();
