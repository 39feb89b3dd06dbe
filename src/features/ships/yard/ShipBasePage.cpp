/*
 * Opens the yard scene for a page, puts the controller prefab into it, and takes both down on
 * closing. Entering the scene is given MakeYard as its callback, which fills `sceneCtrl` before it
 * calls OnYardReady, so ships and cameras can be set from then on. ShowShip follows three tables,
 * from ship to look to model, before it touches the kit.
 */
#include "features/ships/yard/ShipBasePage.h"

#include "queries/TableSailorModelBlo.h"
#include "queries/TableShipBlo.h"
#include "startup/loading/Curtain.h"
#include "tables/Positions.h"

void ShipBasePage::DoOpen() { yard.Enter(*this, {this, &ShipBasePage::MakeYard}); }

void ShipBasePage::MakeYard() {
  const auto rig = GetAssetBundleImmediately("restobundle/Prefab/ShipFactorySceneCtrl");
  Node& made = rig ? Copy(*rig) : MakeNode("ShipFactorySceneCtrl");
  sceneCtrl = made.GetOrAdd<ShipSceneCtrl>();
  sceneCtrl->shipCameraTools->Initialize();
  sceneCtrl->OnUIPageOn();
  OnYardReady();
}

void ShipBasePage::DoClose(bool immediately) {
  StopAll();
  if (sceneCtrl) {
    // Reset still needs the camera, the kit and the wake, so it runs before the node is destroyed,
    // and the scene is left last.
    sceneCtrl->OnUIPageOff();
    sceneCtrl->Reset();
    DestroyNow(&sceneCtrl->node);
  }
  yard.Leave();
  QXPage::DoClose(immediately);
}

void ShipBasePage::SetShipModel(Node& place, std::string_view modelRes, const Vec3& offset, float scale, float angle) {
  ShipModelKit& kit = *sceneCtrl->shipModelKit;
  kit.SetModel(modelRes, place);
  kit.SetOffset(offset);
  kit.SetModelScale(scale);
  kit.SetModelAngle({0, angle, 0});
}

bool ShipBasePage::ShowShip(int shipId, Node* place, const ShipPlace& view) {
  const auto* ship = TableShipBlo::GetTableShip(shipId);
  const auto* look = ship ? TableShipBlo::GetTableShipModel(ship->modelId) : nullptr;
  const auto* model = look ? TableSailorModelBlo::GetTableSailorModel(look->ModelId) : nullptr;
  // The checks come before the first change, so a missing row leaves the present ship as it is.
  if (!place || !model || model->ModelRes.empty()) return false;
  SetShipModel(*place, model->ModelRes, CommonMethod::GetPosition(look->*view.offset), look->*view.scale,
               view.angle ? look->*view.angle : 0);
  return true;
}

Routine ShipBasePage::SwitchUnderCurtain(std::string pageName) {
  LowerCurtainFor(1);
  co_await Seconds(0.5f);
  PageManager::Instance().OpenPage(pageName, {}, PageLayer::UI_Normal, true);
}
