#pragma once
#include "engine/widgets/Button.h"
#include "engine/widgets/Choices.h"
#include "ui/pictures/TextureKit.h"

// How much may be spent on a perfect training: items, or more than those. The choice stays in this panel.
class PerfectTrainingSetting : public Component {
 public:
  void RefreshFinalTraining();
  void OnPerfectToggleIsOn(int option);  // pressed again, it goes off
  int PerfectLevel() const { return perfectLevel; }

 private:
  enum Option { None = -1, Item, Blue, Diamond, FinalBook };

  void ShowMarks();
  void OnClickPerfectConfirm();
  void ClosePerfectTraining() { node.SetActive(false); }

  Setting<int> itemId{this, "itemId"};
  Ui<TextureKit> itemIcon{this, "itemIcon"};
  Ui<Text> desText{this, "desText"}, itemNum{this, "itemNum"};
  Choices<Button> options{this, "options", 4, &PerfectTrainingSetting::OnPerfectToggleIsOn};
  Ui<Button> confirmBtn{this, "confirmBtn", &PerfectTrainingSetting::OnClickPerfectConfirm};
  Ui<Button> closeBtn{this, "closeBtn", &PerfectTrainingSetting::ClosePerfectTraining};
  int perfectLevel = None;
};
