/*
 * Describes what the auto-chess card brings, from the card's own numbers and the list of its maps,
 * and looks after the scroll arrows.
 */
#include "features/recharge/month_cards/ChessMonthlyCardProfit.h"

#include "common/UICommonMethod.h"
#include "protocol/recharge.h"
#include "queries/AutoChessBlo.h"
#include "tables/TableTextBlo.h"

static Class<ChessMonthlyCardProfit> chessMonthlyCardProfitEntry{"ChessMonthlyCardProfit"};

void ChessMonthlyCardProfit::SetProfitInfo(const msg::SpecialMonthCardActivity& data) {
  // An empty list counts as 0, since front must not be called on it.
  const auto first = [](const auto& numbers) { return numbers.empty() ? 0 : int(numbers.front()); };
  taskDesc = T("ChessMonthlyCardTask", first(data.intParamOne));
  unlockMapDesc = T("ChessMonthlyCardMap", AutoChessBlo::GetMapNameByChessMapId(first(data.intParamTwo)));
  mapItem.Show(AutoChessBlo::GetCardMapList(),
               [](ChessCardMapItem& item, const TableAutoChessMapShop* map) { item.SetProfitInfo(*map); });
  // A page that tells the days itself has to call HideProfitDesc after this, or the line may come
  // back.
  permitState.SetActive(data.status == msg::MonthCardStatus::GET_REWARDS);
  permitState = T("ios_chess_subscribe_left_day", data.leftDay);
}

void ChessMonthlyCardProfit::OnFrame() {
  // With two maps or fewer the arrows are left alone.
  if (mapItem.Shown().size() > 2) UICommonMethod::UpdateScrollerArrows(*scrollRect, leftArr, rightArr, false);
}
