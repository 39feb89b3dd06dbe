#pragma once
#include "battle/results/settlement/BattleResultLevelUpCheck.h"
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"

// A block with the player's own bar, whose numbers roll through every level that was passed.
class PlayerExpPanel : public Component {
 public:
  void OnFrame() override;

 protected:
  void SetPlayer(const msg::RaidSettleInfo& result);  // as it was before
  void SetExpCallback();
  void SetLevelCallback();
  virtual std::string LevelText(int level) const = 0;
  virtual float BarSpeed(const SliderValue&) const { return 0.5f; }

 private:
  bool ShowIfAtCap();
  void OnLevelRolled();

  Ui<Text> rollLevel{this, "rollLevel"}, rollExp{this, "rollExp"}, levelExp{this, "levelExp"};
  Ui<Slider> slider{this, "slider"};
  SliderValues values, slidervalue;  // what the bar, and what the numbers have still to play
  bool levelExpFlag = false;
};
