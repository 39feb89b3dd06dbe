/*
 * Drives the PageManager with random calls while the pages themselves open, close and throw from
 * within their callbacks. No outcome is predicted. After each step it is only checked that the
 * lists hold together: no page twice, a scene page at the bottom, and a current page that is
 * active. At the end everything is cleared, and no page object or asset may remain.
 */
#include "assets/AssetManager.h"
#include "base/Random.h"
#include "kit/game/Paged.h"
#include "ui/pages/QXPage.h"

// Pages are opened, covered, closed, put aside and brought back at random, some of them from inside of others, and
// some fail. Whatever happens, the page manager's lists stay right.
namespace {
constexpr const char* names[] = {"WalkA", "WalkB", "WalkC", "WalkD", "WalkE", "WalkF", "WalkG", "WalkTown"};
std::string AnyName() { return names[Random::Int(0, std::size(names))]; }
// Depth counts the misdeeds now running inside one another, living the pages that were initialised
// and not yet destroyed.
int depth = 0, living = 0;

class Unruly : public QXPage {
 public:
  void PageInit() override {
    QXPage::PageInit();
    ++living;
  }
  void OnDestroy() override { --living; }
  void DoOpen() override { Misbehave(); }
  void DoReopen() override { Misbehave(); }
  void DoReturn() override { Misbehave(); }
  void WillClosePage() override { Misbehave(); }
  void DoClose(bool) override { Misbehave(); }
  void NotifyCoverPageRemove() override { Misbehave(); }

 private:
  void Misbehave() {
    // Misdeeds call back into the manager and so into further pages. At most four can be nested,
    // which keeps the recursion finite.
    if (depth > 3 || !Random::Chance(0.1f)) return;
    ++depth;
    Scope end;
    // Runs on every way out, also when the page throws. Otherwise the depth would stay up and the
    // pages would soon behave for good.
    end.Add([] { --depth; });
    switch (Random::Int(0, 4)) {
      case 0: return OpenPage(AnyName());
      case 1: return Close();
      case 2: return ClosePage(AnyName());
      default: throw std::runtime_error("unruly");
    }
  }
};
PageClass<Unruly> a{"WalkA"}, b{"WalkB", {.alwaysInMemory = true}}, c{"WalkC", PopUp}, town{"WalkTown", ScenePage};
PageClass<Unruly> d{"WalkD", {.type = PageType::Cover, .saveToHistory = false}};
PageClass<Unruly> e{"WalkE", {.type = PageType::Cover, .alwaysInMemory = true}};
PageClass<Unruly> f{"WalkF", {.sleeps = true}}, g{"WalkG", {.type = PageType::Cover, .sleeps = true}};

struct PageWalk : Paged {
  PageManager& manager() { return PageManager::Instance(); }
  std::vector<Page*> Active() {
    std::vector<Page*> pages;
    manager().GetActivePages(pages);
    return pages;
  }

  void Step() {
    // A snapshot, used for one call at most, because that call may close or destroy any page in
    // it.
    const auto active = Active();
    switch (Random::Int(0, 12)) {
      case 0: manager().MarkHistory(); break;
      case 1: manager().RestoreHistory(); break;
      case 2: manager().CloseNormalUIs(); break;
      case 3: manager().HideUI(), manager().ShowUI(); break;
      case 4: manager().ClosePage(AnyName(), Random::Chance(0.5f)); break;
      case 5:
      case 6:
        if (!active.empty()) active[Random::Int(0, static_cast<int>(active.size()))]->Close();
        break;
      case 7:
        if (manager().CurrentPage()) manager().CurrentPage()->Close();
        break;
      // Four of the twelve outcomes end here, so a third of the steps open a page.
      default: manager().OpenPage(AnyName(), {}, {}, Random::Chance(0.1f));
    }
  }

  void Check() {
    const auto active = Active();
    std::set<std::string> seen;
    for (const Page* page : active) {
      EXPECT_TRUE(page->IsOpen() && page->node.ActiveInTree()) << page->Name();
      // The second part of the result is false when the name was there already.
      EXPECT_TRUE(seen.insert(page->Name()).second) << page->Name() << " is active twice";
      // A scene page may be active only as the first in the list, below all others.
      EXPECT_TRUE(page->Layer() != PageLayer::UI_Scene || page == active.front()) << "the scene's page lies above";
    }
    const Page* current = manager().CurrentPage();
    EXPECT_TRUE(!current || std::ranges::find(active, current) != active.end()) << "the current page is not active";
    seen.clear();
    for (const auto& entry : manager().History()) {
      EXPECT_TRUE(seen.insert(entry.pageName).second) << entry.pageName << " is in the history twice";
    }
  }
};
}

TEST_F(PageWalk, KeepsTheListsRight) {
  // The pages throw on purpose, so errors reported along the way must not fail the test.
  AllowErrors();
  const int steps = std::getenv("LONG_TESTS") ? 100'000 : 2'000;
  const char* otherSeed = std::getenv("WALK_SEED");  // to look for more
  Random::Seed(otherSeed ? std::atoi(otherSeed) : 205);
  // Ends at the first failure, as all later steps would rest on broken lists.
  for (int i = 0; i < steps && !HasFailure(); ++i) {
    Step();
    Check();
    if (i % 3 == 0) Frames(1);
  }
  // Marked pages could otherwise outlive the clearing, and the count of living pages would not
  // reach zero.
  manager().ForgetMarkedHistory();
  manager().ClearCache();
  Frames(1);
  EXPECT_TRUE(Active().empty() && manager().History().empty());
  EXPECT_EQ(living, 0);
  for (const auto name : names) {
    // This holds for the kinds kept in memory too, since clearing the cache ends their privilege.
    EXPECT_FALSE(AssetManager::Instance().WillLoadAsset(std::string("restobundle/pages/") + name)) << name;
  }
}
