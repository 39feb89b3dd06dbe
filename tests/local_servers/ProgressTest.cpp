/*
 * Checks that the progress shown to a player moves when the player does what it counts. For each
 * row of a table, the test sums a field in the answers to a question, carries out some deeds as a
 * client would, and sums the field again. All rows share one captain and server, so later rows
 * start from what earlier ones have left.
 */
#include <gtest/gtest.h>

#include "CallerTest.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/World.h"
#include "Numbers.h"
#include "protocol/battle.h"
#include "protocol/challenges.h"
#include "protocol/collection.h"
#include "protocol/equipment_draws.h"
#include "protocol/hero.h"
#include "protocol/integral_arena.h"
#include "protocol/raid.h"
#include "protocol/recruit.h"
#include "protocol/scene.h"
#include "protocol/ship.h"
#include "protocol/system.h"
#include "protocol/year_activity.h"

namespace {
// A new captain whose crew wins, and who can pay.
struct ProgressTest : CallerTest {
  void SetUp() override {
    CallerTest::SetUp();
    ComeAboard(1'800'000'000'000, true);
    caller->Ask(msg::CSSceneInit{});
    auto& me = sample::PlayerOf(server);
    me.heroes[0]->level = 40;
    // Applies to whichever hero it is asked about, as the hero is not looked at.
    me.strengthens.push_back([](const msg::Hero&, sample::Gains& gains) { gains.Add("1,100000;2,1000000"); });
    for (const int money : {msg::ItemBaseType::COIN2, msg::ItemBaseType::COIN3, msg::ItemBaseType::YEAR_ACT})
      me.Give(sample::Money(money, 1'000'000));
    constexpr int filmTicket = 214016, drawTicket = 214022, springWater = 230002;
    for (const int ticket : {filmTicket, drawTicket, springWater}) me.Give(sample::Item(ticket, 10));
  }

  // Adds up the numbers whose path ends with `field`, over all messages that come back: entries at
  // 2, 0 and 1 give 3. The match respects case, so "progress" does not find "curProgress". If
  // nothing matches, the sum is 0 before and after, and the test fails.
  int64_t Shown(const Message& question, std::string_view field) {
    int64_t sum = 0;
    for (const Message& message : caller->Ask(question)) {
      ForEachNumber(message, [&](const FoundNumber& number) {
        if (number.path.ends_with(field)) sum += number.value;
      });
    }
    return sum;
  }
  // A refusal is reported as a failure with its text, and the rest still runs. Then the world gets
  // five steps of a second each, and a fight that is still running is skipped so that it does not
  // stand in the way of the next deed.
  void Do(const Message& deed) {
    for (const Message& message : caller->Ask(deed))
      if (const auto* refusal = message.As<msg::ErrorMessage>()) ADD_FAILURE() << deed.Name() << ": " << refusal->msg;
    for (int seconds = 0; seconds < 5; ++seconds) {
      TheClock().Advance(1);
      sample::WorldOf(server).Step();
    }
    if (server.Shared<sample::Fights>().isRunning) caller->Ask(msg::CSFightSkipRequest{});
  }
};
}

TEST_F(ProgressTest, MovesWithWhatIsDone) {
  const auto& me = sample::PlayerOf(server);
  const int64_t ship = me.ships[0]->guid, hero = me.heroes[0]->guid;
  constexpr int film = 1001, aTrade = 5101, spring = 1, anHour = 3600;
  using enum msg::RecruitType;
  // The deeds of a row are done in order, since later ones may build on earlier ones, such as
  // collecting rewards after setting out.
  const struct {
    Message question;
    std::string_view field;
    std::vector<Message> deeds;
  } numbers[] = {
      {msg::CSEnterCrawlTower{}, "progress", {msg::CSStartCrawlTower{1}}},
      {msg::CSSailLogInfo{},
       "finishNum",
       {msg::CSSailLogEnterFight{11300111}, msg::CSSailLogEnterFight{11300112}, msg::CSSailLogEnterFight{11300113}}},
      {msg::CSLookIntegralTask{}, "progress", {msg::CSIntegralArenaMatch{1}, msg::CSIntegralFightReady{}}},
      {msg::CSYearTaskInfo{}, "currNum", {msg::CSYearNorMalFight{101}}},
      {msg::CSGetRunMapRaidConditions{}, "progress", {msg::CSEnterRunMapRaid{}, msg::CSOpenRunMapRaidBox{1}}},
      {msg::CSLimitBuyEquipInfo{}, "progress", {msg::CSLimitBuyEquip{1}}},
      {msg::CSGetRecruitInfo{VIDEORECRUIT},
       "progress",
       {msg::CSDoRecruit{.recruitType = VIDEORECRUIT, .specialRecruitGuid = film}}},
      {msg::CSGetTradeDetail{}, "curProgress", {msg::CSGoOut{aTrade, ship}, msg::CSGetAllRewards{}}},
      {msg::CSPlayerInfo{}, "spurtLevelProgress", {msg::CSNewHeroTrain{hero, 1, spring}}},
      {msg::CSGetAllUnitAchievementInfos{}, "curProgress", {msg::CSGetAllUnitAchievementRewards{}}},
  };
  for (const auto& [question, field, deeds] : numbers) {
    SCOPED_TRACE(question.Name());
    // Taken right before the deeds, so what earlier rows have moved does not count.
    const int64_t before = Shown(question, field);
    for (const Message& deed : deeds) {
      Do(deed);
      // The ship needs time before its rewards can be collected by the next deed; the clock counts
      // in seconds here.
      if (deed.As<msg::CSGoOut>()) TheClock().Advance(anHour);
    }
    // Only a rise is asked for, not an amount, as one deed may move several entries of the sum.
    EXPECT_GT(Shown(question, field), before);
  }
}
