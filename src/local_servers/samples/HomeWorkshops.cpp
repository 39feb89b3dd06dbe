/*
 * Answers the client's requests about the buildings of the home land: starting, cancelling and
 * finishing production, manning dorms and cream houses, and lending and renting heroes. The
 * handlers share one Home, and changes of crew go through Assign, which settles the time so far
 * before it moves anybody. A shift begins when its start sets endTime and ends when finishing or
 * cancelling sets it back to 0, so a plot stays busy after its time has run out. What the shifts
 * make piles up by plot and formula until it fills a batch.
 */
#include "base/Find.h"
#include "features/home_land/assignment/HomeSkillBuffs.h"
#include "local_servers/state/Attempts.h"
#include "local_servers/state/Friends.h"
#include "local_servers/state/Home.h"
#include "local_servers/state/Shop.h"
#include "local_servers/state/Tasks.h"
#include "queries/TableHomeLandBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

// Who works in the buildings of the home land, what they make there, and who is lent to friends.
namespace sample::home_workshops {

// From now on these heroes, and nobody else, are on a plot.
static void Assign(Home& home, int gridId, const std::vector<int>& heroIds,
                   const msg::Ref<msg::RentHero>& rented = {}) {
  // PassTime has to run before any gridId changes, or the hours gone by would count for the new
  // crew. Then the plot is emptied and manned again: with A and B on plot 3, giving it B and C
  // leaves A at 0 and puts B and C on 3, wherever C was before.
  home.PassTime();  // until now it was the others
  for (const auto& hero : home.own.heroInfos) {
    if (hero->gridId == gridId) hero->gridId = 0;
  }
  // A rented hero is known by owner and heroId together, since two friends may lend the same one.
  // The chosen one comes here even from another plot. Without a rented argument all rented heroes
  // leave this plot.
  for (const auto& hero : home.own.rentHeroInfos) {
    const bool isChosen = rented && hero->playerId == rented->playerId && hero->heroId == rented->heroId;
    if (hero->gridId == gridId || isChosen) hero->gridId = isChosen ? gridId : 0;
  }
  for (const int id : heroIds) home.HeroOf(id).gridId = gridId;
  home.TellHeroes();
}

// What they make.

struct Progress {
  std::map<std::pair<int, int>, int> of;  // by plot and formula
};

static const TableHomeBuildingProduceFormula& FormulaOf(int formulaId) {
  const auto* formula = TableHomeLandBlo::GetHomeBuildingProduceFormula(formulaId);
  return formula ? *formula : throw Refusal{"Nobody knows how to make that."};
}

// Shows for each kind of product the best formula that the building's level allows. With formulas
// of levels 1, 3 and 5 and a building of level 4, that is the one of level 3.
static msg::SCEnterProduceBuilding Products(Home& home, Progress& progress, int gridId) {
  const auto& plot = home.PlotOf(gridId);
  const auto& work = home.ProductionOf(gridId);
  std::map<int, const TableHomeBuildingProduceFormula*> best;  // of each kind
  for (const auto* formula : TableHomeLandBlo::GetHomeBuildingProduceFormulaByType(plot.buildingType)) {
    // The brackets make a null entry even for a kind whose formulas are all above the building's
    // level, hence the null check in the next loop.
    const auto*& known = best[formula->formulaType];
    if (formula->level <= plot.buildingLevel && (!known || known->level < formula->level)) known = formula;
  }
  msg::SCEnterProduceBuilding reply;
  for (const auto& [kind, formula] : best) {
    if (!formula) continue;
    const bool isMade = work.endTime > 0 && work.formulaId == formula->formulaId;
    reply.items.push_back(msg::ProductionItem{.id = formula->formulaId,
                                              .lastProgress = progress.of[{gridId, formula->formulaId}],
                                              .inProduce = isMade,
                                              .endTime = isMade ? int64_t{work.endTime} : 0});
  }
  return reply;
}

// What the crew of a plot makes in a shift, as the client promises it.
static int MadeIn(const TableHomeBuildingProduceFormula& formula, const Player& me, const Home& home, int gridId) {
  // The rate is a sum: the formula's own share, dresses, month card, own heroes and rented ones
  // each add to it. It is multiplied by needCream and rounded to the nearest whole, so a rate of
  // 1.26 and a needCream of 50 make 63.
  const int kind = formula.formulaType;
  double rate = formula.creamToProcessPer + HomeSkillBuffs::ProductionOfDresses(home.own.dressInfos, kind);
  if (home.own.monthCardTime > Now()) rate += TableConfig::HomeLandMonthCardProduceAddPer;
  for (const auto& worker : home.own.heroInfos) {
    const auto hero = Find(me.heroes, &msg::Hero::heroId, int{worker->heroId});
    if (hero && worker->gridId == gridId)
      rate += HomeSkillBuffs::Production(hero->heroId, hero->level, hero->star, kind);
  }
  for (const auto& rented : home.own.rentHeroInfos) {
    if (rented->gridId == gridId) rate += HomeSkillBuffs::Production(rented->heroId, rented->level, rented->star, kind);
  }
  return static_cast<int>(std::lround(rate * formula.needCream));
}

// Ends a shift and gives at most one batch for it. With needProcess 100, 80 reached before and 35
// made, the goods are given once and 15 stay for the next shift; with 10 made, 90 are kept and
// nothing is given.
static msg::SCFinishProduce Finish(GameServer& server, Home& home, Progress& progress, int gridId) {
  auto& me = PlayerOf(server);
  auto& work = home.ProductionOf(gridId);
  if (work.endTime <= 0 || work.endTime > Now()) throw Refusal{"They are not done yet."};
  const auto& formula = FormulaOf(work.formulaId);
  // This has to be reckoned while the crew is still on the plot; once Assign has emptied it, no
  // hero would add to the rate.
  const int made = MadeIn(formula, me, home, gridId);
  work.endTime = 0;
  Assign(home, gridId, {});
  TasksOf(server).Note(msg::TargetType::HOMELAND_PRODUCE_TIMES, 0);
  int& reached = progress.of[{gridId, formula.formulaId}];
  // The reply holds the progress from before this shift beside what the shift made, so it is built
  // before reached grows.
  msg::SCFinishProduce done{formula.formulaId, made, reached, {}, work};
  reached += made;
  if (reached < formula.needProcess) return done;
  reached -= formula.needProcess;
  done.items = me.Give(CommonMethod::ParseItemBase(formula.produceItems));
  home.Note({.logType = msg::HomeLogType::ProduceComplete,
             .operationId = home.PlotOf(gridId).buildingType,
             .operationValue = done.items.empty() ? 0 : int{done.items[0]->num}});
  return done;
}

static void ServeWork(GameServer& server, Player& me, Home& home) {
  auto& progress = server.Keep(Progress());
  server.Answer([&](const msg::CSEnterProduceBuilding& asked) { return Products(home, progress, asked.id); });
  server.Answer([&](const msg::CSStartWork& asked) {
    const auto& formula = FormulaOf(asked.formulaId);
    auto& work = home.ProductionOf(asked.id);
    if (work.endTime > 0) throw Refusal{"They are at work already."};
    // Each hero is checked before anything is taken, so a refusal here leaves items and energy as
    // they were.
    for (const int id : asked.heroIds) {
      if (home.HeroOf(id).energy < formula.needHeroPower) throw Refusal{"One of them is too tired."};
    }
    me.Take(CommonMethod::ParseItemBase(formula.needItems));
    for (const int id : asked.heroIds) home.HeroOf(id).energy -= formula.needHeroPower;
    Assign(home, asked.id, asked.heroIds, asked.lodanHeros);
    work.formulaId = asked.formulaId;
    // Now counts in milliseconds and needTime in seconds. The 64-bit factor keeps the product from
    // overflowing an int, which would happen beyond 2,147,483 seconds.
    work.endTime = Now() + int64_t{1000} * formula.needTime;
    return msg::SCStartWork{asked.formulaId, work.endTime, asked.heroIds, asked.lodanHeros};
  });
  server.Answer([&](const msg::CSCancelProduce& asked) {
    auto& work = home.ProductionOf(asked.id);
    if (work.endTime <= 0) throw Refusal{"Nobody is at work there."};
    work.endTime = 0;
    Assign(home, asked.id, {});
    // formulaId outlasts the shift, so it can still tell what to give back.
    return msg::SCCancelProduce{asked.id,
                                me.Give(CommonMethod::ParseItemBase(FormulaOf(work.formulaId).cancelReturnItems))};
  });
  server.Answer([&](const msg::CSFinishProduce& asked) { return Finish(server, home, progress, asked.id); });
}

// A friend's work goes quicker with a hand from outside.
static void ServeHelp(GameServer& server, Player& me) {
  auto& help = server.Shared<HelpAtHomes>();
  const TimesADay thanks{server, "thanks for help at homes", 10};
  // The handler gets its own copy of thanks, because the local one is gone when this function
  // returns.
  server.Answer([&, thanks](const msg::CSFriendSpeedWork& asked) {
    if (!help.given.insert({asked.friendId, asked.id}).second) throw Refusal{"You have helped there already."};
    // Half an hour in milliseconds. The new end is not put before now: a shift with 20 minutes
    // left ends at once, one with two hours left in an hour and a half.
    constexpr int64_t sooner = 1'800'000;
    const msg::HomeLandBuildingProduceState work{.id = asked.id,
                                                 .endTime = std::max(Home::EndOfShift() - sooner, Now()),
                                                 .playerIds = {me.info.playerId},
                                                 .formulaId = 701};
    return msg::SCFriendSpeedWork{work, me.Give(thanks.Pay({Money(msg::ItemBaseType::HOMELAND_FRIENDVALUE, 5)}))};
  });
}

// Where they rest, and where cream is made.

static void ServeHouses(GameServer& server, Home& home) {
  const auto dorm = [&](int gridId) {
    return msg::SCHomeLandDormInfo{gridId, Home::RegainedInAnHour(home.PlotOf(gridId))};
  };
  server.Show([=](const msg::CSHomeLandDormInfo& asked) { return dorm(asked.id); });
  server.Answer([&, dorm](const msg::CSHomeLandDormChangeHero& asked) {
    Assign(home, asked.id, asked.heroIds);
    return dorm(asked.id);
  });
  server.Answer([&](const msg::CSHomeLandCreamHouseInfo& asked) { return home.CreamHouse(asked.id); });
  server.Answer([&](const msg::CSHomeLandCreamHouseChangeHero& asked) {
    Assign(home, asked.id, asked.heroIds, asked.hero);
    return home.CreamHouse(asked.id);
  });
}

// Friends borrow heroes from each other.

static std::vector<msg::Ref<msg::HomeLandFriendRentHeroInfo>> LentByFriends(GameServer& server) {
  std::vector<msg::Ref<msg::HomeLandFriendRentHeroInfo>> lent;
  constexpr int offered[] = {114001, 113004, 112005, 114003, 111003};
  const auto friends = server.Shared<friends::Contacts>().Friends();
  for (int friendNumber = 0; const auto& lender : friends | std::views::take(std::size(offered))) {
    // The number goes up here, so the fields below count from 1: the first friend's hero has a
    // fightPower of 39,000, level 43 and 91 energy, the fifth's 27,000, level 39 and 55.
    const int heroId = offered[friendNumber++];
    lent.push_back(msg::HomeLandFriendRentHeroInfo{.playerId = lender.playerId,
                                                   .name = lender.playerName,
                                                   .heroId = heroId,
                                                   .fightPower = 42'000 - 3000 * friendNumber,
                                                   .level = 44 - friendNumber,
                                                   .star = 4,
                                                   .breach = 2,
                                                   .energy = 100.0 - 9 * friendNumber});
  }
  return lent;
}

static void ServeRents(GameServer& server, Home& home) {
  constexpr int mostRents = 3;
  int& rents = server.Keep("heroes rented", Past(server, 1), ForToday);
  server.Show([&](const msg::CSEnterHomeLobby&) { return msg::SCEnterHomeLobby{mostRents, rents}; });
  server.Answer([&](const msg::CSRentOutMyHero& asked) { Assign(home, asked.id, asked.heroIds); });
  server.Show([&](const msg::CSGetRentHeroFromFriend&) {
    return msg::SCGetRentHeroFromFriend{
        .rentHeroInfos = LentByFriends(server), .leftRentTimes = mostRents - rents, .maxRentTimes = mostRents};
  });
  server.Answer([&](const msg::CSRentOneHeroFromFriend& asked) {
    if (rents >= mostRents) throw Refusal{"Not today."};
    home.own.rentHeroInfos.push_back(msg::HomeLandRentHeroInfo{.heroId = asked.heroId,
                                                               .energy = 90,
                                                               .playerId = asked.friendId,
                                                               .expireTime = InHours(24),
                                                               .level = 42,
                                                               .star = 4,
                                                               .breach = 2});
    home.TellHeroes();
    // The count goes up before it is subtracted: with one hero rented before, it becomes 2 and the
    // reply says that 1 is left.
    return msg::SCRentOneHeroFromFriend{mostRents - ++rents};
  });
}

static void StockShop(GameServer& server) {
  constexpr int firstGood = 9831, prices[] = {60, 400, 1800};
  for (int i = 0; i < 3; ++i) {
    server.Shared<Shop>().goods[firstGood + i] = {.price = Money(msg::ItemBaseType::HOMELAND_CREAM, prices[i]),
                                                  .thing = Item(511281 + i),  // they spur builders on
                                                  .shopType = msg::ShopType::HOMELAND_SHOP,
                                                  .pageId = 1};
  }
}

static SampleReplies entry{[](GameServer& server) {
  StockShop(server);
  auto& home = server.Shared<Home>();
  ServeWork(server, PlayerOf(server), home);
  ServeHelp(server, PlayerOf(server));
  ServeHouses(server, home);
  server.EachDay([&] { home.BeginTheDay(); });
  ServeRents(server, home);
}};
}
