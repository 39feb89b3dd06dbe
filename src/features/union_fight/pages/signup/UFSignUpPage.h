#pragma once
#include "engine/widgets/Choices.h"
#include "protocol/union_sea_fight.h"
#include "ui/pages/QXPage.h"

// Where the union signs up for its next sea fight, and its members for their places in it.
class UFSignUpPage : public QXPage {
 public:
  using Parameter = int;  // 0 begins with the union, anything else with the player
  void DoOpen() override;
  void OnTabClick(int type);

 private:
  void ShowStates(const msg::SCUSFActivityApplyInfo& info);
  void ShowUnion(const msg::SCUSFUnionApply& reply);
  void ShowPlayer(const msg::SCUSFPlayerJoin& reply);
  void SetUnionState(bool isSign);
  void SetPlayerState(bool isSign);
  void SetToggle(bool isUnion, bool isAuto);

  void OnSeaFightApply() { Ask(msg::CSUSFUnionApply{}); }
  void OnSeaFightApplyAuto();
  void OnJoinSeaFight() { Run(JoinSeaFight()); }
  Routine JoinSeaFight();
  void OnJoinSeaFightAuto();
  void OnSetBattle();

  Choices<Toggle> tabs{this, "tabs", 2, &UFSignUpPage::OnTabClick};
  Ui<Node> unionContent{this, "unionContent"}, personContent{this, "personContent"};
  Ui<Button> unionSign{this, "unionSign", &UFSignUpPage::OnSeaFightApply};
  Ui<Button> personSign{this, "personSign", &UFSignUpPage::OnJoinSeaFight};
  Ui<Node> unionSigned{this, "unionSigned"}, personSigned{this, "personSigned"};
  Ui<Toggle> unionAuto{this, "unionAuto", &UFSignUpPage::OnSeaFightApplyAuto};
  Ui<Toggle> personAuto{this, "personAuto", &UFSignUpPage::OnJoinSeaFightAuto};
  Ui<Button> setBattle{this, "setBattle", &UFSignUpPage::OnSetBattle};

  // As the server said last.
  bool isUnionAutoApply = false, isPersonAutoApply = false, isUnionSigned = false;
};
