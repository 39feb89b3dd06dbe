#pragma once
#include "features/challenges/ExploreDataManager.h"
#include "features/formations/frame/ModeFormationPage.h"

// The formation against the explore bosses. It is saved with every change, whichever layout is looked at.
class FormationExploreOperatePage : public ModeFormationPage {
 public:
  void DoOpen() override;

 protected:
  ModeFormationData& Holder() const override { return ExploreFormationData::Instance(); }
  SwitchType PickerMode() const override { return SwitchType::ExploreFightFormation; }
  bool SavesPreviews() const override { return true; }
  Formation FormationToShow() override;
  void ShowPlaces() override;
  void ChooseHero(const BattleSlot& slot) override;
  void ChooseAssist(const SubBattleSlot& slot, int pos) override;

 private:
  Routine Fetch();

  Ui<Node> redTip{this, "redTip"};  // there is room for another assistant
};
