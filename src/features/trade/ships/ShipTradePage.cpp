/*
 * Shows the world map with the ordinary voyage of each region, and beside it a page for one voyage
 * or for the mystical one. Both pages read the shared ShipTradeData and redraw on
 * Update_ShipTrade_Info; the map passes the other page nothing but the voyage in its parameters,
 * where none means the mystical one. The map first asks for the regions, builds its items, and
 * only then asks for the voyages. A detail reply that is marked as a refresh also lets the offers
 * appear one by one.
 */
#include "features/trade/ships/ShipTradePage.h"

#include "data/player/PlayerRoleData.h"
#include "data/red_points/RedPointTips.h"
#include "data/ships/ShipData.h"
#include "engine/nodes/ShownMeanwhile.h"
#include "features/guide/GuideWord.h"
#include "features/rewards/ShowReceived.h"
#include "features/trade/Events.h"
#include "features/trade/ships/ShipTradeListPage.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableShipBlo.h"
#include "queries/TableWorldMapBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageManager.h"
#include "ui/red_points/RedPointComponent.h"
#include "ui/shared_pages/ExplainPage.h"
#include "ui/tweens/UGUITweens.h"

using enum msg::TradeState;

static Class<WorldMapItem> worldMapItemEntry{"WorldMapItem"};
static PageClass<ShipTradePage> shipTradePageEntry{"ShipTradePage", FullPage};
static PageClass<ShipTradeQuickPage> shipTradeQuickPageEntry{"ShipTradeQuickPage", PopUp};
// The lambda reads the name when it is called, so the word follows whichever region ShowTrades
// chose last.
static const GuideWord tradeRegion{"$ShipTradeObjNam$", [] { return ShipTradePage::GuideHookName; }};

static ShipTradeData& Trades() { return ShipTradeData::Instance(); }

// --- a region

void WorldMapItem::SetMapData(const TableWorldMap& row, bool isUnlock) {
  mapId = row.id;
  // ShowTrades hands this name to the guide, and its fallback MAP_8 relies on the same form: the
  // region with id 8 is named MAP_8.
  node.SetName("MAP_" + std::to_string(mapId));
  mapIcon = std::string(row.mapIcon);
  mapNameText = isUnlock ? std::string(row.mapName) : "?";
  locked.SetActive(!isUnlock);
  Select(false);
  SetTradeData(nullptr);
}

void WorldMapItem::SetTradeData(const ShipTradeData::Trade& trade) {
  // Kept even if the table has no row for it: the marks then stay off, but ClickMap and CanGet
  // still go by the voyage's state.
  data = trade;
  const auto* row = trade ? tableShipTradeTaskDao.GetById(trade->tradeId) : nullptr;
  // -1 stands for no state, so a region without a voyage shows none of the four marks.
  const int state = row ? int{trade->tradeState} : -1;
  offer.SetActive(state == TRADE_CAN_GET || state == TRADE_CANNOT_GET);
  atSea.SetActive(state == TRADE_DOING);
  isBack.SetActive(state == TRADE_FINISH);
  done.SetActive(state == TRADE_DONE);
  // MarkLeft lights this when a ship sets out. It may stay lit only while the voyage is at sea.
  if (state != TRADE_DOING) goOutUI.SetActive(false);
  // From here on row is needed. Without it icon, quality and time keep their last contents.
  if (!row) return;
  icon = std::string(ShipTradeData::GetItemIconNameByQuality(row->quality));
  qualityText = T("ShipTradeQuality" + std::to_string(row->quality));
  if (state == TRADE_DOING) timeText = trade->endTime;
}

void WorldMapItem::Arrive() {
  // Slightly shorter than the half second that ShowNewTrades waits, so one offer has grown before
  // the next begins.
  constexpr float duration = 0.45f;
  offer->SetLocalScale(Vec3::zero);
  UGUITweenScale::Begin(*offer, duration, Vec3::one);
  // Quality 3 and above gets the effect as well; quality 2 only grows.
  constexpr int best = 3;
  const auto* row = data ? tableShipTradeTaskDao.GetById(data->tradeId) : nullptr;
  if (row && row->quality >= best)
    UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_ShipTrade_Refresh, offer);
}

