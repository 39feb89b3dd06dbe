#pragma once
#include <map>

#include "base/Handle.h"
#include "framework/core/Singleton_Plano.h"

class GameObj;
class Node;

// Shows rows of TableSceneEffect on objects. An effect ends with its object at the latest.
class SceneEffectManager : public Singleton_Plano<SceneEffectManager> {
 public:
  int64_t PlayEffect(int effectId, GameObj& unit);  // 0 without such a row
  Node* GetEffect(int64_t id) const;
  void DestroyEffect(int64_t id);

 private:
  std::map<int64_t, Handle<Node>> effects;
  int64_t lastId = 0;
};
