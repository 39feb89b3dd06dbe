/*
 * Shows the trade card as owned or not, from the server's month card reply. Open just listens and
 * sends no request, so the tab changes when such a reply comes. The charge button turns the host
 * page to its recharge tab.
 */
#include "features/recharge/month_cards/RechargeMonthCard.h"

#include "features/recharge/RechargePageNew.h"
#include "protocol/recharge.h"
#include "tables/TableConfig.h"

static Class<RechargeMonthCard> rechargeMonthCardEntry{"RechargeMonthCard"};

void RechargeMonthCard::Open() { On(&RechargeMonthCard::SCGetMonthCardActivity); }

void RechargeMonthCard::SCGetMonthCardActivity(const msg::SCGetMonthCardActivity& reply) {
  if (reply.mcActivitys.empty()) return;
  const auto& card = *reply.mcActivitys.front();
  // Any status but NEED_PAY means that the card is paid for.
  const bool isOwned = card.status != msg::MonthCardStatus::NEED_PAY;
  activeContent.SetActive(isOwned);
  unActiceContent.SetActive(!isOwned);
  const int condition = TableConfig::MonthCard_GetCondition;
  chargeProcess = T("chargeSumProcess", condition, fmt::format("0/{}", condition));
  leftTime = T("leftDays", card.leftDay);
  everyDayGet = T("monthCard_Content", card.diamond);
}

void RechargeMonthCard::OnCharge() {
  if (auto* page = Host()) page->OnTabClick(RechargeEnum::Recharge);
}