bool WorldMapItem::CanGet() const {
  // No voyage counts as a done one, so the result is false. TRADE_CANNOT_GET counts even without a
  // ship, while TRADE_CAN_GET needs a fleet, just as ClickMap refuses it without one.
  const int state = data ? int{data->tradeState} : int{TRADE_DONE};
  return state == TRADE_CANNOT_GET || (state == TRADE_CAN_GET && !Role().GetHaveShipFleets().empty());
}

void WorldMapItem::ClickMap() {
  const int state = data ? int{data->tradeState} : -1;
  if (!data) return Tip(T("NoShipTrade"));
  if (state == TRADE_DONE) return Tip(T("ShipTradeDone"));
  // The reward is asked for at once; the page beside the map is not opened.
  if (state == TRADE_FINISH) return Trades().SendGetShipTradeRewards(*data);
  if (state == TRADE_CAN_GET && Role().GetHaveShipFleets().empty()) return Tip(T("HasNoMoreShip"));
  onOpen(*this);
}

// --- the world

void ShipTradePage::DoOpen() {
  QXPage::DoOpen();
  // The name is static and outlives the page, so what an earlier opening left must go.
  GuideHookName.clear();
  // With nothing known, ShowKnown sets the bar without running it up from an old value.
  known.reset();
  maxFinishedTip.SetActive(false);
  uiMask.SetActive(false);
  PinRedPoint(myTradeBtn->node, msg::RedPointType::SHIP_TRADE_NORMAL_TRADE_CAN_GET_REWARD);
  PinRedPoint(mysticalBtn->node, msg::RedPointType::SHIP_TRADE_MYSTERY_TRADE_CAN_GET_REWARD);
  On(CommonEvent::Update_ShipTrade_Info, &ShipTradePage::ShowTrades);
  On([this](const msg::SCGetTradeDetail& reply) {
    timeText = reply.nextRefreshTime;
    if (reply.isRefresh == 1) Run(ShowNewTrades());
  });
  On([this](const msg::SCGoOut& reply) {
    Select(nullptr);
    // Each item is told, so a mark from an earlier departure goes out as the new one lights. A
    // reply without info gives tradeId 0.
    for (const auto& item : maps) item->MarkLeft(FieldOr(reply.info, &msg::TradeInfo::tradeId, 0));
  });
  // Comes last, so that the listeners above are in place before a reply can arrive.
  Run(Fetch());
}

// What slid in beside the map goes with it.
void ShipTradePage::DoClose(bool immediately) {
  if (PageManager::Instance().IsOpen("ShipTradeQuickPage")) ClosePage("ShipTradeQuickPage");
  QXPage::DoClose(immediately);
}

void ShipTradePage::NotifyCoverPageRemove() {
  QXPage::NotifyCoverPageRemove();
  Select(nullptr);
}

void ShipTradePage::Select(const WorldMapItem* chosen) {
  for (const auto& item : maps) item->Select(item.Get() == chosen);
}

Routine ShipTradePage::Fetch() {
  const auto reply = co_await Ask(msg::CSGetOpenWorldMaps{});
  if (!reply) co_return;
  // Otherwise the handles of an earlier fill would stay in front of the new ones.
  maps.clear();
  map.Show(TableWorldMapBlo::GetAllMaps(), [&](WorldMapItem& item, const TableWorldMap* row) {
    const auto region = Find(reply->worldMaps, &msg::WorldMap::mapId, row->id);
    item.onOpen = {this, &ShipTradePage::OnClickMapItem};
    // A region that the reply doesn't mention counts as locked, like one that is not open.
    item.SetMapData(*row, region && region->open);
    maps.emplace_back(&item);
  });
  // Asked only once maps is filled, because ShowTrades walks that list and would find no item to
  // give a voyage to. The answer is not awaited here; the listeners from DoOpen take it.
  Ask(msg::CSGetTradeDetail{});
}

