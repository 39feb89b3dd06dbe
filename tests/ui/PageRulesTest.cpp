/*
 * Plays each random step twice, first on a small model of plain lists and then on the real
 * PageManager, and compares the two after every step. Witness pages write what they are told into
 * one log, and the model writes the same words into its own expected log, so the order of calls
 * counts as well. The model also tracks which kinds should still have their assets loaded. A walk
 * ends by clearing the manager and checking that no assets are left.
 */
#include "assets/AssetManager.h"
#include "base/Random.h"
#include "data/common/DeviceMemory.h"
#include "engine/device/Device.h"
#include "kit/game/Paged.h"
#include "ui/Events.h"
#include "ui/pages/QXPage.h"

// Well-behaved pages are opened, closed, put aside and brought back at random. After each step the manager must agree
// with a model of its rules in everything: the active pages, their parameters, the history, and what the pages heard.
namespace {
using Heard = std::vector<std::string>;
Heard heard;

struct Kind {
  const char* name;
  PageSettings settings;
};
// One kind for each mix of settings under test. The model knows a kind by its address in this
// table, so entries must not be copied about.
constexpr Kind kinds[] = {
    {"RuleFull", FullPage},
    {"RuleKept", {.alwaysInMemory = true}},
    {"RuleOnce", {.saveToHistory = false}},
    {"RuleCover", PopUp},
    {"RuleKeptCover", {.type = PageType::Cover, .alwaysInMemory = true}},
    {"RuleOnceCover", {.type = PageType::Cover, .saveToHistory = false}},
    {"RuleTown", ScenePage},
    {"RuleSleeper", {.sleeps = true}},
    {"RuleSleepingCover", {.type = PageType::Cover, .sleeps = true}},
    {"RuleSleepingKept", {.sleeps = true, .alwaysInMemory = true}},
};

struct Witness : QXPage {
  void PageInit() override {
    QXPage::PageInit();
    // Loads a second asset on behalf of the page, so that the walk can tell whether it is let go
    // together with the page's own.
    GetAssetBundleImmediately("restobundle/parts/Part" + Name());
  }
  void DoOpen() override { heard.push_back("open " + Name()); }
  void DoReopen() override { heard.push_back("reopen " + Name()); }
  void DoRefresh() override { heard.push_back("refresh " + Name()); }
  void DoReturn() override { heard.push_back("return " + Name()); }
  void DoClose(bool) override { heard.push_back("close " + Name()); }
  void NotifyCoverPageOpen(const std::string& cover) override { heard.push_back(Name() + " under " + cover); }
  void NotifyCoverPageRemove() override { heard.push_back("uncovered " + Name()); }
};
struct Part : Component {};
// Runs while the program starts, so the pages and their parts are registered before a test opens
// one.
const bool areEntered = [] {
  for (const auto& kind : kinds) {
    PageClass<Witness>(kind.name, kind.settings);
    Class<Part>(std::string("Part") + kind.name);
  }
  return true;
}();

struct Entry {
  const Kind* kind;
  int param;

  std::string Name() const { return kind->name; }
  bool IsFull() const { return kind->settings.type == PageType::FullScreen; }
  bool IsScene() const { return kind->settings.layer == PageLayer::UI_Scene; }
  bool IsSaved() const { return kind->settings.saveToHistory; }
};
using Entries = std::vector<Entry>;

// Gives end() for a kind that is not in the list. Callers must check first, or use the result
// merely as a position, as LetSleep does.
auto In(Entries& list, const Kind* kind) { return std::ranges::find(list, kind, &Entry::kind); }
bool Has(Entries& list, const Kind* kind) { return In(list, kind) != list.end(); }
void Drop(Entries& list, const Kind* kind) {
  std::erase_if(list, [&](const Entry& entry) { return entry.kind == kind; });
}

struct Model {
  // Active pages are listed from the bottom up and the history from the oldest entry on. A sleeper
  // is in neither the active list nor closed, and lives as long as the history or the marked
  // history names it.
  Entries active, sleepers, history, marked;
  const Kind* current = nullptr;
  bool isMarked = false, isRestored = false;
  // Kinds whose assets should be loaded at the moment, including those kept in memory after their
  // page has closed.
  std::set<const Kind*> made;
  Heard expected;

