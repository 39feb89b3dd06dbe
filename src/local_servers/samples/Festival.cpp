#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "protocol/holiday.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableHolidayDailyLogin.h"

namespace sample::festival {
enum Step { Waits = 1, Ready = 2, Taken = 4 };

struct Feast {
  int spent = 0, found = 0;  // diamonds, and lanterns
  std::map<int, int> days{{1, Waits}, {2, Waits}, {3, Waits}, {4, Waits}, {5, Waits}};
  std::map<int, int> payments{{1, Waits}, {2, Waits}, {3, Waits}, {4, Waits}};
  std::map<int, int> spending{{100, Waits}, {300, Waits}, {800, Waits}, {2000, Waits}};
  std::map<int, int> lanterns{{5, Waits}, {10, Waits}, {20, Waits}};
  std::map<int, int> suppers{{12, 1}, {18, 0}, {21, 2}};
  int began = Deeds::Today(), daysPaid = 0;

  int Today() const { return 3 + Deeds::Today() - began; }
  int Spent(const Deeds& deeds) const { return spent + deeds.Count(Deeds::SpendDiamonds, began); }
  int Found(const Deeds& deeds) const {
    int all = found;
    for (const int way : {Deeds::WinChapterFight, Deeds::ReadOldLog, Deeds::WinBloodyStars})
      all += deeds.Count(way, began);
    return all;
  }
  void Follow(const Deeds& deeds) {
    const auto reach = [](std::map<int, int>& steps, int reached) {
      for (auto& [step, state] : steps)
        if (state == Waits && step <= reached) state = Ready;
    };
    reach(days, Today());
    reach(payments, daysPaid + deeds.Days(Deeds::PayMoney, began));
    reach(spending, Spent(deeds));
    reach(lanterns, Found(deeds));
  }
};

static Things Prize(int step) { return Rewards(step, 3); }

// Hands out a step once.
static Things Pay(Player& me, std::map<int, int>& steps, int id) {
  const auto step = steps.find(id);
  if (step == steps.end() || step->second != Ready) throw Refusal{"Not yet."};
  step->second = Taken;
  return me.Give(Prize(id));
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& feast = server.Keep(Past(server, Feast{.spent = 340,
                                               .found = 12,
                                               .days = {{1, Taken}, {2, Ready}, {3, Ready}, {4, Waits}, {5, Waits}},
                                               .payments = {{1, Taken}, {2, Ready}, {3, Waits}, {4, Waits}},
                                               .spending = {{100, Taken}, {300, Ready}, {800, Waits}, {2000, Waits}},
                                               .lanterns = {{5, Taken}, {10, Ready}, {20, Waits}},
                                               .daysPaid = 2}),
                            ForHours(70));
  const auto& deeds = server.Shared<Deeds>();
  server.EachDay([&] { feast.suppers = Feast().suppers; });
  server.Answer([&](const msg::CSEnterHoliday&) {
    return msg::SCEnterHoliday{.holidayType = 1,
                               .openActivityType = {8, 7, 6, 5, 4, 3, 2, 1},
                               .stopTime = server.EndOf(feast),
                               .curServerTime = Now()};
  });
  server.Answer([&](const msg::CSGetHolidayLoginInfo&) {
    feast.Follow(deeds);
    msg::SCGetHolidayLoginInfo told{.curDay = feast.Today()};
    for (const auto& [day, state] : feast.days) told.infos.push_back(msg::HolidayLoginInfo{day, Prize(day), state});
    return told;
  });
  server.Answer([&](const msg::CSGetHolidayLoginReward& asked) {
    return msg::SCGetHolidayLoginReward{Pay(me, feast.days, asked.curDay)};
  });
  server.Answer([&](const msg::CSGetContinuousPayInfo&) {
    feast.Follow(deeds);
    const int paid =
        static_cast<int>(std::ranges::count_if(feast.payments, [](const auto& day) { return day.second != Waits; }));
    msg::SCGetContinuousPayInfo told{
        .currentId = std::max(paid, 1), .startTime = InHours(-40), .endTime = server.EndOf(feast)};
    for (const auto& [day, state] : feast.payments)
      told.infos.push_back(
          msg::HolidayContinuousPayInfo{day, 600, state == Waits ? 0 : 600, state, Prize(day), "coin"});
    return told;
  });
  server.Answer([&](const msg::CSGetContinuousPayReward& asked) {
    return msg::SCGetContinuousPayReward{Pay(me, feast.payments, asked.id)};
  });
  server.Answer([&](const msg::CSGetDiamondCostInfo&) {
    feast.Follow(deeds);
    msg::SCGetDiamondCostInfo told{
        .currentCostNum = feast.Spent(deeds), .startTime = InHours(-40), .endTime = server.EndOf(feast)};
    for (const auto& [goal, state] : feast.spending)
      told.infos.push_back(msg::HolidayDiamondCostInfo{goal, state, Prize(goal), "diamond"});
    return told;
  });
  server.Answer([&](const msg::CSGetDiamondCostReward& asked) {
    return msg::SCGetDiamondCostReward{Pay(me, feast.spending, asked.costNum)};
  });
  server.Answer([&](const msg::CSGetExtraDropInfo&) {
    feast.Follow(deeds);
    msg::SCGetExtraDropInfo told{.dropPlaces = {msg::HolidayExtraDropPlayingMethod{10037001, "compass", "Chapters"},
                                                msg::HolidayExtraDropPlayingMethod{10037002, "book", "Old logs"},
                                                msg::HolidayExtraDropPlayingMethod{10037007, "fire", "Bloody fight"}},
                                 .currentDropNum = feast.Found(deeds),
                                 .mayGetItems = Rewards(7, 4)};
    for (const auto& [count, state] : feast.lanterns)
      told.infos.push_back(msg::HolidayExtraDropInfo{count, state, Prize(count), "lantern"});
    return told;
  });
  server.Answer([&](const msg::CSGetExtraDropReward& asked) {
    return msg::SCGetExtraDropReward{Pay(me, feast.lanterns, asked.num)};
  });
  server.Answer([&](const msg::CSDailyAddEnergyInfo&) {
    msg::SCDailyAddEnergyInfo told;
    for (const auto& [hour, state] : feast.suppers)
      told.addEnergyInfos.push_back(msg::AddEnergyInfo{hour, 2, state, "food"});
    return told;
  });
  server.Answer([&](const msg::CSAddEnergy& asked) {
    if (feast.suppers[asked.openHour] != 0) throw Refusal{"The table is empty."};
    feast.suppers[asked.openHour] = 1;
    me.Give(Money(msg::ItemBaseType::ENERGY, TableConfig::dailyAddEnergyNum));
    return msg::SCAddEnergy{};
  });
  server.Answer(
      [](const msg::CSEnterHolidayWithOnlyTransfer&) { return msg::SCEnterHolidayWithOnlyTransfer{"ShoppingPage;1"}; });
}};
}
