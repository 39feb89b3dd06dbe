/*
 * Checks row, column and grid layouts, first against positions worked out by hand, then on random
 * trees. Children hang below one 400 x 300 rect, a frame or RebuildNow places them, and results
 * are read as distances from its top left corner. The random part asks that a second rebuild moves
 * nothing and that fitted groups enclose their active children exactly.
 */
#include "engine/layout/Groups.h"
#include "engine/layout/Rebuild.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

struct LayoutTest : Play {
  Node& top = MakeNode("top");
  LayoutTest() { top.Add<Rect>().SetSize({400, 300}); }

  // The default flexible of -1 asks for no share of the spare room.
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
  // Spare width is 400 - 30 padding - 20 spacing - 150 preferred = 200, split 1 to 3: b becomes
  // 100 wide and c 200.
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
  // Seven cells in three columns make three rows, so the fitter replaces the height of 300 by 170.
  // Cell 4 is the second in the second row.
  EXPECT_EQ(top.rect->Size().y, 3 * 50 + 2 * 10);
  EXPECT_NEAR(Left(*cells[4]), 110, 0.01);
  EXPECT_NEAR(Top(*cells[4]), 60, 0.01);

  const auto before = cells[6]->Corners();
  RebuildNow(*top.rect);
  EXPECT_EQ(before, cells[6]->Corners());
}

TEST_F(LayoutTest, WhatIsTooLongBeginsAtThePadding) {
  auto& column = top.Add<ColumnLayout>();
  column.SetPadding({0, 0, 7, 7});
  column.SetAlignment(Alignment::MiddleCenter);
  const Rect &first = Child({50, 200}), &second = Child({50, 200});
  Frames(1);
  // The contents need 414 of 300. Centred, the first would begin at 7 - 57 = -50; the overflow
  // must go to the bottom instead.
  EXPECT_NEAR(Top(first), 7, 0.01);
  EXPECT_NEAR(Top(second), 207, 0.01);
}

TEST_F(LayoutTest, APictureIsDrawnAnewWhenItsPivotMoves) {
  auto& image = top.Add<Image>();
  EXPECT_EQ(image.Shown()[0].corners[3].position, (Vec2{-200, -150}));
  top.rect->SetPivot({0, 0});
  // No frame runs in between, so this read must already see the new pivot. Corner 3 is the bottom
  // left here.
  EXPECT_EQ(image.Shown()[0].corners[3].position, (Vec2{0, 0}));
}

namespace {
// Groups in groups, with and without fitters, in any order of components.
struct Thicket {
  std::mt19937 random;
  std::vector<LayoutGroup*> fitted;

  // Uses the raw output of mt19937, which the standard fixes, so a seed does not depend on the
  // library's distributions. end must be above 0.
  int UpTo(int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); }
  float Length() { return static_cast<float>(UpTo(60)); }

  void Grow(Node& node, int depth, bool sizesItself = true) {
    node.rect->SetSize({40 + Length(), 40 + Length()});
    node.rect->SetPivot({static_cast<float>(UpTo(3)) / 2, static_cast<float>(UpTo(3)) / 2});
    if (depth == 0) {
      auto& element = node.Add<LayoutElement>();
      element.SetPreferred({Length(), Length()});
      element.SetFlexible({static_cast<float>(UpTo(3)) - 1, static_cast<float>(UpTo(3)) - 1});
      return;
    }
    const bool fits = sizesItself && UpTo(3) != 0, fitterFirst = UpTo(2);
    if (fits && fitterFirst) node.Add<SizeFitter>();
    LayoutGroup& group = AddGroup(node);
    group.SetPadding({Length(), Length(), Length(), Length()});
    group.SetAlignment(static_cast<Alignment>(UpTo(9)));
    const auto* line = dynamic_cast<LineLayout*>(&group);
    const bool controls = !line || line->ControlsWidth() || line->ControlsHeight();
    // A grid, or a line that controls either axis, sets sizes of its children, so they get no
    // fitter: two writers would contend for one size.
    for (int i = 1 + UpTo(4); i > 0; --i) Grow(MakeNode(fmt::format("child{}", i), &node), depth - 1, !controls);
    // One time in four the last child is switched off, but not an only child: the bounds taken in
    // the test need at least one active child.
    node.Children().back()->SetActive(UpTo(4) || node.Children().size() == 1);
    if (!fits) return;
    // Finds the fitter added before the group, or adds it now, after it.
    auto& fitter = node.GetOrAdd<SizeFitter>();
    fitter.SetHorizontal(SizeFitter::Fit::Preferred);
    fitter.SetVertical(SizeFitter::Fit::Preferred);
    fitted.push_back(&group);
  }

  LayoutGroup& AddGroup(Node& node) {
    if (UpTo(3) == 0) {
      auto& grid = node.Add<GridLayout>();
      grid.SetSpacing({Length(), Length()});
      grid.SetConstraint(static_cast<GridLayout::Constraint>(UpTo(3)));
      return grid;
    }
    LineLayout* line = UpTo(2) ? static_cast<LineLayout*>(&node.Add<RowLayout>()) : &node.Add<ColumnLayout>();
    line->SetSpacing(Length());
    line->SetControlsWidth(UpTo(2));
    line->SetControlsHeight(UpTo(2));
    return *line;
  }
};
}

TEST_F(LayoutTest, ASecondRebuildMovesNothingAndFittersHoldTheirContents) {
  for (unsigned seed = 0; seed < 300 && !HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    Node& root = MakeNode("root", &top);
    Thicket thicket{std::mt19937(seed), {}};
    thicket.Grow(root, 3);
    const auto corners = [&] {
      std::vector<Vec3> all;
      for (const Rect* rect : root.GetAllBelow<Rect>()) std::ranges::copy(rect->Corners(), std::back_inserter(all));
      return all;
    };
    RebuildNow(*root.rect);
    const auto before = corners();
    RebuildNow(*root.rect);
    const auto after = corners();
    for (size_t i = 0; i < before.size(); ++i) EXPECT_NEAR(Length(after[i] - before[i]), 0, 0.01) << i;

    for (const LayoutGroup* group : thicket.fitted) {
      if (!group->IsActive()) continue;
      // Starts inside out, so that the first active child sets both bounds.
      Vec2 min{1e6f, 1e6f}, max = -min;
      for (const Node* child : group->node.Children()) {
        if (!child->Active()) continue;
        const Vec2 low = group->node.ToLocal(child->rect->Corners()[0]).XY(),
                   high = group->node.ToLocal(child->rect->Corners()[2]).XY();
        min = {std::min(min.x, low.x), std::min(min.y, low.y)};
        max = {std::max(max.x, high.x), std::max(max.y, high.y)};
      }
      const Padding& padding = group->Padding();
      const Area area = group->node.rect->Area();
      // Fitted to its contents, a group has no spare room for the alignment to use. With left
      // padding 10 and the leftmost child at -15, the area must begin at -25.
      EXPECT_NEAR(min.x - padding.left, area.Min().x, 0.05) << Tree(group->node);
      EXPECT_NEAR(min.y - padding.bottom, area.Min().y, 0.05) << Tree(group->node);
      EXPECT_NEAR(max.x + padding.right, area.Max().x, 0.05) << Tree(group->node);
      EXPECT_NEAR(max.y + padding.top, area.Max().y, 0.05) << Tree(group->node);
    }
    DestroyNow(&root);
    Frames(1);
  }
}
