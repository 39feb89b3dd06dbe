/*
 * Checks that the rewards, passes, draws and daily openings of the local server are granted under
 * their conditions and refused outside them. A test sends protocol requests through Told and
 * treats an empty reply as a refusal, then compares stock, page or state before and after.
 * Conditions are met either by requests, such as a recharge, or directly through Captain() and the
 * shared Deeds, which the server's replies draw on. PassHours moves the time on, so the order of
 * claims and hours within a test is part of what it checks.
 */
#include <gmock/gmock.h>

#include "base/Date.h"
#include "base/Find.h"
#include "kit/GivenRows.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Home.h"
#include "local_servers/state/WarChess.h"
#include "protocol/activity.h"
#include "protocol/blessing.h"
#include "protocol/carnival.h"
#include "protocol/catch_action.h"
#include "protocol/crafting.h"
#include "protocol/gift.h"
#include "protocol/guide.h"
#include "protocol/holiday.h"
#include "protocol/mail.h"
#include "protocol/open_server.h"
#include "protocol/passes.h"
#include "protocol/recharge.h"
#include "protocol/recruit.h"
#include "protocol/war_chess.h"
#include "protocol/welfare.h"
#include "SampleTest.h"
#include "tables/TableSummerRecruitNormalReward.h"

// What the local server names it pays, once, and on its day.
namespace {
using sample::Deeds;

struct Promises : SampleTest {
  void SetUp() override {
    SampleTest::SetUp();
    // The last argument asks for a newcomer. The tests lean on that: the first of them expects
    // that nothing counts as paid yet.
    SampleReplies::Serve(server, 1002, "Nell", true);
  }
  // Returns the whole stock, whatever amount the argument carries, so tests compare it with an
  // earlier reading instead of a fixed sum.
  int64_t Diamonds() { return Captain().Count(sample::Money(msg::ItemBaseType::DIAMOND, 1)); }
  // A reference into the server's own state: what a test notes here is what the next request
  // finds.
  Deeds& Done() { return server.Shared<Deeds>(); }
};
}

TEST_F(Promises, APaymentCountsWhereverOneIsAskedFor) {
  using enum msg::ActivityType;
  const auto isReady = [&](int activity) {
    const auto detail = Told(msg::CSGetActivityDetail{.activityType = activity})->detail;
    return detail->awards.at(0)->state == msg::ActivityAwardGetState::CAN_GET;
  };
  // The unpaid turn has to come first, because the payment stays in force once made. Its refused
  // claim also leaves the reward of day 1 untouched for the paid turn.
  for (const bool hasPaid : {false, true}) {
    SCOPED_TRACE(hasPaid);
    if (hasPaid) ASSERT_TRUE(Told(msg::CSSDKRecharge{.paymentId = "diamonds_60"}));
    for (const int activity : {AccumulatePay, SinglePay, ContinuousPay}) EXPECT_EQ(isReady(activity), hasPaid);
    EXPECT_EQ(Told(msg::CSGetOpenServerPayLoginRewardInfo{})->firstPay, hasPaid);
    EXPECT_EQ(bool(Told(msg::CSGetOpenServerPayLoginReward{.day = 1})), hasPaid);
  }
}

TEST_F(Promises, PassesArePaidForWithRealMoneyToo) {
  // True when the pass was granted and the count of money payments grew as well, so a pass handed
  // out without being booked as a payment fails. The count is read before the request, which is
  // what makes the growth visible.
  const auto buys = [&](const auto& pass) {
    const int before = Done().Count(Deeds::PayMoney);
    return Told(pass) && Done().Count(Deeds::PayMoney) > before;
  };
  EXPECT_TRUE(buys(msg::CSFestivalPassBuyPass{.festivalPassType = msg::FestivalPassType::RMB}));
  EXPECT_TRUE(buys(msg::CSBuyCelebrationPersonPass{.id = 1}));
  EXPECT_TRUE(buys(msg::CSBuyPass{.type = 1}));
  EXPECT_FALSE(buys(msg::CSBuyPass{.type = 1})) << "once";
  // There was no recharge in this test: the passes bought above must count as the first payment by
  // themselves.
  EXPECT_TRUE(Told(msg::CSReceiveNewFirstRecharge{1}));
}

