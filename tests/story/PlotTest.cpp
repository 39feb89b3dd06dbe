/*
 * Plays plots made of table rows in a scene with a server that the test can script, and checks
 * what is seen, told and sent. PlayPlotSequences only queues a sequence; running frames begins it
 * and takes it through its steps, which are episodes or talks. A test waits for a text or a
 * dialog, then presses, skips or stops, and waits with UntilQuiet until the queue is empty. The
 * listeners keep the events in told, whose order is compared as one string, and IsWorldUp tells
 * whether the scene and the UI are back.
 */
#include "engine/widgets/Button.h"
#include "features/tasks/TaskData.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/events/EventManager.h"
#include "kit/game/GivenObjects.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "protocol/scene.h"
#include "protocol/task.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GameTpManager.h"
#include "startup/loading/FadeInEffect.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/DialogManager.h"
#include "story/Events.h"
#include "story/plot/PlotEpisodeManager.h"
#include "story/PlotManager.h"
#include "tables/TableDialog.h"
#include "tables/TablePlot.h"
#include "tables/TablePlotEpisodeStep.h"
#include "tables/TableSceneTransformPoint.h"
#include "ui/pages/PageManager.h"

namespace {
struct PlotTest : InScene {
  std::string told;

  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InScene::SetUp());
    Plots().Init();
    GivenNpc(9);
    // Step 2 stands before step 1 on purpose, as order must come from plotStepID and not from the
    // rows. Sequence 3 plays episode 7 twice, 4 an episode without lines, 5 a step of an unknown
    // type, and 6 a talk.
    GivenRows(tablePlotDao,
              {{.id = 32, .plotSeqId = 3, .plotStepID = 2, .plotType = 2, .plotParam1 = "7", .isOnlyOnce = 1},
               {.id = 31, .plotSeqId = 3, .plotStepID = 1, .plotType = 2, .plotParam1 = "7", .hideNpc = 1, .hideUI = 1},
               {.id = 41, .plotSeqId = 4, .plotStepID = 1, .plotType = 2, .plotParam1 = "8", .inStyle = 2},
               {.id = 51, .plotSeqId = 5, .plotStepID = 1, .plotType = 9, .inStyle = 2},
               {.id = 61, .plotSeqId = 6, .plotStepID = 1, .plotType = 3, .plotParam1 = "9"}});
    // The first line has a Duration and gives way to the second by itself. These rows are out of
    // order too.
    GivenRows(tablePlotEpisodeStepDao, {{.PlotEpisodeStepId = 2, .PlotEpsiodeId = 7, .Step = 2, .Content = "Look!"},
                                        {.PlotEpisodeStepId = 1,
                                         .PlotEpsiodeId = 7,
                                         .Step = 1,
                                         .TalkerName = "Ilo",
                                         .Content = "Captain!",
                                         .Duration = 1}});
    using namespace CommonEvent;
    for (const auto event : {ON_PLOT_PRE_BEGIN, ON_PLOT_BEGIN, ON_PLOT_PRE_END, ON_PLOT_END}) {
      EventManager::AddEventListener(event, [this, event](int id) { Note(event, id); });
    }
    for (const auto event : {ON_PLOT_STEP_PRE_BEGIN, ON_PLOT_STEP_BEGIN, ON_PLOT_STEP_PRE_END, ON_PLOT_STEP_END}) {
      // Step events carry two numbers, and the second is noted, the step within its sequence.
      EventManager::AddEventListener(event, [this, event](int, int id) { Note(event, id); });
    }
    EventManager::AddEventListener(ON_PLOT_CANCELLED, [this](int id) { told += fmt::format("x{} ", id); });
  }
  // Writes the distance from the first plot event, so the events must have consecutive values: 0
  // to 3 are pre-begin, begin, pre-end and end of a sequence, 4 to 7 the same for a step. "4:2" is
  // step 2 about to begin.
  void Note(int event, int id) { told += fmt::format("{}:{} ", event - CommonEvent::ON_PLOT_PRE_BEGIN, id); }
  static PlotManager& Plots() { return PlotManager::Instance(); }
  bool UntilQuiet() {
    return Until([] { return !Plots().IsPlayingOrPendingPlotSequences(); }, 60);
  }
  static bool AreNpcsSeen() {
    // all_of is true for an empty list, so this says something only while there are Npcs; SetUp
    // gives one.
    return std::ranges::all_of(GameNpcManager::Instance().Objects(),
                               [](const Npc* npc) { return npc->ManagerVisible; });
  }
  // A FadeInEffect that is still there counts as a world not yet back, so tests let some time pass
  // before they ask.
  static bool IsWorldUp() {
    return FindAll<FadeInEffect>().empty() && PageManager::Instance().IsShowUI() && AreNpcsSeen() &&
           TheHost().ManagerVisible;
  }
  bool Shows(std::string_view text) const {
    const auto texts = Texts();
    // The whole text has to match, not a part of it.
    return std::ranges::count(texts, text) > 0;
  }
};
}

