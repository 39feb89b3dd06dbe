#pragma once
#include "ui/pages/QXPage.h"

struct AutoCombatStrategyPageParam {
  int formationIndex = 0;
};

// How the heroes of one of the player's formations use their skills while the battle plays by itself.
class AutoCombatStrategyPage : public QXPage {
 public:
  using Parameter = AutoCombatStrategyPageParam;
  void DoOpen() override;

 private:
  void OnConfirmBtnClick();

  UiList<Toggle> options{this, "options", 5};  // an AutoSkillType each, the first for none
  Ui<Button> confirmBtn{this, "confirmBtn", &AutoCombatStrategyPage::OnConfirmBtnClick};
};
