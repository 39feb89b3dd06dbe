#pragma once
#include <functional>

#include "engine/text/Text.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CoinDisplay.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/selectors/SelectNumSliderCtrl.h"

// How many levels of a pass to buy: what they cost, and what they bring. Outline: `buyWindow.dialog.hidden @BuyLevels`.
class BuyLevelsWindow : public Component {
 public:
  struct Offer {
    int curLevel = 0, maxLevel = 0;  // as far as one can buy
    std::function<int64_t(int toLevel)> price = {};
    std::function<ItemList(int toLevel)> rewards = {};
    std::string note = {};
    int priceType = msg::ItemBaseType::DIAMOND, priceId = 0;
    Callback<void(int toLevel)> buy = {};
  };
  void Show(Offer given);
  void Hide() { node.SetActive(false); }

 private:
  void OnCount();
  void OnOkBtn();
  void OnMinBtn() { slider->Sub(slider->max); }
  void OnMaxBtn() { slider->Add(slider->max); }
  int ToLevel() const { return offer.curLevel + slider->Value(); }

  Ui<SelectNumSliderCtrl> slider{this, "slider", &BuyLevelsWindow::OnCount};
  Ui<Text> buyNumTxt{this, "buyNumTxt"}, tipTxt{this, "tipTxt"};
  Ui<CoinDisplay> cost{this, "cost"};
  Ui<CommonIconCreateTools> rewards{this, "rewards"};
  Ui<Button> minBtn{this, "minBtn", &BuyLevelsWindow::OnMinBtn}, maxBtn{this, "maxBtn", &BuyLevelsWindow::OnMaxBtn};
  Ui<Button> okBtn{this, "okBtn", &BuyLevelsWindow::OnOkBtn}, cancelBtn{this, "cancelBtn", &BuyLevelsWindow::Hide};
  Offer offer;
};
