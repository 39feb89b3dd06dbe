/*
 * Ends an auto-chess round on the board. Enter restores the look of every surviving unit and plays
 * the win animation on the winning side, then Update counts down the longest of these, reports the
 * battle as over and goes to None.
 */
#include "battle/states/ResultStateAutoChess.h"

#include "battle/BattleManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/results/ReplayResultData.h"
#include "battle/states/ResultState.h"
#include "battle/units/actors/ModelCell.h"
#include "battle/units/BattleHero.h"
#include "render/models/SailorAnimation.h"

void ResultStateAutoChess::Enter() {
  constexpr float delayTime = 1;
  BattleManager::ResetGameSpeed();
  // When no result is stored, a default one decides the side.
  const auto result = BattleManager::Instance().GetCurResolve()->GetFightResultData().GetOr(ReplayResultData());
  const FightCampEnum winners = result.isLeftWin ? FightCampEnum::Left : FightCampEnum::Right;
  float longest = 0;
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) {
    if (hero->hp <= 0 || !hero->isAlive || !hero->CurModelCell()) continue;
    ResultState::StandForVictory(*hero);
    hero->CurModelCell()->ResetModelBlendShape();
    hero->CurModelCell()->ResetModelCellScale();
    SailorAnimation* animation = hero->GetAnimationCtrl();
    // Surviving losers have been restored above but do not cheer.
    if (hero->camp != winners || !animation) continue;
    animation->Play("win");
    longest = std::max(longest, animation->GetAniLength("win"));
  }
  // Animations of 2 and 3.5 seconds give 4.5; with nobody cheering it is 1.
  playResultAniLength = longest + delayTime;
}

void ResultStateAutoChess::Update() {
  playResultAniLength -= TheClock().delta;
  if (playResultAniLength > 0) return;
  BattleManager::Instance().BattleOver(true, {});
  // The time stays below zero, so remaining in this state would report the end again every frame.
  viewCtrl.None();
}
