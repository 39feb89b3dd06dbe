// Guides of small tables, in the harbour.
#include "engine/input/Presses.h"
#include "features/guide/GuideLogicInjectionManager.h"
#include "features/guide/GuideManagerBase.h"
#include "features/guide/GuideWord.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/tasks/TaskLogic.h"
#include "kit/FindShown.h"
#include "kit/game/GivenGuides.h"
#include "kit/game/InBattle.h"
#include "kit/GivenRows.h"
#include "protocol/common.h"
#include "protocol/guide.h"
#include "story/dialogs/DialogHelper.h"
#include "tables/TableGuide.h"
#include "tables/TableGuideExtra.h"
#include "tables/TableGuideStep.h"
#include "tables/TableGuideStepButtonPath.h"
#include "tables/TableGuideStepEnvironment.h"
#include "tables/TableGuideStepExtra.h"
#include "tables/TableGuideTrigger.h"
#include "ui/pages/PageManager.h"

namespace {
using Guides = GuideManagerBase;

// Writes small guides into the tables and runs them in the scene. GivenGuide fills the tables and
// then initializes the guides; after that a test starts a guide itself or lets a trigger do so,
// and gives it frames to act. Whether the mask is shown tells if a guide holds the screen.
struct GuideTest : InScene {
  struct Step {
    const char *type, *param, *environment = "any";
  };

  void SetUp() override {
    // A fatal failure in the base would leave just that function, so it is passed on here. Without
    // the check the rows would be written with no scene behind them.
    ASSERT_NO_FATAL_FAILURE(InScene::SetUp());
    GivenGuides();
    GivenRows(tableGuideStepEnvironmentDao, {{.EnvPrefabId = "any", .EnvType = "AnyEnvironment"},
                                             {.EnvPrefabId = "town", .EnvType = "FromPage", .Param = "TownPage"}});
    // The names by which steps call their buttons: late has a part that is filled in while the
    // game runs, lost leads nowhere, and any is the bag button with a mark that lets a tap
    // elsewhere count as well.
    GivenRows(tableGuideStepButtonPathDao, {{.ButtonName = "bag", .ButtonFullPath = "bar/Bag"},
                                            {.ButtonName = "late", .ButtonFullPath = "bar/$late$"},
                                            {.ButtonName = "lost", .ButtonFullPath = "bar/NotThere"},
                                            {.ButtonName = "any", .ButtonFullPath = "bar/Bag%__CLICK_ANY_WHERE__%"}});
  }

