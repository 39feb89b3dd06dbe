#include "scene/auto_path/AutoPathHelper.h"

#include "base/maths/Quat.h"
#include "base/Random.h"
#include "scene/objects/GameObjManager.h"
#include "scene/objects/Resource.h"
#include "scene/SceneManager.h"

static std::shared_ptr<AutoPathTarget> TargetOfObject(const GameObj& object) {
  using namespace AutoPathTargets;
  constexpr int none = AutoPathConsts::InvalidTableId;
  switch (object.ObjType) {
    case SceneObjectType::Monster: return FromMonster(object.GUID);
    case SceneObjectType::Npc: return FromNpc(object.TableId());
    case SceneObjectType::Trans: return FromTransferPoint(object.TableId());
    case SceneObjectType::InteractiveObj: return FromInteractiveObj(object.TableId(), none, none);
    case SceneObjectType::Resources: {
      // Without an area, only its guid finds a resource again.
      auto target = std::static_pointer_cast<AutoPathTarget_Resource>(FromResource(object.GUID, none));
      target->resourceId = static_cast<const Resource&>(object).resourceId;
      target->resourceDetailId = object.TableId();
      return target;
    }
    default: return FromGenericGameObj(object.GUID);
  }
}

void AutoPathHelper::PlayerAutoGotoTarget(std::shared_ptr<AutoPathTarget> target, AutoPathCallback resultCallback,
                                          const AutoPathRule& rule) {
  AutoPathManager::Instance().SetPlayerAutoPathTarget(std::move(target), std::move(resultCallback), rule);
}

void AutoPathHelper::PlayerAutoGotoGameObj(int64_t guid, AutoPathCallback resultCallback, const AutoPathRule& rule) {
  const GameObj* object = GameObjManager::FindObjectScanAll(guid);
  if (object) PlayerAutoGotoTarget(TargetOfObject(*object), std::move(resultCallback), rule);
}

Vec3 AutoPathHelper::GetPlayerCurrentPosition() {
  const GameObj* player = GameObjManager::GetHostPlayer();
  return player ? player->Position() : Vec3::zero;
}

ScenePosition AutoPathHelper::GetPlayerCurrentScenePosition() {
  const auto& scene = SceneManager::Instance().currentScene;
  const GameObj* player = GameObjManager::GetHostPlayer();
  if (!scene || !player) return {};
  return {scene->SceneID, scene->LineID, player->Position(), player->Direction()};
}

bool AutoPathHelper::IsPlayerCloseEnough(const Vec3& position) {
  return GroundDistance(GetPlayerCurrentPosition(), position) < AutoPathConsts::PlayerNearbyDistance;
}

AutoPathHelper::Stand AutoPathHelper::AdjustPosition(const Vec3& currPos, const Vec3& dstPos, const Vec3& dstDir,
                                                     float radius, bool random) {
  const Vec3 target = OnGround(dstPos);
  if (GroundDistance(currPos, target) < 1.5f * radius) {
    const Vec3 facing = Normalize(target - OnGround(currPos));
    return {target - facing * radius, facing};
  }
  const Vec3 offset = Quat::AngleAxis(random ? Random::Float(-60, 60) : 0, Vec3::up) * Normalize(dstDir) * radius;
  return {target + offset, -offset};
}

AutoPathHelper::Stand AutoPathHelper::AdjustPositionForPlayer(const Vec3& dstPos, const Vec3& dstDir, float radius,
                                                              bool random) {
  const GameObj* player = GameObjManager::GetHostPlayer();
  return player ? AdjustPosition(player->RealPosition(), dstPos, dstDir, radius, random) : Stand{};
}
