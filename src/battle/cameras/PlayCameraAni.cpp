/*
 * Runs one shot through a rig created for the unit: either play method drops the previous shot,
 * makes the rig and takes the clip's length, Update counts that down, and UnLaod destroys the rig.
 */
#include "battle/cameras/PlayCameraAni.h"

#include "battle/presentation/BattleHeroBindCam.h"
#include "battle/units/BattleHero.h"

void PlayCameraAni::Begin(BattleHero& bh, const std::string& path) {
  UnLaod();
  m_curStep = Step::Play;
  m_bindCamCom = BattleHeroBindCam::Create(bh.node, path);
}

void PlayCameraAni::Play(BattleHero& bh, std::string_view aniName, const std::string& path, Camera& camera) {
  Begin(bh, path);
  // Without a rig the length is 0, so the first Update with a positive step ends the shot.
  m_camAniDuration = m_bindCamCom ? m_bindCamCom->PlayDefaultAni(bh, aniName, camera) : 0;
}

void PlayCameraAni::PlayNotDefault(BattleHero& bh, std::string_view aniName, const std::string& path, Camera& camera) {
  Begin(bh, path);
  m_camAniDuration = m_bindCamCom ? m_bindCamCom->Play(bh, aniName, camera) : 0;
}

void PlayCameraAni::Update(float deltaTime) {
  if (m_curStep != Step::Play || (m_camAniDuration -= deltaTime) >= 0) return;
  m_curStep = Step::Done;
  if (m_bindCamCom) m_bindCamCom->ResetParent();
}

void PlayCameraAni::UnLaod() {
  const bool hasCamera = std::exchange(m_curStep, Step::None) == Step::Play;
  BattleHeroBindCam* rig = std::exchange(m_bindCamCom, nullptr);
  if (!rig) return;
  // Has to come before the rig is destroyed; in step Done, Update has already called it.
  if (hasCamera) rig->ResetParent();
  Destroy(&rig->node);
}
