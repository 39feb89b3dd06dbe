#include "base/WallClock.h"
#include "features/guide/GuideManagerBase.h"
#include "pages/PageVisit.h"
#include "ui/pages/PageManager.h"
#include "ui/texts/TimeLeftLabel.h"

// "00:00:-5", "-1 days": not "-5 %", nor "-20".
static bool IsBelowZero(std::string_view words) {
  for (size_t at = 0; (at = words.find('-', at)) != words.npos;) {
    const bool isTime = at++ > 0 && words[at - 2] == ':';
    const size_t end = std::min(words.find_first_not_of("0123456789", at), words.size());
    const std::string_view unit = words.substr(std::min(words.find_first_not_of(' ', end), words.size()));
    if (end > at && (isTime || unit.starts_with(':') || (!unit.empty() && std::isalpha(unit[0])))) return true;
  }
  return false;
}

// The last potion has worked, and nobody has been recruited for the new film.
static bool MayBeOver(std::string_view page) { return page == "UseDrugsPage" || page == "VideoMyRecruitPage"; }

void PageVisit::ExpectTimely() {
  if (!MayBeOver(page.name))
    for (PageFault& fault : EmptyLists(*Shown())) Blame(std::move(fault));
  for (const Text* text : Shown()->GetAllBelow<Text>())
    if (IsBelowZero(text->GetText()))
      Blame({"past", text->node.Name(),
             fmt::format("{} says \"{}\"", PathWithin(*Shown(), text->node), text->GetText())});
}

// Only what comes with the days is a fault: many pages have no business with the player yet.
void PageVisit::ComeBy(const std::string& when, bool isFirst) {
  Begin(when);
  mayComplain = false;
  Arrive();
  Guarded("opening", [&] { OpenPage(page.name, page.Sample()); });
  test.Frames(6, 0.1);
  if (Shown() || Open()) {
    ExpectTimely();
  } else if (!MayBeOver(page.name)) {
    Blame({"closes", "", "it does not stay open"});
  }
  if (isFirst) faults.clear();
}

// Somebody has it open as midnight comes, or until all is over that it counts down to, and then goes on.
void PageVisit::StayPastMidnight() {
  constexpr int daysOfEvents = 14;
  constexpr size_t mostRequests = 30;
  Begin("after midnight has come");
  mayComplain = false;
  if (!Open()) return;
  const auto counts = [&] { return Shown()->GetBelow<TimeLeftLabel>() != nullptr; };
  const bool staysOn = counts() && test.LogInAgain() && Open();  // what was over begins anew with a login
  test.game.Forget();
  for (int i = 0; i < (staysOn ? daysOfEvents : 1) && Shown(); ++i) {
    InGame::SetWallClock(MidnightIn(1) - 1000);
    test.Frames(4, 0.5);
  }
  Wait();
  if (auto* guides = GuideManagerBase::Instance()) guides->SkipAllGuides();  // they come back with each login
  if (const size_t asked = test.game.Received().size(); asked > mostRequests)
    Blame({"asks", "", fmt::format("it has sent {} requests meanwhile", asked)});
  if (!Shown()) return;  // what is over may close
  ExpectTimely();
  SeeWhetherItNeedsWayOut();
  const auto controls = ControlsShown();
  const auto first = std::ranges::find_if(controls, [](const auto& each) { return !IsWayOut(each.second); });
  if (first != controls.end()) Press(first->first);
  constexpr int patience = 8;  // for windows within it, and for what flies out
  const auto staysOpen = [&] { return needsWayOut && !IsAway() && Shown(); };
  for (int i = 0; i < patience && staysOpen(); ++i)
    if (!PressWayOut(*Shown())) test.Frames(3, 0.3);
  if (staysOpen()) Blame({"close", "", "no press closes it"});
}
