/*
 * Opens the activities that reward payments and spending, lights the red dots of activities, and
 * serves the pages that list, detail and claim them. An activity is opened with a function that
 * works out its steps from the counted deeds, so progress is computed when asked for and not
 * stored here. Claims of any type go through the shared Activities.
 */
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "protocol/system.h"

namespace sample::welfare {
using enum msg::ActivityType;
constexpr int hot = msg::SortType::HOT_ACTIVITY;

static void OpenPayments(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  // Adds what was paid since the first day to a fixed amount from before. If that is 300 and
  // nothing follows, the first two steps are reached and the third lacks 680.
  activities.Open(AccumulatePay, [&, before = Past(server, 300)] {
    const int paid = before + server.Shared<Deeds>().Count(Deeds::PayMoney, activities.FirstDay());
    return Steps{Step(1, 60, paid, "Recharge 60 diamonds in all", 1),
                 Step(2, 300, paid, "Recharge 300 diamonds in all", 2),
                 Step(3, 980, paid, "Recharge 980 diamonds in all", 3)};
  });
  // These steps measure one payment and not a sum: 60 reaches the first and leaves the second
  // open, however often it is paid.
  activities.Open(SinglePay, [last = Past(server, 60)] {  // whoever takes a payment tells how much it was
    return Steps{Step(1, 60, last, "Recharge 60 diamonds at once", 2),
                 Step(2, 980, last, "Recharge 980 diamonds at once", 4)};
  });
}

static void OpenSpending(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  // Both spending activities count from the first day of the activities, so older deeds enter only
  // through their before values.
  const auto count = [&](int way) { return server.Shared<Deeds>().Count(way, activities.FirstDay()); };
  activities.Open(
      DiamondCost,
      [=, before = Past(server, 240)] {
        const int spent = before + count(Deeds::SpendDiamonds);
        return Steps{Step(1, 100, spent, "Spend 100 diamonds", 3), Step(2, 500, spent, "Spend 500 diamonds", 1)};
      },
      hot);
  activities.Open(
      ResourceCostActivity,
      [=, before = Past(server, 26)] {
        // With 26 from before, the step of 20 is reached at once and the step of 60 needs 34 more
        // levels.
        const int levels = before + count(Deeds::TeachHero);
        return Steps{Step(1, 20, levels, "Levels that heroes learned from books", 2),
                     Step(2, 60, levels, "Levels that heroes learned from books", 1)};
      },
      hot);
}

static void LightDots(GameServer& server) {
  using enum msg::RedPointType;
  // Ties an activity to the dot that shows its waiting rewards. An activity missing here can still
  // be claimed but gets no dot from this function.
  constexpr std::pair<msg::ActivityType, msg::RedPointType> dots[] = {
      {DailyLogin, ACTIVITY_DAILY_LOGIN},
      {TotalLogin, ACTIVITY_TOTAL_LOGIN},
      {DiamondCost, ACTIVITY_COST_DIAMOND},
      {AccumulatePay, ACTIVITY_ACCUMULATE_PAY},
      {SinglePay, ACTIVITY_SINGLE_PAY},
      {ContinuousPay, ACTIVITY_CONTINUE_PAY},
      {StrengthTestify, ACTIVITY_STRENGTH},
      {ResourceCostActivity, ACTIVITY_RESOURCE_COST},
      {QXSailGift, QX_SAIL_GIFT_LOGIN_ACTIVE_RED_POINT},
      {QXFirstPay, QX_FIRST_PAY_LOGIN_ACTIVE_RED_POINT}};
  auto& activities = server.Shared<Activities>();
  // The functions are stored and not called here, so it does not matter whether an activity is
  // opened before or after this. The type is copied because the array is gone by then.
  for (const auto& [type, dot] : dots)
    server.Shared<RedDots>().of[dot] = [&activities, type] { return activities.Waiting(type); };
}

static SampleReplies entry{[](GameServer& server) {
  OpenPayments(server);
  OpenSpending(server);
  LightDots(server);
  auto& activities = server.Shared<Activities>();
  server.Show(
      [&](const msg::CSGetAllActivityInfo& asked) { return msg::SCGetAllActivityInfo{activities.Of(asked.sortType)}; });
  server.Answer([&](const msg::CSGetActivityDetail& asked) {
    return msg::SCGetActivityDetail{activities.DetailOf(asked.activityType)};
  });
  server.Answer([&](const msg::CSGetActivityAward& asked) {
    // The claim has to come before the detail is read, so that the reply shows the award as taken.
    const Things rewards = activities.Claim(asked.activityType, asked.activityAwardId);
    return msg::SCGetActivityAward{
        msg::GetActivityAwardRes{.detail = activities.DetailOf(asked.activityType), .awards = rewards}};
  });
}};
}
