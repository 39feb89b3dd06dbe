/*
 * Lets the player spend time items to bring a running mission closer to its end. DoOpen reads from
 * the item's row how much time one unit takes off, and SetRange turns this and the time left into
 * the range of the selector. The confirmed count goes to the server, whose reply closes the page
 * and passes the count on to the opener's callback.
 */
#include "features/expeditions/lists/InExecutionSkipPannel.h"

#include "base/Parse.h"
#include "data/common/Times.h"
#include "data/player/StaticData.h"
#include "features/bag/ItemTipsPageParam.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/expedition.h"
#include "queries/TableItemBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/GlobalLazyMessageManager.h"

static PageClass<InExecutionSkipPannel> inExecutionSkipPannelEntry{"InExecutionSkipPannel", PopUp};

static void LazyTip(const char* key) { GlobalLazyMessageManager::Instance().CreateGlobalPopTip(key); }

msg::ItemBase InExecutionSkipPannel::TimeItem() {
  return CommonMethod::ParseItemBaseOne(TableConfig::ExpeditionSkipCost);
}

void InExecutionSkipPannel::DoOpen() {
  QXPage::DoOpen();
  const int itemId = TimeItem().id;
  const auto* row = TableItemBlo::GetTableItem(itemId);
  if (Params().IsNone() || !row) return Close();
  data = Param<Parameter>();
  cutOfOne = text::Parse<int64_t>(row->extendParams).value_or(0);
  On(&InExecutionSkipPannel::OnSCFastFinish);
  item->Init(itemId);
  item->Select();
  item->onClick = {this, &InExecutionSkipPannel::ShowSources};
  descText = TableTextBlo::TransferText(row->intro);
  _reachMax = false;
  SetRange();
}

void InExecutionSkipPannel::ShowSources() {
  OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::GetPathTip, .itemId = TimeItem().id});
}

// No more than the player has, nor than bring the mission to its end.
void InExecutionSkipPannel::SetRange() {
  const auto cost = TimeItem();
  const int64_t have = Root().GetItemCountById(cost.id, cost.type);
  const int64_t left = data.endTime - ServerTimerTool::CurrentUTCJavaTime();
  // Rounds up, so that a last item counts even if only part of it is used: 25 minutes left at 10
  // minutes an item give (1500000 - 1) / 600000 + 1 = 3, and exactly 20 minutes give 2. Without
  // time left, or without a known cut, the bound is 1.
  const int64_t useful = left < 1 || cutOfOne < 1 ? 1 : (left - 1) / cutOfOne + 1;
  const int most = static_cast<int>(std::min<int64_t>({have, useful, INT32_MAX}));
  selectCtrl->Init(std::min(most, 1), most);
}

void InExecutionSkipPannel::OnUseItemNum(int count) {
  const bool isMost = count == selectCtrl->max;
  // Reaching the maximum only sets _reachMax; the tip comes when the next call is at the maximum
  // too.
  if (isMost && _reachMax) LazyTip("ExecuteMax");
  _reachMax = isMost;
  const int64_t minutes = count * cutOfOne / 60'000;
  timeText = fmt::format("{:02}:{:02}:00", minutes / 60, minutes % 60);
}

void InExecutionSkipPannel::OnStartHangUpBtnClick() {
  const int count = selectCtrl->Value();
  if (count == 0) return LazyTip("ExpeditionCostNotEnough");
  Ask(msg::CSFastFinish{.missionGuid = data.missionId, .costNum = count});
}

void InExecutionSkipPannel::OnSCFastFinish(const msg::SCFastFinish&) {
  const int spent = selectCtrl->Value();
  // Copied out first, so that the call after Close does not depend on the page's data.
  const auto tell = data.onClose;
  Close();
  tell(spent);
}

InExecutionSkipPannel::Parameter InExecutionSkipPannel::Sample() {
  return {.endTime = ServerTimerTool::CurrentUTCJavaTime() + 25 * 60'000, .missionId = 1};
}
