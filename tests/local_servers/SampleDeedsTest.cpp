/*
 * Checks that one change to the player shows in the separate pages and lists of the local server
 * that depend on it. The tests read a page, change something by a request or directly through
 * Captain() and the shared Deeds, and read the page again. Their small lambdas repeat the request
 * each time, so that a value is not taken from an old reply. The fixture adds no setup of its own:
 * tests that need a player with nothing done serve a newcomer first, before they read anything to
 * compare.
 */
#include "base/Find.h"
#include "features/welfare/WelfareTab.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/SeaFight.h"
#include "protocol/activity.h"
#include "protocol/bloody_fight.h"
#include "protocol/catch_action.h"
#include "protocol/challenges.h"
#include "protocol/collection.h"
#include "protocol/contacts.h"
#include "protocol/daily.h"
#include "protocol/drift_bottle.h"
#include "protocol/equipment.h"
#include "protocol/expedition.h"
#include "protocol/guide.h"
#include "protocol/hero.h"
#include "protocol/holiday.h"
#include "protocol/home_land.h"
#include "protocol/nautical_manual.h"
#include "protocol/open_server.h"
#include "protocol/passes.h"
#include "protocol/player_shop.h"
#include "protocol/raid.h"
#include "protocol/recharge.h"
#include "protocol/recruit.h"
#include "protocol/system.h"
#include "protocol/task.h"
#include "protocol/union.h"
#include "protocol/welfare.h"
#include "SampleTest.h"

// What the player does shows wherever the local server tells of it.
namespace {
using enum msg::TaskState;

struct SampleDeeds : SampleTest {};
}

TEST_F(SampleDeeds, GiftsOfTheFirstDaysAndForVipsCall) {
  auto& dots = server.Shared<sample::RedDots>().of;
  for (const auto& activity : server.Shared<sample::Activities>().Of(msg::SortType::NEW_WELFARE))
    EXPECT_TRUE(dots.contains(WelfareTab::RedPointOf(activity->activityType))) << +activity->activityType;
  // The entry is a function that counts afresh at each call, so the same reference shows the
  // number before and after the claim.
  const auto& rewardsOfVips = dots[msg::RedPointType::RECHARGE_WELFARE];
  const int waiting = rewardsOfVips();
  EXPECT_GT(waiting, 0);
  Told(msg::CSGetVipLevelReward{2});
  EXPECT_EQ(rewardsOfVips(), waiting - 1);
}

TEST_F(SampleDeeds, AHomeTaskIsDoneAndPaidOnce) {
  constexpr int soup = 7101, harvest = 7103;
  // The number is copied out, because the reply it is read from is gone when the lambda returns.
  const auto state = [&](int taskId) {
    const auto list = Told(msg::CSGetHomeLandTaskList{});
    return int{Find(list->infos, &msg::HomeLandTaskInfo::taskId, taskId)->taskState};
  };
  EXPECT_EQ(state(soup), TASK_ACCEPTABLE);
  Told(msg::CSAcceptHomeLandTask{soup});
  EXPECT_EQ(state(soup), TASK_DOING);
  // The goal's id is the task's with a zero added, 71010 here. Reaching the goal does not close
  // the task: it still has to be handed in by the next request.
  ASSERT_TRUE(Told(msg::CSFinishTaskTarget{soup, soup * 10}));
  ASSERT_TRUE(Told(msg::CSTaskInfoUpdate{.taskId = soup, .toState = TASK_FINISHED}));
  EXPECT_EQ(state(soup), TASK_FINISHED);
  // Closes what is still open in one go. The harvest was not accepted or played before, yet it
  // ends as finished, and two tasks are told back.
  const auto rest = Told(msg::CSFinishAllTask{msg::TaskType::HOME_TASK});
  EXPECT_EQ(rest->taskInfos.size(), 2u);
  EXPECT_EQ(state(harvest), TASK_FINISHED);
}

TEST_F(SampleDeeds, TheDaysPointsGrowWithWhatIsPlayed) {
  const auto points = [&] { return int{Told(msg::CSGetDailyActiveBriefInfoList{})->activeVal}; };
  const int before = points();
  // The sweep is worth two points here, measured against the earlier reading because this player
  // doesn't have to start the day at zero.
  Told(msg::CSDailyTaskSweep{});
  EXPECT_EQ(points(), before + 2);
}

