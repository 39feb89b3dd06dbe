/*
 * Answers three questions about an auto-path target: which object it stands for, where to stand,
 * and in which scene area its route ends. `For` picks a resolver by target type, and `ResolverOf`
 * casts the target to its concrete struct and hands it to the subclass. Subclasses for things in
 * the scene ask a manager for a live object and turn to the tables, or to the target's fallback
 * area, for the rest. The resolvers hold no state. A choice that must last is written into the
 * target, so resolving can change it.
 */
#include "queries/TableSceneBlo.h"
#include "queries/TableSceneTransformTableBlo.h"
#include "scene/auto_path/AutoPathHelper.h"
#include "scene/auto_path/AutoPathTargetResolver.h"
#include "scene/objects/GameInteractiveObjManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePickManager.h"
#include "scene/objects/GameTpManager.h"
#include "tables/TableSceneInteractiveObj.h"

namespace {
using AutoPathConsts::InvalidGameObjGuid;
using AutoPathConsts::InvalidTableId;
using Destination = std::optional<ScenePosition>;

const TableSceneArea* FallbackAreaOf(const AutoPathTarget& target) {
  return TableSceneBlo::GetTableSceneAreaById(target.fallbackSceneAreaId);
}

// Takes any table row with a `sceneId` and a `positionId`. A null row gives a null area, so a
// lookup can be passed in unchecked.
const TableSceneArea* AreaOfRow(const auto* row) {
  return row ? TableSceneBlo::GetTableSceneArea(row->sceneId, row->positionId) : nullptr;
}

int IdOfArea(const TableSceneArea* area) { return area ? area->id : InvalidTableId; }

// The nearest area from which the object can be walked to, or else `other`.
int AreaAround(const GameObj* object, int other) {
  if (!object) return other;
  // The scene is the player's, not one asked of the object, so this fits only objects in the scene
  // where the player is now.
  const int sceneId = AutoPathHelper::GetPlayerCurrentScenePosition().sceneId;
  const int nearest = AutoPathManager::GetNearestAutoPathableSceneAreaId(sceneId, object->RealPosition());
  return nearest == InvalidTableId ? other : nearest;
}

// Nobody walks into the belly of a great beast, nor does a ship sail into another.
float DistanceToKeep(const GameObj* object, float usual) {
  // Null is allowed: the type is then value-initialised and the girth below counts as 0.
  const auto type = object ? object->ObjType : SceneObjectType();
  if (type == SceneObjectType::KraMonster || type == SceneObjectType::KraPlayer)
    return AutoPathConsts::DistanceBetweenShips;
  const auto girth = [](const GameObj* each) {
    const auto* body = dynamic_cast<const VisualObj*>(each);
    return body ? body->Girth() : 0;
  };
  // Girth is measured against the default seek radius, not against `usual`. If a beast of girth 6
  // exceeds that radius and the player's girth is 0.5, the distance is 6.5. A smaller monster
  // keeps `usual`, even where that is 0.
  const bool isGreat = girth(object) > AutoPathConsts::DefaultSeekRadiusForGameObj;
  return isGreat ? girth(object) + girth(GameObjManager::GetHostPlayer()) : usual;
}

// The resolver of one kind of target says three things of it.
template <class Target>
class ResolverOf : public AutoPathTargetResolver {
 protected:
  // Kinds of target that stand for no object leave this as it is and so have no GUID. The target
  // is not const, because an override may note its choice in it.
  virtual GameObj* FindObject(Target&) const { return nullptr; }
  virtual Destination FindDestination(Target& target) const = 0;
  virtual int FindSceneAreaId(Target& target) const = 0;  // -1: none

