#pragma once
#include <cstdint>
#include <string>

#include "base/maths/Vectors.h"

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

// What an object is made from. Each class has its own record on top of this one, next to it.
struct GameObjParam {
  explicit GameObjParam(SceneObjectType type) : ObjType(type) {}

  static int64_t GenerateGUID();  // for what the client makes itself: negative, as no server's is

  SceneObjectType ObjType;
  int64_t Guid = 0;
  std::string objectName;  // of its node
  std::string NickName;    // what the player reads; else that of its row
  Vec3 Position, Direction;
  int ModelId = 0;  // else that of its row
};

template <SceneObjectType Type>
struct GameObjParamOf : GameObjParam {
  GameObjParamOf() : GameObjParam(Type) {}
};
