/*
 * Lets the shown number chase the real one, a step at a time with a short pause between, replaying
 * the tween at each step.
 */
#include "battle/panels/counters/BattleComboPanel.h"

#include "base/Clock.h"
#include "engine/templates/Class.h"
#include "ui/tweens/TweenerCtrl.h"

static Class<BattleComboPanel> comboPanelEntry{"BattleComboPanel"};

void BattleComboPanel::SetItemPosition(FightCampEnum camp) {
  comboItem->SetParent(camp == FightCampEnum::Right ? rightPosition : leftPosition, Keep::Local);
  comboItem->rect->SetAnchored({});
}

// Sets both numbers at once, so no climb follows.
void BattleComboPanel::SetComboCountForce(int count) { comboNumberLabel = shownNumber = comboNumber = count; }

void BattleComboPanel::OnFrame() {
  constexpr float interval = 0.05f;
  if (pause > 0) {
    pause -= TheClock().delta;
  } else if (shownNumber != comboNumber) {
    // From 3 to 6 it shows 4, 5, 6; from 8 to 2 the minimum gives 2 straight away.
    comboNumberLabel = shownNumber = std::min(shownNumber + 1, comboNumber);
    TweenerCtrl::Replay(*comboItem);
    pause = interval;
  }
}
