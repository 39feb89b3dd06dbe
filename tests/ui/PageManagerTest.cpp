/*
 * Opens, covers, hides and closes small sample pages through the PageManager and checks which
 * pages are active, what each page was told, and what happens to its parameters, routines and
 * questions. Told pages append their callbacks to one shared log, which the fixture reads and
 * empties, so an expectation covers just the steps since the last reading. Asking pages wait for
 * the player's answer inside a routine of their own, which ties the question to the page's life.
 * The log and the manager outlive a single test, so both are cleared in the tear-down.
 */
#include "kit/game/Paged.h"

#include <gmock/gmock.h>
#include "data/Events.h"
#include "kit/FindShown.h"
#include "render/cameras/CameraTools.h"
#include "startup/LoginLife.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/pages/QXPage.h"

using testing::HasSubstr;

namespace {
// Shared by all Told pages, so that the order of calls between different pages can be compared as
// one string.
std::string heard;

class Told : public QXPage {
 public:
  void DoOpen() override {
    QXPage::DoOpen();
    Say("open");
    // The subscription is made on each opening and must end with the closing, or a page opened
    // twice would answer twice.
    On(CommonEvent::ON_PlayerLevelUp, [this] { Say("level"); });
  }
  void DoReopen() override { Say("reopen"); }
  void DoRefresh() override { Say("refresh"); }
  void DoReturn() override { Say("return"); }
  void DoClose(bool) override { Say("close"); }
  void NotifyCoverPageOpen(const std::string& cover) override {
    QXPage::NotifyCoverPageOpen(cover);
    Say("under " + cover);
  }
  void NotifyCoverPageRemove() override {
    QXPage::NotifyCoverPageRemove();
    Say("above");
  }
  // Cuts off the first four letters of the name, so "PageA" that opens is logged as "A:open ". A
  // name that does not begin with "Page" would come out maimed.
  void Say(const std::string& what) { heard += fmt::format("{}:{} ", Name().substr(4), what); }

  Ui<Text> title{this, "title"};
};
PageClass<Told> a{"PageA"}, b{"PageB", {.alwaysInMemory = true}}, c{"PageC", PopUp};
PageClass<Told> d{"PageD", {.type = PageType::Cover, .saveToHistory = false}}, scene{"PageTown", ScenePage};

class Asking : public QXPage {
 public:
  Ui<Button> sell{this, "sell", &Asking::Sell};
  int sold = 0;

 private:
  // The routine runs on the page itself, so it sleeps or ends together with the page while the
  // question is still open.
  void Sell() { Run(SellAfterQuestion()); }
  Routine SellAfterQuestion() {
    // The parameter is read after the answer. A page opened with 5 thus adds 5 to its sales on OK,
    // and nothing on Cancel.
    if (co_await Confirm("Really?")) sold += Param<int>();
  }
};
PageClass<Asking> asking{"AskingPage"}, askingSleeper{"AskingSleeper", {.sleeps = true}};

struct Pages : Paged {
  PageManager& manager() { return PageManager::Instance(); }
  // Reading also empties the log, so a call made just to drop what was said so far is enough
  // before a new check.
  std::string Heard() { return std::exchange(heard, ""); }
  std::string Active() {
    std::vector<Page*> pages;
    manager().GetActivePages(pages);
    std::string names;
    // A star marks the current page: with PageC over PageA the result is "A C* ", in the order the
    // manager gives.
    for (const Page* page : pages) names += page->Name().substr(4) + (page == manager().CurrentPage() ? "* " : " ");
    return names;
  }
  void TearDown() override {
    manager().ClearCache();
    // Cleared after the cache, so that nothing said by pages while the cache goes can leak into
    // the next test.
    heard.clear();
    Paged::TearDown();
  }
};
}

TEST_F(Pages, ThatWerePutAsideOutlastALostConnectionButNotTheLogin) {
  LogicModuleManager::InitializeAllModules();
  OpenPage("AskingPage");
  manager().MarkHistory();
  // A reset of the modules keeps the history that was put aside, whereas uninitialising them below
  // drops it.
  LogicModuleManager::ResetAllModules();
  manager().RestoreHistory();
  EXPECT_TRUE(manager().IsOpen("AskingPage"));

  manager().MarkHistory();
  LogicModuleManager::UnInitializeAllModules();
  manager().RestoreHistory();
  EXPECT_EQ(Active(), "");
}

TEST_F(Pages, ThatWereOpenedMeanwhileLieAboveThoseThatComeBack) {
  OpenPage("PageA");
  // PageC is a pop-up and lies over the returning PageA, while PageB fills the screen and replaces
  // it. Either way PageA is back once the newcomer closes.
  for (const auto& [told, shown] : {std::pair("PageC", "A C* "), {"PageB", "B* "}}) {
    manager().MarkHistory();
    OpenPage(told, 5);
    Heard();
    manager().RestoreHistory();
    Frames(2);
    EXPECT_EQ(Active(), shown);
    // Index 4 is the letter the log uses, so for "PageC" no "C:close" may appear: the page stays
    // open through the restoring instead of being closed and opened again.
    EXPECT_THAT(Heard(), testing::Not(HasSubstr(fmt::format("{}:close", told[4]))));
    EXPECT_EQ(manager().CurrentPage()->Param<int>(), 5);
    ClosePage(told);
    EXPECT_EQ(Active(), "A* ");
  }
}

