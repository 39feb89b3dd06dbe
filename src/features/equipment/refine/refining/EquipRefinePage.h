#pragma once
#include "features/equipment/refine/refining/EquipRefinePropItem.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"

// What a series of attempts has changed and cost.
struct EquipRefinePageParam {
  std::vector<RefinedProp> props = {};
  int levelFrom = 0, levelTo = 0;
  ItemList costList = {}, addList = {};  // what each attempt took, and what it was helped by
};

class EquipRefinePage : public QXPage {
 public:
  using Parameter = EquipRefinePageParam;
  static EquipRefinePageParam Sample();
  void DoOpen() override;

 private:
  Cell<EquipRefinePropItem> refinePropItems{this, "refinePropItems"};
  Ui<Text> levelBefore{this, "levelBefore"}, levelAfter{this, "levelAfter"};
  Ui<CommonIconCreateTools> costContent{this, "costContent"}, addContent{this, "addContent"};
  Ui<Node> addRoot{this, "addRoot"};
};
