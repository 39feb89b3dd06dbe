/*
 * Checks how feature switches and textual conditions are judged. Switches combine their table
 * rows, the player's level and tasks, and what the server sends; they stay closed until its first
 * message and tell registered listeners of changes. Conditions such as "lv:9" are parsed, then
 * judged by registered checkers, some of which answer later. The Conditions fixture builds on
 * Switches, so both work on the same player and switch rows. The last test covers how a tree of
 * conditions is taken apart.
 */
#include "data/Events.h"
#include "data/player/PlayerData.h"
#include "features/prison/PrisonManager.h"
#include "features/tasks/Events.h"
#include "features/tasks/TaskData.h"
#include "features/tasks/TaskEvent.h"
#include "framework/events/EventManager.h"
#include "framework/switches/CommonComplexCondition.h"
#include "framework/switches/CommonConditionManager.h"
#include "framework/switches/QxCommonConditionLogic.h"
#include "framework/switches/SwitchManager.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "protocol/system.h"
#include "protocol/task.h"
#include "startup/LoginLife.h"
#include "tables/TableCommonCondition.h"
#include "tables/TableSwitchCondition.h"
#include "tables/TableText.h"
#include "ui/GlobalLazyMessageManager.h"

namespace {
struct Switches : Play {
  SwitchManager& switches = SwitchManager::Instance();
  std::vector<std::string> changed;
  void SetUp() override {
    // The second field picks the kind of condition and the third its value: Bag needs level 10,
    // Story needs task 1001. Deal has no condition and opens only by the server's word. Old ends
    // in 0 and stays closed even when the server forces it. Odd has a level that is no number and
    // stays closed too.
    GivenRows(tableSwitchConditionDao, {"Bag|1|10||0||0|0|0|1", "Union|3|2||0||0|0|0|1", "Story|2|1001||0||0|0|0|1",
                                        "Deal|0|||0||0|0|0|1", "Old|0|||0||0|0|0|0", "Odd|1|ten||0||0|0|0|1"});
    switches.Initialize();
    // Each change is recorded as the name with + for opened or - for closed, so a test can compare
    // both the order and the number of calls.
    for (const char* name : {"Bag", "Union", "Story"}) {
      switches.RegistSwitchStateUpdateEvent(
          name, [this](bool open, const std::string& name) { changed.push_back(name + (open ? "+" : "-")); });
    }
    // One level below what Bag needs, so that a single level-up crosses the threshold.
    Me().level = 9;
  }
  // Plays a server message about one switch. With state 1 the force value decides over the table:
  // 1 opens the switch, 0 closes it even where its own condition is met.
  void Sent(std::string name, int state, int force, std::string task = "") {
    msg::SCGetSwitchStates message;
    message.states.push_back(msg::SwitchState{.name = name, .state = state, .forceSwitch = force, .taskName = task});
    switches.SCGetSwitchStatesFunc(message);
  }
  // The level is set before the event, which carries no level itself, so listeners must find the
  // new one in the player's data.
  void LevelUp(int level) {
    Me().level = level;
    EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
  }
};
using Names = std::vector<std::string>;
}

TEST_F(Switches, AreClosedUntilTheServerSpeaks) {
  EXPECT_TRUE(switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_DefaultAlways));
  Me().level = 10;
  // Level 10 already satisfies Bag here; what is lacking is the server's first message. Even an
  // empty one, as on the next line, is enough.
  EXPECT_FALSE(switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Bag));
  switches.SCGetSwitchStatesFunc({});
  EXPECT_TRUE(switches.GetSwitchStatesBySwitchType(ModuleSwitchType::Switch_Bag));
  EXPECT_FALSE(switches.GetSwitchStates("Deal"));
  EXPECT_FALSE(switches.GetSwitchStates("Odd"));
  Sent("Deal", 1, 1);
  Sent("Old", 1, 1);
  Sent("Bag", 1, 0);
  EXPECT_TRUE(switches.GetSwitchStates("Deal"));
  EXPECT_FALSE(switches.GetSwitchStates("Old"));
  // The player still has level 10, so only the forced 0 keeps Bag closed.
  EXPECT_FALSE(switches.GetSwitchStates("Bag"));
  EXPECT_TRUE(switches.IsModuleForceClose("Bag"));
  switches.UnInitialize();
  EXPECT_FALSE(switches.GetSwitchStates("Deal"));
}