TEST_F(SampleDeeds, TheTasksOfPassesAndEventsGetOnWithWhatIsPlayed) {
  SampleReplies::Serve(server, 1002, "Nell", true);
  // Reads one task from each of three pages and returns their states together, so a single
  // comparison shows which page lags behind.
  const auto states = [&] {
    constexpr int ofSeaPass = 4, ofFeast = 3, ofHandbook = 11;
    const auto seaPass = Told(msg::CSEnterNavigationPass{});
    const auto feast = Told(msg::CSEnterFestivalPass{});
    const auto handbook = Told(msg::CSEnterNauticalManual{});
    return std::array{int{Find(seaPass->taskItems, &msg::NavigationPassTaskItem::id, ofSeaPass)->state},
                      int{Find(feast->taskItems, &msg::FestivalPassTaskItem::id, ofFeast)->state},
                      int{Find(handbook->stages[0]->tasks, &msg::NauticalManualTask::taskId, ofHandbook)->state}};
  };
  EXPECT_EQ(states(), (std::array{0, 0, 0}));
  // The task is still at state 0, so its reward must be refused.
  EXPECT_FALSE(Told(msg::CSGetNauticalManualStageTaskReward{.taskId = 11}));
  // Just enough for one draw of ten. That single request has to move the three tasks from 0 to 1.
  Captain().Give(sample::Item(214012, 10));
  ASSERT_TRUE(Told(msg::CSDoRecruit{.recruitType = msg::RecruitType::ADVANCED, .recruitMode = msg::RecruitMode::TEN}));
  EXPECT_EQ(states(), (std::array{1, 1, 1}));
}

TEST_F(SampleDeeds, TheBeginnersBookAndTheFeastOpenWithWhatWasDone) {
  SampleReplies::Serve(server, 1002, "Nell", true);
  const auto stateOf = [&](int group, int task) {
    const auto book = Told(msg::CSNewbieGuide{.group = group});
    return int{Find(book->info, &msg::NewbieGuideInfo::taskId, task)->state};
  };
  // Follows the first entry of the page on spent diamonds.
  const auto spending = [&] { return int{Told(msg::CSGetDiamondCostInfo{})->infos[0]->state}; };
  using enum msg::NewbieGuideStateType;
  EXPECT_EQ(stateOf(msg::NewbieGuideGroup::SEVENDAY, 1), NEWBIEGUIDE_OK);
  EXPECT_EQ(stateOf(msg::NewbieGuideGroup::SEVENDAY, 2), NEWBIEGUIDE_LOCK);
  EXPECT_EQ(stateOf(msg::NewbieGuideGroup::CONSUMER_FEEDBACK, 2101), NEWBIEGUIDE_LOCK);
  const int before = spending();
  // Giving and taking the same amount leaves the stock as it was, so what opens the task and
  // changes the page is the spending and not the wealth.
  Captain().Give(sample::Money(msg::ItemBaseType::DIAMOND, 100));
  Captain().Take(sample::Money(msg::ItemBaseType::DIAMOND, 100));
  EXPECT_EQ(stateOf(msg::NewbieGuideGroup::CONSUMER_FEEDBACK, 2101), NEWBIEGUIDE_OK);
  EXPECT_NE(spending(), before);
}

TEST_F(SampleDeeds, WhoeverIsHiredIsKnownEverywhereAtOnce) {
  constexpr int sable = 114001, joins = 1171;
  Captain().Give(msg::ItemBase{sable, msg::ItemBaseType::HERO, 1});
  // The fight and the survival challenge tell of heroes in lists of their own. Both must know her
  // at the first request after she was given.
  EXPECT_TRUE(Find(Told(msg::CSBloodyFightGetData{})->data->heroDatas, &msg::BloodyFightHeroData::heroId, sable));
  EXPECT_TRUE(Find(Told(msg::CSSurvivalChallengeInfo{})->myHeros, &msg::SurvivalHero::heroId, sable));
  const auto catalogue = Told(msg::CSGetAllUnitAchievementInfos{});
  // The page is found by a text made of a 1, a comma and the hero's id, so it has to change
  // together with the id above.
  const auto page = Find(catalogue->heroAchievements, &msg::HeroAchievement::tag, std::string("1,114001"));
  EXPECT_EQ(page->hasGets, std::vector{joins});
  // Relies on a new hero being added at the end of the list.
  const msg::Hero& hero = *Captain().heroes.back();
  const auto card = Told(msg::CSGetSoulCard{.heroGuid = hero.guid, .times = 1})->soulCards.at(0);
  // Sends back the id and the value exactly as the drawn card named them.
  EXPECT_TRUE(Told(msg::CSInlaySoulCard{card->soulCardId, card->propValue, hero.guid}));
}

