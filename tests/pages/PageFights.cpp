#include "base/Random.h"
#include "pages/PageVisit.h"
#include "protocol/MessageText.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
// All that pages notice of a fight: they are closed, and the scene that comes back opens them again.
void Fight(InGame& test) {
  auto& pages = PageManager::Instance();
  pages.MarkHistory();
  pages.ClearCache();
  MessageBoxManager::ClearNormal();
  test.Frames(2);
  pages.RestoreHistory();
}

// Times go on.
std::string WithoutTimes(const std::string& request) {
  constexpr size_t timeLength = 13;
  std::string rest;
  for (size_t i = 0; i < request.size();) {
    const size_t end = std::min(request.find_first_not_of("0123456789", i), request.size());
    if (end - i != timeLength) rest += request.substr(i, std::max<size_t>(end - i, 1));
    i = std::max(end, i + 1);
  }
  return rest;
}
}

// A page, or a window that the way there opens; what is chosen, counted and ticked there, and what then asks the
// server.
struct PageVisit::Errand {
  Route way;
  std::string where;
  std::vector<Target> before = {};
  Target last = {};
};

bool PageVisit::Reach(const Errand& errand) {
  Random::Seed(0);
  front = page.name;
  const bool isThere = errand.way.empty() ? Open() : GoAlong(errand.way) && Press(errand.way.back());
  front = errand.where;
  return isThere && Shown();
}

// But for what goes on by itself.
PageVisit::Requests PageVisit::RequestsNow() const {
  static constexpr std::string_view others[] = {"CSHeartBeat", "CSSyncTime", "CSSceneOperateMove"};
  Requests requests;
  for (const Message& request : test.game.Received())
    if (!std::ranges::count(others, request.Name())) requests.push_back(WithoutTimes(MessageText::Show(request)));
  std::ranges::sort(requests);
  const auto again = std::ranges::unique(requests);  // pages below may ask for the same
  requests.erase(again.begin(), again.end());
  return requests;
}

// Tabs are no controls while they are chosen, so the others are counted anew.
PageVisit::Target PageVisit::FindAgain(const Target& target) const {
  const auto controls = ControlsShown();
  const auto isSame = [&](const Target& other) { return other.path == target.path && other.caption == target.caption; };
  const auto same = std::ranges::find_if(controls, isSame, &Controls::value_type::first);
  const auto there = std::ranges::find(controls, target, &Controls::value_type::first);
  return same == controls.end() || (there != controls.end() && isSame(there->first)) ? target : same->first;
}

// After a while, for what is still moving. Who has begun something that asks the server later is not tried.
std::optional<PageVisit::Requests> PageVisit::AskedByLast(const Errand& errand, bool hasFight) {
  if (hasFight) Fight(test);
  test.game.Forget();
  for (int i = 0; i < 2; ++i) Wait();
  if (!hasFight && !RequestsNow().empty()) return {};
  if (!Shown() || !Press(FindAgain(errand.last))) return {};
  return RequestsNow();
}

// Leaves out what hides the last one.
std::optional<PageVisit::Requests> PageVisit::RunQuietly(Errand& errand) {
  for (int i = 0; i < 4 && Reach(errand); ++i) {
    const auto hides = std::ranges::find_if(errand.before, [&](const Target& press) {
      return Press(press) &&
             std::ranges::count(ControlsShown(), FindAgain(errand.last), &Controls::value_type::first) == 0;
    });
    if (hides == errand.before.end()) return AskedByLast(errand, false);
    errand.before.erase(hides);
  }
  return {};
}

std::optional<PageVisit::Requests> PageVisit::RunThroughFight(const Errand& errand) {
  if (!Reach(errand)) return {};
  for (const Target& press : errand.before) Press(press);
  return AskedByLast(errand, true);
}

// What on that window is the first to ask the server, after all that comes before it and does not close it.
bool PageVisit::FindErrand(Errand& errand) {
  constexpr size_t most = 12;
  std::vector<Target> closing;
  for (int i = 0; i < 4 && Reach(errand); ++i) {
    errand.before.clear();
    for (const auto& control : ControlsShown() | std::views::keys | std::views::take(most)) {
      if (control.twin > 1 || std::ranges::count(closing, control) > 0 || !Press(control)) continue;
      errand.last = control;
      if (!RequestsNow().empty()) return true;
      errand.before.push_back(control);
      if (!Shown()) break;
    }
    if (Shown()) return false;
    closing.push_back(errand.last);
  }
  return false;
}

// Other pages, earlier presses and luck make a difference, too. So it counts only where they can't be its cause.
void PageVisit::BlameFight(Errand errand) {
  const auto quiet = RunQuietly(errand);
  if (!quiet || quiet->empty()) return;
  const auto disturbed = RunThroughFight(errand);
  const bool mayBeGone = errand.where != page.name || !page.settings.saveToHistory || Shown();
  const auto isAlike = [&](const auto& asked, const auto& usually) {
    return !asked ? mayBeGone : std::ranges::includes(*asked, *usually);  // the page below may ask anew
  };
  if (isAlike(disturbed, quiet) || disturbed == RunQuietly(errand)) return;
  std::optional<Requests> quietAnew, disturbedAnew;
  for (auto* asked : {&quietAnew, &quietAnew, &disturbedAnew}) {  // the first, so that both others follow a quiet one
    EXPECT_TRUE(test.LogInAgain());
    *asked = asked == &quietAnew ? RunQuietly(errand) : RunThroughFight(errand);
  }
  if (!quietAnew || isAlike(disturbedAnew, quietAnew)) return;
  const auto words = [](const Requests& requests) {
    return requests.empty() ? "nothing" : fmt::format("\"{}\"", fmt::join(requests, ", "));
  };
  const std::string& name = errand.last.path;
  std::vector<std::string> before;
  for (const Target& press : errand.before) before.push_back(press.path);
  Blame(
      {"fight", name.substr(name.rfind('/') + 1),
       fmt::format("on {} after {} it asks for {}, and without the fight for {}", errand.where, fmt::join(before, ", "),
                   disturbedAnew ? words(*disturbedAnew) : "nothing, as it is gone", words(*quietAnew))});
}

// A fight may come at any moment. Afterwards the same press asks for the same, or its window is gone.
void PageVisit::PressAfterFights() {
  constexpr size_t mostWindows = 4, mostErrands = 2, mostBefore = 8;
  Begin("after a fight");
  mayComplain = true;
  for (const auto& [window, way] : windows | std::views::take(mostWindows)) {
    Errand errand{.way = way, .where = window};
    if (FindErrand(errand)) BlameFight(std::move(errand));
  }
  const auto isPress = [](const Route& route) { return !route.empty(); };
  for (const Route& route :
       asking | std::views::filter(isPress) | std::views::reverse | std::views::take(mostErrands)) {
    Errand errand{.way = Route(route.begin(), route.end() - 1), .where = page.name, .last = route.back()};
    std::ranges::copy(harmless | std::views::take(mostBefore), std::back_inserter(errand.before));
    BlameFight(std::move(errand));
  }
  front = page.name;
}
