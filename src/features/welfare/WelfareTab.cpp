/*
 * Dresses one tab for an activity: Set stores its type and id, writes its name and ties its dot to
 * a red point. The name comes from the activity's table row, with fallbacks for types that have
 * none, and the red point from a list in this code.
 */
#include "features/welfare/WelfareTab.h"

#include "base/Find.h"
#include "base/Text.h"
#include "engine/widgets/BlankLook.h"
#include "features/welfare/TableActivityDataBlo.h"
#include "tables/TableTextBlo.h"

namespace {
using Activity = msg::ActivityType;
using Point = msg::RedPointType;

struct WelfareRedPoint {
  int type, redPoint;
};
// A type that is not listed gets no dot, so a new activity needs a row here before its tab can
// show one.
constexpr WelfareRedPoint welfareRedPoints[] = {
    {Activity::MonthlySignIn, Point::ACTIVITY_SIGN_IN},
    {Activity::DailyLogin, Point::ACTIVITY_DAILY_LOGIN},
    {Activity::PlayerLevelReward, Point::ACTIVITY_PLAYER_LEVEL_REWARD},
    {Activity::TotalLogin, Point::ACTIVITY_TOTAL_LOGIN},
    {Activity::DiamondCost, Point::ACTIVITY_COST_DIAMOND},
    {Activity::AccumulatePay, Point::ACTIVITY_ACCUMULATE_PAY},
    {Activity::SinglePay, Point::ACTIVITY_SINGLE_PAY},
    {Activity::ContinuousPay, Point::ACTIVITY_CONTINUE_PAY},
    {Activity::ItemExchange, Point::ACTIVITY_EXCHANGE},
    {Activity::CarnivalCelebration, Point::ACTIVITY_CARNIVA},
    {Activity::StrengthTestify, Point::ACTIVITY_STRENGTH},
    {Activity::InviteFriend, Point::ACTIVITY_INVITE_FRIEND},
    {Activity::PayPrivilege, Point::ACTIVITY_PREROGATIVE},
    {Activity::PlayerReturnActivity, Point::PLAYER_RETURN_RECHARGE},
    {Activity::CatchActionActivity, Point::CATCH_ACTION_RED_POINT},
    {Activity::ResourceCostActivity, Point::ACTIVITY_RESOURCE_COST},
    {Activity::OnlineReward, Point::ONLINE_ACTIVITY_REWARD},
    {Activity::QXSelectOne, Point::QX_SELECT_ONE_ACTIVE_RED_POINT},
    {Activity::QXSailGift, Point::QX_SAIL_GIFT_LOGIN_ACTIVE_RED_POINT},
    {Activity::QXFirstPay, Point::QX_FIRST_PAY_LOGIN_ACTIVE_RED_POINT},
    {Activity::QXLevelReward, Point::QX_ACTIVITY_LEVEL_REWARD},
    {Activity::QXChapterReward, Point::QX_ACTIVITY_CHAPTER_REWARD},
    {Activity::QXPowerReward, Point::QX_ACTIVITY_POWER_REWARD},
    {Activity::QXCarnivalReward, Point::QX_ACTIVITY_CARNIVAL},
    {Activity::QXLimitedTimeShop, Point::QX_ACTIVITY_LIMITEDTIMESHOP},
    {Activity::TreasureHuntingGames, Point::TREASURE_HUNTING_GAME},
    {Activity::LifetimeInvestment, Point::LIFE_TIME_INVESTMENT},
    {Activity::TopUpRebate, Point::TOPUP_REBATE},
    {Activity::FestivalAccruedCharge, Point::FESTIVALACCRUEDCHARGE_RECEIVE},
};
}

// Both ends count. This relies on the enum keeping the rankings together: any type numbered
// between the two is taken for a ranking, and the hub puts it on the shared tab.
bool WelfareTab::IsRankActivity(int activityType) {
  return activityType >= Activity::FightPowerRank && activityType <= Activity::SweepRaidRank;
}

int WelfareTab::RedPointOf(int activityType) {
  const auto* found = Find(welfareRedPoints, &WelfareRedPoint::type, activityType);
  // 0 stands for no red point, and Set then hides the dot.
  return found ? found->redPoint : 0;
}

std::string WelfareTab::NameOf(int activityType) {
  const auto* row = TableActivityDataBlo::GetActivityDataById(activityType);
  // Comes before the row's own name, because one tab stands for all the rankings together.
  if (row && IsRankActivity(activityType)) return T("RankingActivitiesName");
  // The table writes a line break as a backslash and an n, two characters; here they become a real
  // one.
  if (row) return text::Replace(row->name, "\\n", "\n");
  if (activityType == Activity::PlayerReturnActivity) return T("PlayerReturnChargeTabName");
  return ReadableName(text::NameOf(static_cast<msg::ActivityType>(activityType)));
}

void WelfareTab::Set(int activityType, int64_t id, bool hasRedPoint) {
  type = activityType;
  activityID = id;
  SetName(NameOf(activityType));
  // The shared ranking tab passes false and so gets 0 without a search.
  const int redPoint = hasRedPoint ? RedPointOf(activityType) : 0;
  dot.SetActive(redPoint != 0);
  if (redPoint != 0) dot = redPoint;
}