TEST_F(Promises, AnAdmiralsPassBringsThePackThatItsPageShows) {
  // The number of things is the length of the reply's list, not a sum of amounts. The diamonds are
  // checked in the stock, so a reward that is told of but not booked is noticed.
  constexpr int diamonds = 300, things = 4;
  const int64_t before = Diamonds();
  EXPECT_EQ(Told(msg::CSBuyPass{.type = 2})->rewards.size(), things);
  EXPECT_EQ(Diamonds(), before + diamonds);
}

TEST_F(Promises, TheFirstPaymentIsRewardedOnThreeDays) {
  // Asked before the payment, when even the first day's reward must be refused.
  EXPECT_FALSE(Told(msg::CSReceiveNewFirstRecharge{1}));
  Told(msg::CSSDKRecharge{.paymentId = "diamonds_60"});
  // Each turn tries tomorrow's reward, takes today's, and tries today's again, then lets a day
  // pass. On the third day the first try asks for day 4, which lies beyond the last reward and
  // must be refused too.
  for (int day = 1; day <= 3; ++day, PassHours(24)) {
    SCOPED_TRACE(day);
    EXPECT_FALSE(Told(msg::CSReceiveNewFirstRecharge{day + 1}));
    EXPECT_TRUE(Told(msg::CSReceiveNewFirstRecharge{day}));
    EXPECT_FALSE(Told(msg::CSReceiveNewFirstRecharge{day}));
  }
}

TEST_F(Promises, ATradeLicenceBringsDiamondsForEachOfItsDays) {
  // Adds up the letters still in the mailbox, without taking anything out, so the result is a
  // running total and not what came since the last look.
  const auto sent = [&] {
    int diamonds = 0;
    for (const auto& mail : Told(msg::CSGetMailList{})->mails)
      if (mail->title == "Trade licence") diamonds += mail->itemBases.at(0)->num;
    return diamonds;
  };
  EXPECT_EQ(sent(), 0);
  Told(msg::CSSDKRecharge{.paymentId = "card_1"});
  // A letter brings 100 and the first comes on the day of purchase. One day later there are two,
  // and after three more days five, which makes 500.
  EXPECT_EQ(sent(), 100);
  PassHours(24);
  EXPECT_EQ(sent(), 200);
  PassHours(3 * 24);
  EXPECT_EQ(sent(), 500) << "also for days on which nobody looked";
  // By now 64 days have passed since the purchase, yet 2500 stands for just 25 letters, as older
  // ones have dropped out of the list.
  PassHours(60 * 24);
  EXPECT_EQ(sent(), 2500) << "the first letters have come too long ago";
}

TEST_F(Promises, TheHomesCardHoldsAtHome) {
  // Looks at the home's state itself, not at a reply. A bound of 29 days from now spares the test
  // from knowing the exact moment at which the card ends.
  const auto lastsAMonth = [&] { return server.Shared<sample::Home>().own.monthCardTime > sample::InHours(29 * 24); };
  EXPECT_FALSE(lastsAMonth());
  Told(msg::CSSDKRecharge{.paymentId = "card_3"});
  EXPECT_TRUE(lastsAMonth());
}

TEST_F(Promises, AnInvestmentPaysOnceItIsPaidFor) {
  // Adds three currencies together, so the test need not know which of them a day's reward uses.
  // The sum is read anew in each call, so what happens between two calls doesn't count.
  const auto take = [&] {
    const int64_t before =
        Diamonds() + Captain().money[msg::ItemBaseType::COIN2] + Captain().money[msg::ItemBaseType::COIN3];
    Told(msg::CSGetActivityInvestReward{});
    return Diamonds() + Captain().money[msg::ItemBaseType::COIN2] + Captain().money[msg::ItemBaseType::COIN3] > before;
  };
  EXPECT_FALSE(take());
  // The investment's own request just names the payment. The recharge with that name is what pays,
  // and afterwards the first request is refused.
  Told(msg::CSSDKRecharge{.paymentId = Told(msg::CSPayActivityInvest{})->paymentId});
  EXPECT_FALSE(Told(msg::CSPayActivityInvest{})) << "once is enough";
  EXPECT_TRUE(take());
  EXPECT_FALSE(take());
  PassHours(24);
  EXPECT_TRUE(take());
}

