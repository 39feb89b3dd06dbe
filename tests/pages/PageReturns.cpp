#include "base/Random.h"
#include "engine/text/MarkedText.h"
#include "engine/widgets/Plate.h"
#include "pages/PageVisit.h"
#include "protocol/MessageText.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/TextureKit.h"

// A page that comes back is the page that was left: it says and offers what it did before.

namespace {
// Alike for all rows of a list.
std::string PlaceOf(const Node& page, const Node& node) {
  std::string path = PathWithin(page, node);
  std::erase_if(path, [](char letter) { return letter >= '0' && letter <= '9'; });
  return path;
}

// The last step that has a name.
std::string NameOf(const std::string& path) {
  const size_t end = path.find_last_not_of('/') + 1;
  return path.substr(0, end).substr(path.substr(0, end).rfind('/') + 1);
}

// Clocks ("22:54") and times of the server go on.
std::string WithoutTimes(std::string_view words) {
  constexpr size_t serverTime = 13;
  std::string rest;
  for (size_t i = 0; i < words.size();) {
    const size_t end = std::min(words.find_first_not_of("0123456789:", i), words.size());
    const auto part = words.substr(i, std::max<size_t>(end - i, 1));
    if (part.size() != serverTime && part.find(':', 1) == part.npos) rest += part;
    i += part.size();
  }
  return rest;
}
}

// Another page, and then a fight: all that pages notice of one is that they are closed, and that the scene which comes
// back opens them again.
void PageVisit::Interrupt() {
  OpenPage(above);
  test.Frames(2);
  ClosePage(above);
  Wait();
  auto& pages = PageManager::Instance();
  pages.MarkHistory();
  pages.ClearCache();
  MessageBoxManager::ClearNormal();
  test.Frames(2);
  pages.RestoreHistory();
}

// All that stands there, with its figures: levels and prices are what goes wrong.
PageVisit::Places PageVisit::PlacesNow() const {
  Places places;
  const Node* shown = Shown();
  if (!shown) return places;
  for (const Sight& sight : SightsOf(*shown)) {
    const std::string place = PlaceOf(*shown, *sight.node);
    const auto* picture = sight.node->Get<TextureKit>();
    const auto* toggle = sight.node->Get<Toggle>();
    if (sight.kind == Sight::Words) {
      const auto words = ReadTags(sight.node->Get<Text>()->GetText()).characters;
      places[place] += fmt::format("\"{:.40}\" ", WithoutTimes(text::FromCharacters(words)));
    } else if (sight.kind == Sight::Picture && picture) {
      places[place] += picture->TextureName() + ' ';
    } else if (sight.kind == Sight::Control && PointToPress(*shown, sight)) {
      places[place] += !toggle ? "a button " : toggle->On() ? "on " : "off ";
    }
  }
  for (const Plate* rim : shown->GetAllBelow<Plate>()) {
    const Text* words = rim->Paint() == theme::Paint::Chosen ? rim->node.Parent()->GetBelow<Text>() : nullptr;
    if (words) places["the choice of " + PlaceOf(*shown, rim->node)] += fmt::format("\"{}\" ", words->GetText());
  }
  return places;
}

// The places where something else stands than before, and what. Dialogs may have closed.
PageVisit::Places PageVisit::ChangesAfter(const Route& way, bool isInterrupted) {
  Random::Seed(0);
  if (way.empty()) Open();  // what its sample asks for is there the second time
  if (way.empty() ? !Open() : !Press(way.back()) && !(GoAlong(way) && Press(way.back()))) return {};
  MessageBoxManager::Clear();
  AwaitCalm();
  const Page* top = PageManager::Instance().CurrentPage();
  if (IsAway() || !Shown() || !top->SaveToHistory() || (page.blankParameter && top->Params().IsNone())) return {};
  const Places before = PlacesNow();
  if (isInterrupted) {
    Interrupt();
  } else {
    test.Frames(40, 0.25f);  // heroes say what comes to their minds
  }
  Wait();
  AwaitCalm();
  if (!Shown()) return {{"the page", "gone"}};
  Places changes;
  for (const auto& [place, now] : PlacesNow()) {
    const auto was = before.find(place);
    if (was != before.end() && was->second != now) changes[place] = fmt::format("{}, and then {}", was->second, now);
  }
  if (changes.empty()) return {};
  const Places after = PlacesNow();
  test.Frames(5, 0.5f);
  for (const auto& [place, later] : PlacesNow())  // what counts goes on
    if (const auto now = after.find(place); now != after.end() && now->second != later) changes.erase(place);
  return changes;
}

