/*
 * Shows the month cards one at a time, with a column of buttons to switch between them. ShowCards
 * fills the column, and RequestMonthCard clears the view and asks the server about the chosen
 * card. Replies for the paid cards end in ShowMonthCard, those for the forever pass in
 * ChangeForeverPassUIState. Both paths look at curPageType before they draw, as a reply may come
 * after the player has moved on.
 */
#include "features/recharge/month_cards/MonthCard.h"

#include "data/common/Platforms.h"
#include "features/recharge/PriceText.h"
#include "features/recharge/RechargeData.h"
#include "features/recharge/RechargePageNew.h"
#include "features/rewards/ShowReceived.h"
#include "platform/SDKChannels.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableConfig.h"

using Card = msg::MonthCardType;

static Class<MonthCard> monthCardEntry{"MonthCard"};

namespace {
struct CardKind {
  int type;
  const char *title, *words;
  // Kept as a pointer, so the icon's name is read when the card is shown and not when this list is
  // built.
  const std::string_view* icon;
  int days = 30;  // that one payment lasts
};
const CardKind cardKinds[] = {
    {Card::TRADE, "license_to_trade", "MonthCard_Trade_Desc", &TableConfig::Shop_Trade_Icon},
    {Card::AUTOCHESS, "chessMonthCard", "MonthCard_Chess_Desc", &TableConfig::Shop_Autochess_Icon},
    {Card::HOMELAND, "homeMonthCardName", "MonthCard_Home_Desc", &TableConfig::Shop_HomeLand_Icon},
    {Card::QUARTERLY, "QuarterCard", "MonthCard_Quarter_Desc", &TableConfig::Shop_Quarterly_Icon, 90},
    {Card::FOREVERPASS, "ForeverPass", "MonthCard_Forever_Desc", &TableConfig::Shop_ForeverPass_Icon},
};

// A type without an entry gets the first one, trade, so the order of the list matters.
const CardKind& KindOf(int type) {
  const auto* found = std::ranges::find(cardKinds, type, &CardKind::type);
  return found == std::end(cardKinds) ? cardKinds[0] : *found;
}
}

void MonthCard::Open() {
  On(&MonthCard::OnTradeCard);
  On(&MonthCard::OnOtherCard);
  On(&MonthCard::OnSCForeverPassEnter);
  On(&MonthCard::OnSCForeverPassUnlock);
  On(&MonthCard::OnSCForeverPassGetReward);
  PCTips.SetActive(CommonMethod::IsPCPlatform());

  if (const auto* page = Host()) curPageType = page->GetMonthCardType();
  SlideIn();
  ShowCards();
}

// Their column, and the chosen one. The tab may be shown before it is known which there are.
void MonthCard::ShowCards() {
  if (const auto* page = Host()) {
    const auto& offered = page->SaveCardType();
    if (offered.empty()) return;
    // If the quarterly card is wanted but just trade and home are offered, in that order, trade is
    // taken.
    if (std::ranges::count(offered, curPageType) == 0) curPageType = offered.front();
    cardTitleTab.Show(offered, [this](MonthCardTitleTab& tab, int type) {
      tab.Init(type, T(KindOf(type).title), type == curPageType);
      // The type is captured by value, since the callback runs after this call has ended.
      tab.onChoose = [this, type] { ChooseCard(type); };
    });
  }
  RequestMonthCard(curPageType);
}

void MonthCard::ChooseCard(int type) {
  // Has to be checked before RequestMonthCard overwrites curPageType. Choosing the same card again
  // asks anew but does not replay the tween.
  if (tweenAlpha && type != curPageType) {
    tweenAlpha->ResetToBeginning();
    tweenAlpha->PlayForward();
  }
  RequestMonthCard(type);
}

void MonthCard::RequestMonthCard(int type) {
  curPageType = type;
  const CardKind& kind = KindOf(type);
  titleText = T(kind.title);
  icon = *kind.icon;
  cardTab->Init(kind.words);
  // Empty data takes the previous card off the page, so its payment id cannot be used while the
  // new reply is on its way.
  ShowMonthCard({});
  if (type == Card::TRADE) {
    Ask(msg::CSGetMonthCardActivity{});
  } else if (type == Card::FOREVERPASS) {
    Ask(msg::CSForeverPassEnter{});
  } else {
    Ask(msg::CSGetSpecialMonthCardActivity{.monthCardType = static_cast<Card>(type)});
  }
}

// --- the cards that are paid for

