/*
 * Shows one union auction beside its list: the item, the bids, the time left and the player's own
 * bid. InitPart takes a whole sale and starts its countdown, while RefreshPart applies the reply
 * to a bid and leaves the countdown alone. Both go through ShowItem, which sets the price to beat
 * and resets the player's bid to 1. When the time runs out the server is asked for the next phase,
 * and EndPhase covers the case that the phase is already over.
 */
#include "features/union/market/AuctionHourseRight.h"

#include "base/Numbers.h"
#include "common/ShopDataMethod.h"
#include "data/common/ChatMarkup.h"
#include "data/common/Currencies.h"
#include "data/common/Times.h"
#include "data/player/PlayerCoinData.h"
#include "data/player/PlayerData.h"
#include "features/union/Events.h"
#include "framework/events/EventManager.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/MessageBoxManager.h"
#include "ui/widgets/NumberPad.h"

static Class<AuctionHourseRight> auctionHourseRightEntry{"AuctionHourseRight"};

using enum msg::ItemBaseType;

namespace {
enum SaleState { Announced, Open, Deciding, NotLively };  // the last: too few members were there

constexpr int shopAuction = 1;  // the `shopSaleType` of the shop's own; the others sell what sea fights brought

int64_t UnionCoins() { return Coins().GetCoinValue(UNIONCOIN); }
}

void AuctionHourseRight::InitPart(const msg::Ref<msg::UnionShopSaleInfo>& sale, SaleType type) {
  info = sale;
  saleType = type;
  node.SetActive(true);
  ShowItem(info->itemInfo, info->auctionInfo);
  // The range check also guards the index into captions. The block must follow ShowItem, which
  // always enables the bid button, so that a sale yet to come can disable it again.
  if (const int state = info->state; state >= Announced && state <= NotLively) {
    constexpr const char* captions[] = {"Auction_start_leftTime", "auction_finish_leftTime",
                                        "Auction_Refresh_Finishing", "Auction_start_leftTime"};
    const bool isToCome = state == Announced || state == NotLively;
    // In the Announced state the shop's own auction hides its item, while a sale of sea fight
    // goods already shows it. Deciding hides it for both.
    const bool showsItem = state == Open || (isToCome && info->shopSaleType != shopAuction);
    contentRoot.SetActive(showsItem);
    notHave.SetActive(!showsItem);
    stateTable.SetActive(state == NotLively);
    stateText = T("Auction_no_liveness");
    auctionBtn->SetInteractable(!isToCome);
    timeLable = T(captions[state]);
  }
  StartTime();
}

void AuctionHourseRight::RefreshPart(const msg::SCShopSale& reply) {
  if (!info) return;
  UpdateMoneyInfo();
  const bool isGoingOn = !reply.auctionInfo.empty() || reply.currAuctionShop;
  const bool showsItem = isGoingOn || reply.shopSaleType != 0;
  if (isGoingOn) ShowItem(reply.currAuctionShop ? reply.currAuctionShop : info->itemInfo, reply.auctionInfo);
  contentRoot.SetActive(showsItem);
  notHave.SetActive(!showsItem);
  timeLable = T(isGoingOn ? "auction_finish_leftTime" : "Auction_start_leftTime");
}

void AuctionHourseRight::ShowItem(const msg::Ref<msg::AuctionItem>& item, const Bids& bids) {
  // The last entry counts as the leading bid; it sets the price, the name shown and the least next
  // bid.
  infos = bids.empty() ? nullptr : bids.back();
  RefrshHistory(bids);
  auctionBtn->SetInteractable(true);
  curPrice = infos ? infos->auctionPrice : 0;
  autionPersion = infos ? ChatMarkup::OfName(infos->name) : "";
  coinKit = CommonMethod::GetCoinUIIcon(UNIONCOIN, 0);
  UpdateMoneyInfo();
  if (!item || item->reward.empty()) return;
  const msg::ItemBase& thing = *item->reward[0];
  itemId = thing.id;
  icon = thing;
  titleName = ShopDataMethod::GetGoodNameText(&thing);
  context = ShopDataMethod::GetGoodDesText(thing.id, thing.type);
  rangeCount = item->minAdd;
  startPrices = item->starPrice;
  startPrice = startPrices;
  minRange = rangeCount;
}

