#pragma once
#include "engine/layout/Groups.h"

// How a node that an outline has made stands in the FlowLayout above it.
class FlowItem : public LayoutElement {
 public:
  Setting<bool> hugs{this, "hugs"};        // in a column it is no wider than its contents
  Setting<bool> floats{this, "floats"};    // it stays where it was put, at the size of its contents
  Setting<bool> isFrame{this, "isFrame"};  // it comes and goes with its last child, a label or a picture
};

// Lets its children follow each other at the sizes that they want. Those that grow share what is left; hidden ones
// take no room.
class FlowLayout : public LayoutGroup {
 public:
  enum class Way {
    Column,
    Row,
    Grid,
    Stack,  // one above the other
    Free,   // code places them
    Held,   // its one child keeps its room, also while it is hidden or moved
  };

  Setting<Way> way{this, "way"};
  Setting<float> gap{this, "gap"};
  Setting<int> columns{this, "columns"};     // of a grid; 0: as many as fit
  Setting<bool> centers{this, "centers"};    // across its way, where it would stretch
  Setting<bool> takesAll{this, "takesAll"};  // also children that no outline has made
  Setting<bool> wraps{this, "wraps"};        // a row of copies, of which nobody knows how many there will be

  Wanted Wants(Axis axis) const override;
  void Place(Axis axis) override;

  static Vec2 NaturalSize(const Rect& rect);
  static void LayOut(Rect& rect);  // also one that is hidden or outside of every scene

 private:
  struct Child {
    Rect* rect;
    Wanted wants;
    bool stretches, hugs;
  };
  struct Cells {
    size_t count;  // in a row
    float width;
  };

  bool IsFull() const;  // a row that has to go on below itself
  bool IsAlong(Axis axis) const { return way == (axis == Axis::Horizontal ? Way::Row : Way::Column); }
  float Inside(Axis axis) const;
  std::vector<Child> Children(Axis axis) const;
  void PlaceAlong(Axis axis);
  void PlaceAcross(Axis axis);
  void FitFloating(Axis axis);
  void FollowFramed();

  Cells GridCells(const std::vector<Child>& children) const;
  std::vector<float> GridRows(const std::vector<Child>& children, size_t count) const;
  Wanted GridWants(Axis axis) const;
  void PlaceGrid(Axis axis);
};
