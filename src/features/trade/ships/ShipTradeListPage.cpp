/*
 * Lists voyages under four tabs and leads from a row to its reward, its detail page or a hint.
 * OnClickTab clears the page and has the shown list fetched; Fetch asks the server and passes the
 * reply to ShowTrades, or to ShowShared for the voyages that the player has shared. Both keep
 * their cells in a vector, so that later events can find and update a single row. Since replies
 * arrive later, curType decides whether one may still be drawn.
 */
#include "features/trade/ships/ShipTradeListPage.h"

#include "data/common/ChatMarkup.h"
#include "data/common/Times.h"
#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "data/ships/ShipData.h"
#include "engine/device/Preferences.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "features/trade/Events.h"
#include "features/trade/ships/ShipTradeDetailPage.h"
#include "features/trade/ships/ShipTradeSidePages.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "queries/TableShipBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/shared_pages/ExplainPage.h"

using enum msg::TradeState;
using enum ShipTradeListType;

static Class<ShipTradeListItem> shipTradeListItemEntry{"ShipTradeListItem"};
static Class<CompletedPlayerItem> completedPlayerItemEntry{"CompletedPlayerItem"};
static Class<MySurveyTradeItem> mySurveyTradeItemEntry{"MySurveyTradeItem"};
static PageClass<ShipTradeListPage> shipTradeListPageEntry{"ShipTradeListPage", FullPage};

// --- a voyage

void ShipTradeListItem::SetData(int index, const ShipTradeData::Trade& trade, Selected selected) {
  data = trade;
  action = std::move(selected);
  const auto* row = tableShipTradeTaskDao.GetById(trade->tradeId);
  const int state = trade->tradeState;
  const auto ship = Role().GetShipDataByGuid(trade->shipUid);
  const bool isMystical = row && row->tradeType == msg::TradeType::MYSTERY_TRADE;
  // Without a ship assigned, a general picture is used.
  shipIcon = ship ? std::string(ship->shipIcon) : "ship";
  // Mystical voyages form a numbered chain, so the third shows "3. " before its name.
  nameText = row ? (isMystical ? std::to_string(index) + ". " : "") + std::string(row->name) : "";
  typeText.SetActive(row && row->tradeType != msg::TradeType::NORMAL_TRADE);
  if (row) typeText = T("ShipTradeType" + std::to_string(row->tradeType));
  shareText.SetActive(!trade->shareName.empty());
  shareText = T("ShareSurveyTrade", ChatMarkup::OfName(trade->shareName));
  const bool isTip = row && row->tradeType == msg::TradeType::RESEARCH_TRADE;
  // Research voyages take the amount from their table row, the others have it worked out by
  // ShipTradeData. At 0 the text is hidden.
  const int learned = isTip ? int{row->infoVal} : ShipTradeData::GetShipTradeInfValByTradeId(*trade);
  infValText.SetActive(learned > 0);
  infValText = T("AddShipTradeInfVal", learned);
  limitText.SetActive(isMystical && state < TRADE_DOING);
  const int known = ShipTradeData::Instance().infoVal;
  // The row is not null where isMystical holds. With a limit of 50 and 30 known, the text is 30/50
  // and the voyage is locked; with 50 known the lock goes and the text says it can be received.
  const bool mayFollow = state == TRADE_CAN_GET || (isMystical && known >= row->limit);
  if (isMystical) limitText = mayFollow ? T("ReceiveTrade") : fmt::format("{}/{}", known, int{row->limit});
  voyageText.SetActive(isTip && state < TRADE_DOING);
  if (isTip) voyageText = CommonMethod::HourClock(TimeSpan::FromMilliseconds(row->costTime));
  rewards = CommonMethod::ParseItemBase(row ? row->previewRewards : "");
  timeText.SetActive(state == TRADE_DOING);
  if (state == TRADE_DOING) {
    // When the time is up the row draws itself again as finished. It passes a copy of data, so
    // that the trade parameter does not refer to the member being overwritten, and as the state is
    // no longer TRADE_DOING no new countdown starts.
    timeText->CountTo(trade->endTime, {}, [this, index] {  // she is home, also before the server says so
      data->tradeState = TRADE_FINISH;
      SetData(index, ShipTradeData::Trade(data), action);
    });
  }
  getRewards.SetActive(state == TRADE_FINISH);
  doneTips.SetActive(state == TRADE_DONE);
  locked.SetActive(state == TRADE_CANNOT_GET && !mayFollow);
  sheredTips.SetActive(trade->isShared == 1);
  // Sharing is offered once a mystical voyage is under way or beyond, and only until it has been
  // shared.
  sharedBtn.SetActive(isMystical && state >= TRADE_DOING && trade->isShared == 0);
}

void ShipTradeListItem::OnClickSharedBtn() { OpenPage<TradeSharePage>(data); }

// --- what others made of it

