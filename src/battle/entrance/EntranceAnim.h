#pragma once
#include "base/Handle.h"
#include "base/maths/Vectors.h"

class BattleHero;
class BattleHeroBindCam;
class BattleViewCtrl;

// The enemy shows itself while the camera flies over it. A boss then gets a shot and a banner of its own.
class EntranceAnim {
 public:
  enum class EntranceAnimStep { None, Entrance, Sweep, BossCamera, BossInfo, Done };
  static constexpr float ENTRANCE_COMMON_ANIM_DURATION = 2, ENTRANCE_SWEEP_DURATION = 0.4f,
                         ENTRANCE_BOSS_INFO_DURATION = 1.5f;

  void Init(BattleViewCtrl& ctrl) { viewCtrl = &ctrl, curStep = EntranceAnimStep::None; }
  void Start(BattleHero* theBoss);  // which may be none
  void Update();
  void Sweep() { Begin(EntranceAnimStep::Sweep); }
  void End();
  bool IsDone() const { return curStep == EntranceAnimStep::Done; }
  void ResetCam();

  EntranceAnimStep curStep = EntranceAnimStep::None;

 private:
  void Begin(EntranceAnimStep step) { curStep = step, passTime = 0; }
  void GoOnAfter(float seconds, void (EntranceAnim::*withBoss)());
  void ShowBossCamera();
  void ShowBossInfo();

  BattleViewCtrl* viewCtrl = nullptr;
  Handle<BattleHero> boss;
  Handle<BattleHeroBindCam> camCom;
  float passTime = 0, bossCameraDuration = 0;
  bool isBossInfoShowed = false;
  Vec3 lightCacheEuler;
};