TEST_F(Promises, TheNextChestIsDueAfterItsMinutesAndTheFirstOneEachDay) {
  EXPECT_TRUE(Told(msg::CSGetOnlineTimeReward{1}));
  EXPECT_FALSE(Told(msg::CSGetOnlineTimeReward{2}));
  // The hours are given as a fraction: 5.1 / 60 is 5.1 minutes, just past a wait of five.
  PassHours(5.1 / 60);
  EXPECT_TRUE(Told(msg::CSGetOnlineTimeReward{2}));
  PassHours(24);
  // The first chest was already taken above, so granting it again shows that the row starts over
  // with the new day.
  EXPECT_TRUE(Told(msg::CSGetOnlineTimeReward{1}));
}

TEST_F(Promises, ThreeSuppersADayAreOnTheTable) {
  const Date now = Date::FromUnix(sample::Now());
  // Moves to the coming midnight. At 15:30 the difference to the last midnight is -15.5 hours, and
  // adding 24 gives the 8.5 hours still to go. Starting there, the 24 looks below cover one
  // calendar day.
  PassHours((now.Midnight() - now).TotalHours() + 24);
  int eaten = 0;
  // Looks in once an hour and takes whatever has state 0. A supper that could be eaten twice while
  // it is open would push the count above three.
  for (int hour = 0; hour < 24; ++hour, PassHours(1)) {
    for (const auto& supper : Told(msg::CSDailyAddEnergyInfo{})->addEnergyInfos)
      if (supper->state == 0) eaten += bool(Told(msg::CSAddEnergy{.openHour = supper->openHour}));
  }
  EXPECT_EQ(eaten, 3);
}

TEST_F(Promises, TheBeginnersBookTurnsItsPagesAndPaysWhatItNames) {
  constexpr int group = msg::NewbieGuideGroup::GROWGGUIDE, ofNextStage = 1200;
  EXPECT_EQ(Told(msg::CSNewbieGuide{group})->stage, 1);
  // Meets the tasks' conditions directly instead of playing them: deeds are noted, and heroes with
  // fewer than four pieces of equipment are filled up with blank ones.
  Done().Note(Deeds::Recruit, 3);
  Done().Note(Deeds::GoOnOuting, 3);
  for (const auto& hero : Captain().heroes)
    while (hero->equips.size() < 4) hero->equips.push_back(msg::Item{});
  // Starts with what is paid on top of the rewards in the tasks' own lists. Amounts are added by
  // type and id: a task naming 5 of COIN1 would raise that entry from 20 to 25.
  std::map<std::pair<int, int>, int64_t> promised{{{msg::ItemBaseType::COIN1, 0}, 20}, {{1001, 212001}, 3}};
  for (const auto& task : Told(msg::CSNewbieGuide{group})->info) {
    // The list also holds tasks numbered 1200 and up. They belong to a later stage, so this
    // payment must not include them.
    if (task->taskId >= ofNextStage) continue;
    for (const auto& item : task->items) promised[{item->type, item->id}] += item->num;
  }
  std::map<std::pair<int, int>, int64_t> paid;
  for (const auto& item : Told(msg::CSNewbieGuideGetAllAward{group})->items) paid[{item->type, item->id}] += item->num;
  // Comparing whole maps catches an extra item as well as a missing one or a wrong amount.
  EXPECT_EQ(paid, promised);
  EXPECT_EQ(Told(msg::CSNewbieGuide{group})->stage, 2);
}

