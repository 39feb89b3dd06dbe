#pragma once
#include "common/PageScene.h"
#include "features/ships/yard/ShipSceneCtrl.h"
#include "ui/pages/QXPage.h"

struct TableShipModel;

// Which columns say how a view of the yard shows a ship.
struct ShipPlace {
  std::string_view TableShipModel::* offset;
  float TableShipModel::* scale;
  float TableShipModel::* angle = nullptr;
};

// A page that shows a ship in the shipyard, which lies there in place of the world while the page is open.
//   void DoOpen() override { ShipBasePage::DoOpen(); ... }      // may fill the page already
//   void OnYardReady() override { sceneCtrl->shipCameraTools->SwitchCamera(ShipCameraType::WharfPage, true); }
class ShipBasePage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 protected:
  virtual void OnYardReady() = 0;  // from here until the page closes there is a `sceneCtrl`

  // All three count for the model that comes next, a moment later.
  void SetShipModel(Node& place, std::string_view modelRes, const Vec3& offset, float scale, float angle);
  void SetModeTransAngle(float angle) { sceneCtrl->shipModelKit->SetModeTransAngle(angle); }
  bool ShowShip(int shipId, Node* place, const ShipPlace& view);  // false, and all stays, for one without a model

  // Under a curtain. This page does not come back when the other one closes.
  void SwitchTo(std::string pageName) { Run(SwitchUnderCurtain(std::move(pageName))); }

  Handle<ShipSceneCtrl> sceneCtrl;

 private:
  void MakeYard();
  Routine SwitchUnderCurtain(std::string pageName);

  PageScene yard{"maps/town/400_chuanwurun_001"};
};
