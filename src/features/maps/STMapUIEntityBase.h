#pragma once
#include "features/sea_treasure/STBigMapPage.h"
#include "ui/pictures/GroupSpriteKit.h"

class STUnitBase;
struct TableSceneClient;

// The base of what marks a ship or a place on the chart of the sea treasure.
class STMapUIEntityBase : public Component {
 public:
  static constexpr Vec2 OffTheMap{10000, 10000};

  Ui<GroupSpriteKit> shipTextureKit{this, "shipTextureKit"};
  Handle<STBigMapPage> Owner;
  STUnitBase* Obj = nullptr;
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
