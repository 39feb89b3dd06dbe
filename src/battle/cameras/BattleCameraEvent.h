/*
 * Defines the closed set of messages that battle code can send to the camera. Each is a small
 * struct of its own, so the receiver can tell them apart by type, even where they carry no data. A
 * new message must also join the variant, or it cannot be pushed.
 */
#pragma once
#include <string>

#include "battle/cameras/DoSkillArgs.h"

class SkillCloseUpCamera;

// What the rounds tell their camera. Each rig heeds what it can.
//   PushCameraEvent(BattleCameraEvent::AddFocusObj{hero.GetModelItem()});
//   PushCameraEvent(BattleCameraEvent::Shake{release.shakeType});
namespace BattleCameraEvent {
struct PlaySceneCamera {
  std::string stateName;  // empty: it stops
};
struct DoSkillBegin {
  Vec3 standPosition;
  FightCampEnum camp;
};
struct DoSkill {
  DoSkillArgs args;
};
struct DoSkillDone {};
struct HeroActionDone {};
struct AddFocusObj {
  CameraItem item;
  float weight = 1;
};
struct RemoveFocusObj {
  int64_t uid;
};
struct ClearFocusObj {};
struct AddUnitDead {
  // Takes a model only, whereas AddFocusObj also accepts blocks and positions.
  ModelItem item;
};
struct RemoveUnitDead {
  int64_t uid;
};
struct ClearUnitDead {};
struct Shake {
  int shakeType;
};
struct CreateSpecialCamera {
  std::string camUrl;
};
struct PlaySkillCloseUp {
  // A plain pointer that owns nothing: the close-up has to outlive the handling of the event.
  SkillCloseUpCamera* closeUp;
};
struct EndSkillCloseUp {
  SkillCloseUpCamera* closeUp;
};

using OneOfThem = std::variant<PlaySceneCamera, DoSkillBegin, DoSkill, DoSkillDone, HeroActionDone, AddFocusObj,
                               RemoveFocusObj, ClearFocusObj, AddUnitDead, RemoveUnitDead, ClearUnitDead, Shake,
                               CreateSpecialCamera, PlaySkillCloseUp, EndSkillCloseUp>;
}
using BattleCameraEventEnum = BattleCameraEvent::OneOfThem;

// PushEvent does not look at the current state, so events arrive even while the entrance or the
// result is filming.
void PushCameraEvent(const BattleCameraEventEnum& event);  // into the rounds' state of the battle's rig