  // With isAside the page was taken off the lists by Restore but is in truth still open, so it
  // must hear "reopen" and not "open".
  void Open(Entry page, bool forgetCurrent, bool isAside = false) {
    const Kind* before = current;
    // Opening the current page again changes its parameter and nothing else, neither the history
    // nor the order.
    if (before == page.kind) {
      In(active, before)->param = page.param;
      return expected.push_back("reopen " + page.Name());
    }
    // A page of a lower layer than the current one is refused altogether while a full-screen page
    // is active.
    const bool isBelow = before && page.kind->settings.layer < before->settings.layer;
    if (isBelow && std::ranges::any_of(active, &Entry::IsFull)) return;
    // Asking for a sleeping page begins it afresh. It has to be removed before wasOpen is worked
    // out, so that it counts as newly opened.
    if (Has(sleepers, page.kind)) Remove(page.kind);
    const bool wasOpen = isAside || Has(active, page.kind);
    if (before && !page.IsScene()) {
      Save();
      if (page.IsFull()) {
        // Taken out before the others are closed, so that a page which is already open is brought
        // up without hearing "close".
        Drop(active, page.kind);
        // Only pages saved before the one being opened may sleep. With a history of A, B, C and B
        // opened, the position is 1: A may sleep, and B and C are cut from the history below. A
        // page without an entry gives the full length, so all saved ones may.
        LetSleep(In(history, page.kind) - history.begin());
        CloseAll();
        history.erase(In(history, page.kind), history.end());
        CloseForgotten();
      }
    }
    Show(page, wasOpen);
    if (before && forgetCurrent) Drop(history, before);
    CloseForgotten();
  }

  void Close(const Kind* kind, bool byItself, bool force) {
    // A sleeper is not on the screen, so closing it uncovers nobody. Both histories must forget
    // it, or it would be replayed later.
    if (Has(sleepers, kind)) {
      Drop(history, kind);
      Drop(marked, kind);
      return Remove(kind);
    }
    if (!Has(active, kind)) return;
    // Must be settled before Remove, which takes the page off the list and clears the current one.
    // A forced close of the current page does not count as closing the top, so nothing below is
    // uncovered or replayed.
    const bool isTop = active.back().kind == kind && (byItself || (current == kind && !force));
    // A full-screen page takes all remaining pages with it. A cover takes only the unsaved ones
    // that now lie on top, down to the first saved page.
    const bool isFull = In(active, kind)->IsFull();
    Drop(history, kind);
    Remove(kind);
    if (!isTop) return;
    while (!active.empty() && (isFull || !active.back().IsSaved())) Remove(active.back().kind);
    // Nothing is left to uncover, so the history supplies the next pages.
    if (active.empty()) return Replay();
    current = active.back().kind;
    expected.push_back("uncovered " + active.back().Name());
  }

  void CloseNormal() {
    if (history.empty()) return;
    CloseAll();
    // Goes back to the very first entry if it fills the screen, and otherwise to nothing at all.
    history.resize(history.front().IsFull() ? 1 : 0);
    Replay();
  }

  void Mark() {
    // A second mark before a restore changes nothing, so the history put aside first is not
    // overwritten.
    if (std::exchange(isMarked, true)) return;
    isRestored = false;
    Save();
    // Must come before the history is moved away, because the entries decide who may sleep.
    // Whoever does not sleep is closed at the end.
    LetSleep(std::ssize(history));
    marked = std::exchange(history, {});
    CloseAll();
  }

  void Restore() {
    if (std::exchange(isRestored, true)) return;
    isMarked = false;
    history = std::exchange(marked, {});
    Entries told;
    // Pages opened since the mark, except those of the scene, are lifted out, so that CloseAll
    // spares them. They go back on top after the replay.
    std::ranges::remove_copy_if(active, std::back_inserter(told), &Entry::IsScene);
    for (const Entry& page : told) {
      Drop(active, page.kind);
      Drop(history, page.kind);
      CloseForgotten();
    }
    // The current page may be among those lifted out. With an empty history nothing else would
    // reset it, and Open would then look for it in a list it is no longer in.
    current = nullptr;
    CloseAll();
    Replay();
    for (const Entry& page : told) Open(page, false, true);
  }

  void HideAndShow() {
    for (const Entry& page : active) expected.push_back("refresh " + page.Name());
    if (current) expected.push_back(std::string("return ") + current->name);
  }

