#include "base/Find.h"
#include "CallerTest.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/Arena.h"
#include "local_servers/state/Copies.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/World.h"
#include "protocol/arena.h"
#include "protocol/battle.h"
#include "protocol/equipment.h"
#include "protocol/hero.h"
#include "protocol/raid.h"
#include "protocol/scene.h"
#include "protocol/secret_place.h"

namespace {
constexpr int fights = 10, most = 9;

// Somebody's first evening, with the crew that everybody begins with.
struct NewcomerTest : CallerTest {
  void SetUp() override {
    CallerTest::SetUp();
    ComeAboard(1'800'014'400'000, true);
    caller->Ask(msg::CSSceneInit{});
  }
  // How many of ten are won by whoever leaves them to the crew.
  int Won(const std::function<void()>& begin) {
    int won = 0;
    auto& fight = server.Shared<sample::Fights>();
    for (int i = 0; i < fights; ++i) {
      fight.isRunning = false;
      begin();
      EXPECT_TRUE(fight.isRunning);
      fight.referee->FightToTheEnd();
      won += fight.referee->Winner() == 0;
    }
    fight.isRunning = false;
    return won;
  }
  int Won(const Message& request) {
    return Won([&] { caller->Ask(request); });
  }
  int WonSection(int section) {
    return Won([&] { sample::FightSection(server, section); });
  }
  void RaiseAllTo(int level) {
    for (const auto& hero : sample::PlayerOf(server).heroes) hero->level = level;
  }
  // Does what the tasks ask for, one after the other. What takes walks and fights is told to be done.
  void FollowTasks(int rounds) {
    using enum msg::TaskState;
    const auto& tasks = sample::TasksOf(server).tasks;
    for (; rounds > 0; --rounds) {
      for (const auto& [id, before] : std::map(tasks)) {
        caller->Ask(msg::CSTaskInfoUpdate{.taskId = id, .toState = TASK_DOING});
        for (const auto& goal : std::vector(tasks.at(id).goals)) {
          if (goal->targetDesc.starts_with("Bring 5 heroes to level 16")) {
            ReadUpTo(16);
          } else if (goal->targetDesc == "Rise to level 41") {
            caller->Ask(msg::CSBreachPlayerLevel{});
          } else {
            caller->Ask(msg::CSFinishTaskTarget{.taskId = id, .taskTargetId = goal->targetId});
          }
        }
        caller->Ask(msg::CSTaskInfoUpdate{.taskId = id, .toState = TASK_FINISHED});
      }
    }
  }
  void ReadUpTo(int level) {
    const auto& me = sample::PlayerOf(server);
    for (const auto& hero : me.heroes) {
      for (const int book : {215001, 215005}) {
        while (hero->level < level && me.Count(sample::Item(book)) > 0)
          caller->Ask(msg::CSHeroUplevel{hero->guid, {sample::Item(book)}});
      }
    }
  }
};
}

// Whoever comes ashore is asked for a name first, and nothing else goes on before.
TEST_F(NewcomerTest, CanTakeAName) {
  caller->Ask(msg::CSPlayerRename{.name = "Bea"});
  EXPECT_EQ(sample::PlayerOf(server).info.nickName, "Bea");
}

TEST_F(NewcomerTest, FollowsTheStoryByItselfWithoutRaisingAnybody) {
  caller->Ask(msg::CSEnterRunMapRaid{});
  for (const int guards : {1, 2})
    EXPECT_GE(Won(msg::CSRunMapRaidEnterFight{guards}), most) << "in the cove, " << guards;
  constexpr int palmShore = 2001, crab = 200103, thief = 200101, firstSection = 101, firstLog = 11300111;
  auto& world = sample::WorldOf(server);
  world.GoTo(palmShore);
  caller->Ask(msg::CSSceneInit{});
  for (const int kind : {crab, thief}) {
    const auto foe = std::ranges::find_if(world.objects, [&](const auto& each) {
      return each.second.type == sample::World::MonsterKind &&
             sample::World::DetailOf<msg::SceneMonsterObjectDetail>(each.second).dictId == kind;
    });
    ASSERT_NE(foe, world.objects.end());
    EXPECT_GE(Won(msg::CSScenePreBattle{foe->first}), most) << "on Palm Shore, " << kind;
  }
  EXPECT_GE(WonSection(firstSection), most - 1);
  EXPECT_GE(Won(msg::CSSailLogEnterFight{firstLog}), most);
}

TEST_F(NewcomerTest, RisesOnTheSecondEveningByNothingButTheTasks) {
  constexpr int firstChapter = 4;
  FollowTasks(firstChapter);
  server.file.Write();
  ComeAboard(TheClock().UnixMilliseconds() + 24 * 3'600'000, true);
  EXPECT_EQ(sample::PlayerOf(server).info.level, 40);
  FollowTasks(2);
  EXPECT_EQ(sample::PlayerOf(server).info.level, 41);
}

