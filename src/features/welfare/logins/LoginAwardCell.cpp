/*
 * Shows one login day and lets the player claim a missed one, for a price if the day has one.
 * InitData sets the buttons and the price from the day's state; SignInLate asks, takes payment and
 * then claims through the base class.
 */
#include "features/welfare/logins/LoginAwardCell.h"

#include "common/Purchase.h"
#include "ui/boxes/Confirm.h"

using enum msg::ActivityAwardGetState;

static Class<LoginAwardCell> loginAwardCellEntry{"LoginAwardCell"};

std::vector<msg::Ref<msg::ActivityAward>> LoginDays(std::vector<msg::Ref<msg::ActivityAward>> days) {
  // Pairs compare the taken flag first and the day second: with day 1 taken, days 1, 2, 3 are
  // listed as 2, 3, 1.
  std::ranges::stable_sort(days, {}, [](const auto& day) { return std::pair(day->state == GOT, int{day->target}); });
  return days;
}

void LoginAwardCell::InitData(const msg::ActivityAward& day, int activityType) {
  ActivityAwardCell::InitData(day, activityType);
  const bool isMissed = day.state == SUPPLY_SIGN || day.state == COMPLETE;
  // COMPLETE also shows the sign button but carries no price, so SignInLate claims it straight
  // away.
  costItem = day.state == SUPPLY_SIGN ? day.costItem : nullptr;
  dayText = T("Activity_DayNum", day.target);
  marks.SetActive(!isMissed);
  btnSign.SetActive(isMissed);
  unclaimed.SetActive(!isMissed && ActivityAwards(day.state) == RewardState::Missed);
}

Routine LoginAwardCell::SignInLate() {
  const int64_t day = awardId;
  // A copy, since InitData may replace costItem while the routine waits for the player or the
  // payment.
  if (const auto price = costItem) {
    if (!co_await Confirm({.title = T("retroactive"),
                           .content = T("retroactive_colorDiamonds", price->num),
                           .boxType = BoxType::TwoButtom})) {
      co_return;
    }
    if (!co_await Pay(price->type, price->num)) co_return;
  }
  if (day == awardId) OnClickReceiveBtn();  // the list may have changed meanwhile
}
