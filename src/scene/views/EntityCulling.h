#pragma once
#include <cstdint>
#include <span>
#include <vector>

class GameObj;
class GameObjManager;

// Decides which objects are near enough to be seen, and which players of a crowd.
class EntityCulling {
 public:
  void Update(std::span<GameObjManager* const> managers);

 private:
  void ThinCrowd();

  std::vector<std::pair<int64_t, GameObj*>> crowd;  // by their squared distance
};
