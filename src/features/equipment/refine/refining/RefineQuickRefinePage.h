#pragma once
#include "data/heroes/EquipData.h"
#include "engine/widgets/Slider.h"
#include "ui/pages/QXPage.h"

class RefineTab;

struct RefineQuickRefinePanelParam {
  Handle<RefineTab> refineTab = {};  // which will do it
  std::shared_ptr<EquipData> equipData = {};
  bool autoSelect = false;  // helping items are chosen by themselves
};

// How often a piece is refined, or up to which level.
class RefineQuickRefinePage : public QXPage {
 public:
  using Parameter = RefineQuickRefinePanelParam;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;

 private:
  void SwitchRefineType(bool byLevel);
  void OnSliderChanged(float value);
  void OnMinusBtn() { selectSlider->SetValue(selectSlider->Value() - 1); }
  void OnAddBtn() { selectSlider->SetValue(selectSlider->Value() + 1); }
  void OnMaxBtn() { selectSlider->SetValue(selectSlider->Max()); }
  void OnClickAutoUpRefineRate(bool isOn);
  Routine AskAutoUpRefineRate();
  void OnClickOk();

  UiList<Toggle> kinds{this, "kinds", 2};  // a number of times, or up to a level
  Ui<Text> curLvTxt{this, "curLvTxt"}, sliderTxt{this, "sliderTxt"}, descTxt{this, "descTxt"};
  Ui<Slider> selectSlider{this, "selectSlider", &RefineQuickRefinePage::OnSliderChanged};
  Ui<Button> minusBtn{this, "minusBtn", &RefineQuickRefinePage::OnMinusBtn};
  Ui<Button> addBtn{this, "addBtn", &RefineQuickRefinePage::OnAddBtn};
  Ui<Button> maxBtn{this, "maxBtn", &RefineQuickRefinePage::OnMaxBtn};
  Ui<Toggle> autoAddUseToggle{this, "autoAddUseToggle", &RefineQuickRefinePage::OnClickAutoUpRefineRate};
  Ui<Button> okBtn{this, "okBtn", &RefineQuickRefinePage::OnClickOk};
  Parameter param;
};
