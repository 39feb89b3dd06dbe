/*
 * Checks prompts and small helpers shared across pages: warnings about weak crews, limits on
 * repeated messages, requests for player cards, node paths, barred sounds, platform switches and
 * the order of tasks. Tests on the Prompts fixture run with a player and pages, where a call opens
 * a dialog, a frame passes and buttons are pressed by name. Those on SharedHelpers need only nodes
 * or rows and look at return values.
 */
#include "common/Prompts.h"

#include <gmock/gmock.h>

#include "base/Clock.h"
#include "common/Nodes.h"
#include "common/Requests.h"
#include "common/Sounds.h"
#include "data/common/Platforms.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "engine/device/Device.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskOrder.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableConfig.h"
#include "tables/TableCopyrightFilesFilter.h"
#include "tables/TableText.h"

using namespace CommonMethod;

namespace {
struct Prompts : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenRows(tableTextDao,
              {"Tip|Notice", "Not_FightPoint|Too weak", "Not_FightPoint_Hint|Not today", "slow|Slow down"});
    GivenPlayer({.heroes = {101, 102}});
  }
};
struct SharedHelpers : Play {};
}

TEST_F(Prompts, AWeakCrewIsWarnedOfUnlessThePlayerMutedItForTheDay) {
  std::string went;
  const auto fight = [&](double need) {
    // The first callback runs if the power suffices or the warning is muted, the second once the
    // player confirms; the string records which ran and in what order.
    CheckFightPowerByTips(need, [&] { went += "at once;"; }, [&] { went += "warned;"; });
    Frames(1);
  };
  fight(PowerOfHero(101));
  fight(PowerOfHero(102));
  // Cancelling runs neither callback and mutes nothing, so the same need brings up the dialog
  // again.
  Press("BtnCancel");
  Frames(1);
  fight(PowerOfHero(102));
  // The toggle counts together with the OK that follows: the fight goes on as warned, and the next
  // one passes at once.
  Press("toggle");
  Press("BtnOK");
  fight(PowerOfHero(102));
  EXPECT_EQ(went, "at once;warned;at once;");

  // The mute belongs to one player and one day. True means that the question may be asked, as it
  // is for another playerId and again 86400000 ms later.
  ++Me().playerId;
  EXPECT_TRUE(CheckSaveToday("FightPoint"));
  --Me().playerId;
  EXPECT_FALSE(CheckSaveToday("FightPoint"));
  TheClock().Drive(TheClock().UnixMilliseconds() + 86'400'000);
  EXPECT_TRUE(CheckSaveToday("FightPoint"));
}

TEST_F(Prompts, WarningsComeOnceASecond) {
  // The calls fall at 0, 0.5 and 1.1 seconds; the second comes too soon after the first and is
  // dropped, which leaves two tips.
  for (const double pause : {0.5, 0.6, 0.1}) {
    ShowWarningMessage("slow");
    Frames(1, pause);
  }
  EXPECT_EQ(Find("Tips")->Children().size(), 2u);
}

TEST_F(Prompts, NobodyAsksForTheOwnCard) {
  SendOtherPlayerInfoMsg(Me().serverId + 1, Me().playerId, {.heroId = 7});
  // Only server and player together make it the own card. This call neither sends a request nor
  // replaces the stored parameters, so the 7 of the first call remains.
  SendOtherPlayerInfoMsg(Me().serverId, Me().playerId, {.heroId = 8});
  Frames(1);
  EXPECT_EQ(server.Last<msg::CSPlayerInformation>()->serverId, Me().serverId + 1);
  EXPECT_EQ(Root().login.friendTabPageParam.heroId, 7);
}

