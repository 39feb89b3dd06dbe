/*
 * Keeps what a map icon stands for and turns places in the scene into places on the chart, for
 * which SetOwner must have been called first.
 */
#include "features/sea_treasure/STMapUIEntityBase.h"

#include "features/sea_treasure/STBigMapPage.h"

void STMapUIEntityBase::SetOwner(STBigMapPage& owner, const Rect& entityRoot, const TableSceneClient* sceneClientData) {
  Owner = &owner;
  _cachedEntityRootRectTran = &entityRoot;
  _cachedSceneClientData = sceneClientData;
}

void STMapUIEntityBase::SetData(STUnitBase* unit) {
  Obj = unit;
  IsUnused = false;
}

Vec2 STMapUIEntityBase::WorldPosToMapUIPos(const Vec3& worldPosition) const {
  if (!_cachedSceneClientData || !Owner || !_cachedEntityRootRectTran || Owner->mapSizeX <= 0) return OffTheMap;
  // The width sets the scale for both axes. A chart 1223 wide for a scene of 122.3 gives 10 per
  // unit, so x = 3 lands at 5 + 30 = 35.
  const float factor = _cachedEntityRootRectTran->Size().x / Owner->mapSizeX;
  return Vec2{Owner->bigmapScaleX, Owner->bigmapScaleY} + Vec2{worldPosition.x, worldPosition.z} * factor;
}
