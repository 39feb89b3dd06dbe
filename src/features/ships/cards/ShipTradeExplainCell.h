#pragma once
#include "engine/text/Text.h"

struct TableShipTradeLevel;

// What a captain may do at one level of the ships' trade.
class ShipTradeExplainCell : public Component {
 public:
  void SetData(const TableShipTradeLevel& row);

 private:
  Ui<Text> levelText{this, "levelText"}, doCountText{this, "doCountText"}, maxCountText{this, "maxCountText"};
};
extern template ClassInfo& ClassInfo::Of<ShipTradeExplainCell>();
