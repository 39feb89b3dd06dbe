/*
 * Checks the scroll helpers on a real layout: a view 300 high over ten rows of 100. Items are
 * brought into view by the shortest way, the view is sized to a number of rows, and arrows show on
 * which side more is hidden. Layout, scrolling and arrows take effect with the frames, so each
 * test lets some pass before it looks.
 */
#include "framework/ui_helpers/UICommonMethod.h"

#include "engine/layout/Canvas.h"
#include "engine/layout/Groups.h"
#include "kit/Play.h"

namespace {
struct ScrollHelpers : Play {
  ScrollView* scroll = nullptr;
  std::vector<Node*> rows;

  void SetUp() override {
    Node& canvas = MakeNode("Canvas");
    canvas.Add<Canvas>();
    Node& node = MakeNode("scroll", &canvas);
    node.rect->SetSize({300, 300});
    Rect& content = *MakeNode("content", &node).rect;
    // Content and rows hang from the top, so moving the content up by some amount hides just that
    // much above the view.
    content.SetAnchors({0, 1}, {1, 1});
    content.SetPivot({0, 1});
    content.SetSize({300, 1000});
    for (int i = 0; i < 10; ++i) {
      Rect& row = *MakeNode(fmt::format("row{}", i), &content.node).rect;
      row.SetAnchors({0, 1}, {0, 1});
      row.SetPivot({0, 1});
      row.SetSize({300, 100});
      row.SetAnchored({0, -100.f * i});
      rows.push_back(&row.node);
    }
    scroll = &node.Add<ScrollView>();
    scroll->SetHorizontal(false);
    Frames(1);
  }
  float HiddenAbove() { return scroll->Content().Anchored().y; }
};
}

TEST_F(ScrollHelpers, BringAnItemIntoView) {
  // Row 1 is visible already, so nothing may move.
  UICommonMethod::ScrollToItem(*scroll, rows[1]);
  Advance(0.5);
  EXPECT_NEAR(HiddenAbove(), 0, 0.1f);
  UICommonMethod::ScrollToItem(*scroll, [](const Node& row) { return row.Name() == "row5"; });
  Advance(0.5);
  EXPECT_NEAR(HiddenAbove(), 300, 0.1f);  // its end is the end of the view
  UICommonMethod::ScrollToItem(*scroll, rows[2]);
  Advance(0.5);
  // Row 2 begins at 200, above the visible part from 300 to 600, so this time its start is brought
  // to the start of the view.
  EXPECT_NEAR(HiddenAbove(), 200, 0.1f);
}

TEST_F(ScrollHelpers, FitTheViewToItsRows) {
  auto& column = scroll->Content().node.Add<ColumnLayout>();
  column.SetSpacing(10);
  column.SetPadding({.top = 20, .bottom = 10});
  EXPECT_EQ(UICommonMethod::AutoAdjustScrollViewportSize(*scroll, 3), 300);
  EXPECT_EQ(UICommonMethod::AutoAdjustScrollViewportSize(*scroll, 10), 1130);
}

TEST_F(ScrollHelpers, ArrowsShowWhereThereIsMore) {
  const Node &before = MakeNode("arrow0", &scroll->node), &after = MakeNode("arrow1", &scroll->node);
  scroll->node.Add<ScrollArrowAutoSet>();
  Frames(1);
  EXPECT_FALSE(before.Active());
  EXPECT_TRUE(after.Active());
  // Position 0 is the lower end, so more rows remain only above.
  scroll->SetPosition(Axis::Vertical, 0);
  Frames(1);
  EXPECT_TRUE(before.Active());
  EXPECT_FALSE(after.Active());
}
