#pragma once
#include "features/formations/adjust/BattleGrid.h"
#include "features/formations/adjust/FormationPlaces.h"

// Those who fight, each on one of the twelve battle positions.
//   adjustPanel->SetFormationData(formation, /* heroes can be chosen */ true, /* and moved */ true);
class FomationAdjustPanel : public FormationPlaces {
 public:
  FomationAdjustPanel() : FormationPlaces(battle_grid::places) {}

  void SetFormationData(std::shared_ptr<FormationData> formation, bool canOperateFormation, bool canOperatePosition);
  void RefreshFormationData() override;
  void ShowAddPopupBtn(bool value) { isShowAddPopupBtn = value; }  // from the next refresh on
  void HideAddPopupBtn();
  FormationAdjustCell* GetFormationCell(int battlePos) const { return GetCellByPos(battlePos); }
  void OnFormationItemClick(int battlePos) override;

 protected:
  int PositionOf(int cellIndex) const override { return battle_grid::PositionAt(cellIndex); }
  bool IsCanMove() const override { return isCanOperatePosition; }
  void ExchangeInFormation(int from, int to) override;

 private:
  bool isCanOperatePosition = false, isShowAddPopupBtn = true;
};
