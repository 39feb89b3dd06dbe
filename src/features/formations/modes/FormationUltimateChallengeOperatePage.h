#pragma once
#include "features/formations/modes/InPlaceFormationPage.h"

// The formation for the chosen chapter of the ultimate challenge, which remembers it on this device; and the way into
// its fight.
class FormationUltimateChallengeOperatePage : public InPlaceFormationPage {
 public:
  static Parameter Sample();
  void DoOpen() override;

 protected:
  void UpdateBottomInfo() override;
  void ChooseHero(const BattleSlot& slot) override;
  void ChooseAssist(const SubBattleSlot& slot, int pos) override;

 private:
  void OnFightButtonClick();
  void ClosePage();

  Ui<Button> fightUltimateChallengeBtn{this, "fightUltimateChallengeBtn",
                                       &FormationUltimateChallengeOperatePage::OnFightButtonClick};
  Ui<Button> closeBtn{this, "closeBtn", &FormationUltimateChallengeOperatePage::ClosePage};
};
