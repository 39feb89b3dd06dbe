/*
 * Disables a clicked button and enables it again after a rest, or as soon as RemoveButton is told
 * to.
 */
#include "features/mysterious_sea/room/LazyButtonList.h"

#include "base/Clock.h"

void LazyButtonList::OnClickButton(Button& button, bool bKeep) {
  button.SetInteractable(false);
  buttonList.push_back({button, TheClock().time, bKeep});
}

void LazyButtonList::RemoveButton(Button& button) {
  if (std::erase_if(buttonList, [&](const auto& entry) { return entry.button == &button; }) > 0) {
    button.SetInteractable(true);
  }
}

void LazyButtonList::Update() {
  constexpr double rest = 3, sweep = 1;
  const double now = TheClock().time;
  if (buttonList.empty() || now - lastTick < sweep) return;
  lastTick = now;
  // The sweep runs once a second at most: a click at 10.0 survives a sweep at 12.9 and ends with
  // that at 13.9.
  std::erase_if(buttonList, [&](const LazyButton& entry) {
    if (entry.bKeep || now - entry.clickTick < rest) return false;
    if (entry.button) entry.button->SetInteractable(true);
    return true;
  });
}