TEST_F(SampleDeeds, ACrewNeedNotBeTheBestOfAllToWinAtSea) {
  int weaker = 0;
  for (const auto& unit : sample::SeaFightOf(server).Enter().info->unitInfos) {
    // The camp and the presence of a player are settled first. The next line depends on that,
    // since it reads the player's data just for ships that have one.
    const bool isFoe = unit->campType == msg::USFCampType::USF_CAMP_RED && unit->playerInfo;
    weaker += isFoe && unit->playerInfo->displayInfo->fightPower < Captain().info.fightPower;
  }
  // Two weaker foes are the least that is asked for, so the rest of the fleet may be stronger.
  EXPECT_GE(weaker, 2);
}

TEST_F(SampleDeeds, WhoeverHasGrownIsStrongerInTheSurvivalToo) {
  msg::Hero& hero = *Captain().heroes[0];
  // Takes the power from the survival's own list and not from the hero, since it is that list
  // which must keep up.
  const auto power = [&] {
    return +Find(Told(msg::CSSurvivalChallengeInfo{})->myHeros, &msg::SurvivalHero::heroId, int{hero.heroId})
                ->fightPower;
  };
  const int before = power();
  hero.level += 10;
  // The level was changed directly in the hero, so the change has to be passed on before the next
  // request looks at what follows from it.
  Captain().Sync(hero);
  const int grown = power();
  EXPECT_GT(grown, before);
  // Claiming the catalogue's rewards changes nothing about the hero's level, so a further rise
  // must come from the bonus.
  Told(msg::CSGetAllUnitAchievementRewards{});
  EXPECT_GT(power(), grown) << "with what the catalogue adds";
}

TEST_F(SampleDeeds, AnErrandPaysWhatItsPageNames) {
  constexpr int errands = msg::DailyActivityModuleType::DAILY_PERSON_TASK;
  const auto page = Told(msg::CSGetSpecialDailyActivityInfo{errands});
  // Ties the page to the payment: the 3000 in this text is the amount that the sweep has to add
  // below. If the text changes, the test stops here and not at a puzzling sum.
  ASSERT_TRUE(page->info->reward.starts_with("4,0,3000;"));
  const int64_t money = Captain().money[msg::ItemBaseType::COIN2];
  Told(msg::CSDailyTaskSweep{});
  EXPECT_EQ(Captain().money[msg::ItemBaseType::COIN2], money + 3000);
}

TEST_F(SampleDeeds, AnExpeditionLooksAtItsCrew) {
  constexpr int twoWithThreeStars = 2;
  const auto offers = Told(msg::CSGetNewExpeditionInfo{.infoType = 1});
  // Wants a mission that can still be accepted and that has the condition on stars, as the others
  // would not tell the two crews apart.
  const auto isAsked = [=](const auto& mission) {
    return mission->state == msg::NewExpeditionState::CANACCEPT &&
           Find(mission->expeditionConditions, &msg::NewExpeditionCondition::id, twoWithThreeStars);
  };
  const auto mission = std::ranges::find_if(offers->missions, isAsked);
  ASSERT_NE(mission, offers->missions.end());
  // The weaker crew has to go first. The crew with three stars sets out, and after that the
  // mission could not be started a second time.
  for (const int stars : {2, 3}) {
    std::vector<int64_t> crew;
    for (const auto& hero : Captain().heroes | std::views::take(3)) {
      // The first hero gets three stars in both turns. With 2 the crew is 3, 2, 2 and falls one
      // short of the two that are asked for; with 3 it is 3, 3, 3 and passes.
      hero->star = crew.empty() ? 3 : stars;
      crew.push_back(hero->guid);
    }
    const auto judged = Told(msg::CSGetNewMissionConditions{.missionGuid = (*mission)->missionGuid, .heroGuids = crew});
    const auto line = Find(judged->expeditionConditions, &msg::NewExpeditionCondition::id, twoWithThreeStars);
    EXPECT_EQ(line->isOk, stars == 3);
    // The judgement shown beforehand and the start itself must come to the same answer.
    EXPECT_EQ(bool(Told(msg::CSStartNewExpeditionMission{.missionGuid = (*mission)->missionGuid, .heroGuids = crew})),
              stars == 3);
  }
}

TEST_F(SampleDeeds, AnErrandPaysAllThatItPromises) {
  constexpr int charts = 104, finished = msg::ExpeditionState::CANGETREWARD;
  const auto missions = Told(msg::CSGetExpeditionInfo{})->missions;
  const auto mission = Find(missions, &msg::ExpeditionMission::missionId, charts);
  // The sample state has to offer this errand already finished. Otherwise the payment could not be
  // tested, so the test ends here.
  ASSERT_EQ(mission->state, finished);
  msg::Hero& hero = Captain().HeroOf(mission->heroGuids[0]);
  // Set to zero so that the last check sees the errand's experience and nothing older.
  hero.exp = 0;
  const int64_t before = Captain().Count({.type = msg::ItemBaseType::COIN2});
  Told(msg::CSGetExpeditionRewards{.missionGuid = mission->missionGuid});
  EXPECT_EQ(Captain().Count({.type = msg::ItemBaseType::COIN2}), before + 1500);
  EXPECT_GT(hero.exp, 0);
}

