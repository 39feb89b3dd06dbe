#pragma once
#include <memory>
#include <vector>

#include "framework/core/Singleton_Plano.h"

struct ObjectData;

// Objects that bring forth others leave their records here, which come to life in the next frame.
class GameObjSpawnManager : public Singleton_Plano<GameObjSpawnManager> {
 public:
  void Spawn(std::shared_ptr<ObjectData> record) { waiting.push_back(std::move(record)); }
  void Update();
  void Clear() { waiting.clear(); }

 private:
  std::vector<std::shared_ptr<ObjectData>> waiting;
};
