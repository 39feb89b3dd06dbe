/*
 * Presses its way through a page and records what that brings up. PressEverything takes routes,
 * which are lists of targets, from a queue; Press finds the last target on the page as it stands,
 * and if that fails, GoAlong opens the page anew and repeats the earlier steps. Discover then puts
 * newly seen controls at the head of the queue. The routes kept in pressed and windows serve other
 * checks of the visit. While mayComplain is off, presses are also tested for impatient repeats.
 */
#include "engine/lists/ScrollView.h"
#include "engine/widgets/DrawingOrder.h"
#include "local_servers/state/Player.h"
#include "pages/PageVisit.h"
#include "protocol/MessageText.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
// A route of three presses is still made, but not lengthened.
constexpr size_t mostPresses = 80, longestRoute = 3;
constexpr int mostTabs = 12, mostRows = 2;  // of the controls with one path

std::string CaptionOf(const Node& control) {
  for (const Text* text : control.GetAllBelow<Text>())
    if (!text->GetText().empty()) return text->GetText();
  return "";
}

std::vector<MessageBoxWindow*> OpenQuestions() {
  const Node* boxes = MessageBoxManager::ParentOf(MessageBoxManager::Group::Boxes);
  auto questions = boxes ? boxes->GetAllBelow<MessageBoxWindow>(false) : std::vector<MessageBoxWindow*>();
  std::erase_if(questions, &MessageBoxWindow::IsAnswered);
  return questions;
}

// All that a press on a page may change.
std::string Screen(const Node& page) {
  std::vector<Page*> open;
  PageManager::Instance().GetActivePages(open);
  std::string screen = fmt::format("{}", open.size());
  const Node* boxes = MessageBoxManager::ParentOf(MessageBoxManager::Group::Boxes)->Parent();
  // Each drawn graphic goes in with its address and its corners, so that one which only moves or
  // changes its color makes a difference, too.
  for (const Canvas* canvas : DrawnCanvases()) {
    VisitGraphics(*canvas, [&](Graphic& graphic, const UiState& state) {
      if (!IsDrawn(graphic, state) || !(graphic.node.IsBelow(page) || graphic.node.IsBelow(*boxes))) return;
      fmt::format_to(std::back_inserter(screen), "{}", fmt::ptr(&graphic));
      for (const Quad& quad : graphic.Shown())
        for (const auto& [place, part, color] : quad.corners)
          fmt::format_to(std::back_inserter(screen), " {} {} {} {} {} {}", place.x, part.x, color.r, color.g, color.b,
                         color.a);
    });
  }
  return screen;
}
}

PageVisit::Controls PageVisit::ControlsShown() const {
  Controls controls;
  const Node* shown = Shown();
  if (!shown) return controls;
  std::map<std::string, int> twins;
  for (const Sight& sight : SightsOf(*shown)) {
    if (sight.kind != Sight::Control || !Holds(sight.seen, sight.whole, sight.whole.height / 2)) continue;
    std::string path = PathWithin(*shown, *sight.node);
    // Without digits the rows of a list share one path: "row1/buy" and "row2/buy" both become
    // "row/buy", and twin tells them apart as 0 and 1, in the order of the sights.
    std::erase_if(path, [](char letter) { return letter >= '0' && letter <= '9'; });
    // Toggles in a list count as tabs, so up to twelve with one path are pressed rather than two.
    const bool isInList = sight.node->GetAbove<ScrollView>() && !sight.node->Get<Toggle>();
    controls.emplace_back(Target{path, CaptionOf(*sight.node), twins[path]++, isInList}, sight);
  }
  return controls;
}

