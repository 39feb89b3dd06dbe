/*
 * Pairs a property's value before and after refining with the row that displays it; RefineTab
 * works out the pairs and hands one to each row's RefreshUI.
 */
#pragma once
#include "engine/text/Text.h"
#include "ui/pictures/GroupSpriteKit.h"

// What refining changes about one property.
struct RefinedProp {
  int type = 0;
  int from = 0, to = 0;
};

class EquipRefinePropItem : public Component {
 public:
  void RefreshUI(const RefinedProp& prop);

 private:
  Ui<Text> propNameText{this, "propNameText"}, refineFromText{this, "refineFromText"};
  Ui<Text> refineAfterText{this, "refineAfterText"};
  Ui<GroupSpriteKit> propIconKit{this, "propIconKit"};
};
extern template ClassInfo& ClassInfo::Of<EquipRefinePropItem>();
