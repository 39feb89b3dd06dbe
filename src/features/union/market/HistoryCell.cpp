/*
 * Fills one row of a bid list from a bid message, and shows or hides a node by the level of the
 * union's command centre.
 */
#include "features/union/market/HistoryCell.h"

#include "data/common/ChatMarkup.h"
#include "data/union/UnionData.h"
#include "engine/templates/Class.h"
#include "framework/time/ServerTimerTool.h"
#include "ui/kit/Dress.h"

static Class<HistoryCell> historyCellEntry{"HistoryCell"};
static Class<UnionAunctionSetter> unionAunctionSetterEntry{"UnionAunctionSetter"};

void HistoryCell::InitData(const msg::UnionAuctionInfo& bid) {
  time = ServerTimerTool::Java2CSTimeLocale(bid.auctionTime).Text(dress::Caption("M月d日 HH:mm:ss"));
  nick = ChatMarkup::OfName(bid.name);
  price = bid.auctionPrice;
}

void UnionAunctionSetter::RefreshState() {
  // There may be no building to find, hence the test before its level is read. No building and
  // level 0 both hide the node.
  const auto center = Data<UnionData>().GetBuildingInfo(msg::UnionBuilding::UNION_COMMAND_CENTER);
  node.SetActive(center && center->buildLev > 0);
}