TEST_F(PlotTest, PlaysItsStepsInOrderAndTellsEverybody) {
  int ended = 0;
  ASSERT_TRUE(Plots().PlayPlotSequences({.plotSeqId = 3, .onEndAction = [&] { ++ended; }}));
  ASSERT_TRUE(Until([&] { return Shows("Captain!"); }));
  EXPECT_TRUE(Plots().IsPlayingPlotSequences());
  KeepPicture("plot_episode");
  EXPECT_FALSE(PageManager::Instance().IsShowUI());
  EXPECT_FALSE(AreNpcsSeen());
  // The server is told the id of the row, 31, not that of the sequence or the step.
  EXPECT_EQ(server.Last<msg::CSPlayerPlotStart>()->plotId, 31);
  ASSERT_TRUE(Until([&] { return Shows("Look!"); }, 2));
  Press("PlotEpisodeManager/nextButton");
  // The press has ended the last line of step 1. Step 2 plays the same episode from its start, so
  // "Captain!" is back, now with the world in view, as row 32 hides nothing.
  ASSERT_TRUE(Until([&] { return Shows("Captain!"); }));
  EXPECT_TRUE(IsWorldUp());
  Press("PlotEpisodeManager/skipButton");
  ASSERT_TRUE(UntilQuiet());
  EXPECT_EQ(told, "0:3 1:3 4:1 5:1 6:1 7:1 4:2 5:2 6:2 7:2 2:3 3:3 ");
  EXPECT_EQ(ended, 1);
  EXPECT_TRUE(server.Last<msg::CSPlayerPlotEnd>()->isSkip);
  EXPECT_TRUE(PlotManager::IsOnlyOncePlot(3) && PlotManager::IsPlotInHistory(3));
  EXPECT_FALSE(Shows("Captain!") || Shows("Look!"));
}

TEST_F(PlotTest, ATalkIsAStepToo) {
  GivenRows(tableDialogDao, {{.dialogId = 9, .title = "Ilo", .content = "Ahoy!"}});
  // A talk can end by a tap or by a skip, and either way its dialog must be gone once the sequence
  // is over.
  for (const bool isSkipped : {false, true}) {
    ASSERT_TRUE(Plots().PlayPlotSequences(6));
    ASSERT_TRUE(Until([] { return DialogHelper::IsDialogOpen(); }));
    if (isSkipped) {
      Plots().SkipCurrentPlotSequences(false);
    } else {
      Advance(2);  // until taps count
      Press("contentPanelButton");
    }
    ASSERT_TRUE(UntilQuiet()) << isSkipped;
    EXPECT_FALSE(DialogHelper::IsDialogOpen());
  }
}

TEST_F(PlotTest, ATalkThatComesBeforeATaskIsAskedForGivesWayToTheNextStep) {
  GivenRows(tableDialogDao, {{.dialogId = 9, .title = "Ilo", .content = "Ahoy!"}});
  GivenRows(tablePlotDao, {{.id = 71, .plotSeqId = 7, .plotStepID = 1, .plotType = 3, .plotParam1 = "9"},
                           {.id = 72, .plotSeqId = 7, .plotStepID = 2, .plotType = 2, .plotParam1 = "7"}});
  TaskData::Instance().UpdateTaskList({msg::TaskInfo{.taskId = 1, .type = msg::TaskType::MAIN_LINE}});
  // With the main line task in the middle of its commit, the finished talk must still close and
  // let step 2 begin.
  TaskData::Instance().GetTask(1)->MarkCommitting();
  ASSERT_TRUE(Plots().PlayPlotSequences(7));
  ASSERT_TRUE(Until([] { return DialogHelper::IsDialogOpen(); }));
  Advance(2);
  Press("contentPanelButton");
  ASSERT_TRUE(Until([&] { return Shows("Captain!"); }));
  EXPECT_FALSE(DialogHelper::IsDialogOpen());
}

