/*
 * Fills a panel with one voyage: the fixed facts from its table row, the progress from the voyage
 * itself. SetData stores both and redraws, and UpdateAdditionRewards adds what depends on a ship,
 * so it has to be called after SetData. The buttons act on the stored voyage, either by opening
 * another page or by sending a request to the server.
 */
#include "features/trade/ships/ShipTradeDetailPanel.h"

#include "base/Cells.h"
#include "data/player/PlayerRoleData.h"
#include "data/ships/ShipData.h"
#include "features/trade/ships/ShipTradeDetailPage.h"
#include "features/trade/ships/ShipTradeSidePages.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/PageManager.h"

using enum msg::TradeState;
using enum msg::ItemBaseType;

static Class<TradeRecordCell> tradeRecordCellEntry{"TradeRecordCell"};
static Class<ShipTradeDetailPanel> shipTradeDetailPanelEntry{"ShipTradeDetailPanel"};

// Turns a server time into a clock text without a leading zero for the hour, such as 9:05:07.
static std::string ClockOf(int64_t time) { return ServerTimerTool::Java2CSTimeLocale(time).Text("H:mm:ss"); }

void TradeRecordCell::SetRecord(const msg::EventRecord& record) {
  timeText = ClockOf(record.time);
  if (const auto* row = tableShipTradeEventDao.GetById(record.eventId))
    eventDesc = TableTextBlo::TransferText(row->eventDesc);
}

// The row is looked up first because SetDeatil and UpdateUI read it without a check.
void ShipTradeDetailPanel::SetData(const ShipTradeData::Trade& trade) {
  data = trade;
  dict = trade ? tableShipTradeTaskDao.GetById(trade->tradeId) : nullptr;
  if (!dict) return;
  SetDeatil();
  UpdateUI();
  rewards = CommonMethod::ParseItemBase(dict->previewRewards);
  // The ship is not known here, so the additions of the former voyage are hidden until
  // UpdateAdditionRewards is called.
  additions.SetActive(false);
}

void ShipTradeDetailPanel::SetDeatil() {
  // The amount of INFORMATION_VALUE among the full rewards, not the previewed ones; a voyage
  // without it shows 0.
  const auto learned = Find(CommonMethod::ParseItemBase(dict->rewards), &msg::ItemBase::type, INFORMATION_VALUE);
  titleText = std::string(dict->name);
  tradeIcon = std::string(dict->icon);
  tradeItemIcon = std::string(ShipTradeData::GetItemIconNameByQuality(dict->quality));
  tradeLevelText = T("ShipTradeQuality" + std::to_string(dict->quality));
  tradeTimeText = std::to_string(dict->voyage) + T("NauticalMile");
  tradeFoodText = int{dict->costFood};
  tradeExpText = learned ? int{learned->num} : 0;
  shareBtn.SetActive(dict->tradeType == msg::TradeType::MYSTERY_TRADE);
}

void ShipTradeDetailPanel::UpdateUI() {
  const int state = data->tradeState;
  // Description and log take turns: up to TRADE_CAN_GET the description is shown, after that the
  // log.
  const bool hasLog = state > TRADE_CAN_GET;
  tradeDescText.SetActive(!hasLog);
  tradeDescText = std::string(dict->tradeDesc);
  tradeEventRoot.SetActive(hasLog);
  startTimeText = T("ShipGoOutStart", ClockOf(data->startTime));
  tradeEvent.Show(data->events, [](TradeRecordCell& line, const auto& event) { line.SetRecord(*event); });
  detailBtn.SetActive(!isPageSailing);
  autoBtn.SetActive(state == TRADE_CAN_GET && !isPageSailing);
  rewardBtn.SetActive(state == TRADE_FINISH);
  isDoing.SetActive(state == TRADE_DOING);
  countDownTimeText = data->endTime;
}

// Without a voyage the list is empty, which clears the icons and hides their frame.
void ShipTradeDetailPanel::UpdateAdditionRewards(int shipId) {
  const ItemList more = data ? ShipTradeData::GetAdditionRewards(*data, shipId) : ItemList();
  additionRewards = more;
  additions.SetActive(!more.empty());
}

static void LeaveQuickPage() {
  if (PageManager::Instance().IsOpen("ShipTradeQuickPage")) ClosePage("ShipTradeQuickPage");
}

void ShipTradeDetailPanel::OnDetailBtn() {
  // Copied before the quick page closes, as the panel may belong to that page and its fields may
  // not outlast it.
  const auto trade = data;
  LeaveQuickPage();
  OpenPage<ShipTradeDetailPage>(trade);
}

void ShipTradeDetailPanel::OnGetRewardBtn() {
  const auto trade = data;
  LeaveQuickPage();
  ShipTradeData::Instance().SendGetShipTradeRewards(*trade);
}

void ShipTradeDetailPanel::OnClickShareBtn() { OpenPage<TradeSharePage>(data); }

// The best ship that lies idle and has food enough.
void ShipTradeDetailPanel::OnAutoTradeBtn() {
  auto ships = Role().GetAllCanTradeShip();
  // Highest itemSubLevel first, then lowest shipId: levels 2, 3, 3 with ids 10, 12, 11 give 11,
  // 12, 10. At a cost of 30, with 20 food on ship 11 and 35 on ship 12, ship 12 sails.
  std::ranges::stable_sort(ships, {}, [](const auto& ship) { return std::pair(-ship->itemSubLevel, ship->shipId); });
  const auto ready = Find(ships, [this](const ShipData& ship) { return ship.food >= dict->costFood; });
  // Tells having no idle ship at all apart from having idle ships with too little food.
  if (!ready) return Tip(T(ships.empty() ? "ShipTrade_NotHaveIdleShips" : "ShipTrade_NotHaveEnoughFood"));
  Ask(msg::CSGoOut{.tradeGuid = data->guid, .shipGuid = ready->guid, .tradeId = data->tradeId});
}
