#pragma once
#include "common/PageScene.h"
#include "engine/lists/ScrollView.h"
#include "features/open_sea/dock/KraShipDetail.h"
#include "features/open_sea/dock/KraShipIcon.h"
#include "ui/pages/KeptChoice.h"
#include "ui/pages/QXPage.h"

class Camera;
class ShipModelKit;

// The dock of the open sea, where ships are looked over, mended and chosen. It may be opened with
// "SceneName=NAME&&IsCanGetPower=1": another dock, and one that gives power for nothing from time to time.
class SeaAreaDockPage : public QXPage {
 public:
  static std::string Sample() { return "IsCanGetPower=1"; }
  void OnCreate() override;
  void DoOpen() override;
  void DoClose(bool immediately) override;
  void OnFrame() override;

 private:
  void ReadOptions();
  void OnDockReady();
  Routine AskForShips();
  void ShowDock();
  void SetShipItem();
  void OnSelectShip(KraShipIcon& icon);
  void ChooseShip(int64_t guid);
  void ShowModel(const ShipData& ship);

  const KraShipData* OwnedShip() const;  // the player is told where the chosen one is not theirs
  void OnRepairBtn();
  void OnImproveBtn();
  void OnGoToSeaBtn() { Run(GoToSea()); }
  Routine GoToSea();
  void OnGetPowerBtn();
  Routine PlayRepair();
  Routine Hammer();

  Ui<Node> pageRoot{this, "pageRoot"};
  Ui<ScrollView> shipScroll{this, "shipScroll"};
  Ui<Node> upArrow{this, "upArrow"}, downArrow{this, "downArrow"};
  Cell<KraShipIcon> shipItem{this, "shipItem"};
  Ui<KraShipDetail> shipDetail{this, "shipDetail"};
  Ui<Node> getPowerObj{this, "getPowerObj"};
  Ui<Text> getPowerText{this, "getPowerText"};
  Ui<Button> getPowerBtnObj{this, "getPowerBtnObj", &SeaAreaDockPage::OnGetPowerBtn};
  Ui<Button> repairBtn{this, "repairBtn", &SeaAreaDockPage::OnRepairBtn};
  Ui<Button> improveBtn{this, "improveBtn", &SeaAreaDockPage::OnImproveBtn};
  Ui<Button> goToSeaBtn{this, "goToSeaBtn", &SeaAreaDockPage::OnGoToSeaBtn};
  Ui<Node> shipRepairMarkBg{this, "shipRepairMarkBg"}, repairAnchor{this, "repairAnchor"};

  PageScene dock{""};
  Handle<Node> rig;  // what is looked at
  Handle<Camera> camera;
  Handle<ShipModelKit> shipModel;
  Handle<KraShipIcon> m_selectShip;
  KeptChoice<int64_t> chosenGuid{this, &SeaAreaDockPage::ChooseShip};
  bool m_isCanGetPower = false;
};