TEST_F(Promises, AWeeksTaskOfTheSeaPassIsPaidByItself) {
  constexpr int aWeekInTheArena = 101, paid = 2;
  const auto before = Told(msg::CSEnterNavigationPass{});
  Done().Note(Deeds::FightInArena, 10);
  const auto after = Told(msg::CSEnterNavigationPass{});
  EXPECT_EQ(Find(after->taskItems, &msg::NavigationPassTaskItem::id, aWeekInTheArena)->state, paid);
  EXPECT_GT(after->currLevel, before->currLevel);
  // Opening the page is enough to have the finished task paid. Opening it once more must not add
  // the experience a second time.
  EXPECT_EQ(Told(msg::CSEnterNavigationPass{})->currExp, after->currExp);
}

TEST_F(Promises, AFestivalPaysItsSharesBeyondTheLastLevel) {
  constexpr int beyond = 13;
  EXPECT_FALSE(Told(msg::CSFestivalPassLevelReward{beyond}));
  // Notes these ten deeds often enough to finish tasks, whose experience then has to carry the
  // pass beyond its last level.
  for (int way = 41000; way < 41010; ++way) Done().Note(way, 100);
  Captain().Give(sample::Money(msg::ItemBaseType::DIAMOND, 100'000));
  // Buys 12 levels, which is why the diamonds are given first.
  ASSERT_TRUE(Told(msg::CSFestivalPassBuyLevel{beyond - 1}));
  for (const auto& task : Told(msg::CSEnterFestivalPass{})->taskItems)
    if (task->state == 1) Told(msg::CSFestivalPassTaskReward{task->id});
  const auto pass = Told(msg::CSEnterFestivalPass{});
  // A share is due for each full 200 of experience, so with less the claim below would rightly
  // fail. With 450, for example, the integer division gives 2 shares.
  ASSERT_GE(pass->currExp, 200);
  EXPECT_TRUE(Told(msg::CSFestivalPassLevelReward{beyond}));
  EXPECT_EQ(Told(msg::CSEnterFestivalPass{})->freeLoopRewardNum, pass->currExp / 200);
  // The one claim above took the shares together, so nothing is left for a second.
  EXPECT_FALSE(Told(msg::CSFestivalPassLevelReward{beyond}));
}

TEST_F(Promises, WhereNothingIsLeftNobodyDives) {
  constexpr int glass = 217031;
  // Leaves the pool a single prize that can be drawn once, so asking for two dives asks for more
  // than there is.
  GivenRows(tableSummerRecruitNormalRewardDao, {{.id = 1, .reward = "4,0,10", .rarityId = 1, .maxTimes = 1}});
  // More glass than is needed, so that a refusal can't come from a lack of it.
  Captain().Give(sample::Item(glass, 5));
  const int64_t before = Captain().Count(sample::Item(glass));
  EXPECT_FALSE(Told(msg::CSSummerRecruit{.poolType = 1, .times = 2}));
  EXPECT_EQ(Captain().Count(sample::Item(glass)), before);
  // That one dive still succeeds shows that the refused request did not use up the prize.
  EXPECT_TRUE(Told(msg::CSSummerRecruit{.poolType = 1, .times = 1}));
  EXPECT_FALSE(Told(msg::CSSummerRecruit{.poolType = 1, .times = 1}));
}

TEST_F(Promises, TheTavernKeepsItsWordAtEachMilestone) {
  constexpr int admiralsOrder = 214013, greta = 114004;
  // Enough for the whole loop, which spends 95: nine rounds at 10 and one at 5.
  Captain().Give(sample::Item(admiralsOrder, 200));
  const msg::CSDoRecruit ten{.recruitType = msg::RecruitType::SUPERIORRECRUIT, .recruitMode = msg::RecruitMode::TEN};
  const auto drawn = [&] {
    const int64_t before = Captain().Count(sample::Item(admiralsOrder));
    const auto reply = Told(ten);
    return std::pair(before - Captain().Count(sample::Item(admiralsOrder)), reply->get);
  };
  for (int times = 10; times <= 100; times += 10) {
    SCOPED_TRACE(times);
    // Has to be read before the draw. A hero who is already there arrives as something else, so
    // the promise at 100 can be checked by id just when she was not known.
    const bool knewGreta = Find(Captain().heroes, &msg::Hero::heroId, greta) != nullptr;
    const auto [cost, come] = drawn();
    EXPECT_EQ(cost, times == 20 ? 5 : 10) << "half the price";
    if (times == 100 && !knewGreta) EXPECT_TRUE(Find(come, &msg::ItemBase::id, greta));
  }
}

TEST_F(Promises, AHeroWhoIsThereSendsSomethingInstead) {
  const msg::ItemBase hero{.id = Captain().heroes[0]->heroId, .type = msg::ItemBaseType::HERO, .num = 1};
  // Give returns what really arrived, which may differ from what was handed in. The test then
  // checks that the replacement is in the stock too.
  const auto come = Captain().Give(hero).at(0);
  EXPECT_EQ(come->type, msg::ItemBaseType::ITEM);
  EXPECT_GE(Captain().Count(*come), come->num);
}

TEST_F(Promises, TenthsOfAHeroOutlastTheOffer) {
  constexpr int filmTicket = 214016, film = 1001;
  Captain().Give(sample::Item(filmTicket, 20));
  const auto progress = [&] {
    const auto pool = Told(msg::CSGetRecruitInfo{msg::RecruitType::VIDEORECRUIT})->infos.at(0);
    return +Find(pool->videoItem, &msg::VideoRecruitItem::activityAwardId, film)->progress;
  };
  Told(msg::CSDoRecruit{
      .recruitType = msg::RecruitType::VIDEORECRUIT, .recruitMode = msg::RecruitMode::TEN, .specialRecruitGuid = film});
  EXPECT_EQ(progress(), 10);
  // Far enough ahead for the offer to have changed, while the ten steps gained by ten draws must
  // still be there.
  PassHours(24 * 5);
  EXPECT_EQ(progress(), 10);
}

TEST_F(Promises, TheTavernOffersAllOfItsPoolsAgain) {
  PassHours(24 * 5);
  const auto pools = Told(msg::CSGetRecruitInfo{msg::RecruitType::ALL})->infos;
  EXPECT_EQ(pools.size(), 7u);
  for (const auto& pool : pools) EXPECT_GT(pool->endTime, sample::Now()) << +pool->recruitType;
}

TEST_F(Promises, TheNewcomersPoolListsWhoCameFromIt) {
  constexpr int order = 214011, firstRound = 214015;
  Captain().Give({sample::Item(order), sample::Item(firstRound)});
  // A draw from another pool comes first. The single entry expected below shows that it is kept
  // out of the newcomers' record.
  Told(msg::CSDoRecruit{.recruitType = msg::RecruitType::ORIDINARY, .recruitMode = msg::RecruitMode::ONE});
  const auto came =
      Told(msg::CSDoRecruit{.recruitType = msg::RecruitType::NEWBIERECRUIT, .recruitMode = msg::RecruitMode::ONE});
  const auto listed = Told(msg::CSGetNewbieRecruitRecord{})->infos;
  ASSERT_EQ(listed.size(), 1u);
  EXPECT_THAT(came->recruitInfo->newbieItem->hasGets, testing::ElementsAre(+listed[0]->heroId));
}

TEST_F(Promises, WhoeverWasEarnedInTheTavernWaitsForTheNextOffer) {
  constexpr int captainsOrder = 214012;
  const auto choose = [&] {
    const auto pool = Told(msg::CSGetRecruitInfo{msg::RecruitType::ADVANCED})->infos.at(0);
    // Takes the first choice on offer, and is true if the server granted it.
    return bool(Told(msg::CSGetAdditionalReward{pool->freeRewards->freeRewardsShow.at(0)}));
  };
  Captain().Give(sample::Item(captainsOrder, 10));
  Told(msg::CSDoRecruit{.recruitType = msg::RecruitType::ADVANCED, .recruitMode = msg::RecruitMode::TEN});
  // The choice was earned under the old offer and is left open on purpose until the next one. It
  // can then be used once.
  PassHours(24 * 5);
  EXPECT_TRUE(choose());
  EXPECT_FALSE(choose());
}

TEST_F(Promises, EachHeroOfACardCanBeHadAgainWithTheNextOffer) {
  constexpr int captainsOrder = 214012, card = 501, greta = 114004;
  const auto exchange = [&] {
    // Fresh orders for each call, so the second exchange has its draws too and is refused because
    // the hero was already taken under this offer.
    Captain().Give(sample::Item(captainsOrder, 10));
    Told(msg::CSDoRecruit{.recruitType = msg::RecruitType::SPECIALRECRUIT,
                          .recruitMode = msg::RecruitMode::TEN,
                          .specialRecruitGuid = card});
    return bool(Told(msg::CSGetSpecialRecruitExchangeReward{card, greta}));
  };
  EXPECT_TRUE(exchange());
  EXPECT_FALSE(exchange());
  PassHours(24 * 5);
  EXPECT_TRUE(exchange());
}

TEST_F(Promises, ATreeThanksOnceADayAndAKitchenOpensEachDay) {
  const msg::CSBlessWater water{.masterId = sample::Other(1).playerId};
  const msg::CSStartCookDish stew{1};
  for (int day = 0; day < 2; ++day, PassHours(24)) {
    SCOPED_TRACE(day);
    EXPECT_FALSE(Told(water)->rewards.empty());
    // The second watering is still answered, but with an empty list of rewards.
    EXPECT_TRUE(Told(water)->rewards.empty());
    int cooked = 0;
    // Cooks until the server refuses to begin another dish, so it is the day's limit that ends
    // this loop. Nine dishes at 1.1 hours already take 9.9 hours.
    while (const auto begun = Told(stew)) {
      PassHours(1.1);
      ASSERT_TRUE(Told(msg::CSReceiveReward{begun->updateDishInfo->guid}));
      ++cooked;
    }
    EXPECT_GE(cooked, 9);
  }
}

TEST_F(Promises, TheKrakenMovesAlsoForWhoWasGoneMeanwhile) {
  enum { Captains = 1, Krakens };
  const auto begun = Told(msg::CSStartCatchAction{});
  EXPECT_EQ(begun->turnWho, Captains);
  // Counts up to the first column with no cell in row 1: if columns 1 and 2 are taken, it stops at
  // 3.
  int free = 1;  // of the first row
  while (
      std::ranges::any_of(begun->CatchActionCells, [&](const auto& cell) { return cell->y == 1 && cell->x == free; }))
    ++free;
  ASSERT_TRUE(Told(msg::CSSetNavy{msg::CatchActionCell{.x = free, .y = 1}}));
  // Asking to start again returns the running game, which by now waits for the other side.
  EXPECT_EQ(Told(msg::CSStartCatchAction{})->turnWho, Krakens);
  ASSERT_TRUE(Told(msg::CSBackAgain{}));
  EXPECT_EQ(Told(msg::CSStartCatchAction{})->turnWho, Captains) << "the mine was taken back";
}

// Or what healing costs would be spent for nothing.
TEST_F(Promises, WhoIsHurtBeginsAChessFightHurt) {
  constexpr int chapter = 1;
  auto& game = server.Shared<sample::WarChessGame>();
  const int heroId = Captain().heroes[0]->heroId;
  game.health[heroId] = 0.4;
  const auto entered = Told(msg::CSWarChessEnter{.chapterId = chapter});
  // Looks for the lowest position that the map's grids don't name, and puts the hero there.
  int place = 1;
  while (Find(entered->WarChessData->map->grids, &msg::WarChessGrid::pos, place)) ++place;
  ASSERT_TRUE(Told(msg::CSWarChessHeroChange{chapter, {msg::WarChessHeroGrid{place, heroId}}}));
  // The camp is compared too, since a foe may have the same hero id.
  const auto& unit = Find(server.Shared<sample::Fights>().referee->Units(), [&](const auto& each) {
                       return each.hero.heroId == heroId && each.hero.camp == 0;
                     })->hero;
  // Health is kept as a share of the maximum, so the fight has to turn 0.4 into points. The
  // tolerance leaves room for rounding.
  EXPECT_NEAR(unit.hp / unit.maxHp, 0.4, 0.01);
}
