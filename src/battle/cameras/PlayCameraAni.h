#pragma once
#include <string>

#include "base/Handle.h"

class BattleHero;
class BattleHeroBindCam;
class Camera;

// One shot of a unit, counted down by its owner. At its end the camera stays in its last pose.
class PlayCameraAni {
 public:
  enum class Step { None, Play, Done };

  void Play(BattleHero& bh, std::string_view aniName, const std::string& path, Camera& camera);            // of the rig
  void PlayNotDefault(BattleHero& bh, std::string_view aniName, const std::string& path, Camera& camera);  // the unit's
  void Update(float deltaTime);
  bool IsDone() const { return m_curStep == Step::Done; }
  void UnLaod();

 private:
  void Begin(BattleHero& bh, const std::string& path);

  Step m_curStep = Step::None;
  float m_camAniDuration = 0;
  Handle<BattleHeroBindCam> m_bindCamCom;
};
