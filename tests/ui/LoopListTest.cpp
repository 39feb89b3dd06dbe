/*
 * Scrolls, fills, grows and empties lists that show many items with few cells, and reads the
 * outcome from the rows. Four pages differ only in the type of their list, and Show numbers the
 * rows so that a row's text is also its index. Seen gives the texts that a reader would see, while
 * ExpectInOrder also takes in the cells kept outside the view. New cells and layout come with the
 * frames, so the tests advance some before they look.
 */
#include <gmock/gmock.h>

#include "engine/drawing/Display.h"
#include "kit/game/Paged.h"
#include "ui/lists/B3LoopScrollEndTool.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/lists/LoopScrollRect.h"
#include "ui/lists/UGUIScrollView.h"
#include "ui/pages/QXPage.h"

using testing::Contains;
using testing::ElementsAre;

namespace {
struct LogRow : Component {
  Ui<Text> text{this, "text"};
  // Called with the values that a list's prefabParamentFunc returns for an index. The first must
  // hold a string.
  void ScrollCellContent(std::vector<Any> parameters) { text = parameters[0].Get<std::string>(); }
};
// Registers the method under its name, so that it can be found on a row without knowing the type.
Class<LogRow> logRow{"LogRow", {{"ScrollCellContent", &LogRow::ScrollCellContent}}};

template <class List>
struct LogPage : QXPage {
  Ui<List> list{this, "list"};
};
PageClass<LogPage<B3LoopVerticalScrollRect>> down{"LogDownPage"};
PageClass<LogPage<B3LoopHorizontalScrollRect>> across{"LogAcrossPage"};
PageClass<LogPage<LoopVerticalScrollRect>> chat{"LogChatPage"};
PageClass<LogPage<UGUIScrollView>> simple{"LogSimplePage"};

struct LoopList : Paged {
  template <class List>
  List& Open(const char* name) {
    OpenPage(name);
    return *PageManager::Instance().GetPage<LogPage<List>>()->list;
  }
  B3LoopVerticalScrollRect& OpenDown() { return Open<B3LoopVerticalScrollRect>("LogDownPage"); }
  LoopVerticalScrollRect& OpenChat() { return Open<LoopVerticalScrollRect>("LogChatPage"); }

  static void Show(auto& list, int count) {
    list.Show(std::views::iota(0, count), [](LogRow& row, int day) { row.text = day; });
  }
  static void MakeGrid(LoopScrollCore& list, GridLayout::Constraint constraint) {
    // The line layout is removed at once and not at the end of the frame, so the two layouts never
    // share the node.
    DestroyNow(list.Content().node.Get<LineLayout>());
    auto& grid = list.Content().node.Add<GridLayout>();
    grid.SetConstraint(constraint);
    grid.SetCount(3);
    grid.SetCellSize({150, 60});
    grid.SetColumnsFirst(true);
  }

  // What the rows say whose middle is in view.
  static std::vector<std::string> Seen(LoopScrollCore& list) {
    std::vector<std::string> seen;
    for (Node* cell : list.Cells()) {
      // Corners 0 and 2 lie opposite each other, so half their sum is the middle of the cell. A
      // row cut off by the edge counts as long as its middle is inside.
      const auto corners = cell->rect->Corners();
      if (!list.Viewport().Area().Contains(list.Viewport().FromWorld((corners[0] + corners[2]) / 2))) continue;
      seen.push_back(cell->Get<LogRow>()->text->GetText());
    }
    return seen;
  }
  static void ExpectInOrder(LoopScrollCore& list) {
    // The end of the range is exclusive, so end less start must be the number of cells.
    ASSERT_EQ(std::ssize(list.Cells()), list.ItemTypeEnd() - list.ItemTypeStart());
    int index = list.ItemTypeStart();
    for (Node* cell : list.Cells()) EXPECT_EQ(cell->Get<LogRow>()->text->GetText(), std::to_string(index++));
  }
  void Swipe(const Component& list, Vec2 by) {
    // The drag runs as far before the middle as after it. The 3 s that follow let the list come to
    // rest.
    const Vec2 middle = CenterOf(list.node);
    Drag(middle - by / 2, middle + by / 2);
    Advance(3);
  }
};
}

