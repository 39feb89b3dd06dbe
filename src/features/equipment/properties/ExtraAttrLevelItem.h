#pragma once
#include "features/equipment/properties/EquipPropKeyValue.h"
#include "features/equipment/properties/RefinePropValue.h"

// What a refine level adds to a piece.
class ExtraAttrLevelItem : public Component {
 public:
  void RefreshUI(int level, const std::vector<RefinePropValue>& values);

 private:
  Ui<Text> titie{this, "titie"};
  Cell<EquipPropKeyValue> itemObj{this, "itemObj"};
};