// False if the control is not there, or out of reach.
bool PageVisit::Press(const Target& target) {
  const Controls controls = ControlsShown();
  const auto control = std::ranges::find(controls, target, &Controls::value_type::first);
  if (control == controls.end()) return false;
  const Node* above = nullptr;
  const auto point = PointToPress(*Shown(), control->second, &above);
  if (!point) {
    const Node& node = *control->second.node;
    if (above && above->IsBelow(*Shown()) && !above->IsBelow(*node.Parent()) && !mayComplain)
      Blame({"covered", node.Name(), fmt::format("{} takes its presses", PathWithin(*Shown(), *above))});
    return false;
  }
  // A control that lies on another one takes its presses, and has to do something with them.
  const Sight& pressed = control->second;
  const bool isOnAnother = std::any_of(controls.begin(), control, [&](const auto& other) {
    return other.second.node->template Get<Selectable>() && Holds(other.second.whole, pressed.whole) &&
           !Holds(other.second.whole, ScreenOf(*pressed.node));
  });
  const std::string name = pressed.node->Name(), before = isOnAnother ? Screen(*Shown()) : "";
  // From here on Received holds just what this press sets off; the check below and PressEverything
  // rely on that.
  test.game.Forget();
  PressHastily(pressed, *point);
  Wait();
  if (!mayComplain && OpenQuestions().size() > 1) Blame({"twice", name, "a second press opens its question once more"});
  if (isOnAnother && Shown() && test.game.Received().empty() && before == Screen(*Shown()))
    Blame({"swallowed", name, target.path + " lies on another button, takes its presses and does nothing"});
  AnswerYes();
  return true;
}

void PageVisit::AnswerYes() {
  const auto questions = OpenQuestions();
  if (questions.empty()) return;
  // Answers the first question only; one that follows from it stays open.
  questions.front()->ClickYes();
  Wait();
}

PageVisit::Belongings PageVisit::BelongingsNow() const {
  const auto& player = sample::PlayerOf(test.game);
  Belongings all;
  for (const auto& coin : player.Currencies()) all[fmt::format("coin {}", +coin->type)] = coin->num;
  // Cells with the same item add up: 5 in one and 7 in another make 12.
  for (const auto& cells : player.bags | std::views::values) {
    for (const auto& item : cells)
      if (item) all[fmt::format("item {}", +item->itemId)] += item->itemNumber;
  }
  return all;
}

// Three presses within a second, as of an impatient finger: the second comes before the reply, the last just after it.
void PageVisit::PressHastily(const Sight& control, Vec2 point) {
  if (mayComplain) return test.Press(point);
  // The press may destroy the node, so it is held by a handle, and its name is copied for the
  // blame.
  const Handle<Node> node = control.node;
  const std::string name = node->Name();
  // A second press would only turn a toggle back.
  const bool isToggle = node->Get<Toggle>();
  const auto pressAgain = [&] {
    const bool isThere =
        !isToggle && node && node->ActiveInTree() && Shown() && PointToPress(*Shown(), control) == point;
    if (isThere) test.Press(point);
    return isThere;
  };
  const Belongings before = BelongingsNow();
  const auto sentCount = [] {
    const auto* line = NetworkDriver::Instance().Controller()->Tool();
    return line ? line->SentCount() : 0;
  };
  const int64_t sentBefore = sentCount();
  test.game.isStalled = true;
  test.Press(point);
  test.Frames(3, 0.1);
  // The count drops to 0 if the line is gone. Without the lower bound the cast would turn a
  // negative difference into a huge number.
  const auto sentByFirst = static_cast<size_t>(std::max<int64_t>(sentCount() - sentBefore, 0));
  const bool isPressedAgain = pressAgain();
  test.Frames(3, 0.1);
  test.game.isStalled = false;
  test.Frames(2, 0.01);
  std::set<std::string> asked;
  for (size_t i = 0; i < test.game.Received().size(); ++i) {
    const Message& request = test.game.Received()[i];
    if (request.Name() == "CSHeartBeat") continue;
    const bool isNew = asked.insert(fmt::format("{}{}", request.Name(), MessageText::Show(request))).second;
    // If the first press sent A and B, sentByFirst is 2, and a second A at index 2 is blamed. A
    // repeat at index 1 would be the first press's own doing.
    if (!isNew && isPressedAgain && i >= sentByFirst)
      Blame({"twice", name, fmt::format("a second press sends {} again before the reply has come", request.Name())});
  }
  const Belongings after = BelongingsNow();
  pressAgain();
  test.Frames(2, 0.01);
  const Belongings last = BelongingsNow();
  const auto paid = [](const Belongings& from, const Belongings& to) {
    return std::ranges::find_if(from, [&](const auto& each) {
      const auto left = to.find(each.first);
      return left == to.end() || left->second < each.second;
    });
  };
  // With 100 coins before, 100 after the reply and 90 after the last press, the page is blamed;
  // with 100, 90 and 80 it isn't, because the first press had its price as well. An item that is
  // gone altogether counts as paid.
  if (const auto price = paid(after, last); price != after.end() && paid(before, after) == before.end())
    Blame({"twice", name, fmt::format("a second press pays with {}, and the first was free", price->first)});
}

