/*
 * Declares the tab that sets a hero's present state beside what a reset leaves and returns.
 * OnShowTab and SwitchHero lead to the same refresh and preview, while the reset itself starts
 * from superReBtn.
 */
#pragma once
#include "features/heroes/UIFormationTab.h"
#include "ui/icons/CommonIcon.h"

// Where a hero goes back to level 1, and what it was raised with comes back in part.
class ExpReturnTab : public UIFormationTab {
 public:
  void OnShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& hero) override;

 private:
  void RefreshCurState();
  void RefreshAfterState(int skillBookPoint);
  void RefreshCostAndRewardData(const std::vector<msg::Ref<msg::ItemBase>>& items);
  void DetermExpReturn();
  void OnOpenTipPage();
  Routine PreviewExpReturn();
  Routine Reset();

  Ui<Text> heroName{this, "heroName"}, oriLvTxt{this, "oriLvTxt"}, oriSkillPointTxt{this, "oriSkillPointTxt"};
  Ui<Text> afterSkillPointTxt{this, "afterSkillPointTxt"}, oriBreakTxt{this, "oriBreakTxt"};
  Ui<Text> oriIntermaciTxt{this, "oriIntermaciTxt"}, superReternPercent{this, "superReternPercent"};
  Ui<Text> heroQuality{this, "heroQuality"};
  UiList<Node> oriStarImgs{this, "oriStarImgs", 8};
  Cell<CommonIcon> itemPrefab{this, "itemPrefab"};  // what comes back
  Ui<CommonIcon> itemIcon{this, "itemIcon"};        // what it costs
  Ui<Button> superReBtn{this, "superReBtn", &ExpReturnTab::DetermExpReturn};
  Ui<Button> explainBtn{this, "explainBtn", &ExpReturnTab::OnOpenTipPage};
  Ui<Node> cantResetObj{this, "cantResetObj"}, actionPanel{this, "actionPanel"};
  // Null until a hero is shown. SwitchHero and DetermExpReturn test it before going on;
  // RefreshCurState, PreviewExpReturn and Reset use it unchecked, so call them from behind such a
  // test.
  std::shared_ptr<HeroData> curHero;
};
