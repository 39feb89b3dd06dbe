/*
 * Describes where a trip can lead, with one struct for each kind of target and factories that
 * return them as shared pointers. The type tag in the base selects the resolver, which casts back
 * to the struct that belongs to it. Targets are shared and mutable: the resolver stores chosen
 * GUIDs and areas in them, and the trip compares targets by pointer to tell whether it is still
 * the same one.
 */
#pragma once
#include <memory>

#include "base/maths/Vectors.h"
#include "scene/auto_path/AutoPathConsts.h"

// The order carries meaning. The resolver table is indexed by these values, and `ToString` writes
// the fallback area from `Npc` onwards. A new kind needs its resolver at the same position.
enum class AutoPathTargetType {
  Point,
  SceneArea,
  TransferPoint,
  Npc,
  Monster,
  Resource,
  InteractiveObj,
  GenericGameObj
};

// Where the player wants to go, in the terms of the feature that asks. It is looked for anew at each step of its trip,
// and remembers the object or the area that was chosen for it.
struct AutoPathTarget {
  // The tag must name the struct that is really built, since the resolver chosen by it casts to
  // that struct and throws on a mismatch.
  explicit AutoPathTarget(AutoPathTargetType type) : type(type) {}
  virtual ~AutoPathTarget() = default;
  std::string ToString() const;

  AutoPathTargetType type;
  int fallbackSceneAreaId = AutoPathConsts::InvalidTableId;  // where the target itself can't be found
  int lineId = AutoPathConsts::InvalidTableId;               // below 1: any

 private:
  virtual std::string FieldsText() const = 0;
};

// Ties the tag to the struct at compile time, so that a target can't be built with the tag of
// another kind.
template <AutoPathTargetType Type>
struct AutoPathTargetOf : AutoPathTarget {
  AutoPathTargetOf() : AutoPathTarget(Type) {}
};

struct AutoPathTarget_Point : AutoPathTargetOf<AutoPathTargetType::Point> {
  int sceneId = 0;
  Vec3 position;
  std::string FieldsText() const override;
};

struct AutoPathTarget_SceneArea : AutoPathTargetOf<AutoPathTargetType::SceneArea> {
  int sceneAreaId = 0;
  std::string FieldsText() const override;
};

struct AutoPathTarget_TransferPoint : AutoPathTargetOf<AutoPathTargetType::TransferPoint> {
  int transferId = 0;
  std::string FieldsText() const override;
};

struct AutoPathTarget_Npc : AutoPathTargetOf<AutoPathTargetType::Npc> {
  int npcId = 0;
  std::string FieldsText() const override;
};

struct AutoPathTarget_Monster : AutoPathTargetOf<AutoPathTargetType::Monster> {
  // Must equal the player's scene before a monster is searched for.
  int sceneId = AutoPathConsts::InvalidTableId;
  int monsterId = AutoPathConsts::InvalidTableId;  // -1: any
  // Filled in or replaced by the resolver when it chooses a monster, then kept for as long as that
  // one can be found.
  int64_t monsterGuid = AutoPathConsts::InvalidGameObjGuid;
  std::string FieldsText() const override;
};

struct AutoPathTarget_Resource : AutoPathTargetOf<AutoPathTargetType::Resource> {
  int resourceId = AutoPathConsts::InvalidTableId;
  int resourceDetailId = AutoPathConsts::InvalidTableId;  // -1: any
  // Kept by the resolver in the same way as a monster's GUID.
  int64_t resourceGuid = AutoPathConsts::InvalidGameObjGuid;
  std::string FieldsText() const override;
};

struct AutoPathTarget_InteractiveObj : AutoPathTargetOf<AutoPathTargetType::InteractiveObj> {
  int interactiveObjId = 0, interactiveObjDetailId = 0;
  std::string FieldsText() const override;
};

struct AutoPathTarget_GenericGameObj : AutoPathTargetOf<AutoPathTargetType::GenericGameObj> {
  int64_t objGuid = 0;
  bool wasOutOfSight = false;  // the last step led only to its fallback area
  std::string FieldsText() const override;
};

namespace AutoPathTargets {
std::shared_ptr<AutoPathTarget> FromPoint(int sceneId, Vec3 position);
std::shared_ptr<AutoPathTarget> FromPoint(int sceneId, int lineId, Vec3 position);
std::shared_ptr<AutoPathTarget> FromSceneArea(int sceneAreaId);
std::shared_ptr<AutoPathTarget> FromTransferPoint(int transferId);
std::shared_ptr<AutoPathTarget> FromNpc(int npcId);
// A single argument is a GUID. A plain `int` would widen to one without notice, so a table id has
// to come with its area.
std::shared_ptr<AutoPathTarget> FromMonster(int64_t monsterGuid);
std::shared_ptr<AutoPathTarget> FromMonster(int monsterId, int sceneAreaId);
std::shared_ptr<AutoPathTarget> FromResource(int resourceId, int resourceDetailId, int sceneAreaId);
std::shared_ptr<AutoPathTarget> FromResource(int64_t resourceGuid, int fallbackSceneAreaId);
std::shared_ptr<AutoPathTarget> FromInteractiveObj(int interactiveObjId, int interactiveObjDetailId,
                                                   int fallbackSceneAreaId);
// With the default fallback area, the target leads nowhere while its object is out of sight.
std::shared_ptr<AutoPathTarget> FromGenericGameObj(int64_t objGuid, int fallbackSceneAreaId = -1, int lineId = -1);
}
