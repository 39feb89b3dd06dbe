/*
 * Eases the arm after the left camp's hero in a war chess duel. PushEvent turns battle events into
 * a target, and OnLateFrame moves the arm towards it and drops it on arrival. Shaking is kept
 * apart in shakeAddition, which gets the main camera's node from Init, so the rig must have its
 * camera by then.
 */
#include "battle/cameras/rigs/WarChessBattleCameraRunning.h"

#include "base/Clock.h"
#include "battle/cameras/rigs/WarChessBattleCamera.h"
#include "battle/flow/BattleViewCtrlWarChess.h"
#include "battle/units/BattleHero.h"
#include "battle/units/places/BattleHeroTransform.h"
#include "engine/templates/Class.h"

static Class<WarChessBattleCamera> duelCameraEntry{"WarChessBattleCamera"};

void WarChessBattleCameraRunning::Init() { shakeAddition->SetBattleCamera(GetBattleCameraCtrl().mainCamera()->node); }

void WarChessBattleCameraRunning::Reset() {
  m_camTargetPos.reset();
  shakeAddition->Reset();
}

void WarChessBattleCameraRunning::PushEvent(const BattleCameraEventEnum& event) {
  // Returns at once, so a shake neither needs the duel nor clears the target, as other events do
  // below.
  if (const auto* shake = std::get_if<BattleCameraEvent::Shake>(&event)) return shakeAddition->Shake(shake->shakeType);
  const auto* battle = dynamic_cast<BattleViewCtrlWarChess*>(CurrentBattle());
  if (!battle) return;
  const Vec3 offset = battle->warChessModel.warChessSinglePkData.cam2targetSpace;
  const BattleHero* left = battle->warChessModel.GetSinglePkHeroByCamp(FightCampEnum::Left);

  if (const auto* begin = std::get_if<BattleCameraEvent::DoSkillBegin>(&event)) {
    // A skill of the other camp leaves the present target as it is.
    if (begin->camp == FightCampEnum::Left) m_camTargetPos = begin->standPosition + offset;
  } else if (left && std::holds_alternative<BattleCameraEvent::HeroActionDone>(event)) {
    m_camTargetPos = left->battleHeroTransform->GetDefaultStandPosition() + offset;
  } else {
    // The arm then stops where it is; this also happens at the end of an action if there is no
    // left hero.
    m_camTargetPos.reset();
  }
}

void WarChessBattleCameraRunning::OnLateFrame() {
  constexpr float nearEnough = 0.1f;
  Node& arm = *GetBattleCameraCtrl().cameraAxis;
  // Easing covers only part of the gap each frame, so being within 0.1 counts as arrival.
  if (m_camTargetPos && Length(*m_camTargetPos - arm.LocalPosition()) <= nearEnough) m_camTargetPos.reset();
  if (m_camTargetPos) arm.SetLocalPosition(Lerp(arm.LocalPosition(), *m_camTargetPos, smooth * TheClock().delta));
  shakeAddition->Tick();
}
