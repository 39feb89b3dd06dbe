#pragma once
#include "ui/pages/QXPage.h"

class EquipDecomposePage;

// Chooses whole classes of equipment for the page that breaks it up, which lies below this one.
class QuickResolvePage : public QXPage {
 public:
  static constexpr auto Intended = "fight:selectBtns";  // what is given away for good is chosen anew
  static void Sample() { OpenPage("ResolvePage", false); }
  void OnCreate() override;
  void DoOpen() override;

 private:
  void OnEquipSelect(int type);
  void OnDecomposeClick();

  UiList<Toggle> selectBtns{this, "selectBtns", 3};
  Ui<Button> decomposeBtn{this, "decomposeBtn", &QuickResolvePage::OnDecomposeClick};
  Handle<EquipDecomposePage> page;
};
