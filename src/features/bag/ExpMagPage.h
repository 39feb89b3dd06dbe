#pragma once
#include "engine/widgets/Slider.h"
#include "ui/pages/QXPage.h"
#include "ui/texts/TimeLeftLabel.h"

// How much an experience card helps, how long it lasts, and how far the player is on the way to the next level.
class ExpMagPage : public QXPage {
 public:
  static void Sample();  // the player has just used a card
  void DoOpen() override;

 private:
  void ShowLevel();
  void OnClickTip();

  Ui<Text> magText{this, "magText"}, expText{this, "expText"};
  Ui<TimeLeftLabel> endTimeText{this, "endTimeText"};
  Ui<Slider> expSlider{this, "expSlider"};
  Ui<Button> tipBtn{this, "tipBtn", &ExpMagPage::OnClickTip};
};
