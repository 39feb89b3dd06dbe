#pragma once
#include "base/Log.h"
#include "scene/objects/GameObj.h"

class Player : public GameObj {
 public:
  Player() : GameObj(SceneObjectType::Player) {}

  int fashionId = 0;
  bool isInSafeArea = true, isInFreedomArea = false, isInPveArea = false, isInPvpArea = false;

  void LoadDogzModel() { NOT_BUILT("the pets that follow a player"); }
};