void CompletedPlayerItem::SetData(const msg::CompletedMySharedPlayerInfo& info) {
  playerId = info.playerId;
  headIcon = std::string(info.headIcon);
  nameText = ChatMarkup::OfName(info.playerName);
  levelText = fmt::format("Lv{}", int{info.palyerLevel});
  invalText = int{info.getInVal};
  const bool isFriend = FriendData::IsFriend(playerId);
  friendImage.SetActive(isFriend);
  addFriendBtn.SetActive(!isFriend);
  // Cells are used again for other players, so a hint left from an earlier one is taken away.
  sendTip.SetActive(false);
}
// Only sends the request. The card changes when the list page hears Add_Friend_Suc and hands the
// player's id down through ReceiveFriend.
void CompletedPlayerItem::OnClickAddFirendBtn() { FriendData::CSApplyContacterRequest(Me().serverId, playerId); }

void MySurveyTradeItem::SetData(int index, const msg::MySharedTradeInfo& shared) {
  const auto* row = tableShipTradeTaskDao.GetById(shared.mysteryTradeId);
  nameText = fmt::format("{}. {}", index, row ? std::string(row->name) : "");
  infoValText = int{shared.getInVal};
  progress =
      T("SharedTradeProgress", static_cast<int>(shared.players.size()), int{TableConfig::ShipTradeSurveyTaskMaxCanGet});
  // Emptied before the cells are shown again, or entries from the former voyage would remain in
  // it.
  allItems.clear();
  player.Show(shared.players, [this](CompletedPlayerItem& item, const auto& info) {
    item.SetData(*info);
    allItems.emplace_back(&item);
  });
}
// A voyage that nobody has completed yet has nothing to unfold and stays closed, even when
// selected.
void MySurveyTradeItem::Select(bool isSelect) { content.SetActive(isSelect && !allItems.empty()); }
void MySurveyTradeItem::ReceiveFriend(int64_t playerId) {
  for (const auto& item : allItems)
    if (item->GetPlayerId() == playerId) item->ApplicationSent();
}

// --- the lists

static std::string TabToReturnTo() { return fmt::format("ShipTradeListType#{}", Me().playerId); }

void ShipTradeListPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::Update_ShipTrade_Info, &ShipTradeListPage::FetchShown);
  // Marks the one row that was shared, without fetching the list again.
  On(CommonEvent::Share_ShipTrade_Suc, [this](int64_t guid) {
    for (const auto& item : items)
      if (item->GetTradeData()->guid == guid) item->SetShared();
  });
  On(CommonEvent::Add_Friend_Suc, [this](int64_t playerId) {
    for (const auto& item : sharedItems) item->ReceiveFriend(playerId);
  });
  // The tabs are set up once and kept when the page opens again. Their order must match the values
  // of ShipTradeListType, since OnClickTab converts the number directly.
  if (!tabs->IsInit())
    tabs->InitTab(
        {T("ShipTradeTab_Own"), T("ShipTradeTab_Mystical"), T("ShipTradeTab_Survey"), T("ShipTradeTab_Shared")},
        {this, &ShipTradeListPage::OnClickTab});
  // A remembered tab wins over the one asked for. Tabs count from 1 and types from 0: type 2
  // switches to tab 3, and OnClickTab takes the one off again.
  const int asked = std::to_underlying(Param<ShipTradeListPageParams>().type);
  tabs->SwitchTab(ThePreferences().Int(TabToReturnTo(), asked) + 1);
}

// Leaving by this button forgets the tab; if the page closes in another way, a remembered one is
// still there next time.
void ShipTradeListPage::OnClickClosePageBtn() {
  ThePreferences().Remove(TabToReturnTo());
  Close();
}

void ShipTradeListPage::OnClickTab(int tab) {
  curType = static_cast<ShipTradeListType>(tab - 1);
  // Only the tabs after Mystical are remembered. Choosing one of the first two removes the entry,
  // so the next opening follows its parameter.
  if (curType > Mystical) {
    ThePreferences().Set(TabToReturnTo(), std::to_underlying(curType));
  } else {
    ThePreferences().Remove(TabToReturnTo());
  }
  oneKeyBtn.SetActive(curType == Execution);
  refreshBtn.SetActive(curType == Survey);
  explainBtn.SetActive(curType == Mystical);
  maxFinishedTip.SetActive(false);
  countText = "";
  // Both lists are emptied at once, so that rows of the former tab do not stand under the new one
  // while the server answers.
  ShowTrades({});
  ShowShared({});
  noMoreTips = "";
  FetchShown();
}

// The type is fixed at the call, while curType can change during the wait. If the player goes from
// Execution to Survey before the reply comes, the reply is dropped instead of filling the wrong
// tab.
Routine ShipTradeListPage::Fetch(ShipTradeListType type, bool isRefresh) {
  if (type == Execution) {
    const auto reply = co_await Ask(msg::CSGetMyTradeList{});
    if (reply && type == curType) ShowTrades(reply->tradeList);
  } else if (type == Mystical) {
    const auto reply = co_await Ask(msg::CSGetMysteryTradeList{});
    // Stored even if the tab has changed, because it belongs to the captain and not to the list.
    // It must come before ShowTrades, whose rows compare it with their limits.
    if (reply) ShipTradeData::Instance().infoVal = reply->infoValue;
    if (reply && type == curType) ShowTrades(reply->tradeList);
  } else if (type == Survey) {
    const auto reply = co_await Ask(msg::CSGetSurveyTradeList{isRefresh ? 1 : 0});
    if (!reply || type != curType) co_return;
    ShowTrades(reply->tradeList);
    countText = fmt::format("{}/{}", int{reply->doneNum}, int{TableConfig::ShipTradeSurveyTaskMaxNum});
  } else if (const auto reply = co_await Ask(msg::CSGetMySharedTradeList{}); reply && type == curType) {
    ShowShared(*reply);
  }
}