 private:
  // The limit counts from the bottom of the active pages. A kind is active at most once, so the
  // default takes them all.
  void Save(size_t most = std::size(kinds)) {
    for (const Entry& page : active | std::views::take(most)) {
      if (!page.IsSaved()) continue;
      if (const auto saved = In(history, page.kind); saved != history.end()) {
        // A page that is already in the history keeps its place there and just gets its newest
        // parameter.
        saved->param = page.param;
      } else {
        // A scene page starts the history over: entries of ordinary pages go before it is added.
        if (page.IsScene()) std::erase_if(history, [](const Entry& entry) { return !entry.IsScene(); });
        history.push_back(page);
      }
    }
    CloseForgotten();
  }

  void LetSleep(std::ptrdiff_t entries) {
    // Walks over a copy, since the loop takes pages out of the active list.
    for (const Entry& page : Entries(active)) {
      const auto entry = In(history, page.kind);
      // A page without an entry has the position of the end, which is never below the limit, so it
      // cannot fall asleep.
      if (!page.kind->settings.sleeps || entry - history.begin() >= entries) continue;
      sleepers.push_back(page);
      Drop(active, page.kind);
      if (current == page.kind) current = nullptr;
    }
  }

  void CloseForgotten() {
    for (const Entry& page : Entries(sleepers)) {
      // Without an entry in either history nothing could ever wake the page, so it is closed for
      // good.
      if (!Has(history, page.kind) && !Has(marked, page.kind)) Remove(page.kind);
    }
  }

  void WakeUp(Entry page) {
    Drop(sleepers, page.kind);
    active.push_back(page);
    // A woken page is never told "open", as it was not closed. The order of these four is part of
    // what is compared.
    expected.insert(expected.end(),
                    {"refresh " + page.Name(), "announced", "return " + page.Name(), "uncovered " + page.Name()});
  }

  void Show(Entry page, bool wasOpen) {
    made.insert(page.kind);
    Drop(active, page.kind);
    // A scene page goes beneath everything else, so it becomes current only if no other page is
    // active.
    active.insert(page.IsScene() ? active.begin() : active.end(), page);
    const Kind* previous = std::exchange(current, active.back().kind);
    expected.push_back((wasOpen ? "reopen " : "open ") + page.Name());
    // The event is expected just for a page that is newly opened and ends up on top.
    if (!wasOpen && current == page.kind) expected.push_back("announced");
    if (!page.IsFull() && previous) expected.push_back(previous->name + (" under " + page.Name()));
  }

  void Remove(const Kind* kind) {
    expected.push_back(std::string("close ") + kind->name);
    Drop(active, kind);
    Drop(sleepers, kind);
    if (current == kind) current = nullptr;
    // On a device with little memory the wish to be kept counts for nothing, and the assets go
    // with the page.
    if (!kind->settings.alwaysInMemory || CommonMethod::IsLowMemoryDevice()) made.erase(kind);
  }

  void CloseAll() {
    while (!active.empty()) Remove(active.back().kind);
  }

  // From the last full-screen page on. A cover among them hears of itself.
  void Replay() {
    CloseForgotten();
    // With Kept, Full, Cover in the history the start moves from 2 back to 1, so Full and Cover
    // are shown and Kept stays saved.
    size_t start = history.empty() ? 0 : history.size() - 1;
    while (start > 0 && !history[start].IsFull()) --start;
    for (const Entry& page : history | std::views::drop(start)) {
      current = page.kind;
      if (Has(sleepers, page.kind)) {
        WakeUp(*In(sleepers, page.kind));
      } else {
        Show(page, false);
      }
    }
    // What is shown leaves the history, and then all active pages but the top one are saved again.
    // In the example above Kept and Full remain, and Cover is the current page.
    history.resize(start);
    if (!active.empty()) Save(active.size() - 1);
    CloseForgotten();
  }
};

struct PageRules : Paged {
  Model model;
  PageManager& manager() { return PageManager::Instance(); }

