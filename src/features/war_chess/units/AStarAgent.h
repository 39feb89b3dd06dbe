#pragma once
#include <deque>

#include "engine/nodes/Component.h"
#include "features/war_chess/board/AStarMap.h"

class WCUnitGrid;
class WCUnitHero;

// Walks a piece from cell to cell, or lets it vanish and appear at the end of its way.
class AStarAgent : public Component {
 public:
  void SetData(WCUnitHero& itsHero, float itsSpeed);
  void MovePlayerFromPath(const AStarNodes& pathList);
  void MoveFromServer(const std::vector<int>& gridIds);
  void Stop();
  bool IsMoving() const { return isMoving; }
  void OnFrame() override;

 private:
  void Walk(const std::vector<WCUnitGrid*>& cells);
  Routine Teleport(WCUnitGrid* destination, float seconds);

  Handle<WCUnitHero> hero;
  float speed = 0;
  bool isMoving = false;
  std::deque<Vec3> moveQueue;
};
extern template ClassInfo& ClassInfo::Of<AStarAgent>();
