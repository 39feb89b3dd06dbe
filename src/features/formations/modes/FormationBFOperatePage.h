#pragma once
#include "features/formations/modes/InPlaceFormationPage.h"

// The limit challenge's formation: its heroes change places, and nothing else.
class FormationBF2OperatePage : public InPlaceFormationPage {
 protected:
  void ShowPlaces() override;
};

// The bloody fight's. Whoever has not fallen and does not fight can assist.
class FormationBFOperatePage : public FormationBF2OperatePage {
 public:
  static Parameter Sample();
  void DoClose(bool immediately) override;

 protected:
  void FormationUpdate(Formation data) override;
  void ShowPlaces() override;
  void ChooseAssist(const SubBattleSlot& slot, int pos) override;
  void OnAssistantLeaves(const HeroData& hero) override;

 private:
  Ui<Node> redTip{this, "redTip"};  // there is room for another assistant
};
