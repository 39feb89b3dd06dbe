/*
 * Checks pages that sleep while another page covers them and wake as the same object. Such a page
 * keeps its parameter, its fields and its routine, whose clock stands still meanwhile; it does not
 * miss ordinary events, but it does miss those declared as AwakeEvent. The pages write their
 * openings, returns and closings to one shared string, which a test reads and empties in one step.
 * The last test checks how a sleep ends for good: the page is told once and leaves neither
 * listeners nor its asset behind.
 */
#include "assets/AssetManager.h"
#include "data/Events.h"
#include "kit/game/Paged.h"
#include "render/cameras/CameraTools.h"
#include "startup/loading/MakeWay.h"
#include "startup/LoginLife.h"
#include "ui/pages/AwakeEvent.h"
#include "ui/pages/OpenPageFor.h"
#include "ui/pages/QXPage.h"

namespace {
// Shared by the pages and the fixture, so old words turn up in the next check unless they are
// taken out first.
std::string heard;
constexpr AwakeEvent<int> picked{990001};

struct Counting : QXPage {
  void DoOpen() override {
    QXPage::DoOpen();
    heard += "open ";
    On(CommonEvent::ON_PlayerLevelUp, [this] { ++levels; });
    On(CommonEvent::ON_PLAYER_LEVEL_CHANGE, [this](int) { Close(); });
    On(picked, [this](int which) { pick = which; });
    Run(Count());
  }
  void DoReturn() override { heard += "return "; }
  void DoClose(bool) override { heard += "close "; }
  // Counts at once and then after each second: by 2.5 seconds it has counted at 0, 1 and 2, which
  // makes 3.
  Routine Count() {
    for (;; co_await Seconds(1)) ++seconds;
  }
  int seconds = 0, levels = 0, pick = 0;
};
struct Sleeping : Counting {
  static constexpr bool PageSleeps = true;
};
struct Leaving : Sleeping {
  // Opens six pages in the middle of a close, so the manager has to take in new pages while it is
  // still closing old ones.
  void DoClose(bool) override {
    for (const char* next : {"AwakeB", "SleepingKept", "AwakeD", "AwakeE", "AwakeF", "AwakeG"}) OpenPage(next);
  }
};
PageClass<Leaving> leaving{"SleepingLeaving"};
PageClass<QXPage> d{"AwakeD"}, e{"AwakeE"}, f{"AwakeF"}, g{"AwakeG"};
// The sleepers differ in kind: a plain page, a pop-up and one that is kept in memory.
PageClass<Sleeping> a{"SleepingA"}, cover{"SleepingCover", PopUp}, kept{"SleepingKept", {.alwaysInMemory = true}};
PageClass<QXPage> b{"AwakeB"}, c{"AwakeC", PopUp}, town{"AwakeTown", ScenePage};

struct SleepingPages : Paged {
  PageManager& manager() { return PageManager::Instance(); }
  std::string Heard() { return std::exchange(heard, ""); }
  std::string Active() {
    std::vector<Page*> pages;
    manager().GetActivePages(pages);
    std::string names;
    for (const Page* page : pages) names += page->Name() + ' ';
    return names;
  }
  // Null when the page is missing or is not a Counting.
  Counting* Find(std::string_view name) {
    Page* page = manager().FindPage(name);
    return dynamic_cast<Counting*>(page);
  }
  // Sends the pages away and brings them back from the history. The history has to be marked
  // before the cache is cleared, or there would be nothing to restore.
  void Fight() {
    manager().MarkHistory();
    manager().ClearCache();
    Frames(1);
    manager().RestoreHistory();
  }
  void TearDown() override {
    // Closing the pages may still write to the string, so it is cleared last.
    Paged::TearDown();
    heard.clear();
  }
};
}

TEST_F(SleepingPages, WakeWithAllThatTheyKnewAndHaveHeardMeanwhile) {
  OpenPage("AwakeTown");
  for (const std::string name : {"SleepingA", "SleepingCover", "SleepingKept"}) {
    // Both ways put the page to sleep and wake it again, which gives the two returns checked
    // below. The second also raises a level during the sleep.
    const std::function<void()> ways[] = {
        [&] { Fight(); },
        [&] {
          OpenPage("AwakeB");
          Advance(5);
          EventManager::TriggerEvent(CommonEvent::ON_PlayerLevelUp);
          ClosePage("AwakeB");
        },
    };
    OpenPage(name, 7);
    Advance(2.5);
    EXPECT_EQ(Heard(), "open ");
    // Kept to prove that the very same object comes back and not a new one of that name.
    const Page* page = Find(name);
    for (const auto& way : ways) way();
    ASSERT_EQ(Find(name), page) << name;
    EXPECT_EQ(Heard(), "return return ");
    // Five seconds went by under AwakeB without being counted. The routine was halfway through a
    // wait, so one more second awake brings it to 4.
    EXPECT_EQ(Find(name)->seconds, 3);
    EXPECT_EQ(Find(name)->levels, 1);
    EXPECT_EQ(Find(name)->Param<int>(), 7);
    Advance(1);
    EXPECT_EQ(Find(name)->seconds, 4) << "it goes on";
    manager().CurrentPage()->Close();
    EXPECT_EQ(Active(), "AwakeTown ");
    EXPECT_EQ(Heard(), "close ");
  }
}

