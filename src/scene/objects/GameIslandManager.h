#pragma once
#include "scene/objects/CharacterObj.h"
#include "scene/objects/GameObjManager.h"

struct IslandParam : GameObjParamOf<SceneObjectType::Island> {
  int islandId = 0;
};

// An island of the mysterious sea, as seen from a ship.
class Island : public CharacterObj {
 public:
  using Param = IslandParam;
  void Init(const IslandParam& param);
  int TableId() const override { return islandId; }

  int islandId = 0;
};

class GameIslandManager : public GameObjManagerOf<GameIslandManager, Island> {};
