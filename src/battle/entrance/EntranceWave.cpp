/*
 * Moves the right-hand units away from their own places and lets them run home, then resets them
 * and sets them idle once the last has arrived. Init must come before Start, since it supplies the
 * controller that both Start and End ask for the units.
 */
#include "battle/entrance/EntranceWave.h"

#include "base/Random.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/places/BattleHeroTransform.h"

void EntranceWave::Start() {
  constexpr float shortestRun = 5, speed = 10;
  moveLogics.clear();
  isRunning = true;
  for (BattleHero* enemy : viewCtrl->GetAllRightBattleHeros()) {
    enemy->battleHeroTransform->ResetPosition();
    const Vec3 place = enemy->node.LocalPosition();
    GameObjectMove& run = moveLogics.emplace_back();
    // The factor of 1 to 1.5 makes each run 5 to 7.5 long, so units that share one speed do not
    // arrive all at once.
    run.Init(enemy->node, place + Vec3::right * (shortestRun * Random::Float(1, 1.5f)), place, speed);
    run.Start();
    enemy->battleHeroCtrl->PlayRun();
  }
}

void EntranceWave::Update() {
  if (!isRunning) return;
  for (GameObjectMove& run : moveLogics) run.Update();
  // With no enemies the test holds for the empty list, and the entrance ends at the first update.
  if (std::ranges::all_of(moveLogics, &GameObjectMove::IsOver)) End();
}

void EntranceWave::End() {
  isRunning = false;
  isOver = true;
  for (BattleHero* enemy : viewCtrl->GetAllRightBattleHeros()) {
    enemy->battleHeroTransform->ResetPosition();
    enemy->battleHeroCtrl->PlayIdle(false);
  }
}