TEST_F(SleepingPages, LeaveToAnotherPageWhatItsWindowsTell) {
  OpenPage("SleepingA");
  const Counting& page = *Find("SleepingA");
  const auto pickBehind = [&](int which) {
    EventManager::TriggerEvent(picked, which);
    return page.pick;
  };
  EXPECT_EQ(pickBehind(1), 1);
  manager().HideUI();
  EXPECT_EQ(pickBehind(2), 2) << "nobody else has asked behind a talk";
  manager().ShowUI();
  OpenPage("AwakeB");
  // The 3 is dropped, not held back until the page wakes.
  EXPECT_EQ(pickBehind(3), 2);
  ClosePage("AwakeB");
  EXPECT_EQ(pickBehind(4), 4);
}

TEST_F(SleepingPages, UncoverTheOneThatTakesTheirPlace) {
  int own = 0, others = 0;
  const auto cover = [](int& uncovered) -> Routine {
    // The long wait keeps the hold alive while AwakeB opens. Of the two routines, the one run by
    // the page that falls asleep is asked to make way; the one run by the manager of coroutines is
    // not.
    const Hold hold = MakesWayBy([&] { ++uncovered; });
    co_await Seconds(100);
  };
  OpenPage("SleepingA");
  Find("SleepingA")->Run(cover(own));
  CoroutineManager::Instance().Run(cover(others));
  OpenPage("AwakeB");
  EXPECT_EQ(own, 1);
  EXPECT_EQ(others, 0);
}

TEST_F(SleepingPages, MayOpenOthersAsTheyAreForgotten) {
  OpenPage("AwakeTown");
  // The page that opens others as it closes lies below another sleeper and AwakeB.
  for (const char* name : {"SleepingLeaving", "SleepingA", "AwakeB"}) OpenPage(name);
  manager().CloseNormalUIs();
  EXPECT_FALSE(Find("SleepingA"));
}

// What ends the sleep, what is heard of the page then, and what lies on the screen once the page above has closed.
TEST_F(SleepingPages, CloseOnceWhenNothingLeadsBackToThem) {
  // One full round of login and logout comes before the count, so that listeners which outlast a
  // logout are already in it.
  const auto logOut = [] {
    LogicModuleManager::InitializeAllModules();
    LogicModuleManager::ResetAllModules();
    LogicModuleManager::UnInitializeAllModules();
    OpenPage("AwakeTown");
  };
  logOut();
  const size_t listeners = EventManager::ListenerCount();
  struct Case {
    const char* what;
    std::function<void()> action;
    // heard is what the page says during the action, shown is what is active once AwakeB is
    // closed.
    std::string heard, shown;
  };
  const Case cases[] = {
      {"closed by itself", [] { EventManager::TriggerEvent(CommonEvent::ON_PLAYER_LEVEL_CHANGE, 5); }, "close ",
       "AwakeTown "},
      {"closed by name", [] { ClosePage("SleepingA"); }, "close ", "AwakeTown "},
      {"opened by name", [] { OpenPage("SleepingA"); }, "close open ", "SleepingA "},
      {"left with another page", [&] { manager().RemoveHistory("SleepingA"); }, "close ", "AwakeTown "},
      {"back to the town", [&] { manager().CloseNormalUIs(); }, "close ", "AwakeTown "},
      {"a lost line in a fight",
       [&] {
         manager().MarkHistory();
         LogicModuleManager::ResetAllModules();
         manager().RestoreHistory();
         // Drops what was said so far. On the close of AwakeB the page then says open and not
         // return: it was made anew instead of woken.
         Heard();
         ClosePage("AwakeB");
       },
       "open ", "SleepingA "},
      {"a logout",
       [&] {
         LogicModuleManager::UnInitializeAllModules();
         OpenPage("AwakeTown");
       },
       "close ", "AwakeTown "},
      {"another login after a fight",
       [&] {
         // A history marked before the logout must not bring the page back for the next login.
         manager().MarkHistory();
         LogicModuleManager::UnInitializeAllModules();
         manager().RestoreHistory();
         OpenPage("AwakeTown");
       },
       "close ", "AwakeTown "},
  };
  for (const auto& [what, action, told, shown] : cases) {
    SCOPED_TRACE(what);
    // Some actions shut the modules down, so each round starts them again.
    LogicModuleManager::InitializeAllModules();
    OpenPage("SleepingA");
    OpenPage("AwakeB");
    EXPECT_EQ(Heard(), "open ");
    action();
    EXPECT_EQ(Heard(), told);
    // Some actions have closed AwakeB already, and then this must change nothing.
    ClosePage("AwakeB");
    EXPECT_EQ(Active(), shown);
    manager().CloseNormalUIs();
    EXPECT_EQ(Active(), "AwakeTown ");
    Frames(2);
    EXPECT_FALSE(AssetManager::Instance().WillLoadAsset("restobundle/pages/SleepingA"));
    Heard();
  }
  logOut();
  // Equal counts show that the rounds left no listener behind.
  EXPECT_EQ(EventManager::ListenerCount(), listeners);
}