TEST_F(Pages, AboveTheTownMakeWayForATripAlsoOnceTheyHaveComeBack) {
  OpenPage("PageTown");
  OpenPage("PageC");
  // The first round closes a pop-up that was simply opened, the second one that was put aside and
  // restored. PageC is opened again at the end of a round for the next one.
  for (const bool hasFight : {false, true}) {
    if (hasFight) manager().MarkHistory();
    if (hasFight) manager().RestoreHistory();
    EXPECT_EQ(Active(), "Town C* ");
    manager().CloseNormalUIs();
    EXPECT_EQ(Active(), "Town* ") << hasFight;
    OpenPage("PageC");
  }
}

TEST_F(Pages, ThatAskForSomebodyComeBackOnlyWithThem) {
  // PageA is made anew when it returns, so the page that asked for PageC is gone and PageC stays
  // away. PageB is still the same object, so its PageC returns with it.
  for (const auto& [asker, shown] : {std::pair("PageA", "A* "), {"PageB", "B C* "}}) {  // B is kept in memory
    OpenPage(asker);
    OpenPageFor(*manager().CurrentPage(), "PageC");
    OpenPage("AskingPage");
    ClosePage("AskingPage");
    EXPECT_EQ(Active(), shown);
    manager().ClearCache();
  }
  Node& fight = MakeNode("fight");
  manager().MarkHistory();
  OpenPageFor(fight.Add<Component>(), "PageC");
  // The asker dies while the new page is open, so after the restoring neither the marked history
  // nor PageC may show anything.
  DestroyNow(&fight);
  manager().RestoreHistory();
  Frames(2);
  EXPECT_EQ(Active(), "");
}

TEST_F(Pages, ComeBackWithTheirParameterWhenWhatReplacedThemCloses) {
  OpenPage("PageA", 7);
  EXPECT_EQ(manager().FindPage("PageA")->Param<int>(), 7);
  OpenPage("PageB");
  EXPECT_EQ(Active(), "B* ");
  OpenPage("PageC");
  EXPECT_EQ(Active(), "B C* ");
  // PageB fills the screen and therefore closes PageA. PageC only covers, so PageB stays open and
  // is told who lies above it.
  EXPECT_EQ(Heard(), "A:open A:close B:open C:open B:under PageC ");
  manager().CurrentPage()->Close();
  EXPECT_EQ(Active(), "B* ");
  manager().CurrentPage()->Close();
  EXPECT_EQ(Active(), "A* ");
  // Closing PageB finds nothing left below and reopens PageA from the history, hence "A:open" and
  // not "A:return".
  EXPECT_EQ(Heard(), "C:close B:above B:close A:open ");
  EXPECT_EQ(manager().CurrentPage()->Param<int>(), 7);
  // The entry is used up by the return. Were it left, closing PageA would bring it back once more.
  EXPECT_TRUE(manager().History().empty());
}

TEST_F(Pages, AreOnlyToldWhenTheyAreOpenedAgain) {
  OpenPage("PageA", 1);
  // PageA is already current, so it takes the new parameter and hears a reopen, without a second
  // opening.
  OpenPage("PageA", 2);
  EXPECT_EQ(Heard(), "A:open A:reopen ");
  EXPECT_EQ(manager().CurrentPage()->Param<int>(), 2);
}

TEST_F(Pages, HearWhileTheyAreOpenAlsoWhenTheUiIsHidden) {
  OpenPage("PageB");
  manager().HideUI();
  Frames(1);
  manager().ShowUI();
  EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
  EXPECT_EQ(Heard(), "B:open B:refresh B:return B:level ");
  manager().CurrentPage()->Close();
  // The page has closed by now, so a second "B:level" would mean that its subscription had
  // outlived it.
  EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
  EXPECT_EQ(Heard(), "B:close ");
}

TEST_F(Pages, HaveTheirPartsWhenTheyOpenWhileTheUiIsHidden) {
  manager().HideUI();
  OpenPage("AskingPage");
  EXPECT_TRUE(manager().GetPage<Asking>()->sell);
}

TEST_F(Pages, BeginWhatTheyWereToRunOnceTheUiIsShown) {
  manager().HideUI();
  OpenPage("PageA");
  int steps = 0;
  // The counter comes in as a parameter, because a coroutine keeps its parameters in its own frame
  // while captures would live in the lambda object.
  const auto count = [](int& steps) -> Routine {
    ++steps;
    co_await NextFrame();
    ++steps;
  };
  Page& page = *manager().CurrentPage();
  page.Run(count(steps));
  Running dropped = page.Run(count(steps));
  // Stopped before it ever began, this one must not start later. The final count is therefore 2,
  // from the first routine, and not 4.
  dropped.Stop();
  Frames(2);
  EXPECT_EQ(steps, 0);
  manager().ShowUI();
  Frames(2);
  EXPECT_EQ(steps, 2);
}