void ShipTradePage::ShowTrades() {
  GuideHookName.clear();
  for (const auto& item : maps) {
    const auto isHere = [&](const msg::TradeInfo& trade) {
      const auto* row = tableShipTradeTaskDao.GetById(trade.tradeId);
      // A voyage of another type in the same region is passed over, as is one without a table row.
      return trade.worldMapId == item->mapId && row && row->tradeType == msg::TradeType::NORMAL_TRADE;
    };
    // Where nothing matches, the item gets none, which also clears a voyage that has gone.
    item->SetTradeData(Find(Trades().tradeInfoList, isHere));
    // The first region in map order wins; later ones don't replace it.
    if (GuideHookName.empty() && item->CanGet()) GuideHookName = item->node.Name();
  }
  if (GuideHookName.empty()) GuideHookName = "MAP_8";  // where the first trade begins
  toDayDoneNumText = fmt::format("{}/{}", Trades().toDayDoneNum, int{TableConfig::ShipTradeMaxCanDoNum});
  maxFinishedTip.SetActive(Trades().GetFinishedTradeCount() >= TableConfig::ShipTradeMaxDoneNormalTrade);
  On_Refresh_MyStical_Trade();
}

// One region after the other.
Routine ShipTradePage::ShowNewTrades() {
  const ShownMeanwhile cover(*uiMask);
  for (const auto& item : std::vector(maps)) {  // the list may be filled anew meanwhile
    // Fetch may rebuild the map during the waits. The copied list keeps the loop valid, and
    // handles to items that are gone are skipped here.
    if (!item || !item->data) continue;
    item->Arrive();
    // Skipped regions cost no time: three offers take 1.5 seconds in all.
    co_await Seconds{0.5f};
  }
}

void ShipTradePage::On_Refresh_MyStical_Trade() {
  const auto& trade = Trades().mySticalTrade;
  const auto* row = trade ? tableShipTradeTaskDao.GetById(trade->TradeId) : nullptr;
  // Without a row there is nothing to measure against, unless all is done: then limit stays 0, the
  // bar is full and the text empty.
  if (!trade || (!row && !trade->IsAllDone())) return;
  const int limit = row ? int{row->limit} : 0;
  // Progress 3 of 5 gives 0.6. Progress 7 of 5 is cut to 1 for the bar, though the text still says
  // 7/5. A limit of 0 gives 1 and avoids the division.
  ShowKnown(limit > 0 ? std::min(1.0f, static_cast<float>(trade->CurProgress) / static_cast<float>(limit)) : 1);
  progressText = row ? fmt::format("{}/{}", trade->CurProgress, limit) : "";
}

// The next voyage for the well-informed begins anew.
void ShipTradePage::ShowKnown(float part) {
  // Stores the new value and yields the old one. From 0.2 to 0.6 the bar runs on from 0.2; from
  // 0.8 to 0.2 it starts again at 0. An unchanged value returns early, so the effect for a full
  // bar isn't repeated by each update.
  const auto before = std::exchange(known, part);
  if (!before) return curProgres->SetProgress(part, true);
  if (part == *before) return;
  curProgres->SetProgress(part < *before ? 0 : *before, part, 0.2f);
  if (part >= 1) UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Maoyi_Progress_Full, &curProgres->node);
}

void ShipTradePage::OnClickMapItem(WorldMapItem& chosen) {
  Select(&chosen);
  OpenPage<ShipTradeQuickPage>({chosen.data});
}

void ShipTradePage::OnClickMysticalTradeBtn() {
  const auto& trade = Trades().mySticalTrade;
  // ShowMystical would close the page at once in this case, so the tip is given instead of opening
  // it.
  if (trade && trade->IsAllDone()) return Tip(T("MySticalTradeDoneTip"));
  OpenPage<ShipTradeQuickPage>({});
}

