/*
 * Declares a cell that needs SetItem before SetValue or SetMaxValue, since both read the table
 * row.
 */
#pragma once
#include "data/ships/ShipData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableShipProp;

// One attribute of a ship, and a button that spends a point on it.
class ShipAddPointItem : public Component {
 public:
  void SetItem(const TableShipProp& row, const ShipData& ship, Callback<void(int attribute)> onClickAdd);
  void SetValue(int value);
  void SetMaxValue(int value);

 private:
  void OnAdd();

  Ui<Text> propName{this, "propName"}, propValue{this, "propValue"}, propDesc{this, "propDesc"};
  Ui<GroupSpriteKit> icon{this, "icon"}, btnStyle{this, "btnStyle"};
  Ui<Button> addBtn{this, "addBtn", &ShipAddPointItem::OnAdd};
  // Gets the attribute's id; the cell does not raise its own value but waits for SetValue.
  Callback<void(int)> onAddPoint;
  const TableShipProp* dict = nullptr;
  int currValue = 0, maxValue = 0;
  // Both are 0 when the table has no rate for this ship.
  float propRate = 0, extraValue = 0;
};
extern template ClassInfo& ClassInfo::Of<ShipAddPointItem>();