TEST_F(SampleDeeds, GoodsInTheOwnShopAreSoldAndPaidAfterTheAudit) {
  constexpr int sabre = 219102, count = 3;
  const auto shop = [&] { return Told(msg::CSGetShopInfo{})->shopInfo; };
  const int before = shop()->money;
  const auto put = Told(msg::CSSellItem{.itemId = sabre, .itemNum = count, .itemType = msg::ItemBaseType::ITEM});
  // The newest goods stand at the end of the shop's list. Their order id and price are needed
  // later, when the list no longer has them.
  const auto goods = put->shopInfo->itemList.back();
  EXPECT_EQ(goods->itemCount, count);
  PassHours(2);
  // Sold within two hours and gone from the list, but the money is still held back.
  EXPECT_FALSE(Find(shop()->itemList, &msg::PlayerShopItem::orderId, int64_t{goods->orderId}));
  EXPECT_LE(shop()->money, before);  // but its upkeep
  PassHours(25);
  // The proceeds must exceed nine tenths of the full price, which leaves room for deductions. At a
  // price of 100 that is 3 * 100 * 9 / 10 = 270. Multiplying first matters, since 9 / 10 alone is
  // 0 in integers.
  EXPECT_GT(shop()->money, before + count * goods->itemPrice * 9 / 10);
}

TEST_F(SampleDeeds, QuickCombiningTellsOfWhatIsLeft) {
  const auto gained = Told(msg::CSGemQuickCombine{.maxCombineLevel = 5});
  ASSERT_FALSE(gained->rewards.empty());
  // A gem that was made and then used up for a higher one must not be told of, as the stock would
  // not hold it. The assertion before makes sure that there is something to compare.
  for (const auto& gem : gained->rewards) EXPECT_GE(Captain().Count(*gem), gem->num) << gem->id;
}

TEST_F(SampleDeeds, WhoLeavesTheUnionIsListedWithoutIt) {
  EXPECT_EQ(Captain().Display().unionName, "Harbour Lights");
  Told(msg::CSLeaveUnion{});
  EXPECT_EQ(Captain().Display().unionName, "");
}

TEST_F(SampleDeeds, WhoeverPlaysTheWholeGameBeginsAtItsBeginning) {
  for (const bool isNewcomer : {false, true}) {
    SampleReplies::Serve(server, 1002, "Nell", isNewcomer);
    // Each entry pairs a name for the failure message with a number that is above zero once
    // something was done.
    const std::pair<std::string_view, int64_t> deeds[] = {
        {"the story", Told(msg::CSGetRaidInfo{})->finishedChapterId},
        {"the tower", Told(msg::CSEnterCrawlTower{})->curChapterId},
        {"krakens", Told(msg::CSEnterCatchAction{})->totalSuccessNum},
        {"a union", Told(msg::CSGetMyUnion{})->info->unionId},
        {"fleets away", std::ssize(Told(msg::CSGetNewExpeditionInfo{.infoType = 0})->missions)},
        {"the day", Told(msg::CSGetDailyActiveBriefInfoList{})->activeVal},
    };
    // One comparison serves both turns: the numbers must be above zero for the settled player and
    // must not be for the newcomer.
    for (const auto& [deed, count] : deeds) EXPECT_EQ(count > 0, !isNewcomer) << deed;
  }
}

TEST_F(SampleDeeds, WhateverIsPaidForAHeroRaisesTheirPower) {
  constexpr int legend = 112001, ruby = 230101, tonic = 213001;
  // Each gain changes one thing about a hero, so a failure names the one that the power leaves
  // out.
  const std::pair<const char*, void (*)(msg::Hero&)> gains[] = {
      {"a step to the next star", [](msg::Hero& hero) { hero.urPhase = 2; }},
      {"an exercise", [](msg::Hero& hero) { hero.newTrainInfos[0]->strengthenLevelProgress[2] = 1; }},
      {"a medicine", [](msg::Hero& hero) { hero.foreverItemInfos = {msg::ForeverItemInfo{tonic, 1}}; }},
      {"a gem", [](msg::Hero& hero) { hero.equips[0]->equip->holes[0]->gemId = ruby; }},
  };
  for (const auto& [what, gain] : gains) {
    // A new hero for each gain, or the earlier ones would add up and hide one that does nothing.
    auto hero = sample::Hero(legend);
    const int before = sample::Power(hero);
    gain(hero);
    EXPECT_GT(sample::Power(hero), before) << what;
  }
}

