/*
 * Fills one card and turns it between two faces, of which exactly one is active after each Turn.
 * SetData ends on the building face.
 */
#include "features/ships/factory/ShipDetailItem.h"

#include "tables/TableShip.h"

static Class<ShipDetailItem> shipDetailItemEntry{"ShipDetailItem"};

void ShipDetailItem::SetData(const TableShip& row) {
  shipId = row.shipId;
  nameText = std::string(row.shipName);
  detailPanel->InitDict(row);
  buildPanel->Refresh(shipId);
  ShowBuild();
}

void ShipDetailItem::Turn(bool isDetail) {
  detailPanel.SetActive(isDetail);
  backBtn.SetActive(isDetail);
  buildPanel.SetActive(!isDetail);
}

void ShipDetailItem::SetCanDragScrollRect(bool isInFront) {
  node.SetLocalScale(isInFront ? Vec3::one : Vec3{0.8f, 0.95f, 1});
  shadow.SetActive(!isInFront);
  // A card that leaves the front turns back, so it shows how the ship is built when it comes
  // forward again.
  if (!isInFront) ShowBuild();
}

template ClassInfo& ClassInfo::Of<ShipDetailItem>();
