#pragma once
#include "engine/widgets/Choices.h"
#include "features/union_fight/pages/formation/UFFormationData.h"
#include "features/union_fight/pages/formation/UFFormationParts.h"
#include "ui/pages/QXPage.h"

// Where the player puts the two formations together that sail into the union's sea fight: a ship and its crew each.
class UFFormationPage : public QXPage {
 public:
  static constexpr auto Intended = "fight:card";  // a ship that was not saved is forgotten
  static void OpenIfShipsAreOpen();               // else with a tip
  void DoOpen() override;

 private:
  void GetCommonFormationReplay(const msg::SCGetCommonFormation& reply);
  void SetCommonFormationReplay(const msg::SCSetCommonFormation& reply);
  void InitFormation();
  void RefreshFormationPage();
  void ShowTab();

  void OnClickFormationID(int formationType);
  void ClickFormationId(int formationType);
  void OnClickFormation();
  void OnClickSetFormation() { Run(SetFormation()); }
  Routine SetFormation();
  void OnClickExplain();
  void OnClickClosePage();
  Routine LeaveFormation(Callback<void()> next);  // after a question, if it has not been saved

  Choices<Toggle> teams{this, "teams", 2, &UFFormationPage::OnClickFormationID,
                        msg::CommonFormationType::SEA_FIGHT_TYPE_1};
  Ui<UFFormationSailorPart> sailorPart{this, "sailorPart"};
  Ui<UFFormationShipPart> shipPart{this, "shipPart"};
  Ui<Button> editBtn{this, "editBtn", &UFFormationPage::OnClickFormation};
  Ui<Button> confirmBtn{this, "confirmBtn", &UFFormationPage::OnClickSetFormation};
  Ui<Node> fightingTips{this, "fightingTips"};
  Ui<Button> explainBtn{this, "explainBtn", &UFFormationPage::OnClickExplain};
  Ui<Button> closeBtn{this, "closeBtn", &UFFormationPage::OnClickClosePage};
};
