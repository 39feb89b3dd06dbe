/*
 * Plays the enemy's entrance as a chain of timed steps: Update adds up the time, and GoOnAfter
 * moves on to the next step or, without a boss, straight to End. Init must come before Start,
 * which uses the view controller at once. The boss's shot changes light and model scale, and End
 * puts both back, so each way out of the chain has to go through End.
 */
#include "battle/entrance/EntranceAnim.h"

#include "base/Clock.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/panels/BattlePanel.h"
#include "battle/presentation/BattleHeroBindCam.h"
#include "battle/units/actors/ModelCell.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "framework/audio/AudioTool.h"

void EntranceAnim::Start(BattleHero* theBoss) {
  boss = theBoss;
  if (auto* rig = BattleViewManager::battleCamera()) rig->SwitchBattleCameraState(BattleCameraState::Enter);
  const auto enemies = viewCtrl->GetAllRightBattleHeros();
  for (BattleHero* enemy : enemies) {
    if (enemy == theBoss) {
      enemy->battleHeroCtrl->PlayIdle(false);
    } else {
      enemy->battleHeroCtrl->PlayEnter(false);
    }
  }
  // Kept before ShowBossCamera turns the light, since End restores this value even if no boss shot
  // was played.
  if (viewCtrl->sceneLight) lightCacheEuler = viewCtrl->sceneLight->LocalEuler();
  // A boss who stands alone skips the common entrance and the sweep.
  if (boss && enemies.size() == 1) {
    ShowBossCamera();
  } else {
    Begin(EntranceAnimStep::Entrance);
  }
}

void EntranceAnim::Update() {
  constexpr int blackCut = 2;
  passTime += TheClock().delta;
  switch (curStep) {
    case EntranceAnimStep::Entrance: return GoOnAfter(ENTRANCE_COMMON_ANIM_DURATION, &EntranceAnim::Sweep);
    case EntranceAnimStep::Sweep: return GoOnAfter(ENTRANCE_SWEEP_DURATION, &EntranceAnim::ShowBossCamera);
    case EntranceAnimStep::BossCamera: return GoOnAfter(bossCameraDuration, &EntranceAnim::ShowBossInfo);
    case EntranceAnimStep::BossInfo:
      // The time is tested first, so the flag is used up only once 1.5 s have passed, and the
      // effect plays once. The step itself lasts 0.4 s longer, to 1.9 s.
      if (passTime >= ENTRANCE_BOSS_INFO_DURATION && std::exchange(isBossInfoShowed, false) && viewCtrl->Panel()) {
        viewCtrl->Panel()->PlayQiepingEffect(blackCut);
      }
      return GoOnAfter(ENTRANCE_BOSS_INFO_DURATION + ENTRANCE_SWEEP_DURATION, &EntranceAnim::End);
    default: return;
  }
}

void EntranceAnim::GoOnAfter(float seconds, void (EntranceAnim::*withBoss)()) {
  if (passTime < seconds) return;
  // The boss is a handle and is looked at again at each change of step, so the boss methods can
  // use it without a test. With no boss the chain ends after the 2 s of Entrance.
  if (!boss) return End();
  (this->*withBoss)();
}

void EntranceAnim::ShowBossCamera() {
  Begin(EntranceAnimStep::BossCamera);
  auto* rig = BattleViewManager::battleCamera();
  camCom = rig && rig->mainCamera() ? BattleHeroBindCam::Create(boss->node) : nullptr;
  // Without a rig, camera or shot the duration is 0, and the next Update goes on to the banner.
  bossCameraDuration = camCom ? camCom->Play(*boss, "show_c", *rig->mainCamera()) : 0;
  if (viewCtrl->sceneLight) viewCtrl->sceneLight->SetLocalEuler({31.6f, 85.3f, 167});
  boss->battleHeroCtrl->PlayEnter(true);
  if (auto* cell = boss->CurModelCell()) cell->ResetModelCellScale();
  if (!boss->enterSound.empty()) AudioTool::Instance().PlayAudioEffect(boss->enterSound);
}

void EntranceAnim::ShowBossInfo() {
  Begin(EntranceAnimStep::BossInfo);
  isBossInfoShowed = true;
  if (auto* panel = viewCtrl->Panel()) panel->ShowBossInfoPanel(boss->heroId, boss->heroLevel);
}

void EntranceAnim::End() {
  // EntranceState also calls this to cut the entrance short, so it must work from any running
  // step: units still in their enter animation are set to idle here.
  for (BattleHero* enemy : viewCtrl->GetAllRightBattleHeros()) enemy->battleHeroCtrl->PlayIdle(false);
  if (auto* panel = viewCtrl->Panel()) panel->HideBossInfoPanel();
  Begin(EntranceAnimStep::Done);
  if (viewCtrl->sceneLight) viewCtrl->sceneLight->SetLocalEuler(lightCacheEuler);
  // Undoes the ResetModelCellScale of the boss's shot.
  if (auto* cell = boss ? boss->CurModelCell() : nullptr) cell->SetModelCellScale();
}

void EntranceAnim::ResetCam() {
  if (camCom) camCom->Reset();
}
