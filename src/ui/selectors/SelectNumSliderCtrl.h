#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Slider.h"
#include "ui/selectors/SelectNumCtrl.h"

// The same with a slider, which snaps to whole counts.
class SelectNumSliderCtrl : public SelectNumCtrl {
 public:
  void Init(int minValue, int maxValue) override;
  void Add(int num) override;
  void Sub(int num) override;
  virtual void OnSliderValueChange();

  void OnCreate() override;
  static void Blank(Node& node);

  Ui<Slider> slider{this, "slider"};
  Maybe<Text> minValueText{this, "minValueText"}, maxValueText{this, "maxValueText"}, valueText{this, "valueText"};

 private:
  void ShowValue();

  bool isMovedByCode = false;
};
extern template ClassInfo& ClassInfo::Of<SelectNumSliderCtrl>();
