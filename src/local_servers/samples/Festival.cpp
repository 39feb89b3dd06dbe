/*
 * Serves a five-day holiday with four ladders of rewards and three daily suppers. Each ladder is a
 * map from a step to its state, and a step waits, becomes ready once the player's counted deeds
 * reach it, and is taken once. The info requests and the red dots bring the ladders up to date
 * through Follow, while the reward requests go through Pay, which relies on the states that Follow
 * left. Suppers depend on the wall clock instead and start afresh each day. All handlers share the
 * one kept Feast.
 */
#include "base/WallClock.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "protocol/holiday.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableHolidayDailyLogin.h"

namespace sample::festival {
// These numbers are sent in the replies as they stand, so they must not be renumbered.
enum Step { Waits = 1, Ready = 2, Taken = 4 };
// The order matters here too, since the value goes out with each supper.
enum Supper { Open, Eaten, ToCome, Missed };
constexpr int supperTimes[] = {12, 18, 21};

struct Feast {
  static constexpr int length = 5, supperHours = 2;

  int spent = 0, found = 0;  // diamonds, and lanterns
  // In this map and the three below, the key is both the amount to reach and the number that Prize
  // makes the reward from.
  std::map<int, int> days{{1, Waits}, {2, Waits}, {3, Waits}, {4, Waits}, {5, Waits}};
  std::map<int, int> payments{{1, Waits}, {2, Waits}, {3, Waits}, {4, Waits}};
  std::map<int, int> spending{{100, Waits}, {300, Waits}, {800, Waits}, {2000, Waits}};
  std::map<int, int> lanterns{{5, Waits}, {10, Waits}, {20, Waits}};
  std::map<int, int> suppers{};  // that were eaten today, by their hour
  // Deeds are counted from this day on, and the stored numbers are added to them as a head start.
  int began = Deeds::Today(), daysPaid = 0;

