#pragma once
#include "features/formations/modes/InPlaceFormationPage.h"

enum class MessageBoxButtonType;

// One of the two formations for the union's sea fight. The union's own page saves it.
class FormationSFOperatePage : public InPlaceFormationPage {
 public:
  static Parameter Sample();
  void DoOpen() override;

 protected:
  void ShowPlaces() override;
  void ChooseHero(const BattleSlot& slot) override;
  void ChooseAssist(const SubBattleSlot& slot, int pos) override;
  void OnSwitchArrayType() override;

 private:
  void OnClickClose();
  void CloseAfterWarning(MessageBoxButtonType button, bool isSilenced);

  Ui<Text> ufFormationName{this, "ufFormationName"};
  Ui<Node> subRedPoint{this, "subRedPoint"};  // there is room for another assistant
  Ui<Button> closeBtn{this, "closeBtn", &FormationSFOperatePage::OnClickClose};
  static inline bool isCheckSubFormation = true;  // whether closing warns of that
};
