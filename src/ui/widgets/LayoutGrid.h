#pragma once
#include "engine/templates/Ui.h"

class LayoutGridItem : public Component {};
extern template ClassInfo& ClassInfo::Of<LayoutGridItem>();

// Keeps items below the node of a layout group.
class LayoutGrid : public Component {
 public:
  int GetItemNum() const { return static_cast<int>(allItems.size()); }
  LayoutGridItem* GetFirstItem() const { return allItems.empty() ? nullptr : allItems.front().Get(); }
  LayoutGridItem& AddItem(LayoutGridItem& item);
  void RemoveItem(LayoutGridItem& item);  // destroys it
  void Clear();

 private:
  Ui<Node> layout{this, "layout"};
  std::vector<Handle<LayoutGridItem>> allItems;
};
extern template ClassInfo& ClassInfo::Of<LayoutGrid>();
