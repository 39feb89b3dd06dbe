/*
 * Declares a page that works directly on the ShipData it shares with whoever opened it, so a
 * refresh here is seen by the other holders too. Replies for points meet in TakeShip; refits and
 * points from items take the slower way through SetPointTween.
 */
#pragma once
#include "features/ships/reform/ShipAddPointItem.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// Refits a ship, and spends the points that each refit gives on her attributes. Opened with her `ShipData`.
class ShipAddPointPage : public QXPage {
 public:
  using Parameter = std::shared_ptr<ShipData>;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void ShowLevelAndPoints();
  void SetLevelUpCost();
  int GetMaxPropValue(int attribute) const;
  void ShowAttributes();

  void OnAddPoint(int attribute);
  void OnLevelUp();
  void OnClickReset() { Run(ResetPoints()); }
  Routine ResetPoints();
  void OnClickOpenMaterial() { OpenPage("ShipMaterialAddPointPage", shipData); }

  void SCShipReform(const msg::SCShipReform& reply);
  void SCChangeShipPropPoint(const msg::SCChangeShipPropPoint& reply) { TakeShip(reply.info); }
  void SCResetShipPropPoint(const msg::SCResetShipPropPoint& reply) { TakeShip(reply.info); }
  void TakeShip(const msg::Ref<msg::ShipInfo>& info);
  void OnAddedByItems();
  // The argument tells whether the finished refit opened a slot; the member of that name may
  // already speak of the next one.
  Routine ShowReform(bool isUnlockSkill);
  Routine SetPointTween();

  Ui<Text> shipName{this, "shipName"}, shipLevel{this, "shipLevel"}, leftPoint{this, "leftPoint"};
  Cell<ShipAddPointItem> itemPref{this, "itemPref"};
  Ui<CommonIconCreateTools> costParent{this, "costParent"};
  Ui<Node> levelUpTips{this, "levelUpTips"}, levelUpContent{this, "levelUpContent"},
      maxLevelContent{this, "maxLevelContent"};
  Ui<Button> levelUpBtn{this, "levelUpBtn", &ShipAddPointPage::OnLevelUp};
  Ui<Button> addBtn{this, "addBtn", &ShipAddPointPage::OnClickOpenMaterial};
  Ui<Button> resetBtn{this, "resetBtn", &ShipAddPointPage::OnClickReset};
  Ui<UGUITweenScale> tween{this, "tween"};

  std::shared_ptr<ShipData> shipData;
  // Lets ShowAttributes update the cells in place without building the list again.
  std::map<int, Handle<ShipAddPointItem>> pool;  // by attribute
  // The first is worked out by SetLevelUpCost and only read on a click, so it is as old as the
  // costs on screen.
  bool isLevelCostEnough = true, isUnlockSkill = false;
  int prePoint = 0;  // as they were shown last
  // Held so that newer data can stop a count that is still running.
  Running counting;
};
