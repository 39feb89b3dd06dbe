/*
 * Fills one place of the town page with the buttons that have a reason to show, a cell for each.
 * Refresh gathers and filters them from scratch, so events, the clock and the page turner need
 * only call it. A cell must get its button through Set before its own Refresh, which reads that
 * button.
 */
#include "features/town/buttons/TownButtons.h"

#include "data/Events.h"
#include "framework/Events.h"
#include "framework/events/EventManager.h"
#include "ui/kit/Dress.h"
#include "ui/kit/Glyphs.h"

static Class<TownButtonCell> townButtonCellEntry{"TownButtonCell"};
static Class<TownButtons> townButtonsEntry{"TownButtons"};

void TownButtonCell::OnCreate() {
  press->onClick.Add([this] {
    if (button) pressed(*button);
  });
}

void TownButtonCell::Set(const TownButton& shown, Callback<void(const TownButton&)> whenPressed) {
  // Comes by with every refresh; picture, dot and callback are set up only when the cell gets
  // another button.
  if (button == &shown) return;
  button = &shown;
  pressed = std::move(whenPressed);
  node.SetName(std::string(shown.name));
  icon->SetSprite(glyphs::Rimmed(glyphs::OfWord(shown.icon, glyphs::Largest / 2)));
  dot.SetActive(shown.options.redPoint != 0);
  if (dot->node.Active()) dot->SetExcelRedType(shown.options.redPoint);
}

void TownButtonCell::Refresh() {
  caption = button->options.words ? button->options.words() : dress::Caption(std::string(button->caption));
  const bool isLocked = button->IsLocked();
  lock->SetActive(isLocked);
  icon->SetColor(isLocked ? Color(1, 1, 1, 0.6f) : Color::white);
}

void TownButtons::OnCreate() {
  if (more) more->onClick.Add({this, &TownButtons::ShowMore});
}

void TownButtons::ShowMore() {
  // Grows without a bound here; Refresh wraps it once it knows how many pages there are.
  ++page;
  Refresh();
}

void TownButtons::OnEnable() {
  using namespace CommonEvent;
  for (const auto event :
       {On_SwitchStateChanged, Activity_EquipLuckDraw_State, Activity_Turn_State, Activity_Holiday_Close,
        UF_Icon_Entrance_Show, YEAR_ACITITY_OPEN, ON_TEAMBOSSACTIVITY_STATE_CHANGE, ACTIVITY_FIRESTRECHAGECHANGE}) {
    On(event, [this] { Refresh(); });
  }
  // Hidden buttons are listened for too, since the event may be what brings them out.
  for (const TownButton* each : TownButton::Of(place))
    for (const auto event : each->options.changesWith) On(event, [this] { Refresh(); });
  On(Activity_Open_State, &TownButtons::Refresh);
  On(NEW_FIRST_RECHARGE_STATE, &TownButtons::Refresh);
  // Refreshes before its first wait, so the place is filled without a separate call here.
  Run(Watch());
}

// Some come and go by the clock.
Routine TownButtons::Watch() {
  while (true) {
    Refresh();
    co_await Seconds(2);
  }
}

void TownButtons::Refresh() {
  auto shown = TownButton::Of(place);
  std::erase_if(shown, [](const TownButton* each) { return !each->IsShown(); });
  const int count = static_cast<int>(shown.size()), ofPage = *most - 1;
  const bool areTooMany = more && count > *most;
  if (more) more->node.SetActive(areTooMany);
  if (areTooMany) {
    // One slot is left for the turner. With most at 5 and 10 buttons, ofPage is 4 and there are
    // (10 + 3) / 4 = 3 pages: page 3 wraps to 0, and page 2 starts at 8 and shows min(4, 10 - 8) =
    // 2.
    page %= (count + ofPage - 1) / ofPage;
    const auto first = shown.begin() + page * ofPage;
    shown = {first, first + std::min(ofPage, count - page * ofPage)};
  }
  button.Show(shown, [this](TownButtonCell& cell, const TownButton* each) {
    cell.Set(*each, pressed);
    cell.Refresh();
  });
}

template ClassInfo& ClassInfo::Of<TownButtons>();