TEST_F(Switches, OpenWithLevelsAndTasks) {
  switches.SCGetSwitchStatesFunc({});
  LevelUp(10);
  // Bag is open already, so level 11 must not report it again.
  LevelUp(11);
  EXPECT_EQ(changed, Names{"Bag+"});
  // Changes only the stored task. The event is raised separately by tell below, so the test can
  // repeat the event without new data.
  const auto told = [](TaskState state) {
    TaskData::Instance().UpdateTaskList({msg::TaskInfo{.taskId = 1001, .type = TaskType::MAIN_LINE, .state = state}});
  };
  told(TaskState::TASK_OK);
  const auto tell = [] {
    EventManager::TriggerEvent(CommonEvent::ON_TASK_STATE_CHANGED, TaskEventArgs_TASK_STATE_CHANGED{.taskId = 1001});
  };
  tell();
  told(TaskState::TASK_FINISHED);
  tell();
  // Nothing has changed since the last event, so Story must still appear only once.
  tell();
  EXPECT_EQ(changed, (Names{"Bag+", "Story+"}));
}

TEST_F(Switches, TellWhoeverListensAlsoAfterALostLine) {
  // The listeners were registered in SetUp and nobody registers them again, so they have to
  // outlive the reset.
  switches.DoReset();
  switches.SCGetSwitchStatesFunc({});
  LevelUp(10);
  EXPECT_EQ(changed, Names{"Bag+"});
}

TEST_F(Switches, TellWhatOpensThem) {
  GivenRows(tableTextDao, {"openLevel|Level {0}"});
  switches.SCGetSwitchStatesFunc({});
  // Bag's tip is the table text with {0} replaced by its level, giving "Level 10". Story has no
  // text at first and leaves no tip; it gets one only after the server has sent a taskName.
  switches.CreateMessagePropTips("Bag");
  switches.CreateMessagePropTips("Story");
  Sent("Story", 0, 1, "Finish the story");
  switches.CreateMessagePropTips("Story");
  Names tips;
  for (const auto& tip : GlobalLazyMessageManager::Instance().Queue().Waiting()) tips.push_back(tip.content);
  EXPECT_EQ(tips, (Names{"Level 10", "Finish the story"}));
}

// Adds the standard condition checkers to the switches, with the player still at level 9 and Bag
// still closed. Tests may replace or add checkers, and TearDown takes the standard ones out before
// the base class cleans up.
struct Conditions : Switches {
  CommonConditionManager& manager = CommonConditionManager::Instance();
  void SetUp() override {
    Switches::SetUp();
    QxCommonConditionLogic::CustomInitializeLogic();
    // The number tells which sides have to agree: with 1 the client's checkers suffice, with 3 the
    // server is asked as well.
    GivenRows(tableCommonConditionDao,
              {"lv|1|", "fp|1|", "task|1|", "target|1|", "switch|1|", "canLeavePrison|1|", "both|3|"});
  }
  void TearDown() override {
    QxCommonConditionLogic::UnInit();
    Play::TearDown();
  }
  // Keeps apart a text that yields no operation at all, "none", and a valid condition that does
  // not hold, "no".
  std::string Check(std::string_view text) {
    const auto operation = manager.CheckCondition(text);
    return !operation ? "none" : operation->IsPass() ? "yes" : "no";
  }
};

TEST_F(Conditions, AreJudgedByThePlayersState) {
  switches.SCGetSwitchStatesFunc({});
  Me().SetPlayerFightPoint(5000);
  const auto goal = [](int id, TargetState state) {
    return msg::TaskTarget{.targetId = id, .targetType = TargetType::GUIDE, .state = state};
  };
  TaskData::Instance().UpdateTaskList(
      {msg::TaskInfo{.taskId = 1003,
                     .type = TaskType::MAIN_LINE,
                     .goals = {goal(7, TargetState::TARGET_DONE), goal(8, TargetState::TARGET_DOING)},
                     .state = TaskState::TASK_DOING}});
  // The player has level 9. A single level is a minimum, while a pair excludes its upper end: 9
  // passes "9,10" but not "1,9". Task 1003 lies within 1001-1005. Target 8 passes because it is in
  // progress, and 7 fails because it is done. Unknown names, missing values and values that are no
  // numbers give no operation.
  for (const auto& [text, expected] : std::vector<std::pair<const char*, const char*>>{{"lv:9", "yes"},
                                                                                       {"lv:9,10", "yes"},
                                                                                       {"lv:1,9", "no"},
                                                                                       {"lv:10", "no"},
                                                                                       {"lv:abc", "none"},
                                                                                       {"lv:", "none"},
                                                                                       {"lv", "none"},
                                                                                       {"lv:1:2", "none"},
                                                                                       {"fp:5000", "yes"},
                                                                                       {"fp:5001", "no"},
                                                                                       {"task:1001-1005", "yes"},
                                                                                       {"task:1", "no"},
                                                                                       {"target:8", "yes"},
                                                                                       {"target:7", "no"},
                                                                                       {"switch:Bag", "no"},
                                                                                       {"switch:", "none"},
                                                                                       {"canLeavePrison:0", "yes"},
                                                                                       {"canLeavePrison:true", "none"},
                                                                                       {"other:1", "none"},
                                                                                       {"", "none"}}) {
    EXPECT_EQ(Check(text), expected) << text;
  }
}

