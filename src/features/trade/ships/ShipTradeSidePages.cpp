/*
 * Runs three pages about voyages: one spends items to shorten a voyage, one shares it, and one
 * explains the levels. The first two close at once if they are given no voyage. When shortening,
 * the chosen item sets what one piece saves, that gives the largest useful count, and OnUseItemNum
 * then shows the count and its effect; each step reads what the one before stored. Using items
 * doesn't alter the voyage here: its new end time comes through Update_ShipTrade_Info.
 */
#include "features/trade/ships/ShipTradeSidePages.h"

#include "base/Cells.h"
#include "data/items/ItemAmounts.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "features/bag/BagLogic.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/trade/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "queries/TableItemBlo.h"
#include "queries/TableShipBlo.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"

using enum msg::TradeState;

static PageClass<TradeRapidDonePage> tradeRapidDonePageEntry{"TradeRapidDonePage", SleepingPopUp};
static PageClass<TradeSharePage> tradeSharePageEntry{"TradeSharePage", SleepingPopUp};
static PageClass<TradeExplainPage> tradeExplainPageEntry{"TradeExplainPage", PopUp};

// --- faster

ShipTradeData::Trade TradeRapidDonePage::Sample() {
  // A voyage under way with 9,000,000 ms left, which is two and a half hours.
  return msg::TradeInfo{.guid = 1,
                        .tradeId = 101,
                        .tradeState = int{TRADE_DOING},
                        .endTime = ServerTimerTool::CurrentUTCJavaTime() + 9'000'000};
}

void TradeRapidDonePage::DoOpen() {
  QXPage::DoOpen();
  data = Param<ShipTradeData::Trade>();
  // TimeLeft, UseItems and UpdateTrade read data without a test, so the page must not go on
  // without one.
  if (!data) return Close();
  mask.SetActive(false);
  On(CommonEvent::Update_ShipTrade_Info, &TradeRapidDonePage::UpdateTrade);
  // The callback lifts the mask that UseItems lays over the page.
  timmer->Init(data->endTime, [this] { mask.SetActive(false); });
  items.clear();
  // Must be empty before the first item is chosen below: OnSelectItem takes a press on the current
  // item as a wish for its details.
  curSelectItem = {};
  item.Show(Numbers(TableConfig::shipTradeRapidDoneItems), [this](TradeReduceTimeItem& each, int id) {
    each.Init(id);
    each.onClick = [this, &each] { OnSelectItem(each); };
    items.emplace_back(&each);
  });
  if (!items.empty()) OnSelectItem(*items.front());
}

void TradeRapidDonePage::DoReturn() {
  for (const auto& each : items) each->Refresh();
  if (!curSelectItem) return;
  CalUseItemMaxCount();
  // Keeps the chosen number as far as it still fits: 5 becomes 3 if only 3 are useful now. The
  // upper bound is at least 1, since clamp needs bounds in order.
  OnUseItemNum(std::clamp<int64_t>(selectNumber, 1, std::max<int64_t>(maxUseItemNum, 1)));
}

void TradeRapidDonePage::OnSelectItem(TradeReduceTimeItem& chosen) {
  const int id = chosen.GetItemId();
  if (curSelectItem.Get() == &chosen)
    return OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::NormalInfoItem, .itemId = id});
  curSelectItem = &chosen;
  for (const auto& each : items) {
    if (each.Get() == &chosen) {
      each->Select();
    } else {
      each->UnSelect();
    }
  }
  const auto* row = TableItemBlo::GetTableItem(id);
  if (!row) return Close();
  // Milliseconds that one piece saves. Text that can't be parsed gives 0, which CalUseItemMaxCount
  // turns into a maximum of 0.
  reduceTimes = text::ParseOr(row->extendParams, int64_t{0});
  CalUseItemMaxCount();
  OnUseItemNum(1);
}

int64_t TradeRapidDonePage::TimeLeft() const {
  return std::max<int64_t>(0, data->endTime - ServerTimerTool::CurrentUTCJavaTime());
}

// More than finishes the voyage would be wasted.
void TradeRapidDonePage::CalUseItemMaxCount() {
  haveItemNum = Root().GetItemCountById(curSelectItem->GetItemId(), msg::ItemBaseType::ITEM);
  // Rounds up, so the last piece may save more than is left: with 9,000,000 ms to go and 3,600,000
  // per piece the result is 3, or 2 if the bag holds only 2.
  maxUseItemNum = std::min(haveItemNum, reduceTimes > 0 ? (TimeLeft() + reduceTimes - 1) / reduceTimes : 0);
}

void TradeRapidDonePage::OnUseItemNum(int64_t count) {
  constexpr double hour = 3'600'000;
  selectNumber = count;
  useNumText = count;
  // Hours to one decimal: 4,500,000 ms are 1.25 hours and show as 1.3. The format drops a trailing
  // zero, so two hours read 2.
  effectText = T("ShortenTheVoyage",
                 fmt::format("{:g}", std::round(static_cast<double>(reduceTimes * selectNumber) / hour * 10) / 10));
  canDone.SetActive(haveItemNum > 0 && reduceTimes * selectNumber >= TimeLeft());
}