void MonthCard::OnTradeCard(const msg::SCGetMonthCardActivity& reply) {
  if (curPageType != Card::TRADE || reply.mcActivitys.empty()) return;
  const auto& card = *reply.mcActivitys.front();
  // Given in the order of the struct's fields, so a field added in between would shift the values.
  ShowMonthCard({card.paymentId, card.status == msg::MonthCardStatus::NEED_PAY, card.needMoney, card.leftDay,
                 !card.receivedFirstReward, card.showLabel, card.extraRewards});
}

void MonthCard::OnOtherCard(const msg::SCGetSpecialMonthCardActivity& reply) {
  if (curPageType == Card::TRADE || curPageType == Card::FOREVERPASS || reply.activitys.empty()) return;
  const auto& card = *reply.activitys.front();
  ShowMonthCard({.paymentID = card.paymentId,
                 .needPay = card.status == msg::MonthCardStatus::NEED_PAY,
                 .needMoney = card.needMoney,
                 .leftDay = card.leftDay});
}

// Nothing is offered, nor said to be had, before the server has told of the card.
void MonthCard::ShowMonthCard(MonthCardTabData data) {
  CurMonthData = std::move(data);
  // An empty payment id marks a card not yet known, which hides the button, the active sign and
  // the days alike.
  const bool isKnown = !CurMonthData.paymentID.empty(), needPay = CurMonthData.needPay;
  btnObject.SetActive(isKnown && needPay);
  isActiveObject.SetActive(isKnown && !needPay);
  dayText.SetActive(isKnown);
  buyText = "$" + PriceText(CurMonthData.needMoney);
  ShowDays(KindOf(curPageType).days);
  ShowHero();

  const bool hasExtra = !CurMonthData.label.empty() && !CurMonthData.extraItem.empty();
  extraRewardObjs.SetActive(hasExtra);
  extraLabel = CurMonthData.label;
  extraReward = CurMonthData.extraItem;
  // Hidden whichever card is shown; ChangeForeverPassUIState brings back the one that fits, once
  // its reply is in.
  for (Node* part : {&ForeverPassUnLockBtn->node, &ForeverPassGetRewardBtn->node, ForeverPassGetRewardText.Get()}) {
    part->SetActive(false);
  }
}

// A paid card tells the days left, an unpaid one how long a payment lasts. On iOS the words depend
// on whether that is 30, so the quarterly card's 90 gives IosQuarterDay; elsewhere the number
// itself is put in.
void MonthCard::ShowDays(int days) {
  if (!CurMonthData.needPay) {
    dayText = T("LeftOverDay", CurMonthData.leftDay);
  } else if (SDKChannels::IsIOSOffical()) {
    dayText = T("Title_DateTime") + " " + T(days == 30 ? "IosMonthDay" : "IosQuarterDay");
  } else {
    dayText = T("Title_DateTime") + " " + T("Month_Day", days);
  }
}

void MonthCard::ShowHero() {
  // The setting is text; if it is no number it counts as 0, and the hero is not shown.
  const int heroId = text::ParseOr(TableConfig::MonthCardHeroReward, 0);
  heroBlock.SetActive(curPageType == Card::TRADE && heroId != 0 && CurMonthData.firstReward);
  heroIcon = TableHeroBlo::GetHeroDefaultIcon(heroId);
}

void MonthCard::OnClickBuyBtn() {
  if (!CurMonthData.paymentID.empty()) RechargeData::Instance().SendChargeMsg(CurMonthData.paymentID);
}

// --- the one that lasts for ever

void MonthCard::ChangeForeverPassUIState(int state) {
  if (curPageType != Card::FOREVERPASS) return;
  // The server's isGet is used as the state, so 0 is locked, 1 ready and 2 taken; another value
  // shows none of the three.
  enum { Locked, Ready, Taken };
  // ShowMonthCard has hidden the day line, as the forever pass comes without a payment id.
  dayText.SetActive(true);
  dayText = T("ForeverPassDay");
  ForeverPassUnLockBtn.SetActive(state == Locked);
  ForeverPassGetRewardBtn.SetActive(state == Ready);
  ForeverPassGetRewardText.SetActive(state == Taken);
}

void MonthCard::OnSCForeverPassUnlock(const msg::SCForeverPassUnlock& reply) {
  // A refusal leaves the buttons and the red point as they are.
  if (reply.isSuccess != 1) return Tip(T("ForeverPassNotItem"));
  ShowRedPoint(msg::RedPointType::FOREVER_PASS_REWARD, true);
  Tip(T("ForeverPassUnlock"));
  ChangeForeverPassUIState(1);
}

void MonthCard::OnSCForeverPassGetReward(const msg::SCForeverPassGetReward& reply) {
  ShowRedPoint(msg::RedPointType::FOREVER_PASS_REWARD, false);
  Tip(T("ForeverPassReward"));
  ShowReceived(reply.reward);
  ChangeForeverPassUIState(2);
}
