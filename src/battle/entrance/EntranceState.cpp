/*
 * Leads a wave from its first frame to the fight. Update steps from a short pause through the
 * wave's arrival for later waves, and the entrance animation where the wave has one, to the
 * rounding camera and a last pause. HandOver then prepares the panel and switches to the next
 * battle state. Begin restarts passTime with each step, so the pauses are measured from the step's
 * start. SkipEntranceState and OnNotifyRefresh serve callers who do not wait for this chain.
 */
#include "battle/entrance/EntranceState.h"

#include "base/Clock.h"
#include "base/WallClock.h"
#include "battle/BattleViewManager.h"
#include "battle/cameras/BattleCameraBase.h"
#include "battle/Events.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/layers/BattleConnectLayer.h"
#include "battle/panels/BattlePanel.h"
#include "battle/units/BattleHero.h"
#include "battle/units/BattleHeroCtrl.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "engine/device/Preferences.h"
#include "framework/events/EventManager.h"
#include "queries/TableSceneFightBlo.h"

void EntranceState::Enter() {
  if (auto* panel = viewCtrl.Panel()) panel->Reset();
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) {
    if (!hero->isAlive) continue;  // who fell to an earlier wave stays down
    hero->battleHeroCtrl->PlayIdle(false);
    hero->battleHeroCtrl->Idle();
  }
  Begin(EntranceStep::Internal);
}

void EntranceState::Update() {
  constexpr float firstPause = 0.1f, lastPause = 0.5f;
  passTime += TheClock().delta;
  switch (curStep) {
    case EntranceStep::Internal:
      if (passTime < firstPause) return;
      // Wave 0 has no arrival to play and goes straight to the next view.
      return viewCtrl.GetWaveNum(FightCampEnum::Right) != 0 ? EntranceWavePlay() : ShowNextView();
    case EntranceStep::WaveEnter:
      // The wave and the animation keep their own time, and this state only asks whether they are
      // over.
      entranceWave.Update();
      if (entranceWave.IsOver()) ShowNextView();
      return;
    case EntranceStep::EntranceAnim:
      entranceAnim.Update();
      if (entranceAnim.IsDone()) ShowRoundingEffect();
      return;
    case EntranceStep::RoundingEffect:
      if (passTime >= lastPause) Begin(EntranceStep::Done);
      return;
    // Reached one Update after the 0.5 s pause has ended.
    case EntranceStep::Done: return HandOver();
    case EntranceStep::None: return;
  }
}

void EntranceState::EntranceWavePlay() {
  Begin(EntranceStep::WaveEnter);
  entranceWave.Init(viewCtrl);
  entranceWave.Start();
}

void EntranceState::ShowNextView() {
  if (viewCtrl.IsCurrentWavePlayEntranceAnim()) {
    EntranceAnimPlay();
  } else {
    ShowRoundingEffect();
  }
}

void EntranceState::EntranceAnimPlay() {
  // Units may have been moved by the wave's arrival, so they are put in place before the entrance
  // starts.
  ResetPositions();
  Begin(EntranceStep::EntranceAnim);
  // Init hands over the view controller that Start uses at once, so the order matters.
  entranceAnim.Init(viewCtrl);
  entranceAnim.Start(viewCtrl.GetBoss());
}

void EntranceState::ShowRoundingEffect() {
  ResetPositions();
  StartRoundingCamera();
  EventManager::TriggerEvent(CommonEvent::ON_SHOW_ROUND_START);
  Begin(EntranceStep::RoundingEffect);
}

void EntranceState::StartRoundingCamera() {
  auto* rig = BattleViewManager::battleCamera();
  if (!rig) return;
  const auto* ground = TableSceneFightBlo::GetTableSceneFight(viewCtrl.GetFightMapId());
  rig->SwitchBattleCameraState(BattleCameraState::Rounding);
  // A map without a table row gives an empty name, which BattleCameraOnArm takes as the order to
  // switch its Animator off.
  rig->PushEvent(BattleCameraEvent::PlaySceneCamera{std::string(ground ? ground->SceneCameraState : "")});
}

void EntranceState::ResetPositions() {
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) hero->battleHeroTransform->ResetPosition();
}

void EntranceState::HandOver() {
  // A negative fightBeginTime marks a battle that has not begun. It is read before the clock time
  // is written below, so later waves no longer count as the first.
  const bool isFirstWave = viewCtrl.fightBeginTime < 0;
  if (isFirstWave) viewCtrl.CSFightAutoSetting();  // what the player sets from then on stays
  // Left at None before the switch, so a further Update of this state does nothing.
  Begin(EntranceStep::None);
  if (auto* panel = viewCtrl.Panel()) panel->Init();
  if (viewCtrl.GetFightType() == FightType::BountyHuntBoss && viewCtrl.GetBoss()) ShowBountyTipOnceADay();
  viewCtrl.fightBeginTime = static_cast<float>(TheClock().time);
  // A round that is already waiting is played at once, otherwise the battle waits for a hero's
  // attack.
  viewCtrl.SwitchState(viewCtrl.curRoundExport ? BattleStateEnum::RoundBegin : BattleStateEnum::HeroAttackWait);
}

void EntranceState::ShowBountyTipOnceADay() {
  constexpr std::string_view key = "BOUNTY_BOSS_TIP";
  const std::string today = OnTheWall().Text("yyyy/MM/dd");
  // The stored text is the day of the last tip, so the tip is due again when the date's text
  // differs.
  if (ThePreferences().Text(key) == today) return;
  if (auto* panel = viewCtrl.Panel()) panel->ShowSkipTip();
  ThePreferences().Set(key, today);
}

// Brings units to where a finished entrance would leave them: the living idle in place, the dead
// in their dead pose. The steps are not touched here.
void EntranceState::SkipEntranceState() {
  ResetPositions();
  for (BattleHero* hero : viewCtrl.GetAllBattleHeros()) {
    if (hero->isAlive) {
      hero->battleHeroCtrl->Idle();
    } else {
      hero->battleHeroCtrl->Dead0();
    }
    if (hero->isAlive) hero->battleHeroCtrl->PlayIdle(true);
  }
  if (auto* live = BattleConnectLayer::Live()) live->ForceDeal();
}

void EntranceState::OnNotifyRefresh() {
  if (curStep == EntranceStep::EntranceAnim) entranceAnim.End();  // or the boss's light and banner would stay
  // The steps that would have switched the camera are passed over, so it is done here before the
  // fight resumes.
  StartRoundingCamera();
  viewCtrl.Fight();
}
