#pragma once
#include "features/equipment/refine/UIGemsItem.h"

// The holes that a piece has and could have, one of them with an arrow.
class HoleStrip : public Component {
 public:
  void Show(const EquipData& piece, int marked);  // -1: none
  int Count() const { return gems.Count(); }

 private:
  UiList<UIGemsItem> gems{this, "gems", 6};
  UiList<Node> arrows{this, "arrows", 6};
};
extern template ClassInfo& ClassInfo::Of<HoleStrip>();
