#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"

// The formation for the ladder that is open, for practice or at the pinnacle. What changes is saved at once.
class FormationNewLadderPage : public FormationOperatePageBase {
 public:
  static void Sample();
  void DoOpen() override;
  void OnDisable() override;
  void DoRefresh() override;
  void DoClose(bool immediately) override;

 protected:
  Formation FormationToShow() override;
  void FormationCommit() override;
  void OnFormationAdjustUpdate(const Formation& data) override;
  void OnSubHeroChange(const Formation& data) override;
  void OnArrayCellClick(int arrayId) override;
  void OnArrayOnButtonClick() override { FormationCommit(); }
  void ChooseHero(const BattleSlot& slot) override;

 private:
  void OnSCSetCommonFormation(const msg::SCSetCommonFormation& reply);
  void ReturnToLayoutInUse();

  Ui<Text> formationType{this, "formationType"};
  Formation onLayoutInUse;  // as it was when the player began to look at others
  int lookedAt = 0;         // the layout that was seen last
};