// What waits to be collected stands first; a chain keeps its order.
void ShipTradeListPage::ShowTrades(std::vector<ShipTradeData::Trade> trades) {
  // Indexed by the value of curType, so the order must follow the enum.
  constexpr const char* emptyTexts[] = {"ShipTrade_NoneOfOwn", "ShipTrade_NoneOfOwn", "NoMoreSharedTrade",
                                        "NoMoreMySharedTrade"};
  const auto count = [&](msg::TradeState state) {
    return static_cast<int>(All(trades, &msg::TradeInfo::tradeState, int{state}).size());
  };
  if (curType == Execution) {
    // Higher states come first, and the stable sort keeps the server's order within a state. The
    // other tabs are not sorted.
    std::ranges::stable_sort(trades, std::greater(), [](const auto& trade) { return int{trade->tradeState}; });
    const int finished = count(TRADE_FINISH), most = TableConfig::ShipTradeMaxDoneNormalTrade;
    // With a maximum of 5, three finished voyages show 3/5; from five on the number is coloured
    // and the tip appears.
    countText = finished < most ? fmt::format("{}/{}", finished, most)
                                : fmt::format("<color=#B03900FF>{}</color>/{}", finished, most);
    maxFinishedTip.SetActive(finished >= most);
  } else if (curType == Mystical && !trades.empty()) {
    countText = fmt::format("{}/{}", count(TRADE_DONE), trades.size());
  }
  items.clear();
  tradeItem.Show(trades, [this](ShipTradeListItem& item, const auto& trade) {
    // Numbers start at 1 and come from the rows added so far, so items has to be cleared before
    // and extended after each row.
    const int number = static_cast<int>(items.size()) + 1;
    item.SetData(number, trade, [this, number](const auto& selected) { OnSelectTrade(selected, number); });
    items.emplace_back(&item);
  });
  noMoreTips = T(emptyTexts[std::to_underlying(curType)]);
  noMoreTips.SetActive(trades.empty() && curType != MySurvey);
}

void ShipTradeListPage::ShowShared(const msg::SCGetMySharedTradeList& reply) {
  sharedItems.clear();
  sharedItem.Show(reply.list, [this](MySurveyTradeItem& item, const auto& shared) {
    item.SetData(static_cast<int>(sharedItems.size()) + 1, *shared);
    // Selecting one voyage closes the others, so at most one is unfolded.
    item.func = [this](MySurveyTradeItem& chosen) {
      for (const auto& each : sharedItems) each->Select(each.Get() == &chosen);
    };
    // True for the first row only, as the row is added to sharedItems afterwards; that one starts
    // unfolded.
    item.Select(sharedItems.empty());
    sharedItems.emplace_back(&item);
  });
  if (curType == MySurvey) noMoreTips.SetActive(reply.list.empty());
}

void ShipTradeListPage::OnSelectTrade(const ShipTradeData::Trade& trade, int number) {
  const auto* row = tableShipTradeTaskDao.GetById(trade->tradeId);
  // A finished voyage is collected right from the list, without opening its page.
  if (trade->tradeState == TRADE_FINISH) return ShipTradeData::Instance().SendGetShipTradeRewards(*trade);
  const bool isKnowingEnough = row && ShipTradeData::Instance().infoVal >= row->limit;
  // Enough knowledge but still not open means that the chain holds it back: pressing number 4
  // gives a tip that names number 3. With too little knowledge the detail page opens instead.
  if (trade->tradeState == TRADE_CANNOT_GET && isKnowingEnough)
    return Tip(T("MysticalShipTradeReceiveTips", number - 1));
  OpenPage<ShipTradeDetailPage>(trade);
}

void ShipTradeListPage::OnClikcRefreshBtn() {
  constexpr int64_t pause = 3000;
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // Rounded up to whole seconds: 1200 ms left gives 2, and 1 ms still gives 1, so the tip does not
  // say 0.
  if (now < canRefreshAt) return Tip(T("RefreshTradeTips", (canRefreshAt - now + 999) / 1000));
  // Counted from the press and not from the reply, so quick presses cannot send several requests
  // while one is on its way.
  canRefreshAt = now + pause;
  Run(Fetch(Survey, true));
}

void ShipTradeListPage::OnClickExplainBtn() {
  OpenPage("ExplainPage", ExplainPageParam{.type = ExplainType::MysticalShipTrade});
}
