/*
 * Opens pages with sample data, for two uses: showing one after the login, and measuring how much
 * frame time each costs. A page is looked up by name first, and a name that fits none is answered
 * with those closest in spelling. Timing draws whole engine frames, first without the page and
 * then with it, and keeps the difference. The lists of near names and of slow pages share one
 * length.
 */
#include "app/PageTour.h"

#include "engine/nodes/Engine.h"
#include "engine/text/Fonts.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
constexpr size_t listedPages = 10;

// The fewest changes of letters by which `wanted` becomes a part of `name`.
size_t ChangesToFit(std::string_view wanted, std::string_view name) {
  // A row of zeros lets the match begin anywhere in `name`, and the smallest value at the end lets
  // it stop anywhere. So "mal" costs 1 against "mailpage": "ma" is in it and one letter is
  // dropped.
  std::vector<size_t> row(name.size() + 1);
  for (const char letter : wanted) {
    size_t diagonal = row[0]++;
    // `row[i]` still holds the value for the letter before, `row[i - 1]` already the one for this
    // letter; the exchange saves the old value as the next diagonal.
    for (size_t i = 1; i <= name.size(); ++i)
      diagonal = std::exchange(row[i], std::min({row[i] + 1, row[i - 1] + 1, diagonal + (letter != name[i - 1])}));
  }
  return std::ranges::min(row);
}

struct PageTimes {
  std::string name;
  double opening, standing;  // milliseconds
};

double Milliseconds(const std::function<void()>& action) {
  const auto begin = std::chrono::steady_clock::now();
  action();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
}

void TourFrame() { TheEngine().Frame(1.0 / 30); }

// The middle of 15 sorted times, so a few slow frames do not shift it.
double UsualFrame() {
  std::array<double, 15> times;
  for (double& time : times) time = Milliseconds(TourFrame);
  std::ranges::sort(times);
  return times[times.size() / 2];
}

// Its opening is the longest frame until the replies have been shown. What the town takes is left out of both.
PageTimes TimePage(const EnteredPage& page) {
  PageManager::Instance().ClearCache();
  MessageBoxManager::Clear();
  // Has to be measured before the page opens, as it is subtracted from both results.
  const double town = UsualFrame();
  Any sample;
  Guarded(page.name, [&] { sample = page.Sample(); });
  // Opening and its first frame count as one time; making the sample stays outside.
  double opening = Milliseconds([&] { OpenPage(page.name, sample), TourFrame(); });
  for (int frame = 0; frame < 20; ++frame) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    opening = std::max(opening, Milliseconds(TourFrame));
  }
  return {page.name, std::max(opening - town, 0.0), std::max(UsualFrame() - town, 0.0)};
}

void PrintSlowest(std::vector<PageTimes> pages, double PageTimes::* time, const char* what, double goal) {
  std::ranges::sort(pages, std::greater(), time);
  for (const PageTimes& page : pages | std::views::take(listedPages)) {
    fmt::print("{:48} {:7.2f} ms  {:7} ms  {:5.2f}  {}\n", fmt::format("{}/{}", what, page.name), page.*time, goal,
               page.*time / goal, page.*time <= goal ? "ok" : "short");
  }
}
}

Result<EnteredPage> PageNamed(std::string_view name) {
  const std::string wanted = text::Lower(PageClassName(name));
  std::multimap<size_t, std::string> near;
  for (const EnteredPage& page : EnteredPages()) {
    const std::string own = text::Lower(PageClassName(page.name));
    if (own == wanted) return page;
    near.emplace(ChangesToFit(wanted, own), page.name);
  }
  std::string names;
  for (const auto& [changes, other] : near | std::views::take(listedPages))
    if (changes <= near.begin()->first + 1) names += " " + other;
  return Failure("there is no page {}; near it are:{}", name, names);
}

void ShowSampleOf(const EnteredPage& page) {
  PageManager::Instance().CloseNormalUIs();
  constexpr auto town = "TownPage";  // another scene's page stands in its place
  if (page.settings.layer == PageLayer::UI_Scene && page.name != town) PageManager::Instance().ClosePage(town, true);
  MessageBoxManager::Clear();
  Guarded(page.name, [&] { OpenPage(page.name, page.Sample()); });
}

// Each is timed at its second opening, when the letters are known.
void PrintSlowestPages() {
  Fonts fonts;
  Letters::Use(&fonts);
  std::vector<PageTimes> pages;
  for (const EnteredPage& page : EnteredPages()) {
    TimePage(page);
    pages.push_back(TimePage(page));
  }
  // `fonts` ends with this function, so the letters must let go of it first.
  Letters::Use(nullptr);
  PrintSlowest(pages, &PageTimes::opening, "PageOpens", 16);
  PrintSlowest(pages, &PageTimes::standing, "PageStands", 1);
}
