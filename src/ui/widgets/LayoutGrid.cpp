#include "ui/widgets/LayoutGrid.h"

static Class<LayoutGrid> layoutGridEntry{"LayoutGrid"};
static Class<LayoutGridItem> itemEntry{"LayoutGridItem"};

LayoutGridItem& LayoutGrid::AddItem(LayoutGridItem& item) {
  item.node.SetParent(layout, Keep::Local);
  item.node.SetActive(true);
  return *allItems.emplace_back(item);
}

void LayoutGrid::RemoveItem(LayoutGridItem& item) {
  std::erase(allItems, &item);
  Destroy(&item.node);
}

void LayoutGrid::Clear() {
  for (const auto& item : std::exchange(allItems, {})) {
    if (item) Destroy(&item->node);
  }
}

template ClassInfo& ClassInfo::Of<LayoutGrid>();
template ClassInfo& ClassInfo::Of<LayoutGridItem>();
