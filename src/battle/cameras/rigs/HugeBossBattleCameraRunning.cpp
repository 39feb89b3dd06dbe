/*
 * Holds the arm at a set offset, angle and distance, and adds a sideways slide while a hero of the
 * left camp acts. PushEvent only records the slide's goal and the action's end; OnFrame steers the
 * arm from them and drops the slide once skillBackwardDelay has run out.
 */
#include "battle/cameras/rigs/HugeBossBattleCameraRunning.h"

#include "base/Clock.h"
#include "battle/cameras/rigs/HugeBossBattleCamera.h"
#include "engine/templates/Class.h"

static Class<HugeBossBattleCamera> hugeCameraEntry{"HugeBossBattleCamera"};
static Class<HugeBossBattleCameraRunning> hugeRunningEntry{"HugeBossBattleCameraRunning"};

void HugeBossBattleCameraRunning::Reset() {
  curTargetPos.reset();
  delayPassTime.reset();
  cameraAxis().SetLocalPosition(initOffset);
  cameraAxis().SetLocalEuler(initEuler);
  distanceAxis().SetLocalPosition({0, 0, defaultDistance});
  BattleCameraOnArm::Reset();
}

void HugeBossBattleCameraRunning::PushEvent(const BattleCameraEventEnum& event) {
  BattleCameraOnArm::PushEvent(event);
  const auto* begin = std::get_if<BattleCameraEvent::DoSkillBegin>(&event);
  if (begin && begin->camp == FightCampEnum::Left) curTargetPos = begin->standPosition;
  // Another end during the delay starts the count again.
  if (std::holds_alternative<BattleCameraEvent::HeroActionDone>(event)) delayPassTime = 0;
}

void HugeBossBattleCameraRunning::OnFrame() {
  if (delayPassTime && (*delayPassTime += TheClock().delta) >= skillBackwardDelay) {
    delayPassTime.reset();
    curTargetPos.reset();
  }
  // With initPos 1 and a hero standing at x 3, the goal lies 2 to the right of initOffset.
  FollowPosition(*initOffset + (curTargetPos ? SlideTo(*curTargetPos) : Vec3()));
  FollowRotation(initEuler);
  FollowDistance(defaultDistance);
  shakeAddition->Tick();
  closeUpAddition->Tick();
}
