/*
 * Declares a factory card that joins a building panel and a detail panel under one ship id. The
 * page that owns it fills it by SetData, moves it through scroll and tells it whether it is in
 * front.
 */
#pragma once
#include "features/ships/factory/ShipBuildInfo.h"
#include "features/ships/factory/ShipScrollItem.h"
#include "features/ships/port/ShipDetailPanel.h"

struct TableShip;

// A ship's card in the factory: how she is built, or what she can.
class ShipDetailItem : public Component {
 public:
  void SetData(const TableShip& row);
  int ShipId() const { return shipId; }
  void SetCanDragScrollRect(bool isInFront);

  Needs<ShipScrollItem> scroll{this};
  // Public because the page refreshes it directly after replies and when the player's parts
  // change.
  Ui<ShipBuildInfo> buildPanel{this, "buildPanel"};

 private:
  void ShowDetail() { Turn(true); }
  void ShowBuild() { Turn(false); }
  void Turn(bool isDetail);

  Ui<Text> nameText{this, "nameText"};
  Ui<Node> shadow{this, "shadow"};
  Ui<ShipDetailPanel> detailPanel{this, "detailPanel"};
  Ui<Button> detailBtn{this, "detailBtn", &ShipDetailItem::ShowDetail},
      backBtn{this, "backBtn", &ShipDetailItem::ShowBuild};
  // 0 until SetData has run.
  int shipId = 0;
};
extern template ClassInfo& ClassInfo::Of<ShipDetailItem>();
