/*
 * Puts a page through bad replies, lost belongings and foreign data, and blames it where it can no
 * longer be opened, read or left. A scenario names itself by Begin, says by mayComplain and
 * mayThrow which log lines it tolerates, and goes to its place by Open or GoAlong. Only there does
 * it change what the server says, through test.game.instead, which has to be emptied again before
 * the page is judged by ExpectUsable. The places come from asking and pressed, so the visit must
 * have looked at the page and pressed its controls before.
 */
#include "kit/game/Interruptions.h"
#include "kit/game/Nonsense.h"
#include "kit/game/Reluctance.h"
#include "kit/Watchdog.h"
#include "local_servers/state/Player.h"
#include "pages/PageVisit.h"
#include "pages/Sights.h"
#include "protocol/MessageText.h"
#include "protocol/Replies.h"
#include "story/dialogs/DialogHelper.h"
#include "ui/boxes/MessageBoxWindow.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"
#include "ui/pictures/TextureKit.h"

namespace {
using Boxes = MessageBoxManager;

const MessageClass& ReplyClass(const Message& request) { return *MessageClass::Find(ReplyId(request.Id())); }
}

Message PageVisit::EmptyReply(const Message& request) { return Message(ReplyClass(request)); }

// A page may complain of all this in the log. It may not end the program, hang, or leave the player locked in.
void PageVisit::PlayUnanswered() {
  // Look adds an empty route for a page that sends something as it opens, so no routes at all
  // means that there is no reply to spoil.
  if (asking.empty()) return;
  PlayAgainst("refused", [](const Message& request) { return GameServer::Refuse(request, "Not now."); });
  ExpectWellAgain("refused");
  PlayAgainst("missing", [](const Message&) { return Message(); });
  ExpectWellAgain("missing");
}

void PageVisit::ExpectWellAgain(const std::string& kind) {
  Begin(fmt::format("as it opens again after {} replies", kind));
  mayComplain = false;
  // A new login is the second chance: the page is blamed only if it stays shut after that too.
  if (!Open() && !(test.LogInAgain() && Open())) Blame({"", "", "it does not open any more"});
}

// What a press has brought up may be about things that are used up, sold or spent elsewhere meanwhile. All of them go
// in each place; half of them, or all money, in every other one.
void PageVisit::PressAfterLosses() {
  // Starts with the page as it opens, then adds each route without its last press, once. Routes A,
  // A-B and A-C thus give two places: the opening and after A. A route in pressed must have at
  // least one press for this.
  std::vector<Route> places{{}};
  for (const Route& route : pressed)
    if (const Route way(route.begin(), route.end() - 1); std::ranges::count(places, way) == 0) places.push_back(way);
  for (size_t i = 0; i < places.size(); ++i) {
    PressAfter(Losses()[0], places[i]);
    // The first place gets entry 1, the second entry 2, the third entry 1 again.
    PressAfter(Losses()[1 + i % 2], places[i]);
  }
}

void PageVisit::PressAfter(const Interruption& loss, Route way) {
  constexpr size_t mostControls = 12;
  Begin(way.empty() ? fmt::format("after {}", loss.name)
                    : fmt::format("after a press on {} and {}", way.back().path, loss.name));
  mayComplain = true;
  way.emplace_back();  // all its presses are made
  if (!GoAlong(way)) return;
  auto& me = sample::PlayerOf(test.game);
  // The tuple holds copies, so the loss can spend what it likes and the later steps still find the
  // player as before.
  const auto belongings = std::tuple(me.bags, me.money, me.info);
  // From here a complaint of one line still passes, but one with a line break, which is how Hear
  // knows a thrown error, is blamed. Begin does not reset this, so it has to be put back below.
  mayThrow = false;
  loss.come(test.game);
  test.Frames(1);
  Controls controls = ControlsShown();
  // A way out would close the page under the presses that follow. They are dropped before the
  // first twelve are taken, so they use up none of these.
  std::erase_if(controls, [](const auto& control) { return IsWayOut(control.second); });
  for (const Target& target : controls | std::views::keys | std::views::take(mostControls)) {
    Press(target);
    // Leaves only the loop: the belongings must be given back even if a press has led away from
    // the town.
    if (IsAway()) break;
    // Shown gives nothing while another page lies in front, and the next control could not be
    // reached below it.
    if (const Page* front = PageManager::Instance().CurrentPage(); front && !Shown()) ClosePage(front->Name());
  }
  mayThrow = true;
  std::tie(me.bags, me.money, me.info) = belongings;
  for (const int bag : std::get<0>(belongings) | std::views::keys) me.SyncBag(bag);
  me.Sync();
  ExpectUsable();
}

void PageVisit::PlayNonsense() {
  PlayAgainst("empty", &EmptyReply);
  Nonsense nonsense(GTEST_FLAG_GET(random_seed));
  for (int round = 0; round < 2; ++round)
    PlayAgainst("wild", [&](const Message& request) { return nonsense.Make(ReplyClass(request)); });
  Begin("opened without a parameter");
  mayComplain = true;
  if (page.sample) Show([] { return Any(); });
  if (page.blankParameter) Show(page.blankParameter);
}

