/*
 * Drives talks line by line on small tables written for each test, and checks how lines follow one
 * another, how taps and skips count and how a talk ends. Open starts a talk and waits until its
 * line can be tapped, Tap goes one step on, and CellId tells which line stands there. The callback
 * given by Open counts the answers and keeps the last result, which shows whether a talk answered
 * exactly once. Rows name their events by text, and SetUp ties the name "Bell" to the number that
 * the tests listen for.
 */
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/GivenObjects.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/DialogManager.h"
#include "story/dialogs/talks/ComplexDialog.h"
#include "story/Events.h"
#include "tables/TableDialog.h"
#include "tables/TableDialogOption.h"
#include "tables/TableSceneEvent.h"
#include "tables/TableSceneNpc.h"

using testing::ElementsAre;

namespace {
constexpr GameEvent<SceneEventArgs> bell{1303};

class TalkFlow : public Paged {
 protected:
  void SetUp() override {
    Paged::SetUp();
    GivenRows(tableSceneEventDao, {{.eventName = "Bell", .eventId = bell.number}});
  }

  // Null when nothing is open and also when the open dialog is of another kind.
  static ComplexDialog* Talk() { return dynamic_cast<ComplexDialog*>(DialogManager::Instance().CurrentModalDialog()); }
  static int CellId() {
    return Talk() && Talk()->GetCurrentDialogCell() ? Talk()->GetCurrentDialogCell()->dialogId : 0;
  }
  // The callback copies the result, so that it can be read after the dialog is gone. It expects
  // the dialog to leave a ComplexDialogResultArgs, however it ends.
  void Open(int dialogId, bool manualClose = false) {
    auto args = std::make_shared<ComplexDialogOpenArgs>(dialogId);
    args->manualClose = manualClose;
    DialogHelper::OpenDialog(args, {}, [this](DialogBase* dialog) {
      ++answers;
      result = *dialog->ResultAs<ComplexDialogResultArgs>();
    });
    Read();
  }
  // Longer than the wait before a tap counts in a row that sets no clickInterval.
  void Read() { Advance(0.6); }
  void Tap() {
    Press("contentPanelButton");
    Read();
  }

  int answers = 0;
  ComplexDialogResultArgs result;
};

TEST_F(TalkFlow, NoTapCountsUntilTheLineHasStoodForAMoment) {
  GivenRows(tableDialogDao, {{.dialogId = 1, .content = "Ahoy!", .clickInterval = 2}});
  DialogHelper::OpenDialog(1);
  // With a clickInterval of 2 the mask still lies over the line at 1 and is gone at 2.5, when the
  // button to go on has taken its place.
  Advance(1);
  EXPECT_TRUE(FindShown("fgMaskButton") && !FindShown("continueButton"));
  Advance(1.5);
  EXPECT_TRUE(!FindShown("fgMaskButton") && FindShown("continueButton"));
  Tap();
  EXPECT_FALSE(DialogHelper::IsDialogOpen());
}

TEST_F(TalkFlow, WhoTapsOnceTooOftenTouchesNothingBehindIt) {
  GivenRows(tableDialogDao, {{.dialogId = 1}});
  Open(1);
  Press("contentPanelButton");
  Frames(1);
  // A spot near the corner, away from the text panel, to show that the catcher for late taps
  // covers more than the panel.
  const auto hits = HitAll({30, 30});
  EXPECT_TRUE(!hits.empty() && hits.front().node->Name() == "lateTaps") << "it covers the whole screen";
  Advance(0.4);
  // Starts the time afresh: 0.4 after this, 0.8 after the first, the catcher is still there, and
  // at 0.7 it is gone.
  DialogManager::Instance().TakeLateTaps();
  Advance(0.4);
  EXPECT_TRUE(FindShown("lateTaps")) << "the one before does not end it";
  Advance(0.3);
  EXPECT_FALSE(FindShown("lateTaps"));
}

TEST_F(TalkFlow, ALineMayLeadBackToTheOneBefore) {
  // A nextDialogId of -1 leads back to the line before, so 2 returns to 1. Row 3 is opened
  // directly and has nothing to return to, so there it ends the talk.
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 2},
                             {.dialogId = 2, .nextDialogId = -1, .isSubDialog = 1},
                             {.dialogId = 3, .nextDialogId = -1}});
  Open(1);
  Tap();
  EXPECT_EQ(CellId(), 2);
  Tap();
  EXPECT_EQ(CellId(), 1);
  Open(3);  // nothing was before it
  // Opening a talk over another closes the first, which answers then. The ids in the later result
  // start afresh and hold just 3.
  EXPECT_EQ(answers, 1);
  Tap();
  EXPECT_EQ(answers, 2);
  EXPECT_THAT(result.dialogIds, ElementsAre(3));
}

