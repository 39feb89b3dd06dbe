#pragma once
#include "features/heroes/LevelUpFlashSlider.h"
#include "ui/rewards/BuyLevelsWindow.h"
#include "ui/texts/TimeLeftLabel.h"

// Where the player stands on the pass: the level, the way to the next, and what is left of the season.
class BPLevelInfoPanel : public Component {
 public:
  void OnEnable() override;
  void OnFrame() override;

 private:
  void Refresh();
  void OnGetReward();
  void OnBuyLevel();
  void OpenBuyWindow();
  Routine RunBar(float wait, Callback<void()> finished);
  void ShowBar(int level, int exp);

  Ui<Slider> lvSlider{this, "lvSlider"};
  Ui<LevelUpFlashSlider> flashSlider{this, "flashSlider"};
  Ui<Text> expTxt{this, "expTxt"}, lvTxt{this, "lvTxt"}, passName{this, "passName"};
  Ui<TimeLeftLabel> timeTxt{this, "timeTxt"};
  Ui<Node> effectH{this, "effectH"};
  Ui<Button> buyLevelBtn{this, "buyLevelBtn", &BPLevelInfoPanel::OpenBuyWindow};
  Ui<BuyLevelsWindow> buyWindow{this, "buyWindow"};

  Running running;
  bool textRefresh = false;  // the words follow the bar
  int curAddLv = 0;
};
