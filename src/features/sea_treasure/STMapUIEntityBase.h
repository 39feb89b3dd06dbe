#pragma once
#include "features/sea_treasure/units/STUnitBase.h"
#include "ui/pictures/GroupSpriteKit.h"

class STBigMapPage;
struct TableSceneClient;

// The base of what marks a ship or a place on the chart of the sea treasure.
class STMapUIEntityBase : public Component {
 public:
  static constexpr Vec2 OffTheMap{10000, 10000};

  Ui<GroupSpriteKit> shipTextureKit{this, "shipTextureKit"};
  Handle<STBigMapPage> Owner;
  Handle<STUnitBase> Obj;
  bool IsUnused = true;

  virtual void Init() {}
  void SetOwner(STBigMapPage& owner, const Rect& entityRoot, const TableSceneClient* sceneClientData);
  virtual void SetData(STUnitBase* unit);
  void MarkUnused() { IsUnused = true; }
  Vec2 WorldPosToMapUIPos(const Vec3& worldPosition) const;

 private:
  Handle<const Rect> _cachedEntityRootRectTran;
  const TableSceneClient* _cachedSceneClientData = nullptr;
};
