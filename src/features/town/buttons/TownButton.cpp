/*
 * Keeps one list of town buttons, which grows as buttons are constructed, and picks from it those
 * of a place in the order they stand in. Whether a button shows or is locked is worked out anew at
 * each call, and a press is handed to TownAction by name.
 */
#include "features/town/buttons/TownButton.h"

#include "features/town/buttons/TownAction.h"
#include "framework/switches/SwitchManager.h"
#include "ui/boxes/Confirm.h"

// A static inside a function is made at its first use, so buttons in other files can enter
// themselves during static initialization in whatever order.
static auto& AllTownButtons() {
  static std::vector<const TownButton*> buttons;
  return buttons;
}

TownButton::TownButton(TownPlace place, std::string_view name, std::string_view icon, std::string_view caption,
                       Options options)
    : place(place), name(name), icon(icon), caption(caption), options(std::move(options)) {
  AllTownButtons().push_back(this);
}

std::vector<const TownButton*> TownButton::Of(TownPlace place) {
  std::vector<const TownButton*> found = AllTownButtons();
  std::erase_if(found, [=](const TownButton* button) { return button->place != place; });
  std::map<std::string_view, int> rows;  // of the town's own
  for (int row = 0; const TownButton* button : found)
    if (button->isOfTown) rows[button->name] = ++row;
  // A feature's button borrows its neighbour's row, and false sorts ahead of true: with Shop in
  // row 1 and Mail in row 2, a Feast set before Mail gets (2, false) and lands between them. A
  // neighbour unknown in this place gives row 0.
  std::ranges::sort(found, {}, [&](const TownButton* button) {
    const std::string_view neighbour = button->isOfTown ? button->name : button->options.before;
    return std::tuple(neighbour.empty() ? 0 : rows[neighbour], button->isOfTown, button->name);
  });
  return found;
}

bool TownButton::IsShown() const {
  const auto& switches = SwitchManager::Instance();
  if (!options.existsWith.empty() && !switches.GetShowSwitchStates(options.existsWith)) return false;
  if (!options.feature.empty() && switches.IsModuleForceClose(options.feature)) return false;
  return !options.when || options.when();
}

bool TownButton::IsLocked() const {
  return !options.feature.empty() && !SwitchManager::Instance().GetSwitchStates(options.feature);
}

void TownButton::Press() const {
  if (!TownAction::Press(Action())) Tip("Comming Soon!");
}
