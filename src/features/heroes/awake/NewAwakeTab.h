/*
 * Declares the tab for further awakening. It keeps the current hero and whether the next level can
 * be paid for, and its refresh methods work from these. The hero is set on showing and on
 * switching, and the reply to a request leads back into the same refresh.
 */
#pragma once
#include "features/heroes/awake/AwakePropCell.h"
#include "features/heroes/info/HeroTitle.h"
#include "features/heroes/UIFormationTab.h"
#include "protocol/hero.h"
#include "ui/icons/CommonIcon.h"

struct TableHeroAwake;

// Where an awakened hero awakens further.
class NewAwakeTab : public UIFormationTab {
 public:
  void OnShowTab() override;
  void ReShowTab() override { RefreshPromoteUI(); }
  // Only swaps the hero. The redraw comes with the ReShowTab that follows.
  void SwitchHero(const std::shared_ptr<HeroData>& next) override { hero = next; }
  void CloseTab() override;

 private:
  void RefreshPromoteUI();
  void RefreshTop();
  void ReFreshProp(const TableHeroAwake* awakeItem, bool isLast);
  void RefreshCostItems(const TableHeroAwake* awakeItem);
  void SCHeroAwake(const msg::SCHeroAwake& reply);
  void OnClickAwakeBtn();
  void OnClickCheckDetailBtn();

  Ui<GroupSpriteKit> awakeLevelIcon{this, "awakeLevelIcon"};
  Ui<HeroTitle> title{this, "title"};
  Ui<Text> awakeLevelName{this, "awakeLevelName"}, instroText{this, "instroText"};
  // Four cells, one for each entry of AwakePropCell::Raised.
  UiList<AwakePropCell> awakePropCells{this, "awakePropCells", 4};
  Cell<CommonIcon> costItem{this, "costItem"};
  Ui<Node> levelEffect{this, "levelEffect"}, btnEffect{this, "btnEffect"};
  Ui<Node> maxSignal{this, "maxSignal"}, actionGroup{this, "actionGroup"};
  Ui<Button> awakeBtn{this, "awakeBtn", &NewAwakeTab::OnClickAwakeBtn};
  Ui<Button> detailBtn{this, "detailBtn", &NewAwakeTab::OnClickCheckDetailBtn};
  // May be null, so the refresh and the button handlers check it first.
  std::shared_ptr<HeroData> hero;
  // Written by RefreshCostItems and read on a press, so it is as fresh as the last refresh.
  bool isShowBtnEffect = false;  // the player can pay for the next level
};
