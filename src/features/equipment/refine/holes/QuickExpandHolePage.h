/*
 * Declares the page that sets up a series of attempts to add holes. The arrow handlers meet in
 * SetArrow, which keeps curHole within range, while the slider holds the number of attempts
 * itself. Start reads both when it is pressed.
 */
#pragma once
#include "data/heroes/EquipData.h"
#include "engine/widgets/Slider.h"
#include "features/equipment/refine/holes/HoleStrip.h"
#include "ui/pages/QXPage.h"

struct QuickExpandHoleParam {
  std::shared_ptr<EquipData> equipData = {};
};

// How many holes a piece shall have, and how many attempts that may take.
class QuickExpandHolePage : public QXPage {
 public:
  using Parameter = QuickExpandHoleParam;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;
  void DoReturn() override;

 private:
  void SetArrow(int hole);
  // May ask for an index that is out of range, since SetArrow ignores such a call and leaves
  // curHole as it was.
  void OnLeft() { SetArrow(curHole - 1); }
  void OnRight() { SetArrow(curHole + 1); }
  void OnSlider(float value) { maxExpandText = ToInt(value); }
  void OnMinus() { slider->SetValue(slider->Value() - 1); }
  void OnPlus() { slider->SetValue(slider->Value() + 1); }
  void OnMax() { slider->SetValue(slider->Max()); }
  void Start();

  Ui<HoleStrip> holes{this, "holes"};
  Ui<Text> selectHoleText{this, "selectHoleText"}, maxExpandText{this, "maxExpandText"};
  Ui<Slider> slider{this, "slider", &QuickExpandHolePage::OnSlider};
  Ui<Button> leftBtn{this, "leftBtn", &QuickExpandHolePage::OnLeft};
  Ui<Button> rightBtn{this, "rightBtn", &QuickExpandHolePage::OnRight};
  Ui<Button> minusBtn{this, "minusBtn", &QuickExpandHolePage::OnMinus};
  Ui<Button> plusBtn{this, "plusBtn", &QuickExpandHolePage::OnPlus};
  Ui<Button> maxBtn{this, "maxBtn", &QuickExpandHolePage::OnMax};
  Ui<Button> startBtn{this, "startBtn", &QuickExpandHolePage::Start};
  std::shared_ptr<EquipData> piece;
  // Index from 0 of the hole aimed at; Start adds one to make it a count.
  int curHole = 0;
};