TEST_F(LoopList, TenThousandItemsAreScrolledWithoutANewCell) {
  auto& list = OpenDown();
  Show(list, 10'000);
  const auto scroll = [&](float pace, int frames) {
    for (int i = 0; i < frames; ++i) {
      // Set anew before each frame, so the pace does not die down over the stretch.
      list.SetVelocity({0, pace * 30});
      Frames(1);
    }
  };
  scroll(37, 40);  // from now on it has a margin on both sides
  // Counted only after the first scrolling, when the spare cells exist. From here on cells may be
  // moved and filled again, but none may be made.
  const int nodes = Node::Count();
  for (const float place : {0.25f, 0.999f, 0.5f}) {
    list.SetPosition(Axis::Vertical, place);
    EXPECT_NEAR(list.Position().y, place, 0.0001f);
    // About five rows fit in the view, so the first index runs from 0 to 9995. Place 0.5 is thus
    // near item 4997.
    EXPECT_NEAR(list.ItemTypeStart(), place * 9995, 4);
    scroll(-37, 30);
    scroll(37, 30);
    ExpectInOrder(list);
  }
  EXPECT_EQ(Node::Count(), nodes);
  EXPECT_LT(list.Cells().size(), 12u);
}

TEST_F(LoopList, RowsOfAllHeightsFollowTheFingerWithoutAJump) {
  auto& list = OpenDown();
  list.Content().node.Get<LineLayout>()->SetSpacing(7);
  list.Show(
      std::views::iota(0, 100),
      [](LogRow& row, int day) {
        row.text = day;
        // Rows 0, 3, 6 and so on are 150 high and the others 40, so a position cannot be worked
        // out from the index alone.
        row.node.rect->SetSize({600, day % 3 == 0 ? 150.f : 40.f});
      },
      20);
  Frames(2);
  if (const char* file = getenv("PICTURE")) SavePicture(file);
  const int day = 21;
  Vec2 finger = CenterOf(list.node);
  Down(finger);
  // A first move gets the drag going before the distance between row and finger is measured.
  Move(finger = finger + Vec2{0, 15});
  Frames(1);
  const float below = CenterOf(*list.GetItem(day)).y - finger.y;
  // The finger goes 200 one way and 200 back. Rows come and go at the edges meanwhile, and row 21
  // must keep its distance to the finger within 12.
  for (const float step : {-25.f, 25.f}) {
    for (int i = 0; i < 8; ++i) {
      Move(finger = finger + Vec2{0, step});
      Frames(1);
      EXPECT_NEAR(CenterOf(*list.GetItem(day)).y - finger.y, below, 12);  // it yields a little until a row has come
    }
  }
  Up(finger);
  ExpectInOrder(list);
}

TEST_F(LoopList, ItemsComeAndGoInTheListThatThePageKeeps) {
  auto& list = OpenDown();
  EXPECT_TRUE(list.IsEmpty());
  std::vector<int> released;
  list.RowsAre<LogRow>();
  list.InitScrollRect([](Node& cell, const Any& name) { cell.Get<LogRow>()->text = name.Get<std::string>(); },
                      [&](Node&, const Any&, int index) { released.push_back(index); });
  // The list works on this vector itself, so what is added or removed through the list shows up in
  // `names`.
  const auto names = std::make_shared<std::vector<std::string>>(std::vector<std::string>{"rope", "tar"});
  list.RefreshItems(names);
  list.AddItem("sail");
  // The item is in the list at once, but its cell comes with the next frame.
  EXPECT_EQ(list.GetItem(2), nullptr);
  Frames(1);
  EXPECT_EQ(list.GetItem("sail"), list.Cells()[2]);
  list.RemoveItem("rope");
  // There is no item 7, and the call changes nothing.
  list.RemoveItemAt(7);
  EXPECT_THAT(*names, ElementsAre("tar", "sail"));
  EXPECT_EQ(Seen(list), *names);
  // Removing the first item does not give up its cell. The cells are filled again from the front,
  // and the last, with index 2, is released.
  EXPECT_THAT(released, ElementsAre(2));
  list.ClearCells();
  list.AddItem("oar");
  // A list whose cells were cleared stays empty even when an item is added.
  Frames(2);
  EXPECT_TRUE(list.Cells().empty());
}

TEST_F(LoopList, AGridIsEnteredAtAnyItemAndReachesBothEnds) {
  auto& list = OpenDown();
  MakeGrid(list, GridLayout::Constraint::Columns);
  Show(list, 40);
  EXPECT_EQ(list.ViewCount(), 15);
  // A grid can only begin with a whole line. Item 13 stands in the line of 12, 13 and 14, so 12
  // comes first.
  list.JumpToIndex(13);
  Frames(2);
  EXPECT_EQ(Seen(list).front(), "12");

  std::vector<LPStopType> stops;
  list.node.Add<B3LoopScrollEndTool>().Init(&list, [&](LPStopType stop) { stops.push_back(stop); });
  list.JumpToBottom();
  Frames(3);
  EXPECT_EQ(Seen(list).back(), "39");
  EXPECT_TRUE(list.BeyondTop());
  EXPECT_THAT(stops, Contains(LPStopType::Bottom));
  // 40 items make 14 lines of 60, or 840 in all, of which five lines show. Some 540 are left to
  // travel, and three drags of 250 cover that.
  for (int i = 0; i < 3; ++i) Swipe(list, {0, -250});
  EXPECT_EQ(Seen(list).front(), "0");
  EXPECT_EQ(stops.back(), LPStopType::Top);
  ExpectInOrder(list);
}

TEST_F(LoopList, AcrossItRestsOnWholeColumns) {
  auto& list = Open<B3LoopHorizontalScrollRect>("LogAcrossPage");
  MakeGrid(list, GridLayout::Constraint::Rows);
  list.oneByone = true;
  Show(list, 300);
  Swipe(list, {-400, 0});
  // The content rests on a multiple of the column width of 150, though the finger moved by 400.
  // Four columns of three are in view, beginning with item 6.
  EXPECT_NEAR(std::remainder(list.Content().Anchored().x, 150.f), 0, 0.5f);
  EXPECT_EQ(Seen(list).size(), 12u);
  EXPECT_EQ(std::stoi(Seen(list).front()), 6);
  ExpectInOrder(list);
}

TEST_F(LoopList, ItIsFilledFromItsEndAndAsksForMoreThere) {
  auto& list = OpenDown();
  int asked = 0;
  list.OnBeyondBottom = [&] { ++asked; };
  Show(list, 30);
  Swipe(list, {0, 30});
  EXPECT_EQ(asked, 0);
  // Leaves out the last two of 30 items, so 27 is the last in view and there is still something to
  // scroll to.
  list.RefillCellsFromEnd(2);
  Frames(2);
  EXPECT_EQ(Seen(list).back(), "27");
  // Only now is the end passed and more asked for, which the small swipe near the start must not
  // do.
  Swipe(list, {0, 200});
  EXPECT_EQ(Seen(list).back(), "29");
  EXPECT_GT(asked, 0);
}

TEST_F(LoopList, InReverseItHangsFromItsFarEnd) {
  auto& list = OpenDown();
  list.reverseDirection = true;
  // Anchors and pivot sit at the lower edge, so the content grows upwards from there and the last
  // item is seen first.
  list.Content().SetAnchors({0, 0}, {1, 0});
  list.Content().SetPivot({0.5f, 0});
  // Without inertia the list moves only while the finger does, which makes the row reached by two
  // drags predictable.
  list.SetInertia(false);
  Show(list, 30);
  Frames(2);
  EXPECT_EQ(Seen(list).back(), "29");
  for (int i = 0; i < 2; ++i) Swipe(list, {0, -280});
  EXPECT_EQ(Seen(list).back(), "21");
  ExpectInOrder(list);
}

TEST_F(LoopList, WithoutACountItHasNoEnds) {
  auto& list = OpenDown();
  list.RowsAre<LogRow>();
  list.InitScrollRect(LoopScrollIndexSource([](Node& cell, int index) { cell.Get<LogRow>()->text = index; }, {}));
  // A negative count means that there is no first and no last item. Scrolling back from 0
  // therefore reaches indices such as -3, and the rows must bear those numbers.
  list.totalCount = -1;
  list.RefillCells();
  Swipe(list, {0, -200});
  EXPECT_LT(list.ItemTypeStart(), -2);
  ExpectInOrder(list);
}

TEST_F(LoopList, AHiddenListIsFilledWhenShownAndItsBarComesWhenNeeded) {
  auto& list = OpenDown();
  Node& barNode = MakeNode("bar", &list.node);
  Scrollbar::Blank(barNode);
  barNode.rect->SetAnchors({1, 0}, {1, 1});
  // The bar is a strip 16 wide along the right edge. When it shows, the viewport gives up that
  // width and 584 of 600 remain.
  barNode.rect->SetSizeDelta({16, 0});
  list.SetBar(Axis::Vertical, &barNode.GetOrAdd<Scrollbar>());
  list.bars.verticalScrollbarVisibility = LoopScrollBars::ScrollbarVisibility::AutoHideAndExpandViewport;
  list.node.SetActive(false);
  // Filled while it is off, so the cells can only come once the list is shown. Two rows fit, and
  // the bar stays away.
  Show(list, 2);
  list.node.SetActive(true);
  Frames(2);
  EXPECT_THAT(Seen(list), ElementsAre("0", "1"));
  EXPECT_FALSE(barNode.Active());

  Show(list, 500);
  Frames(2);
  EXPECT_TRUE(barNode.Active());
  EXPECT_EQ(list.Viewport().Size().x, 584);
  // Five of 500 rows are in view, hence a handle of 0.01.
  EXPECT_NEAR(list.Bar(Axis::Vertical)->Size(), 0.01f, 0.001f);
  list.Bar(Axis::Vertical)->SetValue(1);
  Advance(0.5);
  EXPECT_EQ(Seen(list).back(), "499");
}

TEST_F(LoopList, EmptiedBeforeItWasEverShownItKeepsItsRowTemplate) {
  Node& node = MakeNode("other", OpenDown().node.Parent());
  node.SetActive(false);
  ScrollView::Blank(node);
  const Node& pattern = MakeNode("loopItem", node.FindDeep("content"));
  auto& list = node.Add<B3LoopVerticalScrollRect>();
  // The list has not run yet, and its content holds nothing but the row pattern. Clearing must
  // spare it, or Show would have nothing to copy.
  list.ClearCells();
  Show(list, 3);
  node.SetActive(true);
  Frames(2);
  EXPECT_THAT(Seen(list), ElementsAre("0", "1", "2"));
  EXPECT_FALSE(pattern.Active());
}

TEST_F(LoopList, AChatFollowsNewLinesOnlyWhileItsReaderIsAtTheBottom) {
  auto& chat = OpenChat();
  int dropped = 0;
  chat.prefabNameFunc = [](int) { return std::string("restobundle/Prefab/LogRow"); };
  // `dropped` stands for old lines that the chat has thrown away: with 20 gone, index 0 reads
  // "20".
  chat.prefabParamentFunc = [&](int index) { return std::vector<Any>{std::to_string(index + dropped)}; };
  chat.StartAtTopOrLeft = false;
  chat.totalCount = 50;
  chat.Init();
  EXPECT_EQ(Seen(chat).back(), "49");
  chat.AddNewBottomCell();
  Frames(2);
  EXPECT_THAT(Seen(chat), ElementsAre("46", "47", "48", "49", "50"));

  dropped = 20;
  // 52 lines were written and 20 dropped, so 32 remain and the newest reads "51".
  chat.AddNewBottomCell(32);
  Frames(2);
  EXPECT_TRUE(chat.IsBottom());
  chat.SetPosition(Axis::Vertical, 0.8f);
  Frames(5);
  const auto before = Seen(chat);
  for (size_t i = 1; i < before.size(); ++i) EXPECT_EQ(std::stoi(before[i]), std::stoi(before[i - 1]) + 1);
  chat.AddNewBottomCell();
  Frames(2);
  EXPECT_EQ(Seen(chat), before);
  EXPECT_FALSE(chat.IsAtBottom() || chat.IsBottom());
  chat.RefreshToBottom();
  Frames(2);
  EXPECT_EQ(Seen(chat).back(), "52");
}

TEST_F(LoopList, AShortChatIsAtItsBottomAndGrowsWhileHidden) {
  auto& chat = OpenChat();
  chat.Show(1, [](LogRow& row, int index) { row.text = index; });
  // A single line leaves nothing to scroll, and that counts as being at the bottom. So the eight
  // lines added while hidden are followed, and 4 to 8 are seen.
  EXPECT_TRUE(chat.IsBottom());
  chat.node.SetActive(false);
  for (int i = 0; i < 8; ++i) chat.AddNewBottomCell();
  chat.node.SetActive(true);
  Frames(2);
  EXPECT_THAT(Seen(chat), ElementsAre("4", "5", "6", "7", "8"));
}

TEST_F(LoopList, ASimpleListMarksTheEdgesBeyondWhichThereIsMore) {
  auto& list = Open<UGUIScrollView>("LogSimplePage");
  const auto marks = [&] {
    // The marks are brought up to date in later frames, so they are read only after two have
    // passed.
    Frames(2);
    return std::pair{list.node.Find("indicatorUp")->Active(), list.node.Find("indicatorDown")->Active()};
  };
  Show(list, 12);
  EXPECT_EQ(marks(), std::pair(false, true));
  list.ScrollRect().SetPosition(Axis::Vertical, 0.5f);
  EXPECT_EQ(marks(), std::pair(true, true));
  // Here 0 is the bottom, whereas in the loop lists the position grows towards the last item.
  list.ScrollRect().SetPosition(Axis::Vertical, 0);
  EXPECT_EQ(marks(), std::pair(true, false));
  Show(list, 5);  // they fill it exactly
  Advance(1);
  // Content as high as the viewport leaves nothing beyond either edge, so neither mark may show.
  ASSERT_EQ(list.Content().Size().y, list.Viewport().Size().y);
  EXPECT_EQ(marks(), std::pair(false, false));
  Show(list, 3);
  list.RemoveItem(list.GetItem(0), false);
  list.RemoveItemAt(0);
  Advance(1);
  EXPECT_EQ(marks(), std::pair(false, false));
  EXPECT_EQ(list.ItemCount(), 1);
  EXPECT_EQ(list.Content().node.Children().size(), 2u);
}
