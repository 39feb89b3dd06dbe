#pragma once
#include "scene/objects/CharacterObj.h"
#include "scene/objects/GameObjManager.h"

struct TableSceneDogz;

struct DogzParam : GameObjParamOf<SceneObjectType::SceneStaticObj> {
  Handle<GameObj> owner;
  const TableSceneDogz* row = nullptr;
};

// A pet: keeps to its place beside its owner, and is seen when the owner is.
class Dogz : public CharacterObj {
 public:
  using Param = DogzParam;
  void Init(const DogzParam& param);

 private:
  void Update(float seconds) override;
  Vec3 PlaceBesideOwner() const;
  void WalkTo(const Vec3& place, float speed);
  void PassTime(float seconds);

  Handle<GameObj> owner;
  const TableSceneDogz* row = nullptr;
  float idleTime = 0;
};

class GameDogzManager : public GameObjManagerOf<GameDogzManager, Dogz> {
 public:
  Dogz* CreateFor(GameObj& owner, int dogzId);  // none for an unknown one
};