// Each round leaves over what only the interruption can be the cause of.
void PageVisit::ReturnAfterPresses(bool isInterrupted) {
  const bool isFirst = !wasInterrupted;
  wasInterrupted = true;
  if (isFirst) {
    doubts.emplace_back();
    constexpr size_t mostPresses = 60;  // the town has hundreds
    for (const Route& way : pressed)
      if (doubts.size() < mostPresses && way.back().twin < 2 && !way.back().path.starts_with(".bar/"))
        doubts.push_back({way});
  }
  for (auto& [way, changes] : doubts) {
    Begin(way.empty() ? "as it comes back" : fmt::format("as it comes back after a press on {}", way.back().path));
    mayComplain = true;
    const Places now = ChangesAfter(way, isInterrupted);
    if (isFirst) changes = now;
    std::erase_if(changes, [&](const auto& change) { return now.contains(change.first) != isInterrupted; });
  }
  std::erase_if(doubts, [](const Doubt& doubt) { return doubt.changes.empty(); });
}

void PageVisit::BlameReturns() {
  constexpr size_t mostPlaces = 3;
  for (const auto& [way, changes] : doubts) {
    const std::string name = way.empty() ? "" : way.back().path;
    Begin(way.empty() ? "as it comes back" : fmt::format("as it comes back after a press on {}", name));
    std::vector<std::string> words;
    for (const auto& [place, how] : changes | std::views::take(mostPlaces)) words.push_back(place + " has " + how);
    Blame({"fight", NameOf(name), fmt::format("{}", fmt::join(words, "; "))});
  }
}

// But for what goes on by itself.
PageVisit::Requests PageVisit::RequestsNow() const {
  static constexpr std::string_view others[] = {"CSHeartBeat", "CSSyncTime", "CSSceneOperateMove"};
  Requests requests;
  for (const Message& request : test.game.Received())
    if (!std::ranges::count(others, request.Name())) requests.insert(WithoutTimes(MessageText::Show(request)));
  return requests;
}

// What a press on that window asks for; none if the window or the control isn't there.
std::optional<PageVisit::Requests> PageVisit::AskedOn(const std::string& window, const Target& press, bool hasFight) {
  Random::Seed(0);
  front = page.name;
  const Route& way = windows.at(window);
  const bool isThere = GoAlong(way) && Press(way.back());
  front = window;
  if (isThere && hasFight) Interrupt();
  Wait();
  test.game.Forget();
  const bool isDone = isThere && Shown() && Press(press);
  front = page.name;
  return isDone ? std::optional(RequestsNow()) : std::nullopt;
}

// A window that comes back without the page that it asks for would tell nobody what is pressed there.
void PageVisit::PressReturnedWindows() {
  constexpr size_t mostWindows = 4, mostControls = 8;
  if (page.settings.sleeps) return;  // nobody is gone
  for (const auto& [window, way] : windows | std::views::take(mostWindows)) {
    if (PageSettingsOf(window).sleeps) continue;
    Begin(fmt::format("on {} that has come back", window));
    mayComplain = true;
    if (!GoAlong(way) || !Press(way.back())) continue;
    front = window;
    const bool hasParameter = Shown() && !PageManager::Instance().CurrentPage()->Params().IsNone();
    const Controls controls = hasParameter ? ControlsShown() : Controls();
    front = page.name;
    for (const Target& press : controls | std::views::keys | std::views::take(mostControls)) {
      const auto usual = AskedOn(window, press, false);
      if (!usual || usual->empty()) continue;
      const auto later = AskedOn(window, press, true);
      if (!later) break;                                    // it doesn't come back
      if (std::ranges::includes(*later, *usual)) continue;  // the page below may ask anew
      EXPECT_TRUE(test.LogInAgain());                       // the first press may have used up what it asks for
      const auto quiet = AskedOn(window, press, false);
      EXPECT_TRUE(test.LogInAgain());
      const auto disturbed = AskedOn(window, press, true);
      if (quiet && disturbed && !std::ranges::includes(*disturbed, *quiet))
        Blame({"fight", NameOf(press.path),
               fmt::format("{} asks for \"{}\", and without the fight for \"{}\"", press.path,
                           fmt::join(*disturbed, ", "), fmt::join(*quiet, ", "))});
    }
  }
}
