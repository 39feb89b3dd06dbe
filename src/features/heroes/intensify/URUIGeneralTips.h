/*
 * Declares a popup opened with a pair, title first; URStarPageSkillItem passes it a skill's name
 * and description.
 */
#pragma once
#include "ui/pages/QXPage.h"

// A title and a text.
class URUIGeneralTips : public QXPage {
 public:
  using Parameter = std::pair<std::string, std::string>;
  static Parameter Sample() { return {"Steady hand", "Raises the own defence while the ship rolls."}; }
  void DoOpen() override;

 private:
  Ui<Text> titleText{this, "titleText"}, contextText{this, "contextText"};
};
