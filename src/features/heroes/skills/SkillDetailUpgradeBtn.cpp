/*
 * Turns pointer events and frames into one upgrade event per press. OnDown starts a press, and
 * whichever of OnUp and OnFrame ends it first clears isPress, so the other stays silent.
 */
#include "features/heroes/skills/SkillDetailUpgradeBtn.h"

#include "base/Clock.h"
#include "engine/input/PointerEvent.h"

static Class<SkillDetailUpgradeBtn> skillDetailUpgradeBtnEntry{"SkillDetailUpgradeBtn"};

void SkillDetailUpgradeBtn::OnDown(PointerEvent&) {
  isPress = true;
  pressPassTime = 0;
}

void SkillDetailUpgradeBtn::OnUp(PointerEvent& event) {
  constexpr float secondsOfRest = 0.8f;
  // The press is cleared even when the click is refused, or OnFrame would go on counting it as
  // held.
  if (!std::exchange(isPress, false) || isInClickCd || event.brokenOff) return;
  isInClickCd = true;
  CallLater(secondsOfRest, {this, &SkillDetailUpgradeBtn::EndClickCd});
  onUpgrade.Fire();
}

void SkillDetailUpgradeBtn::OnFrame() {
  if (!isPress) return;
  pressPassTime += TheClock().delta;
  if (pressPassTime < pressDuration) return;
  isPress = false;
  onUpgrade.Fire();
}

void SkillDetailUpgradeBtn::OnDisable() {
  // The pending EndClickCd is cancelled below, so the rest has to be ended here, or the button
  // would stay deaf to clicks.
  isPress = isInClickCd = false;
  CancelCalls();
}