TEST_F(NewcomerTest, WinsInTheCoveAlsoWithoutASingleSkill) {
  caller->Ask(msg::CSEnterRunMapRaid{});
  auto& fight = server.Shared<sample::Fights>();
  int won = 0;
  for (int i = 0; i < fights; ++i) {
    fight.isRunning = false;
    caller->Ask(msg::CSRunMapRaidEnterFight{1 + i % 2});
    while (!fight.referee->IsOver()) fight.referee->Step();
    won += fight.referee->Winner() == 0;
  }
  EXPECT_GE(won, most - 1);
}

TEST_F(NewcomerTest, TeachesWhoWasInTheCove) {
  const auto& last = sample::PlayerOf(server).heroes.back();
  caller->Ask(msg::CSEnterRunMapRaid{sample::Formation({last})});
  for (const int group : {1, 2}) {
    caller->Ask(msg::CSRunMapRaidEnterFight{group});
    auto& fight = server.Shared<sample::Fights>();
    fight.ended(*fight.referee);
  }
  std::vector<Message> replies;
  for (const int box : {1, 2}) replies = caller->Ask(msg::CSOpenRunMapRaidBox{box});
  for (const Message& reply : replies) {
    const auto* end = reply.As<msg::SCRunMapRaidSettle>();
    if (!end) continue;
    ASSERT_EQ(end->raidSettleInfo->beforeHeroInfos.size(), 1u);
    EXPECT_EQ(end->raidSettleInfo->beforeHeroInfos[0]->heroId, last->heroId);
    return;
  }
  ADD_FAILURE() << "the cove does not end";
}

TEST_F(NewcomerTest, EmptiesAChestOnce) {
  for (const bool isFull : {true, false}) {
    caller->Ask(msg::CSEnterRunMapRaid{});
    const auto replies = caller->Ask(msg::CSOpenRunMapRaidBox{1});
    const auto opened = std::ranges::find(replies, msg::SCOpenRunMapRaidBox::Id, &Message::Id);
    ASSERT_NE(opened, replies.end());
    EXPECT_EQ(opened->As<msg::SCOpenRunMapRaidBox>()->rewards.empty(), !isFull);
  }
}

TEST_F(NewcomerTest, WinsOnTheThirdShoreOnlyWithACrewThatWasRaised) {
  constexpr int thirdShore = 301, raised = 30;
  EXPECT_LE(WonSection(thirdShore), fights / 2);
  RaiseAllTo(raised);
  EXPECT_GE(WonSection(thirdShore), most - 1);
}

TEST_F(NewcomerTest, WinsInTheSecretPlaceWithThePowerThatItNames) {
  constexpr int easy = 11, named = 38'500, raised = 15;
  RaiseAllTo(raised);
  auto& me = sample::PlayerOf(server);
  me.CountPower();
  EXPECT_NEAR(me.info.fightPower, named, 1000);
  msg::CSStartSecretPlaceFight asked{.groupId = 1, .chapterId = easy};
  for (const auto& hero : me.heroes) asked.heroInfos.push_back(msg::FightHeroInfo{hero->guid, hero->heroId});
  EXPECT_GE(Won(asked), most);
}

TEST_F(NewcomerTest, MeetsWeakerAndStrongerRivalsInTheArena) {
  int below = 0, above = 0;
  for (const auto& rival : caller->Ask(msg::CSArenaInfo{}).back().As<msg::SCArenaInfo>()->arenaPlayers) {
    const int which = sample::WhichOther(rival->information->playerId);
    const int won = Won([&] { sample::StartFight(server, {.foes = sample::Rivals(which)}); });
    below += won >= fights / 2;
    above += won < fights / 2;
  }
  EXPECT_GE(below, 1);
  EXPECT_GE(above, 1);
}

TEST_F(NewcomerTest, PowerTellsWhoWins) {
  auto& me = sample::PlayerOf(server);
  for (const int level : {10, 40}) {
    RaiseAllTo(level);
    me.CountPower();
    for (int which = 0; which < sample::ArenaOrder::count; which += 3) {
      const double lead = me.info.fightPower / static_cast<double>(sample::Other(which).fightPower);
      if (std::abs(lead - 1) < 0.1) continue;
      const int won = Won([&] { sample::StartFight(server, {.foes = sample::Rivals(which)}); });
      EXPECT_GE(lead > 1 ? won : fights - won, most) << "with " << lead << " times the power, at level " << level;
    }
  }
}

// Which pages show beside what they ask for.
TEST_F(NewcomerTest, ACrewIsWorthWhatListsSay) {
  for (const int which : {0, 10, 20, 30, 38}) {
    const auto other = sample::OtherWithCrew(which);
    double power = 0;
    for (const auto& props : other.baseProps)
      power += Find(props->propertys, &msg::PropValue::propId, int{msg::HeroPropEnum::fightPower})->propValue;
    EXPECT_NEAR(power, other.disPlay->fightPower, 0.08 * power) << which;
  }
  for (const int level : {1, 15, 40}) EXPECT_EQ(sample::LevelOfCrew(sample::PowerOfCrew(level)), level);
}
