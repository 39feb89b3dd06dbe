#pragma once
#include "ui/pages/QXPage.h"

// New heroes, ships and equipment for the treasure hunt.
class SeaShopPage : public QXPage {
 private:
  void OnClickRecruitRole();
  void OnClickBuildShip();
  void OnClickBuyEquip();

  Ui<Button> heroBtn{this, "heroBtn", &SeaShopPage::OnClickRecruitRole};
  Ui<Button> shipBtn{this, "shipBtn", &SeaShopPage::OnClickBuildShip};
  Ui<Button> equipBtn{this, "equipBtn", &SeaShopPage::OnClickBuyEquip};
};