// Opens it anew and makes all presses but the last.
bool PageVisit::GoAlong(const Route& route) {
  if (!Open() && !(test.LogInAgain() && Open())) return false;  // a press may have used up what the page is for
  // Needs at least one target, as one is taken off the size. Stops at the first press that fails.
  return std::ranges::all_of(route | std::views::take(route.size() - 1),
                             [this](const Target& target) { return Press(target); });
}

// What a press has brought up comes next, while it is there.
void PageVisit::Discover(const Route& route, std::deque<Route>& routes) {
  std::vector<Route> found;
  for (const auto& [target, sight] : ControlsShown()) {
    if (target.twin >= (target.isInList ? mostRows : mostTabs) || std::ranges::count(known, target) > 0) continue;
    known.push_back(target);
    found.emplace_back(route).push_back(target);
  }
  // With C waiting, a press on A that shows X and Y makes the queue X, Y, C. So X can be pressed
  // while it is still on the screen, without going the whole route again.
  routes.insert(routes.begin(), found.begin(), found.end());
}

void PageVisit::PressEverything() {
  std::deque<Route> routes;
  mayComplain = false;
  Begin("as it opens again");
  if (Open()) Discover({}, routes);
  NoteHoldable({});
  for (size_t presses = 0; presses < mostPresses && !routes.empty(); ++presses) {
    // Moved out of the queue, because target refers to this route while Discover changes the
    // queue.
    const Route route = std::move(routes.front());
    routes.pop_front();
    const Target& target = route.back();
    Begin(
        fmt::format("after a press on {}{}", target.path, target.caption.empty() ? "" : " \"" + target.caption + '"'));
    const size_t controlsBefore = known.size();
    // Tried on the page as it stands before the whole route is gone again. A target out of reach
    // both ways still uses up one of the 80 presses.
    if (!Press(target) && !(GoAlong(route) && Press(target))) continue;

    if (!IsAway()) pressed.push_back(route);
    if (!test.game.Received().empty()) asking.push_back(route);
    std::vector<Page*> open;
    if (PageManager::Exists()) PageManager::Instance().GetActivePages(open);
    for (const Page* other : open) opens.emplace(PageClassName(other->Name()));
    if (!Shown() && !IsAway() && !open.empty()) windows.try_emplace(open.back()->Name(), route);
    if (!Shown()) continue;  // what is asked now is another page's matter
    NoteHoldable(route);
    CheckRequests();
    MessageBoxManager::Clear();
    const size_t faultsBefore = faults.size();
    LookAgain();
    if (route.size() < longestRoute) Discover(route, routes);
    // Only steps that bring new controls or new faults from LookAgain are drawn, and those on a
    // twin after the first.
    if (known.size() > controlsBefore || faults.size() > faultsBefore || target.twin > 0)
      Draw(fmt::format("-{}{}", PageClassName(target.path), target.twin + 1));
  }
}
