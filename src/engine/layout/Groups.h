#pragma once
#include "engine/layout/Alignment.h"
#include "engine/layout/LayoutSource.h"

struct Padding {
  float left = 0, right = 0, top = 0, bottom = 0;
  float Before(Axis axis) const { return axis == Axis::Horizontal ? left : top; }
  float After(Axis axis) const { return axis == Axis::Horizontal ? right : bottom; }
  bool operator==(const Padding&) const = default;
};

// Places the active children of its node.
class LayoutGroup : public Component, public LayoutSource, public LayoutControl {
 public:
  LayoutGroup();
  ~LayoutGroup() override;

  const ::Padding& Padding() const { return padding; }
  void SetPadding(const ::Padding& value) { Change(padding, value); }
  ::Alignment Alignment() const { return alignment; }
  void SetAlignment(::Alignment value) { Change(alignment, value); }

  void OnEnable() override { Mark(); }
  void OnDisable() override { Mark(); }

 protected:
  template <class T>
  void Change(Setting<T>& setting, std::type_identity_t<T> value) {
    setting = std::move(value);
    Mark();
  }
  void Mark();
  std::vector<Rect*> Members() const;       // in order, without those that layout ignores
  float Rest(Axis axis, float used) const;  // where the first child begins, by the alignment
  static void Put(Rect& child, Axis axis, float from, std::optional<float> size = {});  // from the left, from the top

 private:
  Setting<::Padding> padding{this, "padding"};
  Setting<::Alignment> alignment{this, "alignment", ::Alignment::UpperLeft};
};

// In a row or a column, `spacing` apart. Where it controls sizes, each child gets its minimum, then up to what it
// prefers, then a share of the rest by its flexible weight.
class LineLayout : public LayoutGroup {
 public:
  explicit LineLayout(Axis along) : along(along) {}
  float Spacing() const { return spacing; }
  void SetSpacing(float value) { Change(spacing, value); }
  bool ControlsWidth() const { return controlsWidth; }
  void SetControlsWidth(bool value) { Change(controlsWidth, value); }
  bool ControlsHeight() const { return controlsHeight; }
  void SetControlsHeight(bool value) { Change(controlsHeight, value); }

  Wanted Wants(Axis axis) const override;
  void Place(Axis axis) override;

 private:
  bool Controls(Axis axis) const { return axis == Axis::Horizontal ? controlsWidth : controlsHeight; }
  Wanted Of(const Rect& child, Axis axis) const;

  const Axis along;
  Setting<float> spacing{this, "spacing"};
  Setting<bool> controlsWidth{this, "controlsWidth"}, controlsHeight{this, "controlsHeight"};
};

class RowLayout : public LineLayout {
 public:
  RowLayout() : LineLayout(Axis::Horizontal) {}
};
extern template ClassInfo& ClassInfo::Of<RowLayout>();

class ColumnLayout : public LineLayout {
 public:
  ColumnLayout() : LineLayout(Axis::Vertical) {}
};
extern template ClassInfo& ClassInfo::Of<ColumnLayout>();

// Cells of one size, row after row.
class GridLayout : public LayoutGroup {
 public:
  enum class Constraint { Flexible, Columns, Rows };

  const Vec2& CellSize() const { return cellSize; }
  void SetCellSize(Vec2 value) { Change(cellSize, value); }
  const Vec2& Spacing() const { return spacing; }
  void SetSpacing(Vec2 value) { Change(spacing, value); }
  Constraint GetConstraint() const { return constraint; }
  void SetConstraint(Constraint value) { Change(constraint, value); }
  int Count() const { return count; }  // of columns or rows, if constrained
  void SetCount(int value) { Change(count, value); }
  void SetColumnsFirst(bool value) { Change(columnsFirst, value); }  // with fixed rows: column after column

  Wanted Wants(Axis axis) const override;
  void Place(Axis axis) override;

 private:
  int Columns(int members) const;

  Setting<Vec2> cellSize{this, "cellSize", {100, 100}}, spacing{this, "spacing"};
  Setting<Constraint> constraint{this, "constraint"};
  Setting<int> count{this, "count", 2};
  Setting<bool> columnsFirst{this, "columnsFirst"};
};
extern template ClassInfo& ClassInfo::Of<GridLayout>();

// Makes its own rectangle as large as its contents prefer.
class SizeFitter : public Component, public LayoutControl {
 public:
  enum class Fit { Free, Preferred };

  SizeFitter();
  ~SizeFitter() override;
  Fit Horizontal() const { return horizontal; }
  void SetHorizontal(Fit value);
  Fit Vertical() const { return vertical; }
  void SetVertical(Fit value);

  void Place(Axis axis) override;
  void OnEnable() override;

 private:
  Setting<Fit> horizontal{this, "horizontal"}, vertical{this, "vertical"};
};
extern template ClassInfo& ClassInfo::Of<SizeFitter>();
