/*
 * Offers one slider for either a number of attempts or a target level, and passes the result to
 * the RefineTab named in the parameter. SwitchRefineType gives the slider its meaning and range,
 * and OnClickOk reads the choices, closes the page and starts the series on the tab.
 */
#include "features/equipment/refine/refining/RefineQuickRefinePage.h"

#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "features/equipment/refine/refining/RefineTab.h"
#include "ui/boxes/ConfirmOnce.h"

static PageClass<RefineQuickRefinePage> refineQuickRefinePageEntry{"EquipRefineWindowPage", PopUp};

RefineQuickRefinePanelParam RefineQuickRefinePage::Sample() { return {.equipData = First(Role().GetAllEquips(true))}; }

void RefineQuickRefinePage::OnCreate() {
  selectSlider->SetWhole(true);
  kinds[1].onChange.Add({this, &RefineQuickRefinePage::SwitchRefineType});
}

void RefineQuickRefinePage::DoOpen() {
  QXPage::DoOpen();
  param = Param<Parameter>();
  if (!param.equipData) return Close();
  autoAddUseToggle->SetQuiet(param.autoSelect);
  curLvTxt = T("EquipRefineCurLevel", param.equipData->refineLevel);
  kinds[0].SetQuiet(true);
  SwitchRefineType(false);
}

void RefineQuickRefinePage::SwitchRefineType(bool byLevel) {
  constexpr int mostTimes = 20;
  const int next = param.equipData->refineLevel + 1;
  descTxt = T(byLevel ? "Forge_UpToLevel" : "Forge_ThatOften");
  // At level 7 of 12 the slider runs from 8 to 12. At the highest level, 12, next is 13 and
  // std::max keeps the range at 13 to 13 instead of turning it upside down.
  selectSlider->SetMax(static_cast<float>(byLevel ? std::max(param.equipData->GetMaxRefineLevel(), next) : mostTimes));
  selectSlider->SetMin(static_cast<float>(byLevel ? next : 1));
  selectSlider->SetValue(selectSlider->Min());
  OnSliderChanged(selectSlider->Value());
}

void RefineQuickRefinePage::OnSliderChanged(float value) {
  sliderTxt = ToInt(value);
  maxBtn->SetInteractable(value < selectSlider->Max());
}

void RefineQuickRefinePage::OnClickAutoUpRefineRate(bool isOn) {
  if (isOn) Run(AskAutoUpRefineRate());
}

Routine RefineQuickRefinePage::AskAutoUpRefineRate() {
  // The answer becomes the toggle's state, so declining switches it off again. Switching it off by
  // hand asks nothing.
  autoAddUseToggle->SetQuiet(co_await ConfirmOnce(Root().choices.isMarkedAutoUpToggle, T("EquipRefining"),
                                                  T("EquipRefineWindowSuccess"), "EquipRefineWindowNo",
                                                  Tick::CountsWithYes));
}

void RefineQuickRefinePage::OnClickOk() {
  // Everything is read into locals before Close, and the tab is used only afterwards.
  const int value = ToInt(selectSlider->Value());
  const bool byLevel = kinds[1].On(), isHelped = autoAddUseToggle->On();
  const bool staysChosen = isHelped == param.autoSelect;  // also what the player chose by hand
  const auto tab = param.refineTab;
  Close();
  if (!tab) return;
  // Called only on a change, because SetAutoUpRefineRate rebuilds the list of helping items and
  // would replace a selection made by hand.
  if (!staysChosen) tab->SetAutoUpRefineRate(isHelped);
  if (byLevel) {
    tab->OnClickRefineToLv(value);
  } else {
    tab->OnQuickRefine(value);
  }
}
