/*
 * Shows the trade card among the welfare activities: Request asks for it, and the reply first
 * picks what is visible and then fills in the numbers.
 */
#include "features/recharge/month_cards/WelfareMonthCardTab.h"

#include "common/PageShortcuts.h"
#include "protocol/recharge.h"

static Class<WelfareMonthCardTab> welfareMonthCardTabEntry{"WelfareMonthCardTab"};

void WelfareMonthCardTab::Register() { On(&WelfareMonthCardTab::SCGetMonthCardActivity); }
void WelfareMonthCardTab::Request() { Ask(msg::CSGetMonthCardActivity{}); }

void WelfareMonthCardTab::SCGetMonthCardActivity(const msg::SCGetMonthCardActivity& reply) {
  using enum msg::MonthCardStatus;
  const auto card = reply.mcActivitys.empty() ? msg::Ref<msg::MonthCardActivity>() : reply.mcActivitys.front();
  // False without a card, so the charge button shows, and the status further down is not read
  // through a null card.
  const bool isOwned = card && card->status != NEED_PAY;
  goChargeBtn.SetActive(!isOwned);
  activeContent.SetActive(bool(card));
  unActicveContent.SetActive(!card);
  leftDays.SetActive(isOwned);
  haveGot.SetActive(isOwned && card->status == TODAY_RECIVED);
  // What is visible is set by now for both cases; the rest needs a card.
  if (!card) return;
  getDiamond = card->diamond;
  leftDayText = card->leftDay;
}

void WelfareMonthCardTab::OnChargeClick() { CommonMethod::OpenRechargePageNew(RechargeEnum::Recharge); }
