/*
 * Runs the month's sign-in calendar from the info that refreshData stores. The count of days
 * signed doubles as the index of the next slot, and the marks, the clicks and the scrolling all go
 * by it. A click signs in at once if the day is open, and otherwise opens the item's card.
 */
#include "features/welfare/logins/MonthLoginDays.h"

#include "base/Find.h"
#include "common/PageShortcuts.h"
#include "data/red_points/RedPointTips.h"
#include "features/bag/ItemTipsPageParam.h"
#include "features/welfare/ActivityDataNet.h"
#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "ui/pages/PageManager.h"
#include "ui/scrolling/UIScrollRectMethod.h"
#include "ui/shared_pages/ExplainType.h"

static Class<MonthLoginDays> monthLoginDaysEntry{"MonthLoginDays"};

void MonthLoginDays::Register() {
  On(&MonthLoginDays::refreshData);
  On(&MonthLoginDays::SCSignIN);
}

void MonthLoginDays::refreshData(const msg::SCGetSignInInfo& reply) {
  // A reply without info leaves the calendar as it was.
  if (!reply.info) return;
  info = *reply.info;
  remainText = std::to_string(info.repairTimes);
  ShowCount();
  demoItem.Show(info.signInDatas, [this](MonthItem& item, const auto& slot, int index) {
    item.SetDataItem(*slot, UseOf(index));
    item.onClick = [this, index] { OnClickItem(index); };
  });
  // Scrolling is of use only while the tab is on the screen.
  if (IsActive()) Run(SetTodayPositin());
  ShowRedPoint(msg::RedPointType::ACTIVITY_SIGN_IN, false);
}

// Soon all comes anew; until then the player sees the tick at least.
void MonthLoginDays::SCSignIN(const msg::SCSignIn& reply) {
  // Days count from 1 and the shown items from 0.
  if (const auto item = At(demoItem.Shown(), reply.day - 1)) item->SetMonthItem(true);
  // Moves the next slot on for later clicks too, as UseOf reads this count; the marks already
  // drawn stay until the next refresh.
  info.totalSingnInDays = info.totalSingnInDays + 1;
  ShowCount();
}

void MonthLoginDays::ShowCount() { title = T("Month_SignUpDays", info.totalSingnInDays); }

MonthItem::Use MonthLoginDays::UseOf(int slot) const {
  using enum MonthItem::Use;
  // Slots count from 0, so with 4 days signed slot 4, the fifth day, is next and the rest give
  // None.
  if (slot != info.totalSingnInDays) return None;
  if (info.signInTimes >= 1) return SignIn;
  // Late sign-in needs a repair left and a calendar day that has come: slot 4 passes on the 5th of
  // the month (4 < 5) but not on the 4th, which gives NotYet.
  return info.repairTimes >= 1 && slot < ServerTimerTool::CurrentTime().Day() ? SignInLate : NotYet;
}

void MonthLoginDays::OnClickItem(int index) {
  const auto slot = At(info.signInDatas, index);
  if (!slot) return;
  if (UseOf(index) != MonthItem::Use::SignIn) return OpenMonthItemTips(*slot, UseOf(index));
  ActivityDataNet::sendSignIn(1, slot->day);
  // The mark goes at once, without waiting for the reply; the tick comes with SCSignIN.
  demoItem.Shown()[index]->HideToday();
  ShowRedPoint(msg::RedPointType::ACTIVITY_SIGN_IN, false);
}

// The item's card offers to sign in late.
void MonthLoginDays::OpenMonthItemTips(const msg::MonthlySignInData& slot, MonthItem::Use use) const {
  if (slot.rewards.empty()) return;
  const auto& reward = *slot.rewards[0];
  // The card gets its data as one string split by "#", so the order of the six fields matters, as
  // do the numbers of the Use enum.
  OpenPage("ItemTipsPage", ItemTipsPageParam{.itemTipsType = ItemTipsType::MonthItemTips,
                                             .monthStr = fmt::format(
                                                 "{}#{}#{}#{}#{}#{}", reward.id, slot.day, static_cast<int>(use),
                                                 reward.type, info.totalRepairSingnInDays, info.totalFreeRepairTimes)});
}

void MonthLoginDays::OpenExplianPage() { CommonMethod::OpenExplainPage(ExplainType::MonthLogin); }

// The days have to be laid out before they can be scrolled to.
Routine MonthLoginDays::SetTodayPositin() {
  co_await Seconds(0.1f);
  // Once the whole month is signed there is no next item, and nothing scrolls.
  if (const auto next = At(demoItem.Shown(), info.totalSingnInDays))
    UIScrollRectMethod::ScrollToItem(monthSCroll, &next->node);
}