 private:
  // Left open to overriding, unlike the two below, since a target may know its GUID without a
  // search. The cast to a reference throws `std::bad_cast` if the target is not a `Target`, so the
  // resolver must come from the target's own type.
  std::optional<int64_t> TryResolveGuid(AutoPathTarget& target) const override {
    const GameObj* object = FindObject(dynamic_cast<Target&>(target));
    return object ? std::optional(object->GUID) : std::nullopt;
  }
  Destination TryResolveDestination(AutoPathTarget& target) const final {
    return FindDestination(dynamic_cast<Target&>(target));
  }
  // Subclasses deal in plain ids, and `InvalidTableId` becomes an empty optional only here.
  std::optional<int> TryResolveNearestSceneAreaId(AutoPathTarget& target) const final {
    const int id = FindSceneAreaId(dynamic_cast<Target&>(target));
    return id == InvalidTableId ? std::nullopt : std::optional(id);
  }
};

class AutoPathTargetResolver_Point final : public ResolverOf<AutoPathTarget_Point> {
  Destination FindDestination(AutoPathTarget_Point& target) const override {
    // `seekRadius` stays 0, so the player is sent to the point itself.
    return ScenePosition{target.sceneId, target.lineId, target.position};
  }
  int FindSceneAreaId(AutoPathTarget_Point& target) const override {
    const int nearest = AutoPathManager::GetNearestAutoPathableSceneAreaId(target.sceneId, target.position);
    // Remembered in the target, so that a later call which finds no area nearby still ends at this
    // one. The scene's default area below is the last resort and is not remembered.
    if (nearest != InvalidTableId) target.fallbackSceneAreaId = nearest;
    if (target.fallbackSceneAreaId != InvalidTableId) return target.fallbackSceneAreaId;
    return IdOfArea(TableSceneBlo::GetDefaultSceneAreaOfScene(target.sceneId));
  }
};

class AutoPathTargetResolver_SceneArea final : public ResolverOf<AutoPathTarget_SceneArea> {
  Destination FindDestination(AutoPathTarget_SceneArea& target) const override {
    const auto* area = TableSceneBlo::GetTableSceneAreaById(target.sceneAreaId);
    // The line is 0, which means any, and the centre has height 0.
    return area ? Destination({area->sceneId, 0, CenterOfArea(*area)}) : std::nullopt;
  }
  int FindSceneAreaId(AutoPathTarget_SceneArea& target) const override { return target.sceneAreaId; }
};

class AutoPathTargetResolver_TransformPoint final : public ResolverOf<AutoPathTarget_TransferPoint> {
  GameObj* FindObject(AutoPathTarget_TransferPoint& target) const override {
    return GameTpManager::Instance().FindByTransferId(target.transferId);
  }
  Destination FindDestination(AutoPathTarget_TransferPoint& target) const override {
    const auto* area = AreaOf(target);
    // The table must know an area, even when the point is in sight. The radius is 0 because a
    // transfer point works only for a player who stands on it.
    return area ? TryResolveDestinationAutoFallback(FindObject(target), area, {.seekRadius = 0}) : std::nullopt;
  }
  int FindSceneAreaId(AutoPathTarget_TransferPoint& target) const override {
    return AreaAround(FindObject(target), IdOfArea(AreaOf(target)));
  }
  static const TableSceneArea* AreaOf(const AutoPathTarget_TransferPoint& target) {
    return AreaOfRow(TableSceneTransformTableBlo::GetPointDataById(target.transferId));
  }
};

class AutoPathTargetResolver_Npc final : public ResolverOf<AutoPathTarget_Npc> {
  GameObj* FindObject(AutoPathTarget_Npc& target) const override {
    return GameNpcManager::Instance().FindNpcByNpcId(target.npcId);
  }
  Destination FindDestination(AutoPathTarget_Npc& target) const override {
    const auto* row = TableSceneBlo::GetTableSceneNpc(target.npcId);
    const auto* area = AreaOfRow(row);
    // Also guards the use of `row` below: an area was found only if there was a row.
    if (!area) return {};
    const auto flat = [](double x, double z) { return Vec3{static_cast<float>(x), 0, static_cast<float>(z)}; };
    return TryResolveDestinationAutoFallback(
        FindObject(target), area,
        {.direction = flat(row->directionX, row->directionZ), .offset = flat(row->seekOffsetX, row->seekOffsetZ)});
  }
  int FindSceneAreaId(AutoPathTarget_Npc& target) const override {
    return AreaAround(FindObject(target), IdOfArea(AreaOfRow(TableSceneBlo::GetTableSceneNpc(target.npcId))));
  }
};

// The object that a target has chosen stays its object. Once that one is gone, `choose` finds its successor.
template <class Manager>
GameObj* ChosenObject(int64_t& guid, const auto& choose) {
  // `guid` belongs to the target and is updated here. If object 7 is gone and `choose` finds 9,
  // the target holds 9 from then on. If it finds nothing, 7 stays and is tried first next time.
  GameObj* object = guid == InvalidGameObjGuid ? nullptr : Manager::Instance().FindObject(guid);
  if (!object) object = choose(Manager::Instance());
  if (object) guid = object->GUID;
  return object;
}

class AutoPathTargetResolver_Monster final : public ResolverOf<AutoPathTarget_Monster> {
  GameObj* FindObject(AutoPathTarget_Monster& target) const override {
    return ChosenObject<GameMonsterManager>(target.monsterGuid, [&](GameMonsterManager& monsters) -> GameObj* {
      constexpr int circle = 1;
      const auto* area = FallbackAreaOf(target);
      const int here = AutoPathHelper::GetPlayerCurrentScenePosition().sceneId;
      // The manager is searched around coordinates, which mean something only in their own scene.
      // So both the target and its area must lie in the player's present scene, or no monster is
      // chosen yet.
      if (!area || target.sceneId != here || area->sceneId != here) return nullptr;
      // Only a circle has its radius in the first parameter, and without parameters there is none
      // to read.
      if (area->type != circle || area->paramss.empty()) return nullptr;
      return monsters.FindRandomMonsterInRange(target.monsterId, CenterOfArea(*area), area->paramss[0]);
    });
  }
  Destination FindDestination(AutoPathTarget_Monster& target) const override {
    // Looked up once, so that the place and the distance to keep belong to the same monster.
    const GameObj* monster = FindObject(target);
    return TryResolveDestinationAutoFallback(monster, FallbackAreaOf(target),
                                             {.seekRadius = DistanceToKeep(monster, 0)});
  }
  int FindSceneAreaId(AutoPathTarget_Monster& target) const override {
    const GameObj* monster = FindObject(target);
    // A monster in sight with no walkable area near it gives none. The fallback area serves only
    // while no monster is found.
    return monster ? AreaAround(monster, InvalidTableId) : target.fallbackSceneAreaId;
  }
};

class AutoPathTargetResolver_Resource final : public ResolverOf<AutoPathTarget_Resource> {
  GameObj* FindObject(AutoPathTarget_Resource& target) const override {
    return ChosenObject<GamePickManager>(target.resourceGuid, [&](GamePickManager& resources) -> GameObj* {
      const auto* area = FallbackAreaOf(target);
      if (!area) return nullptr;
      // A radius of 0 counts as missing: parameters starting with 12 search within 12, while 0 or
      // an empty list means the default radius.
      const bool hasRadius = !area->paramss.empty() && area->paramss[0] != 0;
      const float radius = hasRadius ? area->paramss[0] : AutoPathConsts::DefaultSearchRadiusForGameObj;
      if (target.resourceDetailId != InvalidTableId) {
        return resources.FindRandomResByResDetailId(target.resourceDetailId, CenterOfArea(*area), radius);
      }
      // Not whatever happens to grow at the same coordinates of a scene on the way.
      const bool isThere = area->sceneId == AutoPathHelper::GetPlayerCurrentScenePosition().sceneId;
      return isThere ? resources.FindNearestResource(CenterOfArea(*area), radius) : nullptr;
    });
  }
  Destination FindDestination(AutoPathTarget_Resource& target) const override {
    // The static cast holds because `FindObject` gets its objects from `GamePickManager` alone.
    // Null stays null.
    const auto* resource = static_cast<const Resource*>(FindObject(target));
    const auto* row = resource ? TableSceneBlo::GetTableSceneResource(resource->resourceId) : nullptr;
    // A resource with a row uses the area of that row. The fallback area steps in when there is no
    // resource or no row.
    return TryResolveDestinationAutoFallback(resource, row ? AreaOfRow(row) : FallbackAreaOf(target), {});
  }
  int FindSceneAreaId(AutoPathTarget_Resource& target) const override {
    return AreaAround(FindObject(target), target.fallbackSceneAreaId);
  }
};

class AutoPathTargetResolver_InteractiveObj final : public ResolverOf<AutoPathTarget_InteractiveObj> {
  GameObj* FindObject(AutoPathTarget_InteractiveObj& target) const override {
    return GameInteractiveObjManager::Instance().FindFirstInteractiveObjByObjId(target.interactiveObjId);
  }
  Destination FindDestination(AutoPathTarget_InteractiveObj& target) const override {
    const auto* row = tableSceneInteractiveObjDao.GetById(target.interactiveObjId);
    // Without a row there is no destination, though `FindSceneAreaId` can still answer with the
    // fallback area.
    if (!row) return {};
    const auto* area = AreaOfRow(row) ? AreaOfRow(row) : FallbackAreaOf(target);
    return area ? TryResolveDestinationAutoFallback(FindObject(target), area, {}) : std::nullopt;
  }
  int FindSceneAreaId(AutoPathTarget_InteractiveObj& target) const override {
    const auto* area = AreaOfRow(tableSceneInteractiveObjDao.GetById(target.interactiveObjId));
    return AreaAround(FindObject(target), area ? area->id : target.fallbackSceneAreaId);
  }
};

class AutoPathTargetResolver_GenericGameObj final : public ResolverOf<AutoPathTarget_GenericGameObj> {
  std::optional<int64_t> TryResolveGuid(AutoPathTarget& target) const override {
    // Given back as it is, whether or not the object is in the scene.
    return dynamic_cast<AutoPathTarget_GenericGameObj&>(target).objGuid;
  }
  GameObj* FindObject(AutoPathTarget_GenericGameObj& target) const override {
    return GameObjManager::FindObjectScanAll(target.objGuid);
  }
  Destination FindDestination(AutoPathTarget_GenericGameObj& target) const override {
    const GameObj* object = FindObject(target);
    // Set anew at each call. `PlayerStateController::HasReached` reads it, so that coming to the
    // fallback area does not count as having arrived.
    target.wasOutOfSight = !object;
    const float distance = object ? DistanceToKeep(object, AutoPathConsts::DefaultSeekRadiusForGameObj) : 0;
    return TryResolveDestinationAutoFallback(object, FallbackAreaOf(target), {.seekRadius = distance});
  }
  int FindSceneAreaId(AutoPathTarget_GenericGameObj& target) const override {
    const GameObj* object = FindObject(target);
    return object ? AreaAround(object, InvalidTableId) : target.fallbackSceneAreaId;
  }
};

// One shared instance for each resolver class, which lives as long as the program. Being
// `constexpr`, it requires the resolvers to remain literal types.
template <class Resolver>
constexpr Resolver theResolver{};
}

const AutoPathTargetResolver* AutoPathTargetResolver::For(AutoPathTargetType type) {
  // Indexed by the enum's value, so the order must be that of `AutoPathTargetType`.
  static constexpr const AutoPathTargetResolver* byType[] = {
      &theResolver<AutoPathTargetResolver_Point>,          &theResolver<AutoPathTargetResolver_SceneArea>,
      &theResolver<AutoPathTargetResolver_TransformPoint>, &theResolver<AutoPathTargetResolver_Npc>,
      &theResolver<AutoPathTargetResolver_Monster>,        &theResolver<AutoPathTargetResolver_Resource>,
      &theResolver<AutoPathTargetResolver_InteractiveObj>, &theResolver<AutoPathTargetResolver_GenericGameObj>};
  // A negative value turns into a huge index, so it yields null just as one past the end does: 7
  // is the last entry, 8 gives null.
  const auto index = static_cast<size_t>(type);
  return index < std::size(byType) ? byType[index] : nullptr;
}
