#include "ui/selectors/SelectNumSliderCtrl.h"

#include "engine/widgets/BlankLook.h"

static Class<SelectNumSliderCtrl> selectNumSliderCtrlEntry{
    "SelectNumSliderCtrl", {{"Add", &SelectNumSliderCtrl::Add}, {"Sub", &SelectNumSliderCtrl::Sub}}};

void SelectNumSliderCtrl::OnCreate() {
  SelectNumCtrl::OnCreate();
  slider->onChange.Add({this, &SelectNumSliderCtrl::OnSliderValueChange});
}

void SelectNumSliderCtrl::Init(int minValue, int maxValue) {
  isMovedByCode = true;
  slider->SetMin(static_cast<float>(minValue));
  slider->SetMax(static_cast<float>(maxValue));
  isMovedByCode = false;
  if (minValueText && maxValueText) {
    minValueText->SetMain(minValue);
    maxValueText->SetMain(maxValue);
  }
  SelectNumCtrl::Init(minValue, maxValue);
  ShowValue();
}

void SelectNumSliderCtrl::Add(int num) {
  SelectNumCtrl::Add(num);
  ShowValue();
}

void SelectNumSliderCtrl::Sub(int num) {
  SelectNumCtrl::Sub(num);
  ShowValue();
}

void SelectNumSliderCtrl::OnSliderValueChange() {
  if (isMovedByCode) return;
  Change(std::min(ToInt(std::ceil(slider->Value())), max));  // a float may round a large bound up
  ShowValue();
}

void SelectNumSliderCtrl::ShowValue() {
  if (valueText) valueText->SetMain(*value);
  isMovedByCode = true;
  slider->SetValue(static_cast<float>(*value));
  isMovedByCode = false;
}

void SelectNumSliderCtrl::Blank(Node& node) {
  BlankButtons(node, 460);
  Node& track = MakeNode("slider", &node);
  Slider::Blank(track);
  track.Add<Slider>();
  track.rect->SetAnchored({-36, 0});
  Rect& count = BlankLabel(node, "", "valueText").Rect();
  count.SetOffsetMin({336, 0});
  count.SetOffsetMax({-52, 0});
}

template ClassInfo& ClassInfo::Of<SelectNumSliderCtrl>();
