/*
 * Keeps the chosen spending as one number, from which the marks on the options are drawn.
 * Refreshing the panel sets it back to items, a press on an option moves it, and confirming closes
 * the panel unless nothing is chosen.
 */
#include "features/training/PerfectTrainingSetting.h"

#include "data/player/StaticData.h"
#include "queries/TableItemBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/GlobalLazyMessageManager.h"

static Class<PerfectTrainingSetting> perfectTrainingSettingEntry{"PerfectTrainingSetting"};

void PerfectTrainingSetting::RefreshFinalTraining() {
  perfectLevel = Item;
  options[Blue].node.SetActive(false);
  options[Diamond].node.SetActive(false);
  ShowMarks();
  desText = T("HeroTrain_FinalTrainTips");
  if (const auto* row = TableItemBlo::GetTableItem(itemId)) itemIcon = row->icon;
  itemNum = Root().GetItemCountById(itemId, msg::ItemBaseType::ITEM);
}

void PerfectTrainingSetting::OnPerfectToggleIsOn(int option) {
  if (option < Item || option > FinalBook) return;
  // A press above the present choice raises it; otherwise it falls to the step before the option:
  // from Diamond (2), pressing Blue (1) leaves Item (0). Pressing the book again goes back to
  // Item.
  perfectLevel = perfectLevel < option ? option : option == FinalBook ? Item : option - 1;
  ShowMarks();
}

// Each step includes those before it; only the book stands for itself.
void PerfectTrainingSetting::ShowMarks() {
  for (int i = 0; i < options.Count(); ++i)
    options[i].node.Find("mark")->SetActive(perfectLevel == FinalBook ? i == FinalBook : i <= perfectLevel);
}

void PerfectTrainingSetting::OnClickPerfectConfirm() {
  if (perfectLevel == None) return GlobalLazyMessageManager::Instance().CreateGlobalPopTip("PerfectTrainingTips");
  ClosePerfectTraining();
}