void TradeRapidDonePage::Add() {
  if (haveItemNum < 1) return Tip(T("itemnumnotenoght"));
  // Time has run on since the last count, so the maximum may have shrunk. With 3 chosen and 2 now
  // useful, the tip appears and the number falls to 2.
  CalUseItemMaxCount();
  if (selectNumber >= maxUseItemNum) Tip(T("TradeRapidDoneTip"));
  OnUseItemNum(std::min(selectNumber + 1, std::max<int64_t>(maxUseItemNum, 1)));
}
void TradeRapidDonePage::Sub() {
  if (haveItemNum < 1) return Tip(T("itemnumnotenoght"));
  if (selectNumber <= 1) Tip(T("ShipTradeMinUseItemTip"));
  OnUseItemNum(std::max<int64_t>(selectNumber - 1, 1));
}

Routine TradeRapidDonePage::UseItems() {
  if (!curSelectItem || haveItemNum < 1) co_return Tip(T("itemnumnotenoght"));
  if (data->tradeState == TRADE_FINISH || data->endTime <= ServerTimerTool::CurrentUTCJavaTime())
    co_return Tip(T("ShipTradeDone"));
  const int id = curSelectItem->GetItemId();
  // Worked out before the wait, because an update in the meantime sets selectNumber back to 1.
  const int64_t saved = reduceTimes * selectNumber;
  const auto reply =
      co_await Ask(msg::CSUseItem{.bagType = CommonMethod::GetItemBagType(id),
                                  .index = -1,
                                  .itemId = id,
                                  .count = static_cast<int>(selectNumber),
                                  .commonParams = {std::to_string(data->guid), std::to_string(data->tradeId)}});
  // The handle is tested again, as the item may have gone during the wait.
  if (!reply || reply->result != BagLogic::Done || !curSelectItem) co_return;
  mask.SetActive(true);
  timmer->PlayDescAnim(saved);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_ShipTrade_Refresh, &curSelectItem->node);
  curSelectItem->Refresh();
}

void TradeRapidDonePage::UpdateTrade() {
  const auto trade = ShipTradeData::Instance().GetTradeInfoByGuid(data->guid);
  if (!trade) return;
  data = trade;
  if (data->tradeState == TRADE_FINISH) return Close();
  if (!curSelectItem) return;
  CalUseItemMaxCount();
  // The voyage has changed, so the count starts over at 1 against the new time left.
  OnUseItemNum(1);
}

// --- told to others

void TradeSharePage::DoOpen() {
  QXPage::DoOpen();
  if (!Param<ShipTradeData::Trade>()) return Close();
  toggles[msg::ShareTarget::TO_UNION].onChange.Add([this](bool isOn) {
    // Without a union the toggle is switched back. Should that call this handler again, isOn is
    // false and it returns at once.
    if (!isOn || Data<UnionData>().unionId > 0) return;
    toggles[msg::ShareTarget::TO_UNION].SetOn(false);
    Tip(T("ShareShipTradeTip"));
  });
}

Routine TradeSharePage::Share() {
  msg::CSShareMysteryTask request{.tradeId = Param<ShipTradeData::Trade>()->tradeId};
  // The position of a toggle is sent as the target, so their order on the page has to match
  // msg::ShareTarget.
  for (int i = 0; i < toggles.Count(); ++i)
    if (toggles[i].On()) request.targets.push_back(i);
  if (request.targets.empty()) co_return Tip(T("ShipTradeSharedNoTraget"));
  const auto reply = co_await Ask(request);
  if (!reply) co_return;
  // Listeners get the guid from the reply, whereas the request named the voyage by tradeId.
  EventManager::TriggerEvent(CommonEvent::Share_ShipTrade_Suc, int64_t{reply->tradeGuid});
  Tip(T("ShareShipTradeSuc"));
  Close();
}

// --- explained

void TradeExplainPage::DoOpen() {
  QXPage::DoOpen();
  explain.Show(tableShipTradeLevelDao.CacheList(),
               [](ShipTradeExplainCell& cell, const TableShipTradeLevel* row) { cell.SetData(*row); });
  std::string lines;
  // A piece that starts with $ loses the sign and becomes a plain line; others get a bullet.
  // "$Levels*First*Second" gives Levels, • First and • Second. Empty pieces, as from a leading *,
  // are dropped.
  for (const auto& piece : text::Split(T("TradeExplainTip"), "*"))
    if (!piece.empty())
      lines += (piece.starts_with('$') ? std::string(piece.substr(1)) : "• " + std::string(piece)) + "\n";
  explainText = std::string(text::Trim(lines));
}
