/*
 * Serves the rewards for logging in: the monthly calendar, daily and total logins, and the first
 * days' gifts for sailing and for the first payment. The calendar is kept as its own record and
 * changed in place. The others are activities whose steps are built on demand from the current
 * day, while claims are recorded by the shared Activities. Pages with messages of their own read
 * and claim through those same activities, so that both views agree.
 */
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

// Signed days are a number and not a set of dates: they fill the calendar from its start, so 16
// means that days 1 to 16 are done.
static msg::MonthlySignInInfo Month(int signedDays) {
  msg::MonthlySignInInfo month{.totalSingnInDays = signedDays, .repairTimes = 3, .signInTimes = 1};
  for (int day = 1; day <= 30; ++day) {
    month.signInDatas.push_back(
        msg::MonthlySignInData{.day = day, .rewards = Rewards(day, 1), .isDone = day <= signedDays});
  }
  return month;
}

static void TeachMonth(GameServer& server) {
  constexpr int missed = 4;
  auto& me = PlayerOf(server);
  server.Shared<Activities>().Open(MonthlySignIn);
  // Leaves four days unsigned to give repairs something to do: on the 20th 16 are signed, and
  // early in the month the lower bound keeps the number from going below 0.
  auto& month = server.Keep(Month(Past(server, std::max(OnTheWall().Day() - missed, 0))), ForThisMonth);
  server.WhenOver(month, [] {});
  // Set and not added to, so a day without signing in does not leave two for the next.
  server.EachDay([&] { month.signInTimes = 1; });
  // The days count from 1 and the list from 0, so the number signed is also the index of the next
  // day: after 16 it finds day 17. Past the last entry the dot goes out.
  server.Shared<RedDots>().of[msg::RedPointType::ACTIVITY_SIGN_IN] = [&] {
    return At(month.signInDatas, month.totalSingnInDays) ? int{month.signInTimes} : 0;  // a month has more days
  };
  server.Show([&](const msg::CSGetSignInInfo&) { return msg::SCGetSignInInfo{month}; });
  server.Answer([&](const msg::CSSignIn& asked) {
    const bool isLate = asked.type == 2;
    // Signing for today and repairing draw on separate allowances, but both fill the same next
    // day.
    int32_t left = isLate ? month.repairTimes : month.signInTimes;
    const auto next = At(month.signInDatas, month.totalSingnInDays);
    if (left < 1 || !next) throw Refusal{"You have signed in already."};
    const auto& cards = server.Shared<Memberships>();
    const bool hasLicence = cards.Has(msg::MonthCardType::TRADE) || cards.Has(msg::MonthCardType::QUARTERLY);
    // A free repair needs one of two cards and must be within the monthly limit. Others are paid
    // in diamonds.
    const bool isFree = hasLicence && month.totalFreeRepairTimes < TableConfig::repairSignInMaxFreeTimesMonthlyCard;
    if (isLate && isFree) month.totalFreeRepairTimes = month.totalFreeRepairTimes + 1;
    if (isLate && !isFree) {
      // The price goes by the number of this repair, and free ones are counted too: after two free
      // repairs the first paid one is looked up as the third.
      const auto* cost = TableMonthlySignInCostBlo::GetTableMonthlySignInCostById(month.totalRepairSingnInDays + 1);
      me.Take(Money(msg::ItemBaseType::DIAMOND, Needed(cost).costDiamond));
    }
    (isLate ? month.repairTimes : month.signInTimes) = --left;
    // Adds 1 for a repair and 0 otherwise. It must come after the price is taken, which relies on
    // the old number.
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
    // The day is the target and today the progress, so a gift is reached when its day comes. On
    // day 3, days 1 and 2 become SUPPLY_SIGN and day 4 is still out of reach.
    msg::ActivityAward gift = Step(day, day, today, "");
    gift.awards = Rewards(day, count);
    if (day < today) gift.state = SUPPLY_SIGN;
    days.emplace_back(gift);
  }
  return days;
}

static void TeachDailyLogins(GameServer& server) {
  auto& activities = server.Shared<Activities>();
  // Decided once and then copied into both functions, so the two activities agree on whether the
  // first gift is gone.
  const bool hadFirst = Past(server, true);
  activities.Open(DailyLogin, [&, hadFirst] {
    const Steps days = Gifts(activities, 3);
    if (hadFirst) days[0]->state = GOT;
    return days;
  });
  const auto totalLogins = [&, hadFirst] {
    const Steps days = Gifts(activities, 2);
    for (const auto& day : days) day->costItem = Money(msg::ItemBaseType::DIAMOND, 20);
    // The last day carries an extra reward on top of its own.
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
    // Claims from the same activity that the general page uses, so a gift taken on one page is
    // taken on the other.
    return msg::SCGetActivityDailyLoginReward{asked.day, activities.Claim(DailyLogin, asked.day)};
  });
}