TEST_F(Pages, SleepWhileTheyAreHiddenAndThenGoOn) {
  struct Part : Component {
    std::string log;
    void OnEnable() override { Run(Say('n')); }
    Routine Say(char c) {
      co_await Seconds(0.2f);
      log += c;
    }
  };
  struct Ending : Part {
    void OnDisable() override { log += 'e'; }  // so it is told, and begins anew
  };
  OpenPage("PageA");
  Part& part = MakeNode("part", &manager().CurrentPage()->node).Add<Part>();
  Part& closed = MakeNode("closed", &manager().CurrentPage()->node).Add<Part>();
  Part& ending = MakeNode("ending", &manager().CurrentPage()->node).Add<Ending>();
  Part& flicked = MakeNode("flicked", &manager().CurrentPage()->node).Add<Ending>();
  int ticks = 0;
  part.CallEvery(0.2f, 0.2f, [&] { ++ticks; });
  // Each part now has three things due after 0.2 seconds: 'n' from being enabled, 'r' from a
  // routine and 'c' from a delayed call. The log shows which of them survive.
  for (Part* each : {&part, &closed, &ending, &flicked}) {
    each->Run(each->Say('r'));
    each->CallLater(0.2f, [each] { each->log += 'c'; });
  }
  manager().HideUI();
  // Switching off the node itself ends its routines, which hiding the whole UI does not do. The
  // delayed call survives both.
  closed.node.SetActive(false);
  flicked.node.SetActive(false);
  flicked.node.SetActive(true);
  Advance(1);
  EXPECT_EQ(part.log + ending.log, "e");
  manager().ShowUI();
  closed.node.SetActive(true);
  Frames(2);
  EXPECT_EQ(part.log, "cnr");
  EXPECT_EQ(ending.log, "ecr");
  // The hidden second held five periods of 0.2 seconds, yet one call is made on waking.
  EXPECT_EQ(ticks, 1) << "what it has missed is past";
  Advance(1);
  EXPECT_EQ(part.log, "cnr");
  // The old routine that would have written 'n' ended with the disabling. The last 'n' is from the
  // one begun anew on enabling, and needs another 0.2 seconds.
  EXPECT_EQ(ending.log, "ecrn");
  EXPECT_EQ(closed.log, "cn") << "its routines have ended with it";
  EXPECT_EQ(flicked.log, "ecn") << "so have those of who is back within the frame";
}

TEST_F(Pages, CoverTheWorldOnlyWhileTheyAreSeen) {
  CameraTools::Instance().SwitchSceneCamera(true, true);
  const auto isWorldSeen = [] { return CameraTools::Instance()._sceneCamera->IsActive(); };
  OpenPage("PageA");
  EXPECT_FALSE(isWorldSeen());
  manager().HideUI();  // for a story, or a picture of the game
  EXPECT_TRUE(isWorldSeen());
  manager().ShowUI();
  EXPECT_FALSE(isWorldSeen());
  ClosePage("PageA");
  EXPECT_TRUE(isWorldSeen());
}

TEST_F(Pages, TakeTheirQuestionsWithThem) {
  OpenPage("AskingPage", 5);
  Press("sell");
  Frames(1);
  ASSERT_TRUE(FindShown("MessageBoxWindow"));
  ClosePage("AskingPage");
  Frames(1);
  EXPECT_FALSE(FindShown("MessageBoxWindow"));
}

TEST_F(Pages, SleepWithTheirQuestions) {
  OpenPage("AskingSleeper", 5);
  // The reference is used again after PageA has come and gone, which works only because a sleeping
  // page is kept instead of being destroyed.
  const auto& page = *manager().GetPage<Asking>();
  Press("sell");
  Frames(1);
  OpenPage("PageA");
  // The box was opened by the page, so it must vanish while the page sleeps and return with it,
  // still waiting for its answer.
  EXPECT_FALSE(FindShown("MessageBoxWindow"));
  ClosePage("PageA");
  Press("MessageBoxWindow/Btns/BtnOK");
  Frames(2);
  EXPECT_EQ(page.sold, 5);
}

TEST_F(Pages, AskThePlayer) {
  OpenPage("AskingPage", 5);
  auto& page = *manager().GetPage<Asking>();
  Frames(1);
  Press("AskingPage/sell");
  Frames(1);
  EXPECT_THAT(Texts(), testing::Contains("Really?"));
  Press("MessageBoxWindow/Btns/BtnCancel");
  Frames(2);
  EXPECT_EQ(page.sold, 0);
  Press("AskingPage/sell");
  Frames(1);
  Press("MessageBoxWindow/Btns/BtnOK");
  Frames(2);
  EXPECT_EQ(page.sold, 5);
  // An answered box must not stay loaded, whichever button was pressed.
  EXPECT_EQ(MessageBoxManager::LoadedCount(), 0u);
}
