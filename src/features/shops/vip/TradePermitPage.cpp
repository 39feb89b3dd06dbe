/*
 * Shows one of two month cards, picked by the page's parameter, and starts its payment. DoOpen
 * registers the reply handlers before it asks the server; name and icon are set at once, while
 * price, days left and benefits wait for the reply. A reply with a card goes through ShowCard,
 * which also stores the paymentId that OnCharge sends. A recharge refresh asks again, so a card
 * just bought changes its look.
 */
#include "features/shops/vip/TradePermitPage.h"

#include "features/recharge/Events.h"
#include "features/recharge/PriceText.h"
#include "features/recharge/RechargeData.h"
#include "tables/TableConfig.h"

static PageClass<TradePermitPage> tradePermitPageEntry{"TradePermitPage"};

void TradePermitPage::DoOpen() {
  QXPage::DoOpen();
  On(&TradePermitPage::SCGetMonthCardActivity);
  On(&TradePermitPage::SCGetSpecialMonthCardActivity);
  On(CommonEvent::On_RefreshRechargePage, &TradePermitPage::RequestMonthCard);
  pageTween->PlayForward();
  cardType = Params().GetOr(int{msg::MonthCardType::None});
  // Hidden until a reply has filled paymentId, as OnCharge has nothing to send before that.
  chargeBtn.SetActive(false);
  RequestMonthCard();
  SetPageInfo();
}

void TradePermitPage::RequestMonthCard() {
  if (cardType == msg::MonthCardType::TRADE) Ask(msg::CSGetMonthCardActivity{});
  if (cardType == msg::MonthCardType::HOMELAND) {
    Ask(msg::CSGetSpecialMonthCardActivity{.monthCardType = msg::MonthCardType::HOMELAND});
  }
}

void TradePermitPage::SetPageInfo() {
  const bool isHome = cardType == msg::MonthCardType::HOMELAND;
  if (!isHome && cardType != msg::MonthCardType::TRADE) return;
  cardName = T(isHome ? "homeMonthCardName" : "license_to_trade");
  icon = isHome ? "cz-jy" : "cz-xkz";
}

// The two replies carry different card types with the same fields, so a template serves both. A
// status other than NEED_PAY counts as bought: the button goes and the days left appear.
template <class Card>
void TradePermitPage::ShowCard(const Card& card, std::string_view leftDaysKey) {
  const bool isBought = card.status != msg::MonthCardStatus::NEED_PAY;
  chargeBtn.SetActive(!isBought);
  paymentId = card.paymentId;
  price = PriceText(card.needMoney);
  leftDays = isBought ? T(leftDaysKey, card.leftDay) : "";
}

void TradePermitPage::Describe(const std::vector<std::string>& lines) {
  descriptions.Show(lines, [](Text& label, const std::string& line) { label.SetText(line); });
}

void TradePermitPage::SCGetMonthCardActivity(const msg::SCGetMonthCardActivity& reply) {
  if (reply.mcActivitys.empty()) return;
  const auto& card = *reply.mcActivitys[0];
  ShowCard(card, "monthCard_LeftDays");
  Describe({T("TradePermit_MoneyPrivilege", card.diamond), T("DailyPatchNumber", card.signCount),
            T("TradePermit_BuyPrivilege"), T("DailyReceiptTradeDividend"), T("TradePermitDuration")});
  rewardRoot = card.itembases;
}

void TradePermitPage::SCGetSpecialMonthCardActivity(const msg::SCGetSpecialMonthCardActivity& reply) {
  if (reply.activitys.empty()) return;
  ShowCard(*reply.activitys[0], "homeMonthCard_LeftDays");
  const auto& keys = TableConfig::homeCardDescArray;
  // Five keys are read below, so a shorter table leaves the descriptions as they were.
  if (keys.size() < 5) return;
  // Rounds to a tenth of a percent: 0.125 becomes 125, then 12.5.
  const auto percent = [](float part) { return Round(part * 1000) / 10; };
  // The second line gets the extra queues: 3 with the card and 2 without give 1.
  Describe({T(keys[0]), T(keys[1], TableConfig::homelandQueueNumWithMonthCard - TableConfig::homelandQueueNum),
            T(keys[2], percent(TableConfig::HomeLandMonthCardProduceAddPer)),
            T(keys[3], percent(TableConfig::HomeLandMonthCardDomyAddPer)), T(keys[4])});
}

void TradePermitPage::OnCharge() { RechargeData::Instance().SendChargeMsg(paymentId); }
