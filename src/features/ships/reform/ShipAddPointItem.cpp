/*
 * Shows one attribute with its points and their effect, and passes a click on only while the
 * maximum is not reached.
 */
#include "features/ships/reform/ShipAddPointItem.h"

#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<ShipAddPointItem> shipAddPointItemEntry{"ShipAddPointItem"};

void ShipAddPointItem::SetItem(const TableShipProp& row, const ShipData& ship, Callback<void(int)> onClickAdd) {
  // Only the address is kept, so the row must outlive the cell's use of it.
  dict = &row;
  onAddPoint = std::move(onClickAdd);
  propName = std::string(row.propName);
  icon = row.icon;
  const auto* rate = TableShipBlo::GetShipPropRate(ship.shipId, row.propId);
  propRate = rate ? rate->rate : 0;
  extraValue = rate ? rate->extraValue : 0;
}

void ShipAddPointItem::SetValue(int value) {
  currValue = value;
  propValue = fmt::format("{}/{}", currValue, maxValue);
  // With a rate of 0.5 and an extra value of 2, 3 points give 3.5.
  const double effect = extraValue + double{propRate} * currValue;
  propDesc = text::Format(dict->desc, text::Format("{0:0.##}", effect));
  btnStyle = currValue < maxValue ? "UI_huanghai_jia" : "UI_hanghai_hui";
}

void ShipAddPointItem::SetMaxValue(int value) {
  maxValue = value;
  // The text and the button picture both depend on the maximum, so they are drawn again.
  SetValue(currValue);
}

void ShipAddPointItem::OnAdd() {
  if (currValue >= maxValue) return Tip(T("reachLimit"));
  onAddPoint(dict->propId);
}

template ClassInfo& ClassInfo::Of<ShipAddPointItem>();
