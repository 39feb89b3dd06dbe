#pragma once
#include "engine/layout/Groups.h"

// Places the parts of a row that no template has placed: pictures, then texts, then what is pressed, line after line.
class BlankRow : public LayoutGroup {
 public:
  static float Dress(Node& row, float width);  // answers how high it must be
  // Gives the template of a list's rows their class, unless it has it. One that had nothing in it gets the parts of
  // that class, and the answer is how high it must be.
  static std::optional<float> Become(Node& row, ClassInfo& rowClass, float width);
  static void SetSize(Node& row, Vec2 size);  // for a layout group, which may make it wider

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
extern template ClassInfo& ClassInfo::Of<BlankRow>();
