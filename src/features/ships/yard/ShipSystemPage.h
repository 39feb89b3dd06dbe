#pragma once
#include "base/Hold.h"
#include "ui/pages/QXPage.h"

// The town's shipyard, seen from near: the ways to the factory, the port and the trade of ships. The page is opened as
// "ShipSystem", by whoever stands there.
class ShipSystemPage : public QXPage {
 public:
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  Routine Approach();

  void OnClickFactoryBtn();
  void OnClickWharfBtn() { EnterIfOpen("ShipSystem", "ShipPortPage"); }
  void OnClickShipTradeBtn() { EnterIfOpen("ShipTradeSystem", "ShipTradePage"); }
  static bool EnterIfOpen(std::string_view feature, const char* page);

  Ui<Node> content{this, "content"};
  Ui<Button> factoryBtn{this, "factoryBtn", &ShipSystemPage::OnClickFactoryBtn};
  Ui<Button> wharfBtn{this, "wharfBtn", &ShipSystemPage::OnClickWharfBtn};
  Ui<Button> shipTradeBtn{this, "shipTradeBtn", &ShipSystemPage::OnClickShipTradeBtn};
  UiList<Node> tradeStates{this, "tradeStates", 2};  // open, closed

  // The rig of the town's camera, here and where it was.
  Setting<Vec3> specialPosition{this, "specialPosition", Vec3{0.149f, -0.746f, -0.302f}};
  Setting<Vec3> specialAngle{this, "specialAngle", Vec3{-17.07114f, -2.987335f, 0.8776814f}};
  Vec3 defaultPosition;
  Quat defaultRotation;
  bool isThere = false;
  Hold unseen;
};
