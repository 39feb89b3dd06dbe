#include "engine/layout/Groups.h"
#include "engine/layout/Rebuild.h"
#include "kit/Play.h"

struct LayoutTest : Play {
  Node& top = MakeNode("top");
  LayoutTest() { top.Add<Rect>().SetSize({400, 300}); }

  Rect& Child(Vec2 size, Vec2 flexible = {-1, -1}) {
    Node& node = MakeNode("child", &top);
    node.rect->SetSize(size);
    auto& element = node.Add<LayoutElement>();
    element.SetPreferred(size);
    element.SetFlexible(flexible);
    return *node.rect;
  }
  float Left(const Rect& rect) { return rect.Corners()[1].x - top.rect->Corners()[1].x; }
  float Top(const Rect& rect) { return top.rect->Corners()[1].y - rect.Corners()[1].y; }
};

TEST_F(LayoutTest, ARowGivesTheRestByWeight) {
  auto& row = top.Add<RowLayout>();
  row.SetPadding({10, 20, 5, 5});
  row.SetSpacing(10);
  row.SetControlsWidth(true);
  const Rect &a = Child({50, 20}), &b = Child({50, 20}, {1, 0}), &c = Child({50, 20}, {3, 0});
  Frames(1);
  EXPECT_EQ(a.Size().x, 50);
  EXPECT_NEAR(b.Size().x, 50 + 200.f / 4, 0.01);
  EXPECT_NEAR(c.Size().x, 50 + 600.f / 4, 0.01);
  EXPECT_NEAR(Left(b), 10 + 50 + 10, 0.01);
  EXPECT_NEAR(Left(c) + c.Size().x, 380, 0.01);
  EXPECT_NEAR(Top(a), 5, 0.01);

  b.node.SetActive(false);  // does not count
  Frames(1);
  EXPECT_NEAR(Left(c), 70, 0.01);
}

TEST_F(LayoutTest, AGridWrapsAndItsFitterFollows) {
  auto& grid = top.Add<GridLayout>();
  grid.SetCellSize({100, 50});
  grid.SetSpacing({10, 10});
  grid.SetConstraint(GridLayout::Constraint::Columns);
  grid.SetCount(3);
  top.Add<SizeFitter>().SetVertical(SizeFitter::Fit::Preferred);
  std::vector<Rect*> cells;
  for (int i = 0; i < 7; ++i) cells.push_back(&Child({1, 1}));
  Frames(1);
  EXPECT_EQ(top.rect->Size().y, 3 * 50 + 2 * 10);
  EXPECT_NEAR(Left(*cells[4]), 110, 0.01);
  EXPECT_NEAR(Top(*cells[4]), 60, 0.01);

  const auto before = cells[6]->Corners();
  RebuildNow(*top.rect);
  EXPECT_EQ(before, cells[6]->Corners());
}
