/*
 * Shows how a series of attempts to add holes has ended: the holes, a line for success or failure,
 * the number of attempts and the items spent. It closes at once if the parameter carries no piece.
 */
#include "features/equipment/refine/holes/QuickExpandHoleResultPage.h"

#include "common/ItemCommonMethod.h"
#include "features/equipment/refine/holes/QuickExpandHolePage.h"
#include "local_servers/state/Things.h"

static PageClass<QuickExpandHoleResultPage> quickExpandHoleResultPageEntry{"QuickExpandHoleResultPage", PopUp};

QuickExpandResultPrama QuickExpandHoleResultPage::Sample() {
  return {.oldHoleNum = 3,
          .newHoleNum = 4,
          .loopNum = 6,
          .equip = QuickExpandHolePage::Sample().equipData,
          .totalCost = sample::Rewards()};
}

void QuickExpandHoleResultPage::DoOpen() {
  QXPage::DoOpen();
  const auto param = Param<Parameter>();
  if (!param.equip) return Close();
  const bool hasGrown = param.oldHoleNum < param.newHoleNum;
  // The last new hole is passed as an index, so growing from 3 to 4 gives 3; without growth it is
  // -1.
  holes->Show(*param.equip, hasGrown ? param.newHoleNum - 1 : -1);
  resultText = hasGrown ? T("LoopExpandResultSuccess", param.oldHoleNum, param.newHoleNum) : T("LoopExpandResultFail");
  costText = T("LoopExpandCostText", param.loopNum);
  ItemList costs;
  ItemCommonMethod::ItemCombine(param.totalCost, costs, true);
  root->RefreshUI(&costs);
}
