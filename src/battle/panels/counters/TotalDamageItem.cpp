/*
 * Shows a number that starts at 0 and is sent to its target a moment later, then hides it if a
 * duration is set.
 */
#include "battle/panels/counters/TotalDamageItem.h"

#include "ui/effects/FightPowerEffectController.h"
#include "ui/tweens/TweenerCtrl.h"

void TotalDamageItem::Play(int number) {
  num = number;
  node.SetActive(true);
  if (damageImageDi) {
    // Five digits make the backing 27 + 215 = 242 wide. Widening first lets even the lowest int
    // lose its sign.
    const auto digits = static_cast<float>(fmt::format("{}", std::abs(int64_t{num})).size());
    damageImageDi->rect->SetSizeDelta({27 + 43 * digits, damageImageDi->rect->SizeDelta().y});
  }
  damageText = 0;
  TweenerCtrl::Replay(node);
  // Otherwise the Hide of an earlier number could cut this one short.
  CancelCalls();
  CallLater(0.2f, {this, &TotalDamageItem::SetTargetValue});
  if (duration > 0) CallLater(duration, {this, &TotalDamageItem::Hide});
}

void TotalDamageItem::SetTargetValue() { damageText->node.GetOrAdd<FightPowerEffectController>().SetTargetValue(num); }
