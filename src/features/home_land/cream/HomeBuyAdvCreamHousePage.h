#pragma once
#include "ui/pages/QXPage.h"

// The large cream house comes with the home's month card.
class HomeBuyAdvCreamHousePage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;

 private:
  void OnClickBuyBtn();

  Ui<Text> creamUnlockItemNameTxt{this, "creamUnlockItemNameTxt"}, btnText{this, "btnText"};
  Ui<Button> buyBtn{this, "buyBtn", &HomeBuyAdvCreamHousePage::OnClickBuyBtn};
};