  // Guide 1 has these steps.
  void GivenGuide(TableGuide guide, std::vector<Step> steps, const char* trigger = "", const char* parameter = "") {
    guide.guideId = 1;
    std::vector<std::string> rows, looks;
    for (const Step& step : steps) {
      // Steps are numbered from 1 in the order given. The number is also the tag that ties a step
      // to its look, so the second step has tag 2 in both tables.
      const int number = static_cast<int>(rows.size()) + 1;
      const TableGuideStep row{.tag = number, .guideId = 1, .stepId = number};
      const TableGuideStepExtra look{
          .tag = number, .envPrefabId = step.environment, .type = step.type, .param = step.param};
      rows.push_back(LineOf(tableGuideStepDao.Shape(), &row));
      looks.push_back(LineOf(tableGuideStepExtraDao.Shape(), &look));
    }
    GivenRows(tableGuideDao, {guide, {.guideId = 2}});
    GivenRows(tableGuideStepDao, rows);
    GivenRows(tableGuideStepExtraDao, looks);
    GivenRows(tableGuideExtraDao, {{.guideId = 1, .TriggerPrefabId = "t"}});
    GivenRows(tableGuideTriggerDao, {{.TriggerName = "t", .TriggerType = trigger}});
    tableGuideTriggerDao.GetById("t")->TriggerParam = parameter;  // whose "|" would end the cell
    // Has to be set before Initialize, which asks for this list. An empty one means that no guide
    // is complete yet.
    server.Answer([](const msg::CSGetCompletedGuides&) { return msg::SCGetCompletedGuides{}; });
    Guides::Initialize([] {});
    Frames(3);
  }
  // Gives 0 when no step is running, which no step uses as they count from 1.
  static int StepNow() { return Guides::Instance()->CurStep() ? Guides::Instance()->CurStep()->stepId : 0; }
};

TEST_F(GuideTest, NothingThatIsMissingHoldsThePlayer) {
  // The steps before the ninth name a button, a type, an environment or a place that is missing,
  // or wait for something this test does not bring about. The guide must give each of them up and
  // go on, until the tenth asks for a real press.
  GivenGuide({}, {{"Click", "lost"},
                  {"Click", "unknown name"},
                  {"Dance", ""},
                  {"Click", "bag", "no environment"},
                  {"PathFinding", "999"},
                  {"PathFindingTransfer", "999"},
                  {"SkillGuide", "WaitForEquip"},
                  {"WaitForFlagChange", "ReceiveEquip#ShowBlankMask#2"},
                  {"OpenPage", "BagPage"},
                  {"Click", "bag", "town"}});
  // The two path steps to 999 report these errors, the first for a person and the second for a
  // teleport point. They are announced before the guide starts.
  ExpectError("无法找到NPC");
  ExpectError("无法找到传送点");
  Guides::StartGuide(1);
  EXPECT_TRUE(FindShown("GuildMask"));
  ASSERT_TRUE(Until([] { return StepNow() == 10; }, 60));
  // Step 9 opened the bag page, but step 10 needs the town page. The test closes nothing, so the
  // guide has to find its way back itself.
  ASSERT_TRUE(Until([] { return PageManager::Instance().CurrentPage()->Name() == "TownPage"; }));
  Frames(3);
  Press(CenterOf(*Handle(FindShown("bar/Bag"))));
  Frames(3);
  EXPECT_FALSE(Guides::Running());
  EXPECT_FALSE(FindShown("GuildMask"));
  EXPECT_TRUE(PageManager::Instance().IsOpen("BagPage"));
}

TEST_F(GuideTest, APageMayTellLaterWhatToPress) {
  // The word reads this string when the guide asks for it. Once it says Bag, the path bar/$late$
  // leads to bar/Bag and the step that has been waiting can be pressed.
  static std::string told;
  static const GuideWord late{"$late$", [] { return told; }};
  GivenGuide({}, {{"Click", "late"}});
  Guides::StartGuide(1);
  Frames(3);
  told = "Bag";
  Frames(3);
  Press(CenterOf(*Handle(FindShown("bar/Bag"))));
  Frames(3);
  EXPECT_FALSE(Guides::Running());
}

TEST_F(GuideTest, AButtonThatGoesAwayIsNotWaitedForForever) {
  GivenGuide({}, {{"Click", "bag"}});
  Guides::StartGuide(1);
  Frames(3);
  // Hides the bar with the button while the step waits for its press. The guide has to end without
  // any tap.
  FindShown("TownPage/bar")->SetActive(false);
  EXPECT_TRUE(Until([] { return !Guides::Running(); }, 20));
}

TEST_F(GuideTest, ATapOnWhatHasJustGoneDoesNothing) {
  // A button as large as the page, placed beneath its siblings by index 0. It gives the tap
  // something to hit once the bag button is gone, and that hit must not count as the step's press.
  Node& behind = MakeNode("behind", FindShown("TownPage"));
  behind.SetIndex(0);
  behind.GetOrAdd<Rect>().Stretch();
  behind.Add<Image>();
  behind.Add<Button>();
  GivenGuide({}, {{"Click", "bag"}});
  Guides::StartGuide(1);
  Frames(3);
  // Taken while the button still exists, as its place cannot be asked for once it is destroyed.
  const Vec2 place = CenterOf(*Handle(FindShown("bar/Bag")));
  Destroy(FindShown("bar/Bag"));
  Frames(1);
  PressAt(place);  // before the guide looks again
  EXPECT_TRUE(Guides::Running());
}

TEST_F(GuideTest, AGuideOfTheTownBeginsOnceTheFightIsOver) {
  GivenGuide({}, {{"Click", "EmptyButton"}}, "FocusTask", "1001|7");
  // The fight has to be running before the task gets its focus. The trigger then comes at a moment
  // when its guide may not begin, and it must be kept for later instead of being lost.
  GivenFight();
  TaskLogic::Instance().SetFocusingTaskId(1001, 7);
  Advance(2);
  EXPECT_FALSE(FindShown("GuildMask"));
  EXPECT_TRUE(PlayToResult() && LeaveResult());
  EXPECT_TRUE(Until([] { return FindShown("GuildMask"); }, 10));
}

TEST_F(GuideTest, AGuideWaitsForTheEndOfAFight) {
  GivenGuide({}, {{"Click", "bag", "town"}, {"PathFinding", "100106"}});
  // Plays one fight from its start to the return from the result, and looks after the given
  // seconds that the guide's mask is hidden.
  const auto fight = [this](double seconds) {
    GivenFight();
    Advance(seconds);
    EXPECT_FALSE(FindShown("GuildMask"));
    EXPECT_TRUE(PlayToResult() && LeaveResult());
  };
  Guides::StartGuide(1);
  Frames(3);
  // The long fight shows that the step's patience does not run out meanwhile: had it been given
  // up, the mask would not come back for it.
  fight(20);
  ASSERT_TRUE(Until([] { return FindShown("GuildMask"); }, 10));
  Advance(1);
  Press(CenterOf(*Handle(FindShown("bar/Bag"))));
  Frames(3);
  ASSERT_EQ(StepNow(), 2);
  // This fight breaks into the walk of step 2. Afterwards the walk has to go on by itself until
  // the dialog at its end opens, which also finishes the guide.
  fight(1);
  EXPECT_TRUE(Until([] { return DialogHelper::IsDialogOpen() && !Guides::Running(); }, 30))
      << "who was on their way arrives";
}

TEST_F(GuideTest, TheServerHearsOfTheKeyStepBeforeTheNextOneBegins) {
  GivenGuide({.keyStep = 1, .trustClient = 1}, {{"Click", "any"}, {"Click", "EmptyButton"}});
  Guides::StartGuide(1);
  Frames(3);
  // Leaves the request unanswered, so the waiting can be seen: step 1 still stands after the tap
  // and gives way once the reply is pushed by hand.
  server.Ignore<msg::CSCompleteGuide>();
  Press(Vec2{640, 400});
  Frames(5);
  ASSERT_TRUE(server.Last<msg::CSCompleteGuide>());
  EXPECT_EQ(StepNow(), 1);
  server.Push(msg::SCCompleteGuide{});
  Frames(5);
  EXPECT_EQ(StepNow(), 2);
  EXPECT_FALSE(PageManager::Instance().IsOpen("BagPage")) << "the tap was for the guide alone";

  Guides::Instance()->SkipGuide();
  Frames(3);
  EXPECT_TRUE(server.Last<msg::CSSkipGuide>());
  EXPECT_FALSE(Guides::Running());
}

TEST_F(GuideTest, TriggersBeginTheirGuide) {
  struct Case {
    const char *type, *parameter;
    void (*happens)();
    bool begins = true;
  };
  const auto setFlag = [] { QxGuideFlagManager::Instance().SetFlagValue("ReceiveEquip", true, false); };
  const auto focus = [] { TaskLogic::Instance().SetFocusingTaskId(1001, 7); };
  const auto openBag = [] { OpenPage("BagPage"); };
  // Matches stand beside near misses: target 7 against 8, scene 1001.5 against 2001, or a page
  // whose trigger also wants a task that is not in focus. The scene cases need nothing to happen,
  // since the player is there already. A type nobody knows must be passed over quietly.
  const Case cases[] = {
      {"TriggerFlag", "ReceiveEquip|0", setFlag},
      {"TriggerFlag", "ReceiveEquip|0|True", setFlag, false},  // only in battles
      {"FocusTask", "1001|7", focus},
      {"FocusTask", "1001|8", focus, false},
      {"TaskAndTargetNotWild", "1001|7", focus},
      {"UinonTipTrigger", "1001|7", focus, false},  // the player has joined a union
      {"FirstOpenPage", "BagPage", openBag},
      {"FirstOpenPage", "BagPage|1001|7", openBag, false},
      {"FirstEnterScene", "1001.5", [] {}},
      {"FirstEnterScene", "2001", [] {}, false},
      {"Unheard of", "", [] {}, false},
  };
  for (const auto& [type, parameter, happens, begins] : cases) {
    GivenGuide({}, {{"Click", "EmptyButton"}}, type, parameter);
    happens();
    Frames(3);
    EXPECT_EQ(Guides::Running(), begins) << type << " " << parameter;
    // Undoes what the case did, or a focused task or an open bag page could begin the guide of the
    // next one. The flag needs no undoing, as the next Initialize replaces the flags.
    Guides::Uninitialize();
    EXPECT_FALSE(Guides::Running());
    TaskLogic::Instance().ClearFocusingTaskId();
    ClosePage("BagPage");
    Frames(2);
  }
}

TEST_F(GuideTest, NothingBreaksIntoAGuideThatFollowsAnother) {
  GivenGuide({}, {{"Click", "any"}, {"Click", "any"}}, "TriggerFlag", "ReceiveEquip|0");
  // Replaces the steps but leaves their looks, which are found by tag. The single steps of guides
  // 2 and 3 therefore keep the looks of tags 1 and 2, and a tap anywhere finishes them.
  GivenRows(tableGuideStepDao, {{.tag = 1, .guideId = 2, .stepId = 1}, {.tag = 2, .guideId = 3, .stepId = 1}});
  GivenRows(
      tableGuideDao,
      {{.guideId = 1}, {.guideId = 2, .hasNextGuide = 1, .nextGuideId = 3, .nextGuideStepId = 1}, {.guideId = 3}});
  Guides::StartGuide(2, 1, false);  // as a focused task begins it
  Frames(3);
  Press(Vec2{640, 400});
  Frames(5);
  // The trigger of guide 1 fires while guide 3 runs as the follower of guide 2. The running guide
  // has to keep its place.
  QxGuideFlagManager::Instance().SetFlagValue("ReceiveEquip", true, false);
  Frames(3);
  ASSERT_TRUE(Guides::Running());
  EXPECT_EQ(Guides::Instance()->CurTableGuide()->guideId, 3);

  // Guide 1 counts as complete after this although it was never started. Unlike SkipGuide, this
  // sends no skip request.
  Guides::Instance()->SkipAllGuides();
  Frames(3);
  EXPECT_FALSE(Guides::Running());
  EXPECT_TRUE(Guides::IsGuideComplete(1));
  EXPECT_FALSE(server.Last<msg::CSSkipGuide>()) << "or those that were never seen would be lost";
}

TEST_F(GuideTest, FlagsComeBackWithTheLoginAndUnknownOnesAreDropped) {
  auto& flags = QxGuideFlagManager::Instance();
  // Set beforehand to show that the list from the server replaces the flags and is not merged into
  // them.
  flags.SetFlagValue("ReceiveEquip", true, false);
  server.Answer([](const msg::CSGetCompletedGuides&) {
    return msg::SCGetCompletedGuides{
        .guideMarks = {msg::KeyValue{"WarChessCopy", "true"}, msg::KeyValue{"homeLandOpenEnd", "1"}}};
  });
  Guides::Initialize([] {});
  Frames(3);
  EXPECT_TRUE(flags.GetFlagValue("WarChessCopy"));
  EXPECT_FALSE(flags.GetFlagValue("homeLandOpenEnd"));
  EXPECT_FALSE(flags.GetFlagValue("ReceiveEquip"));
  // A flag set with true as the last argument is also sent to the server, written as True, though
  // this name is not kept here. What comes back may be written in small letters.
  flags.SetFlagValue("Anything", true, true);
  Frames(2);
  EXPECT_EQ(server.Last<msg::CSUpdateGuideMark>()->value, "True");
  EXPECT_FALSE(flags.GetFlagValue("Anything"));
}

TEST_F(GuideTest, ARefusedListLeavesTheGameWithoutGuides) {
  // A refused list must still call back, or whoever waits for the guides to be ready would never
  // go on.
  server.Answer([](const msg::CSGetCompletedGuides&) -> msg::SCGetCompletedGuides { throw Refusal{"not now"}; });
  bool isReady = false;
  Guides::Initialize([&] { isReady = true; });
  Frames(3);
  EXPECT_TRUE(isReady);
  EXPECT_FALSE(FindShown("GuildMask"));
  Guides::StartGuide(1);
  EXPECT_FALSE(Guides::Running());
}

TEST_F(GuideTest, RewardsWaitForTheirGuideButNotForOneThatNeverBegins) {
  GivenGuide({}, {{"Click", "EmptyButton"}});
  GivenRows(tableGuideDao, {{.guideId = 23}});
  server.Push(msg::SCSyncGuideIds{});
  Frames(3);
  QxGuideFlagManager::Instance().SetFlagValue("WinPlotReviewCopy", true, false);
  bool isShown = false;
  // The callback is held back for a guide that may yet begin, so five frames are not enough to run
  // it. Nothing begins guide 23, the one guide left in the table, and within the next four seconds
  // the waiting has to end and the callback run.
  GuideLogicInjectionManager::Injecte(GuideLogicInjectionType::kCopyBattleResultChecker, [&] { isShown = true; });
  Frames(5);
  EXPECT_FALSE(isShown);
  Advance(4);
  EXPECT_TRUE(isShown);
}
}
