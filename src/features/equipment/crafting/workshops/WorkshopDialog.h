#pragma once
#include "protocol/common.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/selectors/SelectNumCtrl.h"

// Asks how often something is made or taken apart. It tells what that takes, or why it can't be done.
class WorkshopDialog : public QXPage {
 protected:
  struct Work {
    int skillType = 0;
    int itemId = 0;    // what is shown
    ItemList needs{};  // for one
    msg::ItemBase energy{};
    int leastLevel = 0;
    int possible = 0;  // by the materials
    int most = 0;
  };
  WorkshopDialog(int leastCount, int largeStep) : leastCount(leastCount), largeStep(largeStep) {}

  void ShowWork(Work value);
  int Count() const { return makeNum->Value(); }
  virtual void OnBtnClick() = 0;

  Ui<Text> makeTitle{this, "makeTitle"}, btnTxt{this, "btnTxt"};

 private:
  void UpdatePrice(int num);
  void OnMinusMany() { makeNum->Sub(largeStep); }
  void OnAddMany() { makeNum->Add(largeStep); }

  Ui<Text> itemName{this, "itemName"}, itemInfo{this, "itemInfo"}, costMoney{this, "costMoney"};
  Ui<CommonIcon> icon{this, "icon"};
  Ui<GroupSpriteKit> itemLogo{this, "itemLogo"};
  Ui<CommonIconCreateTools> layout{this, "layout"};
  Ui<Node> arrow{this, "arrow"};  // there is more than fits
  Ui<SelectNumCtrl> makeNum{this, "makeNum", &WorkshopDialog::UpdatePrice};
  Ui<Button> minusMany{this, "minusMany", &WorkshopDialog::OnMinusMany};
  Ui<Button> addMany{this, "addMany", &WorkshopDialog::OnAddMany};
  Ui<Button> btnMake{this, "btnMake", &WorkshopDialog::OnBtnClick};
  Ui<Node> levelLess{this, "levelLess"}, materialLess{this, "materialLess"}, enagleLess{this, "enagleLess"};

  const int leastCount, largeStep;
  Work work;
};