TEST_F(SampleDeeds, ANewCaptainFindsAGiftInTheWelfareCentreEachDay) {
  SampleReplies::Serve(server, 1002, "Nell", true);
  for (int day = 1; day <= 7; ++day, PassHours(24)) {
    SCOPED_TRACE(day);
    // On the seventh day this asks for day 8, which must be refused as well.
    EXPECT_FALSE(Told(msg::CSGetActivityDailyLoginReward{.day = day + 1})) << "comes tomorrow";
    EXPECT_TRUE(Told(msg::CSGetActivityDailyLoginReward{.day = day}));
    EXPECT_EQ(Told(msg::CSGetOpenServerSailGiftLoginRewardInfo{})->day, day);
    EXPECT_TRUE(Told(msg::CSGetOpenServerSailGiftLoginReward{.day = day}));
    // The page has to tell of the claim at once, and then offer the next day's gift in the
    // following turn.
    EXPECT_TRUE(Told(msg::CSGetOpenServerSailGiftLoginRewardInfo{})->isGet);
  }
}

TEST_F(SampleDeeds, AGiftOfTheFirstDaysWaitsForWhoeverMissedItsDay) {
  SampleReplies::Serve(server, 1002, "Nell", true);
  // The first day passes without a claim. On the second, gift 1 must still come before gift 2, and
  // both can be taken on the same day.
  PassHours(24);
  for (const int gift : {1, 2}) {
    const auto told = Told(msg::CSGetOpenServerSailGiftLoginRewardInfo{});
    EXPECT_EQ(told->day, gift);
    EXPECT_FALSE(told->isGet);
    EXPECT_TRUE(Told(msg::CSGetOpenServerSailGiftLoginReward{.day = gift}));
  }
  // With both gifts taken the page stays on claimed, since the third is not due yet.
  EXPECT_TRUE(Told(msg::CSGetOpenServerSailGiftLoginRewardInfo{})->isGet);
}

TEST_F(SampleDeeds, OnlyWhatWasMissedYesterdayIsGivenBack) {
  using sample::Deeds;
  SampleReplies::Serve(server, 1002, "Nell", true);
  // Maps each play to the number of times that can be made up for. A play with nothing missed is
  // expected to be absent, not zero.
  const auto missed = [&] {
    std::map<int, int> times;
    for (const auto& play : Told(msg::CSGetResourceBackList{})->details) times[play->playId] = play->canGetBackTimes;
    return times;
  };
  EXPECT_EQ(missed().size(), 0u) << "on the first day";
  constexpr int arena = 1, errands = 2;
  // Noted before the day passes, so that by the time of the next request they count as
  // yesterday's.
  for (const auto& [way, times] : {std::pair(Deeds::ComeAboard, 1), {Deeds::FightInArena, 5}, {Deeds::DoErrand, 4}})
    server.Shared<Deeds>().Note(way, times);
  PassHours(24);
  EXPECT_FALSE(missed().contains(arena));
  // Four errands were done and six can be made up for, ten in all. Five fights were enough for the
  // arena, so it is not listed. Were errands absent, the lookup would give 0 and fail.
  EXPECT_EQ(missed()[errands], 6);
}

TEST_F(SampleDeeds, TheCarnivalCountsFightsInTheArena) {
  constexpr int firstDay = 1, fiveFights = 2002;
  const auto state = [&] {
    // The task is looked up in the last group of the first day.
    const auto group = Told(msg::CSEnterOpenCelebrationDaily{firstDay})->groups.back();
    return int{Find(group->tsaks, &msg::OpenCelebrationTask::taskId, fiveFights)->taskState};
  };
  EXPECT_EQ(state(), 1);
  // Exactly as many fights as the task wants, so its state must change with the fifth.
  server.Shared<sample::Deeds>().Note(sample::Deeds::FightInArena, 5);
  EXPECT_EQ(state(), 2);
}

// The page of the bottles asks for it each time that it opens.
TEST_F(SampleDeeds, ABottleThatWasSharedIsPaidForOnce) {
  EXPECT_TRUE(Told(msg::CSDriftBottleShareReward{})->reward);
  // The second request is still answered, but the reward in it is empty.
  EXPECT_FALSE(Told(msg::CSDriftBottleShareReward{})->reward);
}