TEST_F(PlotTest, GoesOnWhenItsTalkWasTakenAway) {
  GivenRows(tableDialogDao, {{.dialogId = 9, .title = "Ilo", .content = "Ahoy!"}});
  ASSERT_TRUE(Plots().PlayPlotSequences(6));
  ASSERT_TRUE(Until([] { return DialogHelper::IsDialogOpen(); }));
  Advance(1);
  // A forced clearing calls no result callback, as DialogManagerTest shows, so the plot cannot
  // count on one to go on.
  DialogManager::Instance().ClearAllDialogs(true);  // as when the player's ship sinks
  ASSERT_TRUE(UntilQuiet());
  EXPECT_TRUE(IsWorldUp());
}

TEST_F(PlotTest, CanBeSkippedOrStoppedAtAnyMomentAndLeavesNothing) {
  // Leaves the plot after 0, 4, 8 and so on up to 56 frames, once by a skip and once by a stop.
  // Sequence 3 is accepted again each time, although row 32 has isOnlyOnce.
  for (int frames = 0; frames < 60; frames += 4) {
    for (const bool stops : {false, true}) {
      int ended = 0;
      // One counter serves both endings, so the 1 expected below means that either the end or the
      // cancel was called, once, and never both.
      const auto count = [&] { ++ended; };
      ASSERT_TRUE(Plots().PlayPlotSequences({.plotSeqId = 3, .onEndAction = count, .onCancelledAction = count}));
      Frames(frames);
      if (stops) {
        Plots().StopAllPlotSequences();
      } else {
        Plots().SkipCurrentPlotSequences(true);
      }
      // No frame has run since the request, so the skip is not relied on to end the sequence here,
      // and a stop follows it.
      if (frames == 0 && !stops) Plots().StopAllPlotSequences();
      ASSERT_TRUE(UntilQuiet());
      Advance(0.5);
      EXPECT_TRUE(IsWorldUp()) << frames;
      EXPECT_FALSE(Shows("Captain!") || Shows("Look!"));
      EXPECT_EQ(ended, 1);
    }
  }
}

TEST_F(PlotTest, IsSeenInTheSceneThatItLeadsToWhateverHasCoveredTheWay) {
  constexpr int fadeBlack = 2, shore = 200111;
  // The end of step 81 is what moves the player: the server changes its world and pushes the
  // transfer after its reply. Other plots change nothing, so step 82 can end where it is.
  server.Answer([this](const msg::CSPlayerPlotEnd& seen) {
    if (seen.plotId != 81) return;
    sample::WorldOf(server).GoTo(field);
    server.PushAfterReply(msg::SCTransferSceneImmediately{});
  });
  for (const int inStyle : {0, 1, fadeBlack, 6}) {
    // The round before has ended in the field, so each one starts in the town again.
    GivenScene(town);
    GivenRows(tablePlotDao,
              {{.id = 81,
                .plotSeqId = 8,
                .plotStepID = 1,
                .plotType = 2,
                .plotParam1 = "7",
                .outStyle = fadeBlack,
                .playerEndPosId = shore},
               {.id = 82, .plotSeqId = 8, .plotStepID = 2, .plotType = 2, .plotParam1 = "7", .inStyle = inStyle}});
    ASSERT_TRUE(Plots().PlayPlotSequences(8));
    ASSERT_TRUE(Until([&] { return Shows("Captain!"); }));
    // With false the skip ends just this step; step 82 has to follow in the new scene.
    Plots().SkipCurrentPlotSequences(false);
    ASSERT_TRUE(Until([] { return TheScene().SceneID == field; }, 30));
    // One cover, neither none nor two: the cover of outStyle must last through the change of
    // scene, whatever inStyle comes next.
    EXPECT_EQ(FindAll<FadeInEffect>().size(), 1u) << "nothing is seen of the journey";
    ASSERT_TRUE(Until([&] { return Shows("Captain!"); }));
    Advance(1.3);
    EXPECT_TRUE(FindAll<FadeInEffect>().empty()) << inStyle;
    Plots().SkipCurrentPlotSequences(false);
    ASSERT_TRUE(UntilQuiet());
  }
}

