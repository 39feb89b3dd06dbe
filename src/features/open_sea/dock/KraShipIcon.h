/*
 * One entry in the dock's list of ships, holding her data and the page's callback. SetData has to
 * come first, since clicks and updates read what it stores.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "features/open_sea/SeaAreaViewModel.h"
#include "ui/pictures/TextureKit.h"

// A ship in the dock's list.
class KraShipIcon : public Component {
 public:
  // A copy, so new state from the fleet must be written here before UpdateHpSlider can show it.
  KraShipData kraShipData;

  void SetData(const KraShipData& ship, Callback<void(KraShipIcon&)> clickAction);
  void UpdateHpSlider();
  void UpdateLevel();
  void SetSelect(bool isChosen) { select.SetActive(isChosen); }

 private:
  void Click();

  Ui<Button> card{this, "card", &KraShipIcon::Click};
  Ui<TextureKit> shipIcon{this, "shipIcon"};
  Ui<Node> select{this, "select"}, fightSign{this, "fightSign"}, repairState{this, "repairState"};
  Ui<Node> noOpenSign{this, "noOpenSign"}, lockSign{this, "lockSign"};
  UiList<Image> hpSlider{this, "hpSlider", 3};  // one for each state
  Ui<Text> shipLevel{this, "shipLevel"};
  Callback<void(KraShipIcon&)> m_clickAction;
};
