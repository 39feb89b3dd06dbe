#pragma once
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"

// What it takes to open a plot.
class HomeLandOpenGridPage : public QXPage {
 public:
  static int Sample();
  void DoOpen() override;

 private:
  void SetCost(std::string_view cost);
  void OnClickOK();

  Ui<Text> unlockLevel{this, "unlockLevel"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Button> okBtn{this, "okBtn", &HomeLandOpenGridPage::OnClickOK};
  int gridId = 0, unLockLevel = 0;  // of the lobby
  bool isEnough = false;
};