TEST_F(SharedHelpers, PathsLeadBackToTheirNodes) {
  Node& top = MakeNode("R");
  Node& leaf = MakeNode("B", &MakeNode("A", &top));
  // Inactive nodes must still be found by path.
  top.SetActive(false);
  // A path from the root starts with a slash, one from a given node doesn't. The node itself is a
  // dot, and a node that isn't below the given one has no path.
  EXPECT_EQ(GetHierarchyPath(leaf), "/R/A/B");
  EXPECT_EQ(GetHierarchyPath(leaf, &top), "A/B");
  EXPECT_EQ(GetHierarchyPath(top, &top), ".");
  EXPECT_EQ(GetHierarchyPath(top, &leaf), std::nullopt);
  EXPECT_EQ(GetGameObjectAtPath("A/B", &top), &leaf);
  // Without a start node the first name must be a root, with or without the slash. Empty names, as
  // in "R/" or "//R", find nothing.
  const std::pair<const char*, Node*> paths[] = {{"/R/A/B", &leaf}, {"R", &top},      {"/", nullptr},
                                                 {"R/", nullptr},   {"A/B", nullptr}, {"//R", nullptr}};
  for (const auto& [path, node] : paths) EXPECT_EQ(GetGameObjectAtPath(path), node) << path;
}

TEST_F(SharedHelpers, TheFirstRowOfASoundsFileDecidesWhetherItIsBarred) {
  // Row 2 clears bell, so row 3 no longer counts; horn is free because its fileType is another
  // one.
  GivenRows(tableCopyrightFilesFilterDao, {{.id = 1, .fileName = "song", .fileType = "0", .copyrightProblem = 1},
                                           {.id = 2, .fileName = "bell", .fileType = "0"},
                                           {.id = 3, .fileName = "bell", .fileType = "0", .copyrightProblem = 1},
                                           {.id = 4, .fileName = "horn", .fileType = "1", .copyrightProblem = 1}});
  // Only the last piece of a path is compared, so song is barred in any folder, while song/wave is
  // looked up as wave.
  for (const auto* barred : {"song", "audio/plot/song"}) EXPECT_FALSE(IsAudioCopyRightEnable(barred)) << barred;
  for (const auto* free : {"bell", "horn", "song/wave"}) EXPECT_TRUE(IsAudioCopyRightEnable(free)) << free;
}

TEST_F(SharedHelpers, ASwitchOfTheConstantsIsReadForThisPlatform) {
  // Only pc has a value that switches it on; a zero, an entry without a value and a platform
  // without an entry all mean off.
  Given(TableConfig::QQGameSwitch, "pc:2;android:0;ios");
  for (const auto platform : {Platform::Windows, Platform::Android, Platform::Ios, Platform::Editor}) {
    TheDevice().platform = platform;
    EXPECT_EQ(GetQQGameSwitch(), platform == Platform::Windows);
  }
}

TEST_F(SharedHelpers, TasksAreListedByTypeThenByUrgency) {
  using enum msg::TaskType;
  using enum msg::TaskState;
  std::deque<TaskLocal> tasks;
  const auto add = [&](int id, int type, TaskState state, int64_t accepted = 0, bool timed = false) {
    TaskLocal& task = tasks.emplace_back();
    task.taskId = id;
    task.taskType = msg::TaskType(type);
    task.taskState = state;
    task.hasTimeLimitedTaskTarget = timed;
    task.taskAcceptTime = accepted;
  };
  // The ids are the expected ranks, added out of order. Type goes first, so the finished HOME_TASK
  // still comes after an unfinished UNION_TASK. Within LOOPONE a timed task leads, then a finished
  // one, then the most recently accepted, whose time doesn't fit 32 bits.
  add(8, UNION_TASK, TASK_DOING);
  add(9, HOME_TASK, TASK_OK);
  add(7, UNION_TASK, TASK_OK);
  add(6, SIDE_LINE, TASK_OK);
  add(5, LOOPONE, TASK_DOING, 1);
  add(4, LOOPONE, TASK_DOING, 5'000'000'000);
  add(3, LOOPONE, TASK_OK);
  add(2, LOOPONE, TASK_DOING, 0, true);
  add(1, MAIN_LINE, TASK_CANSEE);
  std::vector<TaskLocal*> list;
  for (auto& task : tasks) list.push_back(&task);
  SortTaskList(list);
  EXPECT_THAT(Each(list, &TaskLocal::taskId), testing::ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9));
}
