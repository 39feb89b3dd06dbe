#include "engine/drawing/Display.h"
#include "engine/text/Fonts.h"
#include "pages/PageVisit.h"

// The check of all pages (docs/pages.md). Each feature has a test that looks at its pages. In long runs, and where
// PAGES names a feature or a page, tests of a few pages each play with them too.
namespace {
class EveryPage : public InGame {
 public:
  EveryPage(std::vector<EnteredPage> pages, bool plays) : pages(std::move(pages)), plays(plays) {}

 private:
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InGame::SetUp());
    if (draws) {
      ASSERT_TRUE(Display::Open(Display::Kind::Picture));
    } else {
      Letters::Use(&fonts.emplace());
    }
  }

  // The pages share a login, so what spoils the player's data comes last for all of them.
  void TestBody() override {
    std::list<PageVisit> visits;
    for (const EnteredPage& page : pages) {
      if (!visits.emplace_back(*this, page).Look() || !(plays || draws)) visits.pop_back();
    }
    if (!plays) {
      for (PageVisit& visit : visits) visit.DrawEmpty();
      return;
    }
    const auto all = [&](auto step) {
      for (PageVisit& visit : visits) (visit.*step)();
    };
    for (const auto step :
         {&PageVisit::LookOnly, &PageVisit::GoHome, &PageVisit::CountLeftovers, &PageVisit::PressEverything})
      all(step);
    for (const auto step :
         {&PageVisit::PressUndisturbed, &PageVisit::PressBetweenTalks, &PageVisit::HoldThroughTalks}) {
      EXPECT_TRUE(LogInAgain());  // so that all begin alike
      all(step);
    }
    for (const bool isInterrupted : {true, false, true}) {
      if (std::ranges::none_of(visits, &PageVisit::HasDoubts)) break;
      EXPECT_TRUE(LogInAgain());
      for (PageVisit& visit : visits) visit.ReturnAfterPresses(isInterrupted);
    }
    for (const auto step : {&PageVisit::BlameReturns, &PageVisit::PressReturnedWindows, &PageVisit::LogOutInAHurry,
                            &PageVisit::PlayUnanswered, &PageVisit::PressAfterLosses, &PageVisit::PlayNonsense})
      all(step);
  }

  void TearDown() override {
    Letters::Use(nullptr);
    InGame::TearDown();
  }

  const std::vector<EnteredPage> pages;
  const bool plays, draws = std::getenv("PICTURES");
  std::optional<Fonts> fonts;
};

// Called before main(), but after the libraries have entered their pages.
bool EnterTests() {
  const std::string_view wanted = std::getenv("PAGES") ? std::getenv("PAGES") : "";
  const bool plays = (!wanted.empty() || std::getenv("LONG_TESTS")) && !std::getenv("ONLY_LOOK");
  constexpr size_t pagesOfPlay = 5;
  std::map<std::string_view, size_t> counts;
  std::map<std::string, std::vector<EnteredPage>> tests;
  for (const EnteredPage& page : EnteredPages()) {
    const std::string_view feature = page.Feature();
    if (feature.empty() || (!wanted.empty() && wanted != feature && wanted != PageClassName(page.name))) continue;
    const size_t share = counts[feature]++ / pagesOfPlay + 1;
    tests[plays ? fmt::format("Plays_{}_{}", feature, share) : fmt::format("Looks_{}", feature)].push_back(page);
  }
  for (const auto& [name, pages] : tests) {
    testing::RegisterTest("EveryPage", name.c_str(), nullptr, nullptr, __FILE__, __LINE__,
                          [=]() -> EveryPage* { return new EveryPage(pages, plays); });
  }
  if (tests.empty()) {
    fmt::print(stderr, "No page and no feature with pages has the name {}.\n", wanted);
    std::_Exit(2);
  }
  return true;
}
const bool areEntered = EnterTests();
}
