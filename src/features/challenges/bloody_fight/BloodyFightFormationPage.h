/*
 * Declares the page where a crew is set up for the next stage, for one fight or, if its parameter
 * says so, for a run of sweeps; the base page calls back into the overrides for what differs here.
 */
#pragma once
#include "features/challenges/bloody_fight/BFFormationPageBase.h"

struct BFFormationPageParam {
  bool isSweep = false;  // it prepares a run of sweeps
};

class BloodyFightFormationPage : public BFFormationPageBase {
 public:
  using Parameter = BFFormationPageParam;
  static void Sample();

  void DoOpen() override;

 protected:
  // Handed out by reference, so what the base page changes through it lands in the run itself and
  // not in a copy.
  BFRun& CurRun() const override;
  const char* RequirementKey() const override { return "BF_FormationInfo"; }
  const char* LayoutPage() const override { return "FormationBFOperatePage"; }
  void OnFormationChange() override;
  void OnHeroShown(UIBFListHero& cell, int heroId) override;
  void OnClickFight() override;

 private:
  void OnReviveDataChange();
  void OnSpecificHeroChange(int heroId);
  bool HasFreeAssistPlace() const;
  void GoFight();
  Routine CloseByAnim();
  void OnClickBuyReviveTime();
  void OnClickDetail();

  Ui<Text> btnTxt{this, "btnTxt"}, remainReviveTimes{this, "remainReviveTimes"};
  Ui<Node> formationRedTip{this, "formationRedTip"};
  Ui<Button> buyBtn{this, "buyBtn", &BloodyFightFormationPage::OnClickBuyReviveTime};
  Ui<Button> detailBtn{this, "detailBtn", &BloodyFightFormationPage::OnClickDetail};
  int revivedHeroId = -1;  // whose cell has yet to show it
  bool isSweep = false;
};
