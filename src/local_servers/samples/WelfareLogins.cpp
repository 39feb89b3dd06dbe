#include "base/Find.h"
#include "base/WallClock.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Memberships.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/Rows.h"
#include "protocol/open_server.h"
#include "protocol/recharge.h"
#include "protocol/system.h"
#include "protocol/welfare.h"
#include "queries/TableMonthlySignInCostBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableOpenServerActivityReward.h"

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
  const Date now = OnTheWall(), next = now + TimeSpan((32 - now.Day()) * TimeSpan::PerDay);
  return (Date(next.Year(), next.Month(), 1) - now).TotalHours();
}

static void TeachMonth(GameServer& server) {
  constexpr int missed = 4;
  auto& me = PlayerOf(server);
  server.Shared<Activities>().Open(MonthlySignIn);
  auto& month = server.Keep(Month(Past(server, std::max(OnTheWall().Day() - missed, 0))), ForHours(LeftOfMonth()));
  server.EachDay([&] { month.signInTimes = 1; });
  server.Shared<RedDots>().of[msg::RedPointType::ACTIVITY_SIGN_IN] = [&] { return int{month.signInTimes}; };
  server.Show([&](const msg::CSGetSignInInfo&) { return msg::SCGetSignInInfo{month}; });
  server.Answer([&](const msg::CSSignIn& asked) {
    const bool isLate = asked.type == 2;
    int32_t left = isLate ? month.repairTimes : month.signInTimes;
    const auto next = At(month.signInDatas, month.totalSingnInDays);
    if (left < 1 || !next) throw Refusal{"You have signed in already."};
    const auto& cards = server.Shared<Memberships>();
    const bool hasLicence = cards.Has(msg::MonthCardType::TRADE) || cards.Has(msg::MonthCardType::QUARTERLY);
    const bool isFree = hasLicence && month.totalFreeRepairTimes < TableConfig::repairSignInMaxFreeTimesMonthlyCard;
    if (isLate && isFree) month.totalFreeRepairTimes = month.totalFreeRepairTimes + 1;
    if (isLate && !isFree) {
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

// A gift for each day. Who missed one gets it all the same.
static Steps Gifts(const Activities& activities, int count) {
  const int today = activities.Today();
  Steps days;
  for (int day = 1; day <= Activities::days; ++day) {
    msg::ActivityAward gift = Step(day, day, today, "");
    gift.awards = Rewards(day, count);
    if (day < today) gift.state = SUPPLY_SIGN;
    days.emplace_back(gift);
  }
  return days;
}

static void TeachDailyLogins(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  const bool hadFirst = Past(server, true);
  activities.Open(DailyLogin, [&, hadFirst] {
    const Steps days = Gifts(activities, 3);
    if (hadFirst) days[0]->state = GOT;
    return days;
  });
  const auto totalLogins = [&, hadFirst] {
    const Steps days = Gifts(activities, 2);
    for (const auto& day : days) day->costItem = Money(msg::ItemBaseType::DIAMOND, 20);
    days.back()->attach = msg::AttachActivityInfo{.rewards = Rewards(9, 2)};
    if (hadFirst) days[0]->state = GOT;
    return days;
  };
  activities.Open(TotalLogin, totalLogins, msg::SortType::HOT_ACTIVITY);
  server.Answer([&](const msg::CSGetActivityDailyLoginInfo&) {
    msg::SCGetActivityDailyLoginInfo reply;
    for (const auto& day : activities.DetailOf(DailyLogin).awards)
      reply.infos.push_back(msg::ActivityDailyLoginRewardInfo{day->target, day->awards, day->state});
    return reply;
  });
  server.Answer([&](const msg::CSGetActivityDailyLoginReward& asked) {
    return msg::SCGetActivityDailyLoginReward{asked.day, activities.Claim(DailyLogin, asked.day)};
  });
}

// As their pages show them before.
static Steps GiftsOfFirstDays(const Activities& activities, int type) {
  using Row = TableOpenServerActivityReward;
  const Steps days = Gifts(activities, 3);
  for (const auto& day : days) {
    const auto* row = Find(tableOpenServerActivityRewardDao, &Row::type, type, &Row::threshold, int{day->target});
    if (row) day->awards = CommonMethod::ParseItemBase(row->reward);
  }
  return days;
}

// The harbour has bought the sail gift for everybody.
static void TeachSailGifts(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  activities.Open(QXSailGift, [&] { return GiftsOfFirstDays(activities, QXSailGift); }, msg::SortType::NEW_WELFARE);
  server.Answer([&](const msg::CSGetOpenServerSailGiftLoginRewardInfo&) {
    const int today = activities.Today();
    const auto gift = activities.DetailOf(QXSailGift).awards[today - 1];
    return msg::SCGetOpenServerSailGiftLoginRewardInfo{.resources = gift->awards,
                                                       .sailGiftPay = 1,
                                                       .startTime = activities.Began(),
                                                       .endTime = activities.End(),
                                                       .dayNum = Activities::days,
                                                       .day = today,
                                                       .isGet = gift->state == GOT};
  });
  server.Answer([&](const msg::CSGetOpenServerSailGiftLoginReward& asked) {
    if (asked.day != activities.Today()) throw Refusal{"There is nothing to claim."};
    return msg::SCGetOpenServerSailGiftLoginReward{activities.Claim(QXSailGift, asked.day), asked.day};
  });
}

static void TeachFirstPayment(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  const auto hasPaid = [&] { return server.Shared<Deeds>().Count(Deeds::PayMoney) > 0; };
  const auto gifts = [&, hasPaid] {
    const Steps days = GiftsOfFirstDays(activities, QXFirstPay);
    for (const auto& day : days)
      if (!hasPaid()) day->state = NOT_OPEN, day->doneValue = 0;
    return days;
  };
  activities.Open(QXFirstPay, gifts, msg::SortType::NEW_WELFARE);
  const auto tell = [&, hasPaid] {
    const int today = activities.Today();
    const auto gift = activities.DetailOf(QXFirstPay).awards[today - 1];
    return msg::SCGetOpenServerPayLoginRewardInfo{.resources = gift->awards,
                                                  .firstPay = hasPaid(),
                                                  .startTime = activities.Began(),
                                                  .endTime = activities.End(),
                                                  .dayNum = Activities::days,
                                                  .day = today,
                                                  .isGet = gift->state == GOT};
  };
  server.Show([=](const msg::CSGetOpenServerPayLoginRewardInfo&) { return tell(); });
  server.Answer([&, tell](const msg::CSGetOpenServerPayLoginReward& asked) {
    if (asked.day != activities.Today()) throw Refusal{"There is nothing to claim."};
    const Things gifts = activities.Claim(QXFirstPay, asked.day);
    server.PushAfterReply(tell());  // its page shows what it was told last
    return msg::SCGetOpenServerPayLoginReward{gifts, asked.day};
  });
}

static SampleReplies entry{[](GameServer& server) {
  TeachMonth(server);
  TeachDailyLogins(server);
  TeachSailGifts(server);
  TeachFirstPayment(server);
}};
}