void ShipTradePage::MyTradeBtn() { OpenPage<ShipTradeListPage>({ShipTradeListType::Execution}); }
void ShipTradePage::ExplainLevels() { OpenPage("TradeExplainPage"); }
void ShipTradePage::Introduction() { OpenPage("ExplainPage", ExplainPageParam{.type = ExplainType::ShipTrade}); }

// --- beside the map

ShipTradeQuickPageParams ShipTradeQuickPage::Sample() {
  Ask(msg::CSGetTradeDetail{});
  return {};
}

void ShipTradeQuickPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::Update_ShipTrade_Info, &ShipTradeQuickPage::UpdateTrade);
  On([](const msg::SCGoOut& reply) {
    const auto ship = reply.info ? Role().GetShipDataByGuid(reply.info->shipUid) : nullptr;
    if (ship) Tip(T("ShipTrade_OnGoOut", std::string(ship->shipName)));
  });
  ShowWanted();
}

void ShipTradeQuickPage::ShowWanted() {
  shown = Param<ShipTradeQuickPageParams>().data;
  if (shown)
    ShowTrade(shown);
  else
    ShowMystical();
}

void ShipTradeQuickPage::ShowTrade(const ShipTradeData::Trade& trade) {
  // Remembered so that UpdateTrade follows this voyage from now on, even if the page was opened
  // for the mystical one.
  shown = trade;
  mysticalTrade.SetActive(false);
  detailPanel->node.SetActive(true);
  detailPanel->SetData(trade);
}

void ShipTradeQuickPage::UpdateTrade() {
  if (!shown) return ShowMystical();
  // If the voyage is no longer found, the panel stays as it last was.
  if (const auto trade = Trades().GetTradeInfoByGuid(shown->guid)) ShowTrade(trade);
}

void ShipTradeQuickPage::ShowMystical() {
  const auto& trade = Trades().mySticalTrade;
  // An update can bring this about while the page is open, which then closes.
  if (trade && trade->IsAllDone()) return Close();
  const auto* row = trade ? tableShipTradeTaskDao.GetById(trade->TradeId) : nullptr;
  detailPanel->node.SetActive(false);
  mysticalTrade.SetActive(row != nullptr);
  if (!row) return;
  // Decides between two sets of nodes: at 4 of 5 the description and the detail button show, at 5
  // of 5 the full text and the reward button.
  const bool isFull = trade->CurProgress >= row->limit;
  nameText = std::string(row->name);
  tradeDescText = std::string(row->tradeDesc);
  infoValDesc = T("Mystical_Trade_Progress", int{row->limit});
  progress->SetFill(row->limit > 0
                        ? std::min(1.0f, static_cast<float>(trade->CurProgress) / static_cast<float>(int{row->limit}))
                        : 1);
  progressValue = fmt::format("{}/{}", trade->CurProgress, int{row->limit});
  infoValDesc.SetActive(!isFull);
  mysticalDetailBtn.SetActive(!isFull);
  FullDetails.SetActive(isFull);
  mysticalRewardBtn.SetActive(isFull);
  mysticalRewards = CommonMethod::ParseItemBase(row->previewRewards);
}

// Ordinary voyages teach what is still missing.
void ShipTradeQuickPage::OnDetailBtn() {
  // The order is the priority: a finished voyage comes before one that can be taken, and that
  // before one at sea.
  for (const auto state : {TRADE_FINISH, TRADE_CAN_GET, TRADE_DOING})
    if (const auto trade = Trades().FirstIn(state)) return ShowTrade(trade);
  Tip(T("ShipTrade_Done_tips"));
}

Routine ShipTradeQuickPage::GetReward() {
  const auto reply = co_await Ask(msg::CSGetMysticalTradeReward{});
  if (!reply) co_return;
  ShowRedPoint(msg::RedPointType::SHIP_TRADE_MYSTERY_TRADE_CAN_GET_REWARD, false);
  ShowReceived(reply->rewards);
  // Asks for the state after the reward without waiting; the page redraws when the update event
  // comes.
  Ask(msg::CSGetMysticalTradeInfo{});
}