TEST_F(PlotTest, GoesOnAtOnceWhereTheWayElsewhereIsRefused) {
  tablePlotDao.GetById(61)->playerEndPosId = 200111;
  // The lambda does nothing but throw, so its reply type has to be written out.
  server.Answer([](const msg::CSPlayerPlotEnd&) -> msg::SCPlayerPlotEnd { throw Refusal{"The tide is out."}; });
  ASSERT_TRUE(Plots().PlayPlotSequences(6));
  Plots().SkipCurrentPlotSequences(true);
  // The short limit is the point: after a refusal no new scene will come, and the plot must not
  // wait for one.
  EXPECT_TRUE(Until([] { return !Plots().IsPlayingOrPendingPlotSequences(); }, 5));
}

TEST_F(PlotTest, ATransferPointCarriesThePlayerAwayBehindThePlotsCover) {
  constexpr int toTheShore = 1, fadeBlack = 2;
  tablePlotDao.GetById(41)->outStyle = fadeBlack;
  // Episode 8 has no lines, so row 41 borrows episode 7 to have something to show.
  tablePlotDao.GetById(41)->plotParam1 = "7";
  tableSceneTransformPointDao.GetById(toTheShore)->plotId = 4;
  // The refused round comes first and leaves the player in place; the second sets up the town and
  // really travels.
  for (const bool isRefused : {true, false}) {
    if (!isRefused) GivenScene(town);
    server.Answer([&](const msg::CSTransferPoint& asked) {
      if (isRefused) throw Refusal{"The tide is out."};
      sample::WorldOf(server).GoTo(field);
      return msg::SCTransferPoint{asked.guid};
    });
    GameTpManager::Instance().FindByTransferId(toTheShore)->OnPlayerEnter();
    ASSERT_TRUE(Until([&] { return Shows("Captain!"); }));
    Plots().SkipCurrentPlotSequences(true);
    ASSERT_TRUE(UntilQuiet());
    // The plot is over, but its cover must stay until the transfer is settled. Then it has to go,
    // be it after the arrival or after the refusal.
    EXPECT_EQ(FindAll<FadeInEffect>().size(), 1u);
    if (!isRefused) ASSERT_TRUE(UntilEntered());
    Advance(1.3);
    EXPECT_TRUE(IsWorldUp()) << isRefused;
  }
}

TEST_F(PlotTest, WaitsItsTurnAndSurvivesWhatCannotBePlayed) {
  EXPECT_FALSE(Plots().PlayPlotSequences(99));
  ASSERT_TRUE(Plots().PlayPlotSequences(4));  // an episode without lines
  ASSERT_TRUE(Plots().PlayPlotSequences(5));  // a step of an unknown kind
  ASSERT_TRUE(Plots().PlayPlotSequences({.plotSeqId = 3, .plotStepIds = {6}}));
  // All three still wait, as no frame has run since they were asked for.
  EXPECT_EQ(Plots().PendingPlotCount(), 3);
  ASSERT_TRUE(UntilQuiet());
  // Steps that cannot be played tell only their pre-begin and end, 4:1 and 7:1. Sequence 3 has no
  // step 6, so it begins and ends with no step between.
  EXPECT_EQ(told, "0:4 1:4 4:1 7:1 2:4 3:4 0:5 1:5 4:1 7:1 2:5 3:5 0:3 1:3 2:3 3:3 ");
  EXPECT_TRUE(IsWorldUp());

  Plots().PausePlotQueue();
  Plots().PausePlotQueue();
  // Pauses are counted: after two of them one resume is not enough, so nothing is told until the
  // second.
  Plots().ResumePlotQueue();
  told.clear();
  Plots().PlayPlotSequences({.plotSeqId = 3, .onBeginAction = [] { throw InvalidOperation("no"); }});
  Plots().PlayPlotSequences({.plotSeqId = 4, .onBeginAction = [] { Plots().StopAllPlotSequences(); }});
  Frames(3);
  EXPECT_EQ(told, "");
  ExpectError("no");
  Plots().ResumePlotQueue();
  ASSERT_TRUE(UntilQuiet());
  // Both sequences break off in onBeginAction, one by throwing and one by stopping everything.
  // That comes after the pre-begin, so 0 is told, then the cancel, and no begin or end.
  EXPECT_EQ(told, "0:3 x3 0:4 x4 ");
  Advance(0.5);
  EXPECT_TRUE(IsWorldUp());
}
