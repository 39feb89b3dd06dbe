#pragma once
#include <memory>
#include <string>

#include "base/Object.h"
#include "scene/objects/States.h"

enum class SceneObjectType {
  Player = 1,
  Monster,
  Npc,
  Trans,
  Resources,
  Island,
  InteractiveObj,
  Ship,
  KraMonster,
  KraPlayer,
  SuccorRobot,
  TeamBoss,
  CopyBox = 102,
  Door,
  SceneStaticObj,
  DamageArea,
  DamageAreaSpawn,
  ScanningUnit,
  UnionStronger,
};

// Anything that stands or moves in a scene. Its manager owns it; others hold a Handle.
class GameObj : public Object {
 public:
  explicit GameObj(SceneObjectType type) : ObjType(type) {}

  const SceneObjectType ObjType;
  int64_t GUID = 0;
  std::string ObjName;
  Vec3 Position, Direction;
  bool SelfVisible = true;
  std::shared_ptr<FollowStateData> followCacheAfterTransferJump;  // taken up when the jump ends

  bool IsHostPlayer() const;  // the player's own

  bool InState(int64_t anyOf) const { return states & anyOf; }
  void AddState(StateTypeDef stateType, std::shared_ptr<StateDataBase> data = nullptr);
  void StopState(StateTypeDef stateType) { states &= ~stateType; }

 private:
  int64_t states = 0;
};