  // With a head start of 340, deeds worth 460 diamonds bring this to 800 and so reach the third
  // step of spending.
  int Spent(const Deeds& deeds) const { return spent + deeds.Count(Deeds::SpendDiamonds, began); }
  int Found(const Deeds& deeds) const {
    // Three kinds of deeds bring lanterns, and each deed counts as one.
    int all = found;
    for (const int way : {Deeds::WinChapterFight, Deeds::ReadOldLog, Deeds::WinBloodyStars})
      all += deeds.Count(way, began);
    return all;
  }
  // Moves steps forward only, from waiting to ready. A step that is ready or taken keeps its
  // state, so this can run before each answer without giving a reward back.
  void Follow(const Deeds& deeds, int today) {
    const auto reach = [](std::map<int, int>& steps, int reached) {
      for (auto& [step, state] : steps)
        if (state == Waits && step <= reached) state = Ready;
    };
    reach(days, today);
    reach(payments, daysPaid + deeds.Days(Deeds::PayMoney, began));
    reach(spending, Spent(deeds));
    reach(lanterns, Found(deeds));
  }
  Supper SupperAt(int hour) const {
    const int now = OnTheWall().Hour();
    const auto eaten = suppers.find(hour);
    // An eaten supper stays eaten whatever the hour, so this comes before the look at the clock.
    if (eaten != suppers.end() && eaten->second == Eaten) return Eaten;
    // The end of the window is not part of it. The supper of 12 is still to come at 11, open at 12
    // and 13, and missed from 14 on.
    return now < hour ? ToCome : now < hour + supperHours ? Open : Missed;
  }
};

static Things Prize(int step) { return Rewards(step, 3); }

// Hands out a step once.
static Things Pay(Player& me, std::map<int, int>& steps, int id) {
  // Follow isn't called here, so a step can be paid only after an info request or a red dot has
  // made it ready. An unknown id is refused like a step that still waits.
  const auto step = steps.find(id);
  if (step == steps.end() || step->second != Ready) throw Refusal{"Not yet."};
  // Marked before the prize is given, so that a second request for the same step is refused.
  step->second = Taken;
  return me.Give(Prize(id));
}

static void ServeLogins(GameServer& server, Feast& feast) {
  server.Answer([&](const msg::CSGetHolidayLoginInfo&) {
    // The first ladder is climbed by the day of the holiday alone, not by any deeds.
    const int today = server.DayOf(feast);
    feast.Follow(server.Shared<Deeds>(), today);
    msg::SCGetHolidayLoginInfo told{.curDay = today};
    for (const auto& [day, state] : feast.days) told.infos.push_back(msg::HolidayLoginInfo{day, Prize(day), state});
    return told;
  });
  server.Answer([&](const msg::CSGetHolidayLoginReward& asked) {
    return msg::SCGetHolidayLoginReward{Pay(PlayerOf(server), feast.days, asked.curDay)};
  });
}

static void ServePayments(GameServer& server, Feast& feast) {
  server.Answer([&](const msg::CSGetContinuousPayInfo&) {
    feast.Follow(server.Shared<Deeds>(), server.DayOf(feast));
    // Ready and taken days both count as paid. With one taken and one ready the current day is 2,
    // and with none it is still 1.
    const int paid =
        static_cast<int>(std::ranges::count_if(feast.payments, [](const auto& day) { return day.second != Waits; }));
    msg::SCGetContinuousPayInfo told{
        .currentId = std::max(paid, 1), .startTime = server.BeganOf(feast), .endTime = server.EndOf(feast)};
    for (const auto& [day, state] : feast.payments)
      told.infos.push_back(
          msg::HolidayContinuousPayInfo{day, 600, state == Waits ? 0 : 600, state, Prize(day), "coin"});
    return told;
  });
  server.Answer([&](const msg::CSGetContinuousPayReward& asked) {
    return msg::SCGetContinuousPayReward{Pay(PlayerOf(server), feast.payments, asked.id)};
  });
}

static void ServeSpending(GameServer& server, Feast& feast) {
  const auto& deeds = server.Shared<Deeds>();
  server.Answer([&](const msg::CSGetDiamondCostInfo&) {
    // Brings the steps up to date first, so that the states in the list match the sum sent along
    // with them.
    feast.Follow(deeds, server.DayOf(feast));
    msg::SCGetDiamondCostInfo told{
        .currentCostNum = feast.Spent(deeds), .startTime = server.BeganOf(feast), .endTime = server.EndOf(feast)};
    for (const auto& [goal, state] : feast.spending)
      told.infos.push_back(msg::HolidayDiamondCostInfo{goal, state, Prize(goal), "diamond"});
    return told;
  });
  server.Answer([&](const msg::CSGetDiamondCostReward& asked) {
    return msg::SCGetDiamondCostReward{Pay(PlayerOf(server), feast.spending, asked.costNum)};
  });
}

static void ServeLanterns(GameServer& server, Feast& feast) {
  const auto& deeds = server.Shared<Deeds>();
  server.Answer([&](const msg::CSGetExtraDropInfo&) {
    feast.Follow(deeds, server.DayOf(feast));
    msg::SCGetExtraDropInfo told{.dropPlaces = {msg::HolidayExtraDropPlayingMethod{10037001, "compass", "Chapters"},
                                                msg::HolidayExtraDropPlayingMethod{10037002, "book", "Old logs"},
                                                msg::HolidayExtraDropPlayingMethod{10037007, "fire", "Bloody fight"}},
                                 .currentDropNum = feast.Found(deeds),
                                 .mayGetItems = Rewards(7, 4)};
    // The map is sorted by its keys, so the steps go out from the smallest count to the largest.
    for (const auto& [count, state] : feast.lanterns)
      told.infos.push_back(msg::HolidayExtraDropInfo{count, state, Prize(count), "lantern"});
    return told;
  });
  server.Answer([&](const msg::CSGetExtraDropReward& asked) {
    return msg::SCGetExtraDropReward{Pay(PlayerOf(server), feast.lanterns, asked.num)};
  });
}

static void ServeSuppers(GameServer& server, Feast& feast) {
  // Without this, yesterday's meals would still be found as eaten, since SupperAt looks at them
  // before the clock.
  server.EachDay([&] { feast.suppers.clear(); });
  server.Show([&](const msg::CSDailyAddEnergyInfo&) {
    msg::SCDailyAddEnergyInfo told;
    for (const int hour : supperTimes)
      told.addEnergyInfos.push_back(msg::AddEnergyInfo{hour, Feast::supperHours, feast.SupperAt(hour), "food"});
    return told;
  });
  server.Answer([&](const msg::CSAddEnergy& asked) {
    // SupperAt would call any hour open while the clock stands at it, so an hour such as 15 has to
    // be ruled out here.
    const bool isSupper = std::ranges::count(supperTimes, int{asked.openHour}) > 0;
    if (!isSupper || feast.SupperAt(asked.openHour) != Open) throw Refusal{"The table is empty."};
    // Noted before the energy is given, which closes this supper until the next day.
    feast.suppers[asked.openHour] = Eaten;
    PlayerOf(server).Give(Money(msg::ItemBaseType::ENERGY, TableConfig::dailyAddEnergyNum));
    return msg::SCAddEnergy{};
  });
}

static void LightDots(GameServer& server, Feast& feast) {
  using enum msg::RedPointType;
  auto& dots = server.Shared<RedDots>().of;
  const auto light = [&](int type, std::map<int, int> Feast::* steps) {
    // The counter runs long after light has returned, so steps, a parameter of light, is captured
    // by value. The feast and the server are kept elsewhere and are captured by reference.
    dots[type] = [&, steps] {
      feast.Follow(server.Shared<Deeds>(), server.DayOf(feast));
      return static_cast<int>(
          std::ranges::count_if(feast.*steps, [](const auto& step) { return step.second == Ready; }));
    };
  };
  light(HOLIDAY_DAILY_LOGIN_RED_POINT, &Feast::days);
  light(HOLIDAY_CONTINUOUS_PAY_RED_POINT, &Feast::payments);
  light(HOLIDAY_DIAMOND_COST_RED_POINT, &Feast::spending);
  light(HOLIDAY_EXTRA_DROP_RED_POINT, &Feast::lanterns);
  // At most one supper is open at a time, since the windows of two hours from 12, 18 and 21 don't
  // overlap, so this gives 0 or 1.
  dots[HOLIDAY_ADD_ENERGY_RED_POINT] = [&] {
    return static_cast<int>(std::ranges::count_if(supperTimes, [&](int hour) { return feast.SupperAt(hour) == Open; }));
  };
}

static SampleReplies entry{[](GameServer& server) {
  // The states agree with the counts: 340 diamonds reach 100 and 300 but not 800, 12 lanterns
  // reach 5 and 10 but not 20, and two days are paid.
  const Feast begun{.spent = 340,
                    .found = 12,
                    .days = {{1, Taken}, {2, Ready}, {3, Ready}, {4, Waits}, {5, Waits}},
                    .payments = {{1, Taken}, {2, Ready}, {3, Waits}, {4, Waits}},
                    .spending = {{100, Taken}, {300, Ready}, {800, Waits}, {2000, Waits}},
                    .lanterns = {{5, Taken}, {10, Ready}, {20, Waits}},
                    .daysPaid = 2};
  auto& feast = server.Keep(Past(server, begun), ForDays(Feast::length, Past(server, 2)));
  server.Show([&](const msg::CSEnterHoliday&) {
    return msg::SCEnterHoliday{.holidayType = 1,
                               .openActivityType = {8, 7, 6, 5, 4, 3, 2, 1},
                               .stopTime = server.EndOf(feast),
                               .curServerTime = Now()};
  });
  ServeLogins(server, feast);
  ServePayments(server, feast);
  ServeSpending(server, feast);
  ServeLanterns(server, feast);
  ServeSuppers(server, feast);
  LightDots(server, feast);
  server.Show([](const msg::CSEnterHolidayWithOnlyTransfer&) {
    return msg::SCEnterHolidayWithOnlyTransfer{"ShoppingPage;101"};
  });
}};
}