TEST_F(TalkFlow, SkippingStopsAtAQuestionAndEndsInACircle) {
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 2},
                             {.dialogId = 2, .nextDialogId = 3},
                             {.dialogId = 3},
                             {.dialogId = 4, .nextDialogId = 5},
                             {.dialogId = 5, .nextDialogId = 4},
                             {.dialogId = 6, .nextDialogId = 7},
                             {.dialogId = 7, .nextDialogId = 8, .openEvent = "Bell"},
                             {.dialogId = 8}});
  GivenRows(tableDialogOptionDao, {{.id = 1, .dialogId = 3, .optionId = 1, .text = "Aye"}});
  HeardEvents events;
  events.Hear(bell);
  Open(1);
  Press("skipButton");
  Read();
  // The skip goes past 2 and halts at 3, since a question needs the player's answer. It also takes
  // the skip button away.
  EXPECT_EQ(CellId(), 3);
  EXPECT_FALSE(FindShown("skipButton"));
  Open(4);
  Press("skipButton");
  EXPECT_TRUE(answers == 2 && result.isSkip);
  Open(6);
  Press("skipButton");
  EXPECT_EQ(CellId(), 8);  // the one with the event was passed over without it
  EXPECT_TRUE(events.Take().empty());
}

TEST_F(TalkFlow, SkipIsHeardFromTheFirstMomentAndTwoPressesAreOne) {
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 2, .openEvent = "Bell"},
                             {.dialogId = 2, .nextDialogId = 3, .openEvent = "Bell"},
                             {.dialogId = 3, .nextDialogId = 4, .clickInterval = 2},
                             {.dialogId = 4}});
  HeardEvents events;
  events.Hear(bell);
  DialogHelper::OpenDialog(1);
  Frames(1);
  // The mask that holds back taps is still up, yet the skip button must work through it.
  ASSERT_TRUE(FindShown("fgMaskButton"));
  Press("skipButton");
  Advance(0.3);
  // Pressed while the first skip is still taking effect. Were it counted, the talk would not be
  // standing at 3 below.
  Press("skipButton");
  Advance(0.9);
  EXPECT_EQ(CellId(), 3);
  EXPECT_EQ(events.Take().size(), 1u) << "of the line that stood there";
  Press("skipButton");
  Frames(2);
  EXPECT_FALSE(DialogHelper::IsDialogOpen());
}

TEST_F(TalkFlow, SomeRowsOnlyLeadOn) {
  // Bootstrap rows are not shown but point to another line. Row 2 goes by its options and not by
  // its own nextDialogId: the first has a condition that nobody knows and fails, so the second
  // leads to 4. An unknown mode, a circle and a missing row give 0.
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 4, .isBootstrap = 1},
                             {.dialogId = 2, .nextDialogId = 9, .isBootstrap = 1, .bootstrapMode = 1},
                             {.dialogId = 3, .nextDialogId = 1, .isBootstrap = 1, .bootstrapMode = 7},
                             {.dialogId = 4},
                             {.dialogId = 5, .nextDialogId = 6, .isBootstrap = 1},
                             {.dialogId = 6, .nextDialogId = 5, .isBootstrap = 1}});
  GivenRows(tableDialogOptionDao, {{.id = 1, .dialogId = 2, .nextDialogId = 9, .condition = "unheard-of:1"},
                                   {.id = 2, .dialogId = 2, .nextDialogId = 4}});
  for (const auto& [from, shown] : std::map<int, int>{{1, 4}, {2, 4}, {3, 0}, {4, 4}, {5, 0}, {9, 0}}) {
    EXPECT_EQ(ComplexDialogCellData::PreProcessDialog(from), shown) << from;
  }
  Open(5);
  // With no line to show, the talk still has to answer, or its opener would wait for good.
  EXPECT_TRUE(answers == 1 && !DialogHelper::IsDialogOpen());
}

