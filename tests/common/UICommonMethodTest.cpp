/*
 * Checks the helpers that work on laid-out UI: scrolling to a row, sizing a view, showing arrows,
 * keeping a bracket on one line and filling a list with reward icons. ScrollHelpers builds a real
 * canvas whose view is shorter than its content, and the tests let frames or time pass before they
 * read positions, since layout and scrolling take effect over time.
 */
#include "common/UICommonMethod.h"

#include "engine/layout/Canvas.h"
#include "engine/layout/Groups.h"
#include "engine/text/Text.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableItem.h"
#include "ui/icons/CommonIcon.h"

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
    content.SetAnchors({0, 1}, {1, 1});
    content.SetPivot({0, 1});
    content.SetSize({300, 1000});
    // Ten rows of 100 in a view of 300 leave 700 to scroll; row i starts 100 * i below the top.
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
  // The content hangs from its top edge, so its anchored y is the length that has moved out above
  // the view.
  float HiddenAbove() { return scroll->Content().Anchored().y; }
};
}

TEST_F(ScrollHelpers, BringAnItemIntoView) {
  // Row 1 covers 100 to 200 and is already in view, so nothing moves.
  UICommonMethod::ScrollToItem(*scroll, rows[1]);
  Advance(0.5);
  EXPECT_NEAR(HiddenAbove(), 0, 0.1f);
  // Row 5 ends at 600, and 600 - 300 leaves 300 hidden above.
  UICommonMethod::ScrollToItem(*scroll, [](const Node& row) { return row.Name() == "row5"; });
  Advance(0.5);
  EXPECT_NEAR(HiddenAbove(), 300, 0.1f);  // its end is the end of the view
  // Row 2 now lies above the view, so this time its start is aligned and 200 stays hidden.
  UICommonMethod::ScrollToItem(*scroll, rows[2]);
  Advance(0.5);
  EXPECT_NEAR(HiddenAbove(), 200, 0.1f);
}

TEST_F(ScrollHelpers, FitTheViewToItsRows) {
  auto& column = scroll->Content().node.Add<ColumnLayout>();
  column.SetSpacing(10);
  column.SetPadding({.top = 20, .bottom = 10});
  EXPECT_EQ(UICommonMethod::AutoAdjustScrollViewportSize(*scroll, 3), 300);
  // The spacing is counted for the last row too: 10 * (100 + 10) plus the padding of 20 and 10
  // makes 1130. With three, the view keeps its 300.
  EXPECT_EQ(UICommonMethod::AutoAdjustScrollViewportSize(*scroll, 10), 1130);
}

TEST_F(ScrollHelpers, ArrowsShowWhereThereIsMore) {
  const Node &before = MakeNode("arrow0", &scroll->node), &after = MakeNode("arrow1", &scroll->node);
  scroll->node.Add<ScrollArrowAutoSet>();
  Frames(1);
  EXPECT_FALSE(before.Active());
  EXPECT_TRUE(after.Active());
  // Position 0 is the lower end, so the arrows change places.
  scroll->SetPosition(Axis::Vertical, 0);
  Frames(1);
  EXPECT_TRUE(before.Active());
  EXPECT_FALSE(after.Active());
}

TEST_F(ScrollHelpers, KeepABracketOnOneLine) {
  auto& label = MakeNode("label", &scroll->node).Add<Text>();
  label.SetText("<b>Reward</b> (x 10)!");
  const auto keep = [&] { return UICommonMethod::KeepTrailingTextInSameLine(label, U"([", U")]"); };
  // One unit of spare width holds the whole text, so it is left alone; one unit too little would
  // break it inside the bracket.
  label.node.rect->SetSize({label.PreferredWidth() + 1, 100});
  EXPECT_FALSE(keep());
  label.node.rect->SetSize({label.PreferredWidth() - 1, 100});
  EXPECT_TRUE(keep());
  // The break goes in right before the bracket, and the tags stay as they are. With it in place a
  // further call changes nothing and returns false.
  EXPECT_EQ(label.GetText(), "<b>Reward</b> \n(x 10)!");
  EXPECT_FALSE(keep());
}

struct RewardLists : Paged {};

TEST_F(RewardLists, ShowAnIconForEachItem) {
  GivenTables();
  Node& content = MakeNode("content");
  // Any item of the loaded table will do, so the test doesn't depend on a particular id.
  const int id = (*tableItemDao.begin())->itemId;
  // The text lists two items, so a call adds two icons: keeping the old ones gives four, deleting
  // them leaves two.
  const auto show = [&](int count, CommonIcon* like, bool deleteOld) {
    UICommonMethod::SetCommonRewardList(fmt::format("1001,{},{};1001,{},1", id, count, id), content, like, deleteOld);
    Frames(1);
    return content.GetAllBelow<CommonIcon>();
  };
  const auto icons = show(3, nullptr, true);
  ASSERT_EQ(icons.size(), 2u);
  EXPECT_EQ(icons[0]->ID(), id);
  EXPECT_EQ(show(3, icons[0], false).size(), 4u);
  // The icon to copy is itself among the old ones that are deleted here, so it must serve as the
  // model before it goes.
  EXPECT_EQ(show(3, icons[0], true).size(), 2u);
  DestroyNow(&content);  // before the managers that its pictures came from
}
