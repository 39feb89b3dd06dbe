/*
 * Wears away a layered health bar over time. OnDamage books a hit as whole layers to empty plus a
 * target for the layer after them; OnFrame slides the shown value there at a steady speed,
 * changing colour at each layer's end. SetDamageValue starts it all afresh.
 */
#include "battle/simulation/SimulationBattleHpBar.h"

#include "tables/TableConfig.h"

static constexpr theme::Paint layerPaints[] = {theme::Paint::FilledRed, theme::Paint::FilledGold, theme::Paint::Filled,
                                               theme::Paint::FilledBlue};

void SimulationBattleHpBar::SetDamageValue(int64_t damage) {
  damageValuePerPack = std::max<int64_t>(damage, 1);
  colorIndex = curDamage = changeTimes = 0;
  value = targetSliderValue = 1;
  Show();
}

// Each hit is seen to move the bar, and none too far.
void SimulationBattleHpBar::OnDamage(int64_t damage) {
  curDamage += std::min<int64_t>(std::max<int64_t>(damage, TableConfig::teamBossHitMin), TableConfig::teamBossHitMax);
  // The -1 keeps a layer that is just used up at 0 instead of starting the next. With 100 a layer,
  // a curDamage of 100 empties none and aims at 0; 250 empties 2 and aims at 0.5.
  const int64_t emptied = std::max<int64_t>(curDamage - 1, 0) / damageValuePerPack;
  changeTimes += emptied;
  curDamage -= emptied * damageValuePerPack;
  targetSliderValue = 1 - static_cast<float>(curDamage) / damageValuePerPack;
}

void SimulationBattleHpBar::OnFrame() {
  const bool moves = changeTimes > 0 || value != targetSliderValue;
  if (std::exchange(isMoving, moves) != moves) trailTween->Play(moves);
  if (!moves) return;
  value -= sliderSpeed * TheClock().delta;
  if (changeTimes > 0 && value < 0) {
    --changeTimes;
    colorIndex = (colorIndex + 1) % std::ssize(layerPaints);
    value += 1;
  }
  // The target belongs to the last layer, so it holds the bar back only once the others are gone.
  if (changeTimes == 0) value = std::max(value, targetSliderValue);
  Show();
}

void SimulationBattleHpBar::Show() {
  frontKit = layerPaints[colorIndex];
  backKit = layerPaints[(colorIndex + 1) % std::size(layerPaints)];
  frontKit->node.rect->SetAnchors({}, {Clamp01(value), 1});
  trailTween->node.rect->SetAnchors({Clamp01(value), 0}, {Clamp01(value), 1});
}
