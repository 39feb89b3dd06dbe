#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"
#include "features/formations/trees/HeroLeftTabTree.h"

// The formation of the sea challenge, played alone or as a team. Beside it stand the player's heroes, who are pressed
// onto the chosen place, or the layouts. In a team only the leader arranges it, and all see what the server says.
class FormationDSOperatePage : public FormationOperatePageBase {
 public:
  using Parameter = FormationOperatePageParams;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;
  void DoReturn() override;
  void DoClose(bool immediately) override;

 protected:
  void ShowFirstTab() override { SwitchCustomTab(false); }
  ILeftTabTree* GetLeftTabTree(LeftTabType type) override;
  void ShowPlaces() override;
  void OnFormationAdjustUpdate(const Formation& data) override;
  void OnArrayCellClick(int arrayId) override;
  void ChooseHero(const BattleSlot& slot) override;

 private:
  void SwitchCustomTab(bool openArray);
  void OnStrongFormationChange();
  void RefreshHeroes();
  void MarkTarget(int mark);

  Ui<HeroLeftTabTree> heroPannel{this, "heroPannel"};
  Ui<Text> recommandHeroText{this, "recommandHeroText"};
};
