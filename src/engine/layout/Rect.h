#pragma once
#include "engine/templates/Ui.h"

class Canvas;
class CanvasGroup;
class Graphic;
class Mask;

// Where a node lies in the UI: anchored to a part of its parent's rectangle, so that it moves and stretches with it.
// All properties are views of one state. Children of a node with a Rect get one of their own.
class Rect final : public Component {
 public:
  Rect();
  ~Rect() override;

  const Vec2& AnchorMin() const { return anchorMin; }
  const Vec2& AnchorMax() const { return anchorMax; }
  const Vec2& Pivot() const { return pivot; }
  const Vec2& SizeDelta() const { return sizeDelta; }
  const Vec2& Anchored() const { return anchored; }  // from the anchors to the pivot
  Vec3 Anchored3D() const;
  Vec2 OffsetMin() const { return *anchored - sizeDelta * *pivot; }
  Vec2 OffsetMax() const { return *anchored + sizeDelta * (Vec2::one - *pivot); }
  void SetPivot(Vec2 value) { Change(pivot, value); }
  void SetSizeDelta(Vec2 value) { Change(sizeDelta, value); }
  void SetAnchored(Vec2 value) { Change(anchored, value); }
  void SetAnchored3D(const Vec3& value);
  void SetOffsetMin(Vec2 value);
  void SetOffsetMax(Vec2 value);

  void SetAnchors(Vec2 min, Vec2 max);
  void Stretch();            // covers its parent, pivot in the middle
  void SetSize(Vec2 value);  // whatever the anchors are

  const Vec2& Size() const { return size; }
  ::Area Area() const { return {-size.x * pivot->x, -size.y * pivot->y, size.x, size.y}; }  // seen from the pivot
  std::array<Vec3, 4> Corners() const;  // in the world: bottom left, top left, top right, bottom right

  Vec2 FromWorld(const Vec3& point) const;  // a point of its plane, seen from the pivot

  // What else is on this node, for those who walk the UI every frame.
  Graphic* graphic = nullptr;
  Canvas* canvas = nullptr;
  CanvasGroup* group = nullptr;
  Mask* mask = nullptr;
  int controls = 0;  // components that lay out this rectangle or its children

  void Place(bool below = false);  // works size and position out anew; `below`: of all children too
  void Moved();                    // the node's local position was written

 private:
  void Change(Setting<Vec2>& setting, Vec2 value);
  Vec2 ParentSize() const;
  Vec2 Reference() const;  // what `anchored` counts from, in the parent's own coordinates

  Setting<Vec2> anchorMin{this, "anchorMin", {0.5f, 0.5f}}, anchorMax{this, "anchorMax", {0.5f, 0.5f}};
  Setting<Vec2> pivot{this, "pivot", {0.5f, 0.5f}};
  Setting<Vec2> sizeDelta{this, "sizeDelta", {100, 100}};
  Setting<Vec2> anchored{this, "anchored"};
  Vec2 size;
};
extern template ClassInfo& ClassInfo::Of<Rect>();
