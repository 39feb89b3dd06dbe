#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"
#include "features/formations/trees/FormationLeftTabTree.h"
#include "network/Talk.h"

// The player's own five formations. What is changed goes to the server at once; the page shows a copy until it agrees.
class FormationSelfOperatePage : public FormationOperatePageBase {
 public:
  using Parameter = FormationOperatePageParams;
  void OnCreate() override;
  void DoOpen() override;
  void OnDisable() override;

 protected:
  Formation FormationToShow() override;
  void ShowFirstTab() override;
  ILeftTabTree* GetLeftTabTree(LeftTabType type) override;
  void ShowPlaces() override;
  void FormationCommit() override;
  void UpdateBottomInfo() override;
  void OnSubHeroChange(const Formation& data) override;
  void OnArrayCellClick(int arrayId) override;
  void ChooseHero(const BattleSlot& slot) override;
  virtual void SwitchLeftTab();              // between formations and layouts
  virtual void ShowOwn(int formationIndex);  // afresh
  virtual void KeepPlace();

  Ui<FormationLeftTabTree> formationLeftTabTree{this, "formationLeftTabTree"};

 private:
  void OnFormationCellClick(int formationIndex);
  void OnReceiveSelfFormationUpdate(int formationIndex, int oldArrayId, int newArrayId);
  void OnSCFormationSetIndex(int formationIndex);
  void OnSCFormationOpenIndex(int formationIndex);
  void RefreshAll(int formationIndex);
  Routine AwaitSave(Reply<msg::SCFormationUpdate> reply);
};
