#include "features/sea_treasure/views/STPlayerShipEntity.h"

#include "base/Clock.h"
#include "base/Random.h"
#include "engine/templates/Class.h"
#include "features/sea_treasure/map/STCommonMethod.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "scene/navigation/PathUtil.h"

static const Class<STPlayerShipEntity> treasurePlayerShipEntityEntry{"STPlayerShipEntity"};

void STPlayerShipEntity::SetData(const Vec3& place) {
  UFShipEntity::SetData(SeaTreasureCtrl::Instance().GetShipId(), UFShipModelType::Normal);
  node.SetPosition(place);
  node.SetLocalEuler({0, Random::Float(0, 360), 0});
}

// Where no way leads there she has arrived at once.
void STPlayerShipEntity::SetShipStartMove(const Vec3& goal, Callback<void()> arrived) {
  OnArriveCallBack = std::move(arrived);
  resultPath.clear();
  pathIndex = 0;
  StartMove = true;
  PathUtil::Instance().FindPath(TInt3(node.Position()), TInt3(goal), resultPath);
}

void STPlayerShipEntity::OnFrame() {
  if (!StartMove) return UFShipEntity::OnFrame();  // she rides the water
  if (pathIndex >= resultPath.size()) return Arrive();
  const TInt3 corner = resultPath[pathIndex];
  const TInt3 next = STCommonMethod::MovePoint(TInt3(node.Position()), corner, moveSpeed, Clock::step, nearNode);
  if (next == corner) ++pathIndex;
  const Vec3 place(next), onWater{place.x, PathUtil::Instance().GetHeight(place).value_or(place.y), place.z};
  if (const Vec3 way = onWater - node.Position(); SqrLength(way) > 0) {
    node.SetRotation(RotateTowards(node.Rotation(), LookRotation(way), moveSpeed * 50 * Clock::step));
  }
  node.SetPosition(onWater);
}

void STPlayerShipEntity::Arrive() {
  StartMove = false;
  resultPath.clear();
  std::exchange(OnArriveCallBack, {})();
  SeaTreasureCtrl::SendShipPosition(node.Position());
}
