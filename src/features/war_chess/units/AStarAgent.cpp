/*
 * Moves a piece along a path found here or sent by the server. Both become a queue of positions
 * that `OnFrame` works off, unless a hero on a local path can teleport, which is a timed jump
 * instead. Either way ends in the hero's `OnHeroMoveEnd`, and so does an empty path. `SetData`
 * must come first, as it brings the hero and the speed.
 */
#include "features/war_chess/units/AStarAgent.h"

#include "base/Clock.h"
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "features/war_chess/units/WCBehaviourGrid.h"
#include "features/war_chess/units/WCUnitManager.h"
#include "features/war_chess/WarChessCopyManager.h"

template ClassInfo& ClassInfo::Of<AStarAgent>();

void AStarAgent::SetData(WCUnitHero& itsHero, float itsSpeed) {
  hero = itsHero;
  speed = itsSpeed;
}

void AStarAgent::MovePlayerFromPath(const AStarNodes& pathList) {
  if (pathList.empty()) return Stop();
  if (hero->IsCanTeleport()) {
    const auto steps = static_cast<float>(pathList.size());
    // The wait grows with the way: 0.6 seconds for one step, 0.8 for three, and 1 for anything
    // longer.
    Run(Teleport(WarChess().mapManager->GetGrid(*pathList.back()), steps <= 3 ? 0.1f * steps + 0.5f : 1));
    return;
  }
  WCGrids cells;
  for (const AStarNode* node : pathList) cells.push_back(WarChess().mapManager->GetGrid(*node));
  Walk(cells);
}

void AStarAgent::MoveFromServer(const std::vector<int>& gridIds) {
  WCGrids cells;
  for (const int id : gridIds) cells.push_back(WarChess().unitManager->GetGrid(id));
  // Ids without a cell give null, which `Walk` would follow.
  std::erase(cells, nullptr);
  if (cells.empty()) {
    Stop();
  } else {
    Walk(cells);
  }
}

void AStarAgent::Walk(const WCGrids& cells) {
  // A new way replaces what was left of the old one.
  moveQueue.clear();
  for (const WCUnitGrid* cell : cells) moveQueue.push_back(cell->position);
  isMoving = true;
  WarChessCameraInput::Instance().StartTweenFollow(&node);
}

Routine AStarAgent::Teleport(WCUnitGrid* destination, float seconds) {
  co_await Seconds(seconds);
  node.SetPosition(destination->position);
  WarChessCameraInput::Instance().FoucusToTarget(&destination->gridBehaviour->node);
  // The jump is on the board for a frame before the hero hears that the move is over.
  co_await NextFrame();
  hero->OnHeroMoveEnd();
}

void AStarAgent::Stop() {
  isMoving = false;
  moveQueue.clear();
  if (hero) hero->OnHeroMoveEnd();
}

// Each waypoint is reached exactly; the next one is approached from the next frame on.
void AStarAgent::OnFrame() {
  if (!isMoving || moveQueue.empty()) return;
  const Vec3 target = moveQueue.front();
  const float distance = Distance(target, node.Position()), step = TheClock().delta * speed;
  // At speed 10 and 0.02 seconds a step is 0.2: from 0.5 away the piece comes to 0.3, then 0.1,
  // and then lands on the target without overshooting.
  if (distance > step) return node.SetPosition(MoveTowards(node.Position(), target, step));
  node.SetPosition(target);
  moveQueue.pop_front();
  if (moveQueue.empty()) Stop();
}
