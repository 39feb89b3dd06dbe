/*
 * Compares the rows that a recycling list holds with those that plain arithmetic says are in view,
 * over 2000 random steps, and then tries the short way of filling a list from a range. The fixture
 * makes the list under a canvas; the random steps change its count, position, speed and size, and
 * the expected rows are worked out again after each.
 */
#include "engine/layout/Canvas.h"
#include "engine/lists/InfiniteList.h"
#include "engine/text/Text.h"
#include "kit/Play.h"

namespace {
struct NumberRow : InfinityBaseItem {
  Ui<Text> label{this, "label"};
  void Reload(InfinityScrollView&, int index) override {
    ++fills;
    label = fmt::format("row {}", index);
  }
  inline static int fills = 0;
};
struct PlainRow : Component {
  Ui<Text> label{this, "label"};
};

struct InfinityScrollViewTest : Play {
  Node& canvas = MakeNode("Canvas");
  InfinityScrollViewTest() { canvas.Add<Canvas>(); }
  template <class List>
  List& Make(Vec2 size) {
    Node& node = MakeNode("scroll", &canvas);
    List::Blank(node);
    node.rect->SetSize(size);
    return node.Add<List>();
  }
};
}

TEST_F(InfinityScrollViewTest, HoldsExactlyWhatIsInView) {
  auto& list = Make<RowsOf<NumberRow>>({400, 300});
  std::mt19937 random(7);
  // Gives 0 up to end - 1, so end must be above 0; this is why the count of an empty list is
  // raised to 1 below.
  const auto upTo = [&](int end) { return static_cast<int>(random() % static_cast<unsigned>(end)); };
  for (int step = 0; step < 2000; ++step) {
    switch (upTo(7)) {
      // One setup in four has fewer than five rows, so empty lists and lists shorter than the view
      // come up often.
      case 0: list.Setup(upTo(4) == 0 ? upTo(5) : upTo(10000)); break;
      case 1: list.ScrollTo(upTo(std::max(list.Count(), 1))); break;
      case 2:
        // Runs from -100 to about 14185, which takes in places before the first row and, for short
        // lists, far beyond the last.
        list.Content().SetAnchored({0, static_cast<float>(upTo(100000)) / 7 - 100});
        list.InternalReload();
        break;
      case 3: list.RefreshCurrentPanel(); break;
      case 4:
        list.Scroll().SetVelocity({0, static_cast<float>(upTo(20000)) - 10000});
        Frames(upTo(4));
        break;
      case 5:
        list.node.rect->SetSize({400, static_cast<float>(100 + upTo(500))});
        Frames(1);
        break;
      default: Drag({640, 360}, {640, 360 + static_cast<float>(upTo(300)) - 150}, 3);
    }
    const float from = list.Content().Anchored().y, height = list.Scroll().Viewport().Size().y, size = list.ItemSize();
    std::vector<std::string> seen, shown;
    for (int i = 0; i < list.Count(); ++i) {
      const float top = static_cast<float>(i) * size - from;
      // With rows of 50, a height of 300 and a position of 120, row 2 spans -20 to 30 and is seen,
      // while row 9 begins at 330 and is not. A row that shows by no more than 0.02 does not
      // count, which keeps rounding out of the result.
      if (top < height - 0.02f && top + size > 0.02f) seen.push_back(fmt::format("row {}", i));
    }
    for (const Node* cell : list.Cells()) shown.push_back(cell->Get<NumberRow>()->label->GetText());
    ASSERT_EQ(shown, seen) << "at step " << step;
    // The view is at most 599 high, so this allows the rows that fit and two more for those cut at
    // the edges; rows that were never reused would soon exceed it.
    ASSERT_LE(list.Content().node.Children().size(), 600 / size + 2);
  }
}

TEST_F(InfinityScrollViewTest, ShowsAnythingInShort) {
  Ui<InfiniteList>* rows = nullptr;
  struct Page : Component {
    Ui<InfiniteList> rows{this, "scroll"};
  };
  Node& node = MakeNode("page", &canvas);
  rows = &node.Add<Page>().rows;
  rows->Show(std::vector<std::string>{"a", "b"}, [](PlainRow& row, const auto& item) { row.label = item; });
  EXPECT_EQ(Texts(), (std::vector<std::string>{"a", "b"}));
  // A third parameter receives the index, which starts at 0 whatever the first item is.
  rows->Show(std::views::iota(5, 8),
             [](PlainRow& row, int item, int index) { row.label = fmt::format("{}:{}", index, item); });
  EXPECT_EQ(Texts(), (std::vector<std::string>{"0:5", "1:6", "2:7"}));
  // An empty range must also take away the rows of the call before.
  rows->Show(std::vector<int>{}, [](PlainRow&, int) {});
  EXPECT_EQ(Texts(), std::vector<std::string>{});
}
