#pragma once
#include "battle/BattleDisplay.h"
#include "engine/text/Text.h"

// Counts the hits of a chain, on the side that deals them. It climbs step by step, and falls at once.
class BattleComboPanel : public Component {
 public:
  void SetItemPosition(FightCampEnum camp);
  void AddComboCount(int count) { comboNumber += count; }
  void SetComboCount(int count) { comboNumber = count; }
  void SetComboCountForce(int count);
  int ComboNumber() const { return comboNumber; }

  void Show() { node.SetActive(true); }
  void Hide() { node.SetActive(false); }
  void OnFrame() override;

 private:
  Ui<Node> leftPosition{this, "leftPosition"}, rightPosition{this, "rightPosition"}, comboItem{this, "comboItem"};
  Ui<Text> comboNumberLabel{this, "comboNumberLabel"};
  int comboNumber = 0, shownNumber = 0;
  float pause = 0;
};
