#include "base/Random.h"
#include "pages/PageVisit.h"
#include "protocol/MessageText.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

// All that pages notice of a fight: they are closed, and the scene that comes back opens them again.
static void Fight(InGame& test) {
  auto& pages = PageManager::Instance();
  pages.MarkHistory();
  pages.ClearCache();
  MessageBoxManager::ClearNormal();
  test.Frames(2);
  pages.RestoreHistory();
}

// What these presses ask the server for, one after the other, on the page or on a window that the way there has
// opened. None if that is not in front.
std::optional<PageVisit::Requests> PageVisit::AskedBy(std::span<const Target> presses, const Route& way,
                                                      const std::string& where, bool afterFight) {
  Random::Seed(0);
  const bool isThere = GoAlong(way.empty() ? Route(1) : way) && (way.empty() || Press(way.back()));
  if (isThere && afterFight) {
    Fight(test);
    Wait();
  }
  front = where;
  std::optional<Requests> requests;
  if (isThere && Shown()) requests.emplace();
  for (const Target& press : presses) {
    if (!requests || !Shown() || !Press(press)) continue;
    for (const Message& request : test.game.Received()) {
      if (request.Name() != "CSHeartBeat")
        requests->push_back(fmt::format("{}: {} {}", press.path, request.Name(), MessageText::Show(request)));
    }
  }
  front = page.name;
  return requests;
}

// Other pages, earlier presses and luck make a difference, too. So it counts only where they can't be its cause.
std::string PageVisit::DifferenceByFight(std::span<const Target> presses, const Route& way, const std::string& where) {
  const auto quiet = AskedBy(presses, way, where, false);
  if (!quiet || quiet->empty()) return "";
  const auto disturbed = AskedBy(presses, way, where, true);
  if (!disturbed && where == page.name) return "it does not come back";
  if (!disturbed || disturbed == quiet) return "";
  EXPECT_TRUE(test.LogInAgain());
  const auto quietAnew = AskedBy(presses, way, where, false);
  EXPECT_TRUE(test.LogInAgain());
  const auto disturbedAnew = AskedBy(presses, way, where, true);
  if (!quietAnew || !disturbedAnew || quietAnew == disturbedAnew) return "";
  return fmt::format("asks for \"{}\", and without the fight for \"{}\"", fmt::join(*disturbedAnew, ", "),
                     fmt::join(*quietAnew, ", "));
}

void PageVisit::BlameFight(std::span<const Target> presses, const Route& way, const std::string& where) {
  const std::string last = way.empty() ? "" : way.back().path;
  Begin(fmt::format("after a fight that came after a press on {}", last));
  mayComplain = true;
  const size_t known = faults.size();
  const std::string difference = DifferenceByFight(presses, way, where);
  faults.resize(known);
  if (!difference.empty()) Blame({"fight", last.substr(last.rfind('/') + 1), where + " " + difference});
}

// A fight may come at any moment. Afterwards the same press asks for the same, or its window is gone.
void PageVisit::PressAfterFights() {
  constexpr size_t mostOnWindow = 12, mostRequests = 3;
  for (const auto& [window, way] : windows) {
    Begin("as its windows open");
    mayComplain = true;
    if (!GoAlong(way) || !Press(way.back())) continue;
    front = window;
    const Controls controls = ControlsShown();
    front = page.name;
    for (const auto& control : controls | std::views::take(mostOnWindow)) BlameFight({&control.first, 1}, way, window);
  }

  std::vector<Target> requests;
  for (const Route& route : asking)
    if (route.size() == 1 && requests.size() < mostRequests) requests.push_back(route.back());
  if (requests.empty()) return;
  for (const Route& way : pressed)
    if (std::ranges::count(asking, way) == 0) BlameFight(requests, way, page.name);
}