void PageVisit::DrawEmpty() {
  if (asking.empty()) return;
  Begin("with nothing to show");
  mayComplain = true;
  // A login that is needed happens here, with true replies. The Arrive within Open then finds the
  // player in place.
  Arrive();
  Spoil(&EmptyReply);
  if (Open()) Draw("-empty");
  // Needed also when the page did not open, or each later step would get empty replies.
  test.game.instead = nullptr;
}

void PageVisit::PlayForeignTables() {
  Begin("with foreign tables");
  mayComplain = true;
  if (!Open()) return;
  // ExpectUsable looks for a close button only if this has found that the page needs one.
  SeeWhetherItNeedsWayOut();
  ExpectUsable();
}

void PageVisit::LookForWords() {
  Begin("with foreign texts");  // the log tells of keys without a text
  if (!Open()) return;
  const auto hasWords = [](const Text* label) { return !label->GetText().empty(); };
  for (const Sight& sight : SightsOf(*Shown())) {
    const Node& node = *sight.node;
    const bool isButton = sight.kind == Sight::Control && (node.Get<Button>() || node.Get<Toggle>());
    if (!isButton || node.GetBelow<TextureKit>(true)) continue;
    const auto labels = node.GetAllBelow<Text>();
    // One label with words is enough, and a button without labels passes. Labels "" and "3" are
    // fine, "" and "" are not.
    if (!labels.empty() && std::ranges::none_of(labels, hasWords))
      Blame({"wordless", node.Name(), PathWithin(*Shown(), node) + " has no words"});
  }
}

void PageVisit::Spoil(Answer answer) {
  // The function outlives this call and holds this visit, so it owns its answer and must be
  // removed before the visit ends.
  test.game.instead = [this, answer = std::move(answer)](const Message& request) -> std::optional<Message> {
    if (KeepsTheSession(request)) return std::nullopt;
    const Message reply = answer(request);
    NowDoing(fmt::format("{}, {}: {} got {}", page.name, step, request.Name(), reply ? MessageText::Show(reply) : ""));
    return reply;
  };
}

void PageVisit::PlayAgainst(const std::string& kind, const Answer& answer) {
  std::set<std::string> played;
  for (const Route& route : asking) {
    const std::string where = route.empty() ? "as it opens" : "after a press on " + route.back().path;
    // Routes that end on the same path count as one: after A-C, the route B-C is skipped.
    if (!played.insert(where).second) continue;
    Begin(fmt::format("with {} replies {}", kind, where));
    mayComplain = true;
    // GoAlong leaves out the last press of a route. One blank target therefore means no press at
    // all, and a real route stops just before the press that is to meet the spoiled reply.
    if (!GoAlong(route.empty() ? Route(1) : route)) continue;
    Spoil(answer);
    if (route.empty()) {
      Open();
    } else {
      Press(route.back());
    }
    // Four frames of 4.1 seconds make 16.4.
    if (kind == "missing") test.Frames(4, 4.1);  // the player is asked after fifteen seconds
    test.game.instead = nullptr;
    // The true server must be back before the player agrees to try again, or the repeated request
    // would be lost as well.
    if (kind == "missing") TryAgain();
    ExpectUsable();
  }
}

void PageVisit::TryAgain() {
  for (auto* box : FindAll<MessageBoxWindow>())
    if (box->node.Name() == Boxes::MessageBoxType::NetMessageBox) box->ClickYes();
  Wait();
}

void PageVisit::ExpectUsable() {
  const Node* masks = Boxes::ParentOf(Boxes::Group::Masks);
  const auto isMasked = [masks] { return masks && masks->GetBelow<Graphic>(); };
  // A mask has up to 5 times 2 frames of 2 seconds, 20 in all, to go away.
  for (int round = 0; round < 5 && isMasked(); ++round) test.Frames(2, 2);
  if (isMasked() && NetworkDriver::Instance().SocketIsConnected())
    Blame({"mask", "",
           fmt::format("{} stays over the screen: end it also where the reply is none", masks->Children()[0]->Name())});
  // A box left open could lie over the close button and be taken for a lock.
  Boxes::Clear();
  test.Frames(1);
  if (!needsWayOut || blamed.contains("close") || DialogHelper::IsDialogOpen()) return;  // talks end by a press
  const Node* above = nullptr;
  const auto canLeave = [&] {
    // Cleared for each try, so that the blame names what was in the way at the last one. A page
    // that has closed meanwhile counts as left.
    above = nullptr;
    return !Shown() || std::ranges::any_of(SightsOf(*Shown()), [&](const Sight& sight) {
      return IsWayOut(sight) && PointToPress(*Shown(), sight, &above);
    });
  };
  for (int round = 0; round < 40 && !canLeave(); ++round) test.Frames(3, 0.5);  // a line that broke takes its time
  if (!canLeave()) {
    Blame({"close", "",
           fmt::format("no press reaches its close button any more, but {}: end the lock also without a reply",
                       above ? above->Path() : "nothing")});
  }
}
