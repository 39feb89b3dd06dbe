#pragma once
#include "features/formations/adjust/FomationAdjustPanel.h"
#include "features/formations/adjust/FormationSubAdjustPanel.h"
#include "features/formations/frame/FormationOperateInfoPanel.h"
#include "features/formations/trees/ArrayLeftTabTree.h"
#include "features/heroes/formation/SwitchHeroPageParam.h"
#include "ui/pages/QXPage.h"

// What all pages share on which a formation is looked at or changed: those who fight on their places, or those who
// assist, the list of layouts, and what there is to know. As it stands a page edits the formation of its parameter in
// place; it says what is different:
//   class FormationLPOperatePage : public FormationOperatePageBase {
//     Formation FormationToShow() override { return manager.CurFormation(); }
//     void ChooseHero(const BattleSlot& slot) override {
//       if (HasFreeHero() && HasRoomFor(slot)) OpenPicker({.curType = SwitchType::NewLadder, .heroData = slot});
//     }
//     void FormationCommit() override { manager.SendSetCommonFormation(curFormation); }
//   };
// Its outline names the parts that it has, see FormationSTOperatePage.page. What `On` hears in a page's own `DoOpen`
// ends with it; where `curFormation` is none after the base's, the page has closed itself again.
class FormationOperatePageBase : public QXPage {
 public:
  static constexpr bool PageSleeps = true;
  using Formation = std::shared_ptr<FormationData>;

  void OnCreate() override;
  void DoOpen() override;
  void DoReturn() override;
  void DoClose(bool immediately) override;

  const Formation& CurFormation() const { return curFormation; }
  LeftTabType CurLeftTab() const { return curLeftTabType; }
  CenterArrayType CurCenter() const { return curArrayType; }

 protected:
  virtual Formation FormationToShow() { return Param<FormationOperatePageParams>().formationData; }
  virtual void ShowFirstTab() { SelectPageTabType(LeftTabType::Array, lastArrayId); }
  virtual ILeftTabTree* GetLeftTabTree(LeftTabType type);
  virtual void FormationUpdate(Formation data);  // shows it from now on
  virtual void ShowPlaces();                     // and what can be done with them
  virtual void FormationCommit() {}              // stores it
  virtual void UpdateBottomInfo();
  virtual void UpdateLastArrayId(int id);

  // What the player does. Editing in place means that each change is taken over at once.
  virtual void OnFormationAdjustUpdate(const Formation& data);                    // a hero was dragged
  virtual void OnSubHeroChange(const Formation& data) { FormationUpdate(data); }  // from the picker
  virtual void OnArrayCellClick(int arrayId);
  virtual void ChooseHero(const BattleSlot&) {}  // for a place that was pressed
  virtual void ChooseAssist(const SubBattleSlot& slot, int pos);
  virtual void OnSwitchArrayType();
  virtual void OnArrayOnButtonClick();
  virtual void OnFormationUnlockButtonClick();
  void OnArrayUpgrade();
  void OnUpdateArrayData();

  void SelectPageTabType(LeftTabType type, int selectIndex);
  void RefreshLeftTab();

  // Each tells the player why not.
  bool HasFreeHero() const;
  bool HasRoomFor(const BattleSlot& slot) const;  // an empty one may wait for the player's level
  void OpenPicker(SwitchHeroPageParam param, const std::string& page = "UISwitchHeroPage") const;

  Ui<FomationAdjustPanel> adjustPanel{this, "adjustPanel"};
  Maybe<FormationSubAdjustPanel> subAdjustPanel{this, "subAdjustPanel"};
  Maybe<ArrayLeftTabTree> arrayLeftTabTree{this, "arrayLeftTabTree"};
  Maybe<FormationOperateInfoPanel> bottomInfoPanel{this, "bottomInfoPanel"};
  Maybe<Button> switchArrow{this, "switchArrow"};            // between those who fight and those who assist
  Maybe<Button> leftTabSwitchBtn{this, "leftTabSwitchBtn"};  // while those who fight are shown

  Formation curFormation;
  int lastArrayId = 0;  // the layout in use: another one is only looked at
  CenterArrayType curArrayType = CenterArrayType::Main;

 private:
  void OnFormationAdjustItemClick(int battlePos);
  void OnSubFormationAdjustClick(int pos);
  void OnArraysOpened(const std::vector<int>& arrayIds);
  void OnFormationOnButtonClick();
  void OnArrayUnlockButtonClick();
  void OnAutoCombatStrategyBtnClick();
  void ShowCenter();

  LeftTabType curLeftTabType = LeftTabType::None, lastLeftTabType = LeftTabType::None;
};
