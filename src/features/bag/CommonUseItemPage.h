#pragma once
#include "ui/pages/QXPage.h"

struct CommonUseItemPageParams {
  int haveItemCount = 0, maxUseItemCount = 0, surplusFightTimes = 0;  // the mode's most attempts, and those left
  std::string title = {};                                             // the item's name
  Callback<void(int)> useItemCallBackFunc = {};
  std::string titleTop = {}, titlebutton = {};  // "Use" where they are empty
};

// Asks how many of an item to use for more attempts at a mode.
class CommonUseItemPage : public QXPage {
 public:
  using Parameter = CommonUseItemPageParams;
  static Parameter Sample() {
    return {.haveItemCount = 8, .maxUseItemCount = 5, .surplusFightTimes = 1, .title = "Arena ticket"};
  }

  void DoOpen() override;
  void Add(int step = 1);
  void Sub(int step = 1) { OnValueChanged(std::max(curUseItemCount - step, 1)); }

 private:
  void OnValueChanged(int count);
  void More() { Add(); }
  void Less() { Sub(); }
  void OnSureBtn();

  Ui<Text> titleTop{this, "titleTop"}, title{this, "title"}, countText{this, "countText"};
  Ui<Text> buttonText{this, "buttonText"};
  Ui<Button> subBtn{this, "subBtn", &CommonUseItemPage::Less}, addBtn{this, "addBtn", &CommonUseItemPage::More};
  Ui<Button> sureBtn{this, "sureBtn", &CommonUseItemPage::OnSureBtn};
  CommonUseItemPageParams param;
  int curUseItemCount = 1;
};
