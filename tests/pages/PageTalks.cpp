#include "base/Random.h"
#include "base/The.h"
#include "engine/routines/Routines.h"
#include "engine/text/MarkedText.h"
#include "framework/events/EventManager.h"
#include "pages/PageVisit.h"
#include "story/Events.h"
#include "ui/MessageBoxManager.h"
#include "ui/pages/PageManager.h"

namespace {
// Prices, counts and times move on by themselves.
std::string WithoutNumbers(std::string words) {
  std::erase_if(words, [](char letter) { return letter >= '0' && letter <= '9'; });
  return words;
}

using Offer = std::multiset<std::string>;

// What is in `all` and not in the others.
template <class... Others>
std::string Rest(Offer all, const Others&... others) {
  constexpr int most = 5;
  for (const Offer& other : {others...}) {
    Offer rest;
    std::ranges::set_difference(all, other, std::inserter(rest, rest.end()));
    all = std::move(rest);
  }
  return fmt::format("{}", fmt::join(all | std::views::take(most), ", "));
}

bool ClosesByTalk(std::string_view name) {
  return std::ranges::any_of(EnteredPages(), [name](const EnteredPage& page) {
    return page.name == name && PageFault{"talk", "", ""}.IsAmong(page.intended);
  });
}

Offer Both(const Offer& one, const Offer& other) {
  Offer both;
  std::ranges::set_intersection(one, other, std::inserter(both, both.end()));
  return both;
}
}

// One before the reply has come, and one in the middle of what it sets off. A silence takes as long.
void PageVisit::Talk() {
  for (const int frames : {0, 3}) {
    test.Frames(frames);
    if (breaks == Break::Talk) EventManager::TriggerEvent(CommonEvent::On_DialogHideTownPage);
    test.Frames(2, 0.5);
    if (breaks == Break::Talk) EventManager::TriggerEvent(CommonEvent::On_DialogShowTownPage);
  }
  test.Frames(1);
}

// What the page has begun comes to its end, but for what goes on forever.
void PageVisit::AwaitCalm() {
  if (isPatient) test.Frames(300);  // numbers count up, and heroes say what comes to their minds
  for (int i = 0; i < 16 && The<Routines>().Count() > calm; ++i) test.Frames(1, 0.5);
  calm = The<Routines>().Count();
}

PageVisit::Offer PageVisit::WhatIsSeen() const {
  Offer seen;
  const Node* shown = Shown();
  if (!shown) return seen;
  for (const Sight& sight : SightsOf(*shown)) {
    if (sight.kind == Sight::Words) {
      const std::string words = text::FromCharacters(ReadTags(sight.node->Get<Text>()->GetText()).characters);
      seen.insert(fmt::format("\"{:.40}\"", WithoutNumbers(words)));
    }
    if (sight.kind == Sight::Control && PointToPress(*shown, sight))
      seen.insert(WithoutNumbers(PathWithin(*shown, *sight.node)));
  }
  return seen;
}

// Pages that lie above are closed.
PageVisit::Offer PageVisit::OfferNow() {
  AwaitCalm();
  Offer offer;
  const auto& pages = PageManager::Instance();
  for (int i = 0; i < 5 && !Shown() && pages.CurrentPage() && pages.CurrentPage()->Layer() != PageLayer::UI_Scene;
       ++i) {
    const std::string above = pages.CurrentPage()->Name();
    if (!ClosesByTalk(above)) offer.insert("the page " + above);
    ClosePage(above);
    Wait();
    AwaitCalm();
  }
  Offer seen = WhatIsSeen();
  if (isPatient) {
    test.Frames(90);
    seen = Both(seen, WhatIsSeen());  // but for what counts
  }
  offer.merge(seen);
  return offer;
}

// What the page offers after that press; 0 is its opening.
PageVisit::Offer PageVisit::OfferAfter(size_t press, bool hasTalk) {
  Random::Seed(luck + press);
  const Route route = press == 0 ? Route() : pressed[press - 1];
  const auto act = [&] {
    breaks = hasTalk ? Break::Talk : Break::Silence;
    const bool isDone = press == 0 ? Open() : Press(route.back());
    breaks = Break::None;
    return isDone;
  };
  if (!act() && press > 0 && GoAlong(route)) act();
  Offer offer = OfferNow();
  MessageBoxManager::Clear();
  return offer;
}

void PageVisit::PressUndisturbed() {
  if (ClosesByTalk(page.name)) return;
  Begin("pressed once more");
  mayComplain = true;
  const size_t known = faults.size();
  for (size_t i = 0; i <= pressed.size(); ++i) undisturbed.push_back(OfferAfter(i, false));
  faults.resize(known);
}

// A talk, a plot or a story hides all pages at any moment. Afterwards they are as if nobody had said a word.
void PageVisit::PressBetweenTalks() {
  constexpr int mostDoubts = 8;
  for (size_t i = 0, doubts = 0; i < undisturbed.size() && doubts < mostDoubts; ++i) {
    const std::string name = i == 0 ? "" : pressed[i - 1].back().path;
    Begin(i == 0 ? "after a talk while it opens" : fmt::format("after a talk during a press on {}", name));
    mayComplain = true;
    const size_t known = faults.size();
    const Offer offer = OfferAfter(i, true);
    const bool isDoubtful = offer != undisturbed[i] && offer != OfferAfter(i, false);
    const std::string difference =
        isDoubtful ? DifferenceByTalk([&](bool hasTalk) { return OfferAfter(i, hasTalk); }) : "";
    doubts += isDoubtful;
    faults.resize(known);  // what else is wrong was found without a talk
    if (!difference.empty()) Blame({"talk", name.substr(name.rfind('/') + 1), difference});
  }
}

// Other pages, earlier presses and luck make a difference, too. So it counts only where they can't be its cause: all of
// that is forgotten before. The order lets a switch, which each press turns, stand once so and once so.
std::string PageVisit::DifferenceByTalk(const std::function<Offer(bool hasTalk)>& play) {
  const auto playAnew = [&](bool hasTalk, int otherLuck) {
    luck = otherLuck;
    EXPECT_TRUE(test.LogInAgain());
    isPatient = true;
    Offer offer = play(hasTalk);
    isPatient = false;
    luck = 0;
    return offer;
  };
  constexpr int otherLuck = 1000;
  const Offer disturbed = playAnew(true, 0), quiet = playAnew(false, 0);
  if (disturbed == quiet) return "";
  const Offer quietAgain = playAnew(false, otherLuck), disturbedAgain = playAnew(true, otherLuck);
  const std::string lost = Rest(Both(quiet, quietAgain), disturbed, disturbedAgain),
                    gained = Rest(Both(disturbed, disturbedAgain), quiet, quietAgain);
  if (lost.empty() && gained.empty()) return "";
  return fmt::format("without the talk it has {}, and now {}", lost.empty() ? "nothing" : lost,
                     gained.empty() ? "nothing" : gained);
}
