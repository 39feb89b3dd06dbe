#pragma once
#include "scene/level/ObjectData.h"
#include "scene/objects/CharacterObj.h"
#include "scene/objects/GameObjManager.h"

struct SceneStaticObjParam : GameObjParamOf<SceneObjectType::SceneStaticObj> {
  StaticUnitType staticType = StaticUnitType::StaticUnit;
  bool useOffset = false;  // its model has the scale of the record
  Vec3 offsetPos, offsetFarward, offsetScale = Vec3::one;
};

// A thing that only stands in a level, a place that can be tapped, or one where effects play.
class SceneStaticObj : public CharacterObj {
 public:
  using Param = SceneStaticObjParam;
  void Init(const SceneStaticObjParam& param);

  StaticUnitType GetUnitType() const { return staticType; }

 private:
  StaticUnitType staticType = StaticUnitType::StaticUnit;
};

class GameSceneStaticObjManager : public GameObjManagerOf<GameSceneStaticObjManager, SceneStaticObj> {};
