/*
 * Shows one map's name, looked up by its id, and the icon from its shop row.
 */
#include "features/recharge/month_cards/ChessCardMapItem.h"

#include "queries/AutoChessBlo.h"

static Class<ChessCardMapItem> chessCardMapItemEntry{"ChessCardMapItem"};

void ChessCardMapItem::SetProfitInfo(const TableAutoChessMapShop& data) {
  mapName = std::string(AutoChessBlo::GetMapNameByChessMapId(data.mapId));
  mapIcon = data.mapIcon;
}
