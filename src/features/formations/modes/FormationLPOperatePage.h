#pragma once
#include "data/ladder/CCommonFormationType.h"
#include "features/formations/frame/FormationOperatePageBase.h"

// One of the three formations for the ladder's top war, each with its own number of heroes.
class FormationLPOperatePage : public FormationOperatePageBase {
 public:
  static void Sample();
  void DoOpen() override;

 protected:
  Formation FormationToShow() override { return std::make_shared<FormationData>(); }  // until the server has answered
  void ShowPlaces() override;
  void FormationCommit() override;
  void OnArrayCellClick(int arrayId) override;
  void OnArrayOnButtonClick() override { FormationCommit(); }
  void ChooseHero(const BattleSlot& slot) override;

 private:
  bool IsFormationMaximum() const;
  void OnLadderCompetitionFormation();
  void OnFormationUpdate(const std::vector<int>& addHeroIds);
};