void AuctionHourseRight::RefrshHistory(const Bids& bids) {
  history.Show(bids, [](HistoryCell& cell, const auto& bid) { cell.InitData(*bid); });
}

// --- the player's bid

void AuctionHourseRight::UpdateMoneyInfo() {
  m_MaxPriceCount = UnionCoins();
  SetBid(1);
}

void AuctionHourseRight::SetBid(int64_t bid) {
  // The lower bound is applied last and wins. With 0 coins the bid is still 1, and both buttons go
  // dead, as 1 is neither below 0 nor above 1.
  m_curPriceCount = std::max<int64_t>(std::min(bid, m_MaxPriceCount), 1);
  addBtn->SetInteractable(m_curPriceCount < m_MaxPriceCount);
  subBtn->SetInteractable(m_curPriceCount > 1);
  myPrice = *m_curPriceCount;
}

void AuctionHourseRight::OnFrame() {
  if (std::exchange(haveMoneyNum, UnionCoins()) != haveMoneyNum) haveMoney = haveMoneyNum;
}

void AuctionHourseRight::OnClickPad() {
  NumberPad::Open(*this, {.most = m_MaxPriceCount, .least = 1, .changed = {this, &AuctionHourseRight::SetBid}});
}

Routine AuctionHourseRight::Bid() {
  // With a leading bid of 100 and a step of 10, 109 is refused and 110 accepted. The first bid has
  // to exceed the starting price: at 50, only 51 or more will do.
  const bool isTooLow = infos ? m_curPriceCount < infos->auctionPrice + rangeCount : m_curPriceCount <= startPrices;
  if (isTooLow) co_return Tip(T("aution_price_Lower"));
  // Built before the question is asked, because a refresh during the wait resets the bid to 1. The
  // player thus sends the price they confirmed.
  const msg::CSShopSale request{.shopSaleType = info->shopSaleType, .auctionPrice = ToInt<int>(m_curPriceCount)};
  const MessageBox question{
      .title = T("Tip"), .content = T("union_auction_up_price_self"), .boxType = BoxType::TwoButtom};
  // Asked only if the player already holds the leading bid and would outbid themselves.
  if (infos && infos->playerId == Me().playerId && !co_await Confirm(question)) co_return;
  Ask(request);
}

// --- the phases of a sale

void AuctionHourseRight::OnEnable() {
  if (info) StartTime();
}

void AuctionHourseRight::StartTime() {
  // A question still pending from the former phase would otherwise be sent on top of the new one.
  asking.Stop();
  const bool isOver = info->stopTime <= ServerTimerTool::CurrentUTCJavaTime();
  // A countdown that runs out asks at once. If the time had already passed, the callback stays
  // empty and EndPhase sets the pace, so that a stop time still in the past does not cause
  // question after question without a pause.
  const auto whenOver = isOver ? Callback<void()>() : [this] { asking = Run(AskAgain(0)); };
  leftTime->CountTo(info->stopTime, &CommonMethod::HourClock, whenOver);
  if (isOver) EndPhase();
}

// The next phase is late.
void AuctionHourseRight::EndPhase() {
  const int state = info->state;
  if (state < Announced || state > NotLively) return;
  const bool isOfShop = info->shopSaleType == shopAuction;
  // Decides the caption and whether to ask again. The shop's own auction asks after 5 seconds in
  // each state. A sea fight sale does so only while it is yet to come; in Open or Deciding it
  // shows a box instead, and confirming that raises On_Union_FightSale_End.
  const bool isEnding = state == Open || (state == Deciding && !isOfShop);
  auctionBtn->SetInteractable(false);
  timeLable = T(isEnding ? "Auction_Refresh_Finishing" : "Auction_Refresh_Starting");
  if (isOfShop || !isEnding) {
    constexpr float patience = 5;
    asking = Run(AskAgain(patience));
    return;
  }
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"),
       .content = T("FightSaleContent"),
       .callback = IfConfirmed([] { EventManager::TriggerEvent(CommonEvent::On_Union_FightSale_End); }),
       .destorySame = true});
}

Routine AuctionHourseRight::AskAgain(float seconds) {
  co_await Seconds{seconds};
  Ask(msg::CSGetUnionShopSaleInfo{.SaleSystemType = std::to_underlying(saleType)});
}

template ClassInfo& ClassInfo::Of<AuctionHourseRight>();