TEST_F(Conditions, MayWaitForTheServer) {
  auto answer = std::make_shared<CommonConditionCheckerAsyncResult>();
  int asked = 0;
  manager.UnInit();
  // The lambda captures answer by reference, so a new object assigned to it serves the next check,
  // while an earlier operation goes on with the one it was given.
  const auto server = manager.RegisterServerChecker({.DoCheckAsync = [&](const auto& operation) {
    ++asked;
    EXPECT_EQ(operation.Condition().ToStandardString(), "both,1");
    return answer;
  }});
  // Accepts any argument by returning empty Args. The condition itself keeps its 1, as the string
  // compared above shows.
  manager.RegisterConditionPreProcessor("both", [](const std::string&) { return CommonConditionManager::Args{}; });
  EXPECT_EQ(Check("both:1"), "no");  // no checker
  // The client's side comes first, and its failure spares the server the question.
  EXPECT_EQ(asked, 0);
  manager.RegisterConditionChecker("both", {.DoCheck = [](const auto&) { return true; }});
  const auto first = manager.CheckCondition("both:1");
  // The client has agreed, so the operation now waits for the server's answer alone.
  EXPECT_FALSE(first->IsCompleted());
  answer->SetCompleted(true);
  EXPECT_TRUE(first->IsPass());

  answer = std::make_shared<CommonConditionCheckerAsyncResult>();
  const auto second = manager.CheckCondition("both:1");
  // No answer comes within these 10.1 seconds, which ends the operation as failed.
  Advance(10.1);
  EXPECT_TRUE(second->IsCompleted());
  EXPECT_FALSE(second->IsPass());

  answer = std::make_shared<CommonConditionCheckerAsyncResult>();
  const auto third = manager.CheckCondition("both:1");
  Advance(10.1);
  answer->SetCompleted(true);  // too late, though nobody has looked meanwhile
  // The deadline counts by the clock and not by the first look at the result, so the late yes is
  // ignored and the server's checker is named as the one that failed.
  EXPECT_THAT(third->FailCheckers(), testing::ElementsAre(server));
}

TEST_F(Conditions, AskEveryCheckerOfASide) {
  const auto answer = std::make_shared<CommonConditionCheckerAsyncResult>();
  // This refusal is known at once, yet it does not cut the check short: the operation stays open
  // until the second checker has answered too, and then lists both in the order of their
  // registration.
  const auto refuses = manager.RegisterConditionChecker("lv", {.DoCheck = [](const auto&) { return false; }});
  const auto waits = manager.RegisterConditionChecker("lv", {.DoCheckAsync = [&](const auto&) { return answer; }});
  const auto operation = manager.CheckCondition("lv:1");
  EXPECT_FALSE(operation->IsCompleted());
  answer->SetCompleted(false);
  EXPECT_THAT(operation->FailCheckers(), testing::ElementsAre(refuses, waits));
  manager.UnregisterConditionChecker("lv", refuses);
  manager.UnregisterConditionChecker("lv", waits);
  // Only the two added checkers are gone. The standard one still judges, and level 9 is enough for
  // 1.
  EXPECT_EQ(Check("lv:1"), "yes");
}

TEST_F(Switches, WorkFromTheLoginOn) {
  // Undoes what SetUp did, so that the switches can only work through the general start of all
  // modules.
  switches.UnInitialize();
  LogicModuleManager::InitializeAllModules();
  Sent("Deal", 1, 1);
  EXPECT_TRUE(switches.GetSwitchStates("Deal"));
  LogicModuleManager::UnInitializeAllModules();
  EXPECT_FALSE(switches.GetSwitchStates("Deal"));
}

TEST(CommonComplexCondition, EndsWithAllThatHangsOnIt) {
  CommonComplexCondition root, middle, leaf, other;
  // Both directions have to be linked, since the test looks at the parent's list of children as
  // well as at the child's parent.
  const auto hang = [](CommonComplexCondition& child, CommonComplexCondition& parent) {
    parent.childConditions->push_back(child);
    child.parent = parent;
  };
  hang(middle, root);
  hang(other, root);
  hang(leaf, middle);
  // Taking out the middle works both ways: leaf below it loses its parent, and root above it is
  // left with other as its only child.
  middle.UnInit();
  EXPECT_FALSE(leaf.parent);
  EXPECT_FALSE(middle.childConditions);
  ASSERT_EQ(root.childConditions->size(), 1u);
  EXPECT_TRUE(root.childConditions->front() == &other);
}