// The gifts of the first days, as their pages show them before. They are taken in their order, and none is missed.
class FirstDays {
 public:
  // Holds pointers so that it can be copied into handlers that outlive the function which made it.
  // The copies still work on the same server and activities.
  FirstDays(GameServer& server, int type)
      : server(&server), activities(&server.Shared<Activities>()), type(type), before(Past(server, 2)) {}

  Steps All() const {
    using Row = TableOpenServerActivityReward;
    const Steps days = Gifts(*activities, 3);
    for (const auto& day : days) {
      const auto* row = Find(tableOpenServerActivityRewardDao, &Row::type, type, &Row::threshold, int{day->target});
      // Without a row for this type and day, the gift keeps the rewards that Gifts gave it.
      if (row) day->awards = CommonMethod::ParseItemBase(row->reward);
      // These pages know no late signing, so past days are either taken or free to take. On day 5
      // with before at 2, days 1 and 2 are GOT, and days 3 and 4 are CAN_GET.
      if (day->state == SUPPLY_SIGN) day->state = day->target > before ? CAN_GET : GOT;
    }
    return days;
  }
  template <class Info>
  Info Told() const {  // the pages tick all days before the one that they hear of
    // Both pages use the same field names in their messages, which is why one template can fill
    // either. The caller adds the field that differs.
    const auto gift = Next();
    return {.resources = gift->awards,
            .startTime = activities->Began(),
            .endTime = activities->End(),
            .dayNum = Activities::days,
            .day = gift->target,
            .isGet = gift->state == GOT};
  }
  Things Claim(int day) const {
    // Keeps the order of the gifts: with days 3 and 4 open, asking for 4 is refused until 3 is
    // taken.
    if (day != Next()->target) throw Refusal{"There is nothing to claim."};
    return activities->Claim(type, day);
  }

 private:
  msg::Ref<msg::ActivityAward> Next() const {
    // Asks the activities and not All, because claims made since then are known there.
    const Steps days = activities->DetailOf(type).awards;
    const auto next = Find(days, [](const msg::ActivityAward& day) { return day.state != GOT; });
    const int today = activities->Today();
    // On day 4 with three gifts taken this is day 4. Once that is taken too, the next would be day
    // 5, so it falls back to today's entry, which then shows as taken.
    return next && next->target <= today ? next : days[today - 1];
  }

  GameServer* server;
  Activities* activities;
  int type, before;
};

// The harbour has bought the sail gift for everybody.
static void TeachSailGifts(GameServer& server) {
  const FirstDays days(server, QXSailGift);
  server.Shared<Activities>().Open(QXSailGift, [=] { return days.All(); }, msg::SortType::NEW_WELFARE);
  const auto tell = [=] {
    auto told = days.Told<msg::SCGetOpenServerSailGiftLoginRewardInfo>();
    told.sailGiftPay = 1;
    return told;
  };
  server.Show([=](const msg::CSGetOpenServerSailGiftLoginRewardInfo&) { return tell(); });
  server.Answer([=, &server](const msg::CSGetOpenServerSailGiftLoginReward& asked) {
    // Claiming first matters, since tell() looks up the next gift anew and would otherwise
    // announce the one just taken.
    const Things gifts = days.Claim(asked.day);
    server.PushAfterReply(tell());
    return msg::SCGetOpenServerSailGiftLoginReward{gifts, asked.day};
  });
}

static void TeachFirstPayment(GameServer& server) {
  const FirstDays days(server, QXFirstPay);
  // Counts payments without a first day, so one made before the activities began is enough.
  const auto hasPaid = [&server] { return server.Shared<Deeds>().Count(Deeds::PayMoney) > 0; };
  const auto gifts = [=] {
    const Steps all = days.All();
    // Before the first payment the gifts are all closed, even those marked as taken. Next then
    // finds day 1, and the page shows it as not yet received.
    for (const auto& day : all)
      if (!hasPaid()) day->state = NOT_OPEN, day->doneValue = 0;
    return all;
  };
  server.Shared<Activities>().Open(QXFirstPay, gifts, msg::SortType::NEW_WELFARE);
  const auto tell = [=] {
    auto told = days.Told<msg::SCGetOpenServerPayLoginRewardInfo>();
    // Asked anew each time the page is told, so a payment shows without a restart.
    told.firstPay = hasPaid();
    return told;
  };
  server.Show([=](const msg::CSGetOpenServerPayLoginRewardInfo&) { return tell(); });
  server.Answer([=, &server](const msg::CSGetOpenServerPayLoginReward& asked) {
    const Things taken = days.Claim(asked.day);
    server.PushAfterReply(tell());
    return msg::SCGetOpenServerPayLoginReward{taken, asked.day};
  });
}

static SampleReplies entry{[](GameServer& server) {
  TeachMonth(server);
  TeachDailyLogins(server);
  TeachSailGifts(server);
  TeachFirstPayment(server);
}};
}
