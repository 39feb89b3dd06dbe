/*
 * Turns the switching on of a toggle into a call of onChoose.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"

// The button of one page of the gift shop.
class ChargeTabItem : public Component {
 public:
  void Init(const std::string& words, bool hasFreeGift, bool isChosen);
  void SetChosen(bool isChosen) { toggle->SetQuiet(isChosen); }
  Callback<void()> onChoose;

 private:
  // Switching off is swallowed, so the tab that loses the choice does not call onChoose.
  void Choose(bool isOn) {
    if (isOn) onChoose();
  }
  Ui<Toggle> toggle{this, "toggle", &ChargeTabItem::Choose};
  Ui<Text> text{this, "text"};
  Ui<Node> redPoint{this, "redPoint"};
};
