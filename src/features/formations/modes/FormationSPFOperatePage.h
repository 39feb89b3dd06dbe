#pragma once
#include "features/formations/modes/InPlaceFormationPage.h"

namespace msg {
struct SCGetSecretPlaceFormationFightPower;
}

struct FormationSPFOperatePageParam : FormationOperatePageParams {
  int groupId = 0, chapterId = 0;  // of the secret place
};

// The formation for one chapter of the secret place, with what it is worth, and the way into the fight.
class FormationSPFOperatePage : public InPlaceFormationPage {
 public:
  using Parameter = FormationSPFOperatePageParam;
  static Parameter Sample();
  void DoOpen() override;
  void OnFrame() override;

 protected:
  Formation FormationToShow() override;
  void ShowPlaces() override;
  void ChooseHero(const BattleSlot& slot) override;

 private:
  int MaxHeroNum() const;
  void AskForFightPower();
  void ShowFightPower(const msg::SCGetSecretPlaceFormationFightPower& reply);
  void SetFightPower(int64_t power);
  void OnFightBtn();

  Ui<Text> powerTxt{this, "powerTxt"}, heroNumTxt{this, "heroNumTxt"};
  Ui<Button> fightBtn{this, "fightBtn", &FormationSPFOperatePage::OnFightBtn};
  int64_t lastFightPower = 0, shownPower = 0, rollStart = 0;  // the number rolls from the old one to the new one
};
