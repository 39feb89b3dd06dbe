#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"

// The layout of the current fleet of idle sailing. What is moved is saved at once, another layout once it is chosen.
class FormationKRAHangUpOperatePage : public FormationOperatePageBase {
 public:
  static void Sample();
  void DoOpen() override;
  void DoRefresh() override;
  void DoClose(bool immediately) override;

 protected:
  Formation FormationToShow() override;
  void ShowPlaces() override;
  void FormationCommit() override;
  void OnFormationAdjustUpdate(const Formation& data) override;
  void OnArrayCellClick(int arrayId) override;
  void OnArrayOnButtonClick() override { FormationCommit(); }
  void ChooseHero(const BattleSlot& slot) override;

 private:
  void UpdatePage();
};