TEST_F(TalkFlow, OneThatItsOpenerClosesStaysAndAnswersOnce) {
  GivenRows(tableDialogDao, {{.dialogId = 1}});
  Open(1, true);
  // The last tap gives the answer but leaves the talk on the screen, and the later Close must not
  // answer again.
  Tap();
  EXPECT_TRUE(answers == 1 && FindShown("contentPanelButton"));
  Talk()->Close();
  Frames(2);
  EXPECT_TRUE(answers == 1 && !DialogHelper::IsDialogOpen());
}

TEST_F(TalkFlow, WhoHasNoTalkOfTheirOwnSaysOneLine) {
  GivenRows(tableDialogDao, {{.dialogId = 5, .isBootstrap = 1, .bootstrapMode = 7}});
  // The table holds a backslash and an n as two characters, which become a line break when shown.
  GivenRows(tableSceneNpcDao, {{.id = 12, .name = "Cook", .defaultDialog = "Soup.\\nAgain."}});
  HeardEvents events;
  events.Hear(CommonEvent::On_NpcDialogStart, CommonEvent::On_NpcDialogEnd);
  DialogHelper::OpenNpcDialog(12, 0);
  Read();
  EXPECT_EQ(Talk()->GetCurrentDialogCell()->content, "Soup.\nAgain.");
  DialogHelper::OpenNpcDialog(12, 5);  // also where the way to a talk is lost, and in place of the open one
  Read();
  Tap();
  DialogHelper::OpenNpcDialog(13, 0, {}, {}, [this] { ++answers; });  // nobody
  using namespace CommonEvent;
  // The start and end events come in pairs: the first talk ends before the one that replaces it
  // starts. The NPC without a row raises neither, but its callback still runs.
  EXPECT_THAT(events.Take(), ElementsAre(On_NpcDialogStart, On_NpcDialogEnd, On_NpcDialogStart, On_NpcDialogEnd));
  EXPECT_TRUE(answers == 1 && !DialogHelper::IsDialogOpen());
}

TEST_F(TalkFlow, AnOpenerMayAddAnswers) {
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 2}, {.dialogId = 2}});
  std::vector<int> chosen;
  // Takes the number by value, because the parameter is gone by the time the answer is pressed.
  const auto choose = [&](int which) { return Callback<void()>([&chosen, which] { chosen.push_back(which); }); };
  DialogHelper::OpenDynDialog(1, {{"One", "Two", "Three"}, {choose(1), choose(2)}});
  Read();
  EXPECT_TRUE(FindShown("Choice[Option]-1-1") && !FindShown("Choice[Option]-1-2"));
  Press("Choice[Option]-1-1");
  Frames(1);
  EXPECT_THAT(chosen, ElementsAre(2));
  EXPECT_FALSE(DialogHelper::IsDialogOpen());
}

TEST_F(TalkFlow, ABattleOrANewLoginEndsATalkAtAnyMoment) {
  // The line leads to itself, so the talk would not end on its own.
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 1, .actor1 = "-1", .hideUI = 1}});
  // The moments fall right at the opening, shortly after it and when the line stands. At each of
  // them the full-screen mask has to go as well.
  for (const double moment : {0., 0.1, 0.6}) {
    DialogHelper::OpenDialog(1);
    Advance(moment);
    if (moment > 0.3) {
      DialogManager::Instance().ClearAllDialogs(true);
    } else {
      DialogManager::CloseCurrentModalDialog();
    }
    Frames(2);
    EXPECT_FALSE(DialogHelper::IsDialogOpen() || FindShown("fullScreenMask"));
  }
}

TEST_F(TalkFlow, CanBeLeftWhateverFails) {
  GivenRows(tableDialogDao, {{.dialogId = 1, .nextDialogId = 2}, {.dialogId = 2}});
  EventManager::AddEventListener(CommonEvent::On_DialogShowTownPage, Callback<void()>([] {
                                   // Fails only while a talk is open. The failures are reported as
                                   // errors, but the talk must go on, answer once and take its
                                   // mask away.
                                   if (DialogHelper::IsDialogOpen()) throw std::runtime_error("the pages are stuck");
                                 }));
  for (int i = 0; i < 3; ++i) ExpectError("the pages are stuck");
  Open(1);
  Tap();
  Tap();
  EXPECT_TRUE(answers == 1 && !DialogHelper::IsDialogOpen() && !FindShown("fullScreenMask"));
}
}
