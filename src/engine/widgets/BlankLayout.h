#pragma once
#include "engine/layout/Groups.h"
#include "engine/widgets/Graphic.h"

// Places the parts of a node that no template has placed: by their kind, in reading order, row after row, nothing on
// top of another. What does not fit becomes smaller.
class BlankLayout : public LayoutGroup {
 public:
  Wanted Wants(Axis axis) const override;
  void Place(Axis axis) override;
  void OnEnable() override;
  void OnDisable() override;

  Setting<bool> isBar{this, "isBar"};  // stands right below the titles of its page

  const Area& Used() const { return used; }  // the part of the rectangle that holds something
  static bool Places(const Node& part);
  static void Adopt(Node& parent);  // if none of its children was placed by somebody else

 private:
  struct Item {
    Rect* rect;
    Vec2 size, at;  // from the upper left corner
  };
  struct Arranged {
    std::vector<Item> items;
    Vec2 size;
  };
  Arranged Arrange(float width, float scale) const;
  Vec2 SizeOf(const Rect& part, float width, float scale) const;
  bool IsTop() const;
  Area OnScreen(const Area& area) const;
  Vec2 FreePlace(Vec2 size) const;

  float scale = 1;
  Area used;
};
extern template ClassInfo& ClassInfo::Of<BlankLayout>();

// Stands behind the parts of a blank page.
class BlankBackdrop : public Graphic {
 public:
  BlankBackdrop();
  void Fill(Quads& quads) override;
};
extern template ClassInfo& ClassInfo::Of<BlankBackdrop>();
