#pragma once
#include "engine/widgets/Slider.h"
#include "ui/pages/QXPage.h"

// How fast battles run, remembered for each player.
class AcceleratorPage : public QXPage {
 public:
  void DoOpen() override;
  void OnSpeedChange(float speed);
  void OnClickDesc();

 private:
  void SetSpeed();

  Ui<Text> currSpeed{this, "currSpeed"};
  Ui<Slider> slider{this, "slider", &AcceleratorPage::OnSpeedChange};
  Ui<Button> descBtn{this, "descBtn", &AcceleratorPage::OnClickDesc};
};
