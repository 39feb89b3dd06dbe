#pragma once
#include "engine/layout/Groups.h"

// Places the parts of a row that no template has placed: pictures, then texts, then what is pressed, line after line.
class BlankRow : public LayoutGroup {
 public:
  static float Dress(Node& row, float width);  // answers how high it must be
  Wanted Wants(Axis) const override { return {}; }
  void Place(Axis axis) override;

 private:
  struct Part {
    Rect* rect;
    int kind;
    float width;
    bool grows;
  };
  std::vector<std::vector<Part>> Lines(float width) const;
};
