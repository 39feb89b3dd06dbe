/*
 * Fills one row of the trade levels: the level picks its own text, so level 3 reads the key
 * "ShipTradeLevel3", and both counts are shown bare.
 */
#include "features/ships/cards/ShipTradeExplainCell.h"

#include "engine/templates/Class.h"
#include "tables/TableShipTradeLevel.h"
#include "tables/TableTextBlo.h"

static Class<ShipTradeExplainCell> shipTradeExplainCellEntry{"ShipTradeExplainCell"};

void ShipTradeExplainCell::SetData(const TableShipTradeLevel& row) {
  levelText = T(fmt::format("ShipTradeLevel{}", row.tradeLevel));
  doCountText = row.doCount;
  maxCountText = row.maxCount;
}

template ClassInfo& ClassInfo::Of<ShipTradeExplainCell>();
