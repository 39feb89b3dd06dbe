/*
 * Nests scroll views and checks which of them moves under a drag or a turn of the wheel that
 * starts over the innermost. Each list is made to move along one axis, and whether it has anything
 * to move is set by the size of its content against its own. The tests then read the answer from
 * IsDragging and from how far the content has shifted.
 */
#include "engine/layout/Canvas.h"
#include "engine/lists/ScrollView.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

// Lists in each other: each moves the way that it has more than it shows, wherever the finger or the wheel is.
namespace {
struct NestedListsTest : Play {
  Node& canvas = MakeNode("Canvas");
  NestedListsTest() { canvas.Add<Canvas>(); }

  // A content as large as the list leaves nothing to scroll; a larger one gives it the difference,
  // so 900 in a list of 300 leaves 600.
  ScrollView& List(Node& parent, Vec2 size, Vec2 contentSize, bool isAcross) {
    Node& node = MakeNode("list", &parent);
    node.rect->SetSize(size);
    node.Add<Image>();
    auto& list = node.Add<ScrollView>();
    Rect& content = *MakeNode("content", &node).rect;
    content.SetSize(contentSize);
    list.SetContent(content);
    list.SetHorizontal(isAcross);
    list.SetVertical(!isAcross);
    return list;
  }
  static Vec2 Place(ScrollView& list) { return list.Content().Anchored(); }
};
}

TEST_F(NestedListsTest, WhatARowHasNoUseForMovesTheListAroundIt) {
  // Each case gives the sizes, the step of the finger and who should answer. In the third, both
  // the list and the row have more to show, and the step of 50 across against 20 upright gives it
  // to the row.
  const struct {
    float listHeight, rowWidth;
    Vec2 way;
    bool movesList, movesRow;
  } cases[] = {
      {900, 300, {0, 50}, true, false},
      {900, 900, {0, 50}, true, false},
      {900, 900, {50, 20}, false, true},
      {300, 900, {0, 50}, false, false},  // nobody has more to show that way
  };
  for (const auto& [listHeight, rowWidth, way, movesList, movesRow] : cases) {
    SCOPED_TRACE(fmt::format("{} {} {}", listHeight, rowWidth, way.y));
    auto& list = List(canvas, {300, 300}, {300, listHeight}, false);
    // Has nothing to scroll, so an upright drag has to pass through two lists before it reaches
    // the outer one.
    auto& between = List(list.Content().node, {300, 100}, {300, 100}, false);
    auto& row = List(between.Content().node, {300, 100}, {rowWidth, 100}, true);
    Frames(1);
    const Vec2 from = CenterOf(row.node);
    Down(from);
    Move(from + way);
    EXPECT_EQ(list.IsDragging(), movesList);
    Move(from + way * 2);
    EXPECT_EQ(Place(list).y != 0, movesList);
    EXPECT_EQ(Place(row).x != 0, movesRow);
    Up(from + way * 2);
    EXPECT_FALSE(list.IsDragging() || between.IsDragging() || row.IsDragging());
    // Removed at once, or the lists of the next case would lie in the same place as these.
    DestroyNow(&list.node);
  }
}

TEST_F(NestedListsTest, AListIsDraggedOnWhenItsRowHasGone) {
  auto& list = List(canvas, {300, 300}, {300, 900}, false);
  auto& row = List(list.Content().node, {300, 100}, {300, 100}, true);
  Frames(1);
  const Vec2 from = CenterOf(row.node);
  Down(from);
  Move(from + Vec2{0, 20});
  Destroy(&row.node);
  // The row is gone after this frame, while the finger is still down.
  Frames(1);
  Move(from + Vec2{0, 60});
  // The finger went 20 before the row was destroyed and 40 after, so more than 30 shows that the
  // later move still counted.
  EXPECT_GT(Place(list).y, 30);
  Up(from + Vec2{0, 60});
  EXPECT_FALSE(list.IsDragging());
}

TEST_F(NestedListsTest, TheWheelGoesToTheListThatMovesItsWay) {
  for (const float listHeight : {900.f, 300.f}) {
    auto& list = List(canvas, {300, 300}, {300, listHeight}, false);
    auto& row = List(list.Content().node, {300, 100}, {900, 100}, true);
    Frames(1);
    // The pointer is over the row both times; only the height of the outer content decides who
    // turns.
    Wheel(CenterOf(row.node), -1);
    EXPECT_EQ(Place(list).y != 0, listHeight > 300);
    EXPECT_EQ(Place(row).x != 0, listHeight <= 300);  // there it has nothing else to turn
    DestroyNow(&list.node);
  }
}
