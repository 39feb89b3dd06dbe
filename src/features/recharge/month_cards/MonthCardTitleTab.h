/*
 * Passes a choice on to its owner through onChoose when the toggle turns on; turning off is
 * ignored.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Toggle.h"

// Chooses one of the month cards.
class MonthCardTitleTab : public Component {
 public:
  void Init(int type, const std::string& name, bool isChosen);
  Callback<void()> onChoose;
  int pageType = 0;

 private:
  void Choose(bool isOn) {
    if (isOn) onChoose();
  }
  Ui<Toggle> toggle{this, "toggle", &MonthCardTitleTab::Choose};
  Ui<Text> label{this, "label"};
};
