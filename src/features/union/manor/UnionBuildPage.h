/*
 * Declares the upgrade page, which is opened with a building as its parameter. DoOpen sets the
 * type and levels that the refresh methods rely on, so it must fix them first. The button's
 * handler only starts Upgrade as a routine, since that has to wait for the server's reply.
 */
#pragma once
#include "engine/widgets/Slider.h"
#include "features/union/manor/BuildLevelUpCostCell.h"
#include "ui/pages/QXPage.h"

struct TableUnionBuildingLev;

// What the next level of a building costs and brings. Once the server has agreed, the manor shows the work begin.
class UnionBuildPage : public QXPage {
 public:
  static msg::UnionBuilding Sample() { return msg::UnionBuilding::UNION_MEETINGHALL; }
  void DoOpen() override;

 private:
  void RefreshTitle();
  void RefreshHall(const TableUnionBuildingLev* next);
  void RefreshNext(const TableUnionBuildingLev& next);
  void SendUpgradeBuildingLev() { Run(Upgrade()); }
  Routine Upgrade();
  // Static, because it runs after the page has been closed and must not touch its members.
  static void OnPlotPlayEnd(msg::UnionBuilding building, int level);
  bool IsHall() const { return curBuildType == msg::UnionBuilding::UNION_MEETINGHALL; }

  Ui<Text> buildTitle{this, "buildTitle"}, titleText{this, "titleText"}, levelUpEffect{this, "levelUpEffect"};
  Ui<Text> timeText{this, "timeText"}, curText{this, "curText"}, nextText{this, "nextText"}, expText{this, "expText"};
  Ui<Text> curMaintainText{this, "curMaintainText"}, nextMaintainText{this, "nextMaintainText"};
  Ui<Slider> slider{this, "slider"};
  Ui<Node> expPanel{this, "expPanel"}, effectPanel{this, "effectPanel"}, bottonPanel{this, "bottonPanel"};
  Cell<BuildLevelUpCostCell> costItem{this, "costItem"};
  Ui<Button> upgrade{this, "upgrade", &UnionBuildPage::SendUpgradeBuildingLev};
  Ui<Text> btnText{this, "btnText"};

  msg::UnionBuilding curBuildType{};
  // Both are equal when the building is at its highest level.
  int curBuildLevel = 0, nextBuildLevel = 0;
};
