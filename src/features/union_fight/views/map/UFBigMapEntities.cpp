/*
 * Draws the marks of the big map: fortresses, ships and the legs of the own ship's way. The page
 * hands each mark its unit through SetData or SetLine, and these end in OnFrame, so a mark is
 * right at once and not a frame later. Ships and legs are placed again each frame through the
 * page's WorldPosToMapUIPos; a fortress keeps its place and redraws only when its row or camp
 * changes.
 */
#include "features/union_fight/views/map/UFBigMapEntities.h"

#include "engine/templates/Class.h"
#include "features/union_fight/units/UnionFightFortress.h"
#include "features/union_fight/units/UnionFightPlayer.h"
#include "features/union_fight/views/map/UFBigMapPage.h"
#include "features/union_fight/views/UnionFightFortressBehaviour.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"

static Class<UFBigMapEntity_Fortress> bigMapFortressEntry{"UFBigMapEntity_Fortress"};
static Class<UFBigMapEntity_Player> bigMapPlayerEntry{"UFBigMapEntity_Player"};
static Class<UFBigMapEntity_Route> bigMapRouteEntry{"UFBigMapEntity_Route"};

void UFBigMapEntityBase::PointAlong(Node& picture, const Vec3& direction, float pictureAngle) {
  // Without a direction there is no angle, so the picture keeps the one it has.
  if (direction.x == 0 && direction.z == 0) return;
  // An angle of 0 points right, and pictureAngle is where the picture points by itself. A
  // direction along +z is 90 degrees; a ship's picture, which points left, is therefore turned by
  // 90 - 180 = -90.
  picture.SetLocalEuler({0, 0, ToDegrees(std::atan2(direction.z, direction.x)) - pictureAngle});
}

void UFBigMapEntity_Fortress::SetData(const UFBigMapPage& map, UnionFightFortress& fortress) {
  constexpr Vec2 raised{0, 10};
  _fortressObj = fortress;
  // Matches no real row and camp, so the OnFrame below draws even if this mark showed the same
  // fortress before.
  drawn = {-1, -1};
  const auto* view = fortress.fortressBhr.Get();
  Place(view ? map.WorldPosToMapUIPos(view->GetPosition()) + (fortress.IsBase() ? Vec2() : raised)
             : UFBigMapPage::OffTheMap);
  OnFrame();
}

void UFBigMapEntity_Fortress::OnFrame() {
  if (!_fortressObj || !_fortressObj->fortressBhr) return;
  const std::pair shown{_fortressObj->dictId, std::to_underlying(_fortressObj->camp)};
  // Stores the new pair and compares the old one with it in one step.
  if (std::exchange(drawn, shown) != shown) Draw();
}

void UFBigMapEntity_Fortress::Draw() {
  const auto& fortress = *_fortressObj;
  shipTextureKit = UnionFightCommonMethod::GetFortressImageName(fortress.fortressType, fortress.camp, false);
  node.SetLocalScale(Vec3::one * UnionFightCommonMethod::GetFortressImageScale(fortress));
  // Only a base is turned the way it faces; other fortresses keep their picture upright.
  if (fortress.IsBase()) PointAlong(shipTextureKit->node, fortress.fortressBhr->GetDirection(), 0);
}

void UFBigMapEntity_Player::SetData(const UFBigMapPage& map, UnionFightPlayer& ship) {
  Owner = map;
  _playerObj = ship;
  shipTextureKit = UnionFightCommonMethod::GetMiniMapObjSpriteName(&ship);
  // Keeps a reused mark from standing at its former ship's place while the new one has no view
  // yet.
  Place(UFBigMapPage::OffTheMap);
  OnFrame();
}

void UFBigMapEntity_Player::OnFrame() {
  const auto* view = _playerObj ? _playerObj->playerBhr.Get() : nullptr;
  if (!view || !Owner) return;
  const bool isAfloat = !_playerObj->DisappearMiniMapIcon();
  shipTextureKit.SetActive(isAfloat);
  // A hidden ship is not moved, but the check runs each frame, so its mark returns by itself.
  if (!isAfloat) return;
  Place(Owner->WorldPosToMapUIPos(view->GetPosition()));
  PointAlong(shipTextureKit->node, view->GetDirection(), 180);
}

void UFBigMapEntity_Route::SetLine(const UFBigMapPage& map, UnionFightObjBehaviourBase* start,
                                   UnionFightObjBehaviourBase* end) {
  Owner = map;
  startUnit = start;
  endUnit = end;
  OnFrame();
}

void UFBigMapEntity_Route::OnFrame() {
  if (!Owner || !startUnit || !endUnit) return Place(UFBigMapPage::OffTheMap);
  const Vec2 from = Owner->WorldPosToMapUIPos(startUnit->GetPosition());
  // Both ends are in map units here. From (0, 0) to (30, 40) the line is placed at (15, 20), is 50
  // long and keeps its thickness.
  const Vec2 way = Owner->WorldPosToMapUIPos(endUnit->GetPosition()) - from;
  Place(from + way / 2);
  // PointAlong reads x and z, so the map's y has to go in as z.
  PointAlong(node, {way.x, 0, way.y}, 0);
  node.rect->SetSizeDelta({Length(way), node.rect->SizeDelta().y});
}
