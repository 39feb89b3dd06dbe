/*
 * Shows the outcome of a series of refining attempts: the changed properties, the level before and
 * after, the items spent and the items that helped. Both item lists are combined before they are
 * displayed.
 */
#include "features/equipment/refine/refining/EquipRefinePage.h"

#include "common/ItemCommonMethod.h"
#include "local_servers/state/Things.h"

static PageClass<EquipRefinePage> equipRefinePageEntry{"EquipRefinePage", PopUp};

EquipRefinePageParam EquipRefinePage::Sample() {
  using enum msg::HeroPropEnum;
  return {.props = {{atk, 120, 164}, {maxHp, 900, 1180}},
          .levelFrom = 4,
          .levelTo = 7,
          .costList = sample::Rewards(0, 3),
          .addList = sample::Rewards(1, 1)};
}

void EquipRefinePage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<EquipRefinePageParam>();
  refinePropItems.Show(param.props, [](EquipRefinePropItem& row, const RefinedProp& prop) { row.RefreshUI(prop); });
  levelBefore = T("numberLv", param.levelFrom);
  levelAfter = T("numberLv", param.levelTo);
  ItemList costs, helps;
  ItemCommonMethod::ItemCombine(param.costList, costs, true);
  ItemCommonMethod::ItemCombine(param.addList, helps, true);
  costContent->RefreshUI(&costs);
  addContent->RefreshUI(&helps);
  // Hides the whole block, not just its icons, when nothing helped.
  addRoot.SetActive(!helps.empty());
}
