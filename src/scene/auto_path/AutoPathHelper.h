#pragma once
#include "scene/auto_path/AutoPathManager.h"

// How features send the player somewhere:
//   AutoPathHelper::PlayerAutoGotoTarget(AutoPathTargets::FromNpc(id), [](const AutoPathResult& result) { ... });
// The callback hears `Direct` on arrival and `Fail` where no way leads there; nothing if the trip is broken off.
namespace AutoPathHelper {
void PlayerAutoGotoTarget(std::shared_ptr<AutoPathTarget> target, AutoPathCallback resultCallback = {},
                          const AutoPathRule& rule = AutoPathRule::DefaultRule);
void PlayerAutoGotoGameObj(int64_t guid, AutoPathCallback resultCallback = {},
                           const AutoPathRule& rule = AutoPathRule::DefaultRule);  // nothing unless it is in the scene

// Zeros outside a scene.
Vec3 GetPlayerCurrentPosition();
ScenePosition GetPlayerCurrentScenePosition();
bool IsPlayerCloseEnough(const Vec3& position);

// Where to stop `radius` before a target: in front of it, but on one's own side if one is near already.
struct Stand {
  Vec3 position, direction;
};
Stand AdjustPosition(const Vec3& currPos, const Vec3& dstPos, const Vec3& dstDir, float radius, bool random);
Stand AdjustPositionForPlayer(const Vec3& dstPos, const Vec3& dstDir, float radius, bool random);
}
