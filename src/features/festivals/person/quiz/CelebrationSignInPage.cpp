/*
 * Shows a cell for each day in the sign-in table and lets the player claim the days that are
 * ready. The server's first reply gives the present day and the days already signed, from which
 * the state of each cell is worked out. A click remembers the day and sends it; the reply then
 * adds it to signedDays, redraws the cells and shows the rewards.
 */
#include "features/festivals/person/quiz/CelebrationSignInPage.h"

#include "data/items/ItemLooks.h"
#include "data/red_points/RedPointTips.h"
#include "features/rewards/ShowReceived.h"
#include "tables/ItemStrings.h"
#include "tables/TableYearDailySignIn.h"

static Class<SignInItem> signInItemEntry{"SignInItem"};
static PageClass<CelebrationSignInPage> celebrationSignInEntry{"CelebrationSignInPage"};

static ItemList RewardsOf(int day) {
  return CommonMethod::ParseItemBase(FieldOr(tableYearDailySignInDao.GetById(day), &TableYearDailySignIn::rewards, ""));
}

void SignInItem::SetData(int day, RewardState state, Callback<void(int)> onClick) {
  index = day;
  OnClickItem = std::move(onClick);
  dayIndex = day;
  marks = state;
  const ItemList rewards = RewardsOf(day);
  commonIcon.SetActive(!rewards.empty());
  if (rewards.empty()) return;
  // Only the first reward gets the icon and name here, though ShowReceived is later given the
  // whole list.
  commonIcon->Refresh(*rewards[0], rewards[0]->num, false);
  iconName = CommonMethod::GetCommonName(rewards[0]->id, rewards[0]->type);
}

void CelebrationSignInPage::DoOpen() {
  QXPage::DoOpen();
  On(&CelebrationSignInPage::SCEnterYearDailySignInFun);
  On([this](const msg::SCYearDailySignIn&) { SCYearDailySignInFun(); });
  ShowRedPoint(msg::RedPointType::YEAR_ACTIVITY_SIGNIN, false);
  lable = T("SignInContext");
  ruleText = T("SignInRule");
  // 0 means that no claim is waiting, so table days have to be numbered from 1.
  signDayIdx = 0;
  Ask(msg::CSEnterYearDailySignIn{});
}

void CelebrationSignInPage::SCEnterYearDailySignInFun(const msg::SCEnterYearDailySignIn& reply) {
  currentSignDay = reply.curDay;
  signedDays = {reply.signInDays.begin(), reply.signInDays.end()};
  SetShowData();
}

void CelebrationSignInPage::SetShowData() {
  item.Show(tableYearDailySignInDao, [this](SignInItem& cell, const TableYearDailySignIn* row) {
    // Signed days are tested first, as they also lie at or before the present day. On day 5 with 1
    // and 2 signed, 3 to 5 are ready and 6 is locked.
    const auto state = signedDays.contains(row->dayNum) ? RewardState::Taken
                       : row->dayNum <= currentSignDay  ? RewardState::Ready
                                                        : RewardState::Locked;
    cell.SetData(row->dayNum, state, {this, &CelebrationSignInPage::OnClickItem});
  });
}

void CelebrationSignInPage::OnClickItem(int day) {
  signDayIdx = day;
  Ask(msg::CSYearDailySignIn{.curDay = day});
}

void CelebrationSignInPage::SCYearDailySignInFun() {
  if (signDayIdx == 0) return;
  // Taking the day and clearing it in one step makes a second reply without a new click do
  // nothing.
  const int day = std::exchange(signDayIdx, 0);
  signedDays.insert(day);
  SetShowData();
  ShowReceived(RewardsOf(day));
}
