/*
 * Turns the battle camera to the winning unit, plays its animation and tells the caller when to go
 * on. One switch in TableConfig picks both the camera shot and the body's animation, so the two
 * stay paired.
 */
#include "battle/results/WinAnimator.h"

#include "battle/BattleViewManager.h"
#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/units/actors/ModelCell.h"
#include "battle/units/BattleHero.h"
#include "engine/templates/Class.h"
#include "render/models/SailorAnimation.h"
#include "tables/TableConfig.h"

static Class<WinAnimator> winAnimatorEntry{"WinAnimator"};

bool WinAnimator::IsPlayShowAnimation() { return TableConfig::IsPlayWinAnimator > 0; }

void WinAnimator::PlayWin(BattleHero& bh, Callback<void()> winComplete) {
  ModelCell* model = bh.CurModelCell();
  // With no model there is nothing to film, so the caller is told at once and its flow does not
  // stall.
  if (!model) return winComplete ? winComplete() : void();
  if (const auto* battle = CurrentBattle(); battle && battle->sceneLight) {
    battle->sceneLight->SetLocalEuler(winDefaultLightAngel);
  }
  bh.buffMgr->ClearAllBuffParticles();
  model->ResetModelBlendShape();
  model->ResetModelCellScale();

  constexpr float seenPart = 0.2f;  // the result comes up over the rest of the shot
  const float length = PlayShot(bh);
  if (SailorAnimation* body = model->GetAnimationCtrl()) body->Play(IsPlayShowAnimation() ? "win" : "standfight");
  // The wait of an earlier win is stopped first, so that its callback does not come in the middle
  // of this one.
  waiting.Stop();
  // A shot of 3 seconds calls back after 3 * 0.2 = 0.6 seconds.
  waiting = Run(TellAfter(length * seenPart, std::move(winComplete)));
}

float WinAnimator::PlayShot(BattleHero& bh) {
  Camera& camera = *BattleViewManager::battleCamera()->mainCamera();
  if (IsPlayShowAnimation()) return Play(bh, "win_c", camera);
  constexpr float framedHeight = 1.65f;  // of the figure that the rig's own shot is made for
  const float length = PlayDefault(bh, camera);
  // The shift makes up for the unit's size: a height of 2.0 lifts the camera by 0.35, and one
  // below 1.65 lowers it.
  camera.node.SetLocalPosition({0, bh.GetHeight() - framedHeight, 0});
  return length;
}

Routine WinAnimator::TellAfter(float seconds, Callback<void()> winComplete) {
  co_await Seconds(seconds);
  if (winComplete) winComplete();
}
