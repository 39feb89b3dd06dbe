#pragma once
#include "engine/layout/Rect.h"

enum class Axis { Horizontal, Vertical };

// How large something wants to be along an axis; -1 has no say.
struct Wanted {
  float min = -1, preferred = -1, flexible = -1;
};

// A component that has a say in its node's size: texts, pictures, groups.
class LayoutSource {
 public:
  virtual ~LayoutSource() = default;
  virtual Wanted Wants(Axis axis) const = 0;
  virtual int Priority() const { return 0; }  // the highest one that has a say wins; of equals, the larger size
};

// A component that places its node's children, or the node itself. First all widths, then all heights.
class LayoutControl {
 public:
  virtual ~LayoutControl() = default;
  virtual void Place(Axis axis) = 0;
};

Wanted SizeWanted(const Rect& rect, Axis axis);  // of all its sources, none below 0
inline float PreferredSize(const Rect& rect, Axis axis) { return SizeWanted(rect, axis).preferred; }

// Says what the node's size should be, whatever its contents are.
class LayoutElement : public Component, public LayoutSource {
 public:
  const Vec2& Min() const { return min; }
  const Vec2& Preferred() const { return preferred; }
  const Vec2& Flexible() const { return flexible; }
  void SetMin(Vec2 value) { Change(min, value); }
  void SetPreferred(Vec2 value) { Change(preferred, value); }
  void SetFlexible(Vec2 value) { Change(flexible, value); }
  bool Ignored() const { return ignored; }  // groups pass over the node
  void SetIgnored(bool value);

  Wanted Wants(Axis axis) const override;
  int Priority() const override { return 1; }
  void OnEnable() override;
  void OnDisable() override { OnEnable(); }

 private:
  void Change(Setting<Vec2>& setting, Vec2 value);
  Setting<Vec2> min{this, "min", {-1, -1}}, preferred{this, "preferred", {-1, -1}},
      flexible{this, "flexible", {-1, -1}};
  Setting<bool> ignored{this, "ignored"};
};
extern template ClassInfo& ClassInfo::Of<LayoutElement>();
