/*
 * Checks that opening a page costs the player nothing, that it neither offers buttons nor puts out
 * red points before the first reply, and that closing it leads back to the town. The first checks
 * compare belongings and red points around an opening; the last one presses one way out after
 * another until the town is in front. Replies are changed through Spoil, and test.game.instead is
 * cleared afterwards so that later steps get the usual ones.
 */
#include "base/EnumText.h"
#include "data/red_points/RedPointTips.h"
#include "engine/input/Presses.h"
#include "pages/PageVisit.h"
#include "protocol/Replies.h"
#include "protocol/system.h"
#include "ui/kit/OutlineMarks.h"
#include "ui/pages/PageManager.h"
#include "ui/pages/QXPage.h"
#include "ui/red_points/RedPointCheckMethod.h"

namespace {
constexpr std::string_view town = "TownPage";
PageClass<QXPage> aboveEntry{PageVisit::above};

const Page* Front() { return PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr; }
std::string FrontName() { return Front() ? Front()->Name() : "nowhere"; }

// Those that are off now, as if something waited everywhere.
std::vector<int> LightRedPoints(GameServer& game) {
  // A type is lit only if its name is a known key and its value isn't there yet. The caller gets
  // the list, as it has to put out just these again.
  std::vector<int> lit;
  msg::SCRedPoingList list;
  for (const auto& [name, type] : EnumNames<msg::RedPointType>()) {
    if (!RedPoints().IsMsgContainsKey(name) || RedPoints().IsMsgContainsValue(static_cast<int>(type))) continue;
    lit.push_back(static_cast<int>(type));
    list.redPointList.push_back(msg::RedPointInfo{.type = lit.back(), .num = 1});
  }
  game.Push(list);
  return lit;
}
}

// Looking changes nothing.
void PageVisit::LookOnly() {
  mayComplain = true;
  Begin("by being looked at");
  Arrive();
  const Any parameter = page.Sample();
  const auto open = [&] { Show([&] { return parameter; }); };
  test.Frames(2);
  // Taken after the arrival and two frames, so that what these bring isn't laid to the page.
  const Belongings before = BelongingsNow();
  open();
  if (BelongingsNow() != before) Blame({"claims", "", "it takes, spends or claims something without a press"});

  Begin("before the first reply");
  Arrive();  // the page may have led away
  auto lit = LightRedPoints(test.game);
  test.Frames(1);
  RedPointCheckMethod::CheckFormationRedPoint();  // these the client knows by itself
  // What the client's own check has put out leaves the list; otherwise the page would be blamed
  // for it below.
  std::erase_if(lit, [](int type) { return !RedPoints().IsMsgContainsValue(type); });
  std::vector<Message> asked;
  Spoil([&](const Message& request) {
    asked.push_back(request);
    return Message();
  });
  open();
  test.game.instead = nullptr;
  for (const auto& [target, sight] : ControlsShown()) {
    const bool isButton = sight.node->Get<Button>() || sight.node->Get<Toggle>();
    // A page that has asked for nothing waits for no reply, so its buttons may stand there at
    // once.
    if (isButton && !asked.empty() && std::ranges::count(offered, target.path, &Target::path) == 0)
      Blame({"early", sight.node->Name(),
             target.path + " is offered until the reply takes it away: begin with it .hidden"});
  }
  msg::SCRedPoingList off;
  for (const int type : lit) {
    // Entered before the check, so that those still lit are put out as well.
    off.redPointList.push_back(msg::RedPointInfo{.type = type});
    if (RedPoints().IsMsgContainsValue(type)) continue;
    const std::string name = RedPointTips::NameOf(type);
    Blame({"looks", name, fmt::format("it puts out the red point {} without knowing whether something waits", name)});
  }
  test.game.Push(off);
  for (const Message& request : asked) test.game.Push(GameServer::Refuse(request, "Not now."));
  test.Frames(1);
}

// From wherever it leads, closing ends in the town.
void PageVisit::GoHome() {
  if (!needsWayOut || PageFault{"close", "", ""}.IsAmong(page.intended)) return;
  const std::pair<const char*, Answer> cases[] = {{"", nullptr}, {" with empty replies", &EmptyReply}};
  for (const auto& [kind, answer] : cases) {
    for (const bool isCovered : {false, true}) {
      Begin(fmt::format("on the way back to the town{}{}", kind, isCovered ? ", after a page above it" : ""));
      mayComplain = true;
      // What greets the player may come before it.
      for (int round = 0; round < 5 && (FrontName() != town || IsAway()); ++round) {
        Arrive();
        OpenPage(std::string(town));
        Wait();
      }
      if (answer) Spoil(answer);
      Guarded("opening", [&] { OpenPage(page.name, page.Sample()); });
      Wait();
      if (isCovered) {
        OpenPage(above);
        Wait();
        ClosePage(above);
        Wait();
      }
      // Closes while the changed replies still hold; only then are the usual ones restored.
      const std::string way = CloseUntilTown();
      test.game.instead = nullptr;
      if (FrontName() != town && !IsAway())
        Blame({"back", "", "closing does not lead back to the town, but to " + way});
    }
  }
}

std::string PageVisit::CloseUntilTown() {
  // Presses and waits have limits of their own: a page that shows no way out yet uses up one of
  // the 20 waits, not one of the 8 closings.
  constexpr int mostClosings = 8, patience = 20;
  std::vector<std::string> way{FrontName()};
  for (int closings = 0, waits = 0; Front() && FrontName() != town && closings < mostClosings && waits < patience;) {
    // A handle, since the press may destroy the page, and the wait below tests it in each round.
    const Handle<const Page> front = Front();
    if (PressWayOut(front->node)) {
      ++closings;
    } else {
      ++waits;
    }
    for (int round = 0; round < 10 && front && Front() == front; ++round) test.Frames(3, 0.1);  // it may take its time
    if (way.back() != FrontName()) way.push_back(FrontName());
  }
  return fmt::format("{}", fmt::join(way, ", "));
}

// Its own close button before what only has the name of one.
bool PageVisit::PressWayOut(const Node& shown) {
  std::vector<Sight> waysOut = SightsOf(shown);
  std::erase_if(waysOut, [](const Sight& sight) { return !IsWayOut(sight); });
  std::ranges::stable_sort(waysOut, std::greater(),
                           [](const Sight& sight) { return sight.node->Get<CloseMark>() != nullptr; });
  for (const Sight& sight : waysOut) {
    // A way out that can't be reached is passed over for the next. True means only that one was
    // pressed, not that the page has closed.
    const auto point = PointToPress(shown, sight);
    if (!point) continue;
    test.Press(*point);
    Wait();
    AnswerYes();
    return true;
  }
  return false;
}
