#pragma once
#include "engine/layout/Groups.h"
#include "engine/lists/ScrollView.h"
#include "ui/lists/B3LoopScrollPrefabSource.h"
#include "ui/lists/LoopScrollBars.h"

// What all loop lists share. The content's children are the cells in view and a margin, in the order of their items,
// placed by the content's own layout group: so rows may differ in height or be the lines of a grid. Rows come and go at
// both ends, and the content is moved by their size so that nothing is seen to jump.
class LoopScrollCore : public ScrollView, public LayoutSource {
 public:
  using MovementType = Movement;

  int totalCount = 0;                                  // below 0: without end
  Setting<float> threshold{this, "threshold", 100.f};  // how far beyond the view a row is kept; grows with the rows
  Setting<bool> reverseDirection{this, "reverseDirection"};  // the content hangs from its far end
  Setting<float> flexibleWidth{this, "flexibleWidth", -1.f};
  Event<Vec2>& onValueChanged = onChange;
  LoopScrollBars bars{*this};
  B3LoopScrollPrefabSource prefabSource;

  // The class of rows, for lists whose template has none.
  template <class Row>
  void RowsAre() {
    RowsAre(ClassInfo::Of<Row>());
  }
  void RowsAre(ClassInfo& row);

  int ItemTypeStart() const { return itemTypeStart; }  // the index that the first cell shows
  int ItemTypeEnd() const { return itemTypeEnd; }      // one more than that of the last
  const std::vector<Node*>& Cells();
  void RefreshCells();  // fills the cells again, and drops those without an item; new ones come with the next frame

  float ContentSpacing();
  int ContentConstraintCount();  // cells in a row
  bool ContentBoundSmallThanView() { return GetDimension(ContentBox().Size()) <= ViewSize(); }
  bool ScrollingNeeded(Axis axis);

  // Estimated from the rows that are there. Both run from 0 at the first item to 1 at the last, so a vertical bar
  // stands on its head; 0.5 without cells.
  Vec2 Position() override;
  void SetPosition(Axis axis, float value) override;
  using ScrollView::SetPosition;

  Wanted Wants(Axis axis) const override { return {-1, -1, axis == Axis::Horizontal ? *flexibleWidth : -1}; }
  int Priority() const override { return -1; }
  void OnCreate() override;
  void OnEnable() override;
  void OnLateFrame() override;

 protected:
  explicit LoopScrollCore(Axis axis);

  virtual Node* TakeCell(int index) = 0;  // none, if there is nothing to make it from
  virtual void BindCell(Node& cell, int index) = 0;
  virtual void ReturnCell(Node& cell) = 0;

  // Each answers the size of the row, or 0 if there was none.
  float NewItemAtStart(bool keepsPlace = true);
  float NewItemAtEnd();
  float DeleteItemAtStart();
  float DeleteItemAtEnd();
  void StartOver(int index);  // no cell, no movement: the next row begins or ends at this index
  float Fill(float size, bool backwards, bool keepsPlace = true);  // with rows, as far as there are some; how far
  void SetOffset(float value);                                     // of the content, along the list
  void UpdateItems() override;
  float PartHeld() const override;

  // Hidden rows cannot be measured. While the list is hidden this answers true and keeps `then` for later.
  bool WaitsToBeShown(Callback<void()> then);
  void StopWaiting() { whenShown = nullptr; }

  GridLayout* Grid() { return Content().node.Get<GridLayout>(); }
  float GetDimension(Vec2 vector) const { return vector[static_cast<int>(axis)]; }
  Vec2 GetVector(float value) const { return axis == Axis::Vertical ? Vec2{0, value} : Vec2{-value, 0}; }
  float GetSize(const Node& cell);  // with the spacing
  float ViewSize() const { return GetDimension(ViewArea().Size()); }

  const Axis axis;
  int itemTypeStart = 0, itemTypeEnd = 0;
  bool m_LockedUpdateItems = false;

 private:
  struct Estimate {
    float passed, range, cell;  // before the view, all that can be passed, and of one item
  };

  void SetUpPool();
  bool HasItem(int index) const { return totalCount < 0 || (index >= 0 && index < totalCount); }
  int CellCount() const { return itemTypeEnd - itemTypeStart; }
  Node* InstantiateNextItem(int index);
  float RowSize(int firstCell, int count);
  void ReturnCells(int firstCell, int count);
  bool UpdateRows();
  float Grown(float rowSize);
  Estimate EstimateAlong(Axis along);
  void Leap(float distance);

  Maybe<Node> loopItem{this, "loopItem"}, itemPoolRoot{this, "itemPoolRoot"};
  Callback<void()> whenShown;
  bool hasPool = false;
  int m_ContentConstraintCount = 0;
  int changing = 0;  // while rows come or go: what fills them may ask the list for its position
};
