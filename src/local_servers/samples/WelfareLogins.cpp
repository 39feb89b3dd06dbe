#include <set>

#include "base/Date.h"
#include "base/Find.h"
#include "local_servers/SampleActivities.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/open_server.h"
#include "protocol/welfare.h"
#include "queries/TableMonthlySignInCostBlo.h"

namespace sample::welfare_logins {
using enum msg::ActivityAwardGetState;
using enum msg::ActivityType;

static msg::MonthlySignInInfo Month(int signedDays) {
  msg::MonthlySignInInfo month{.totalSingnInDays = signedDays, .repairTimes = 3, .signInTimes = 1};
  for (int day = 1; day <= 30; ++day) {
    month.signInDatas.push_back(
        msg::MonthlySignInData{.day = day, .rewards = Rewards(day, 1), .isDone = day <= signedDays});
  }
  return month;
}

static double LeftOfMonth() {
  const Date now = Date::FromUnix(Now()), next = now + TimeSpan((32 - now.Day()) * TimeSpan::PerDay);
  return (Date(next.Year(), next.Month(), 1) - now).TotalHours();
}

static void TeachMonth(GameServer& server, Player& me) {
  constexpr int missed = 4;
  auto& month =
      server.Keep(Month(Past(server, std::max(Date::FromUnix(Now()).Day() - missed, 0))), ForHours(LeftOfMonth()));
  server.EachDay([&] { month.signInTimes = 1; });
  server.Answer([&](const msg::CSGetSignInInfo&) { return msg::SCGetSignInInfo{month}; });
  server.Answer([&](const msg::CSSignIn& asked) {
    const bool isLate = asked.type == 2;
    int32_t left = isLate ? month.repairTimes : month.signInTimes;
    const auto next = At(month.signInDatas, month.totalSingnInDays);
    if (left < 1 || !next) throw Refusal{"You have signed in already."};
    if (isLate) {
      const auto* cost = TableMonthlySignInCostBlo::GetTableMonthlySignInCostById(month.totalRepairSingnInDays + 1);
      me.Take(Money(msg::ItemBaseType::DIAMOND, Needed(cost).costDiamond));
    }
    (isLate ? month.repairTimes : month.signInTimes) = --left;
    month.totalRepairSingnInDays = month.totalRepairSingnInDays + isLate;
    month.totalSingnInDays = month.totalSingnInDays + 1;
    next->isDone = 1;
    return msg::SCSignIn{me.Give(next->rewards), next->day};
  });
}

static void TeachDailyLogins(GameServer& server, Player& me, const Activities& activities) {
  auto& taken = server.Keep("daily login rewards", Past(server, std::set{1}), Activities::span);
  server.Answer([&](const msg::CSGetActivityDailyLoginInfo&) {
    msg::SCGetActivityDailyLoginInfo reply;
    const int today = activities.Today();
    for (int day = 1; day <= 7; ++day) {
      reply.infos.push_back(msg::ActivityDailyLoginRewardInfo{.day = day,
                                                              .rewards = Rewards(day, 3),
                                                              .state = taken.contains(day) ? GOT
                                                                       : day < today       ? SUPPLY_SIGN
                                                                       : day == today      ? CAN_GET
                                                                                           : NOT_OPEN});
    }
    return reply;
  });
  server.Answer([&](const msg::CSGetActivityDailyLoginReward& asked) {
    if (asked.day > activities.Today() || !taken.insert(asked.day).second) throw Refusal{"There is nothing to claim."};
    return msg::SCGetActivityDailyLoginReward{asked.day, me.Give(Rewards(asked.day, 3))};
  });
}

// The pack was bought, but nothing was recharged.
static void TeachFirstDays(GameServer& server, Player& me, const Activities& activities) {
  auto& taken = server.Keep("sail gifts", std::set<int>(), Activities::span);
  server.Answer([&](const msg::CSGetOpenServerSailGiftLoginRewardInfo&) {
    const int today = activities.Today();
    return msg::SCGetOpenServerSailGiftLoginRewardInfo{.resources = Rewards(today, 3),
                                                       .sailGiftPay = 1,
                                                       .startTime = InHours(23 - 24 * today),
                                                       .endTime = activities.end,
                                                       .dayNum = 7,
                                                       .day = today,
                                                       .isGet = taken.contains(today)};
  });
  server.Answer([&](const msg::CSGetOpenServerSailGiftLoginReward& asked) {
    const int today = activities.Today();
    if (asked.day != today || !taken.insert(today).second) throw Refusal{"There is nothing to claim."};
    return msg::SCGetOpenServerSailGiftLoginReward{me.Give(Rewards(today, 3)), today};
  });
  server.Answer([&](const msg::CSGetOpenServerPayLoginRewardInfo&) {
    const int today = activities.Today();
    return msg::SCGetOpenServerPayLoginRewardInfo{.resources = Rewards(today + 2, 3),
                                                  .startTime = InHours(23 - 24 * today),
                                                  .endTime = activities.end,
                                                  .dayNum = 7,
                                                  .day = today};
  });
}

static std::vector<msg::Ref<msg::ActivityAward>> Days(int today) {
  std::vector<msg::Ref<msg::ActivityAward>> days;
  for (int day = 1; day <= 7; ++day) {
    msg::ActivityAward award = Step(day, day, 0, "", day);
    award.state = day < today - 1 ? GOT : day == today - 1 ? SUPPLY_SIGN : day == today ? CAN_GET : NOT_OPEN;
    award.costItem = Money(msg::ItemBaseType::DIAMOND, 20);
    if (day == 7) award.attach = msg::AttachActivityInfo{.rewards = Rewards(9, 2)};
    days.emplace_back(award);
  }
  return days;
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& activities = server.Shared<Activities>();
  activities.Open(MonthlySignIn);
  activities.Open(DailyLogin);
  activities.Open(TotalLogin, Days(activities.Today()), msg::SortType::HOT_ACTIVITY);
  activities.toldToo[TotalLogin] = [&] { activities.Reach(TotalLogin, activities.Today()); };
  activities.Open(QXSailGift, {}, msg::SortType::NEW_WELFARE);
  activities.Open(QXFirstPay, {}, msg::SortType::NEW_WELFARE);
  TeachMonth(server, me);
  TeachDailyLogins(server, me, activities);
  TeachFirstDays(server, me, activities);
}};
}