  void Step(int param) {
    // The upper bound is left out of the draw, as the indexing needs. Of the twenty outcomes
    // below, ten open a page.
    const Kind* kind = &kinds[Random::Int(0, std::size(kinds))];
    // Serves as the force flag when closing and as the forget flag when opening, and must reach
    // the model and the manager alike.
    const bool rarely = Random::Chance(0.15f);
    switch (Random::Int(0, 20)) {
      case 0: return model.Mark(), manager().MarkHistory();
      // The restoring gets two frames before the lists are compared.
      case 1: return model.Restore(), manager().RestoreHistory(), Frames(2);
      case 2: return model.CloseNormal(), manager().CloseNormalUIs();
      case 3: return model.HideAndShow(), manager().HideUI(), manager().ShowUI();
      case 4:
      case 5: return model.Close(kind, false, rarely), manager().ClosePage(kind->name, rarely);
      case 6:
      case 7:
      case 8:
      case 9:
        // Mostly closes the page on top, as a player would, since a kind drawn at random is often
        // not open.
        if (model.current && !rarely) kind = model.current;
        model.Close(kind, true, false);
        if (Page* page = manager().FindPage(kind->name)) return page->Close();
        return manager().ClosePage(kind->name);  // it may be asleep
      default: return model.Open({kind, param}, rarely), manager().OpenPage(kind->name, param, {}, rarely);
    }
  }

  static std::string Written(const Entries& list) {
    std::string text;
    for (const Entry& page : list) text += fmt::format("{}({}) ", page.Name(), page.param);
    return text;
  }

  void Check() {
    // Both logs are emptied here, so a difference belongs to the latest step.
    EXPECT_EQ(std::exchange(heard, {}), std::exchange(model.expected, {}));
    EXPECT_EQ(manager().CurrentPage() ? manager().CurrentPage()->Name() : "", model.current ? model.current->name : "");
    std::string active, history, expectedHistory;
    std::vector<Page*> pages;
    manager().GetActivePages(pages);
    const Page* below = nullptr;
    for (const Page* page : pages) {
      active += fmt::format("{}({}) ", page->Name(), page->Param<int>());
      EXPECT_TRUE(page->IsOpen() && page->node.ActiveInTree()) << page->Name();
      // Within one layer a later page must also come later among its siblings, or it would be
      // drawn below the page it should cover.
      EXPECT_TRUE(!below || below->Layer() < page->Layer() || below->node.Index() < page->node.Index()) << page->Name();
      below = page;
    }
    // Their parameters show as the pages come back.
    for (const auto& entry : manager().History()) history += fmt::format("{} ", entry.pageName);
    for (const Entry& page : model.history) expectedHistory += fmt::format("{} ", page.Name());
    EXPECT_EQ(active, Written(model.active));
    EXPECT_EQ(history, expectedHistory);
    CheckTemplates();
  }

  void CheckTemplates() {
    for (const Kind& kind : kinds) {
      for (const std::string folder : {"restobundle/pages/", "restobundle/parts/Part"}) {
        // Checked in both directions: assets must be there for each kind the model holds, and gone
        // for the others.
        EXPECT_EQ(AssetManager::Instance().WillLoadAsset(folder + kind.name), model.made.contains(&kind))
            << folder << kind.name;
      }
    }
  }

  void Walk(int steps) {
    const uint64_t seed = std::getenv("LONG_TESTS") ? 12 : 11;
    Random::Seed(seed);
    // Put into the same log as the callbacks, so that the moment of the event is compared with
    // them too.
    EventManager::AddEventListener(CommonEvent::On_PageOpen, Callback<void()>([] { heard.push_back("announced"); }));
    for (int step = 0; step < steps; ++step) {
      // The step number serves as the parameter, so a stale parameter from an earlier opening is
      // noticed.
      Step(step);
      Check();
      // Stops at the first difference, because later steps would build on lists that already
      // disagree. Step and seed are enough to play it again.
      ASSERT_FALSE(HasFailure()) << "at step " << step << " from the seed " << seed;
      if (step % 5 == 0) Frames(1);
    }
    // The marked history goes first, since it can still hold on to sleeping pages. After that the
    // model expects nothing to be loaded.
    manager().ForgetMarkedHistory();
    manager().ClearCache();
    heard.clear();
    model.made.clear();
    CheckTemplates();
  }
};
}

TEST_F(PageRules, HoldOnARandomWalk) { Walk(std::getenv("LONG_TESTS") ? 100'000 : 2'000); }

TEST_F(PageRules, HoldWhereNothingIsKeptInMemory) {
  // Makes the device count as one with little memory. The assertion guards this, as the walk would
  // otherwise just repeat the ordinary rules.
  TheDevice().memory = 256;
  ASSERT_TRUE(CommonMethod::IsLowMemoryDevice());
  Walk(300);
}
