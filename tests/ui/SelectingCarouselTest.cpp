/*
 * Checks a carousel that keeps one of its items selected. The cards record what the view tells
 * them, and the fixture records the indices reported when the selection changes. Filling the view
 * with data reports none.
 */
#include "ui/scrolling/SelectingCarousel.h"

#include "kit/Play.h"

namespace {
struct NumberCard : CarouselCell<int, CarouselContext> {
  int shown = 0;
  bool isSelected = false;
  float place = 0;
  void UpdateContent(const int& item) override {
    shown = item;
    // Worked out when the content is updated, so a card learns of a new selection only through
    // another update.
    isSelected = context->selectedIndex == dataIndex;
  }
  void UpdatePosition(float position) override { place = position; }
};
struct CarouselOfChoices : Play {
  SelectingCarousel<int, NumberCard>& view = MakeNode("view").Add<SelectingCarousel<int, NumberCard>>();
  std::vector<int> selected;

  void SetUp() override {
    view.OnSelectedIndexChanged([this](int index) { selected.push_back(index); });
    view.UpdateData({10, 20, 30});
  }
  // Goes by the item a card shows now; null if no card shows it.
  NumberCard* Card(int item) {
    for (auto* card : view.node.GetAllBelow<NumberCard>()) {
      if (card->shown == item) return card;
    }
    return nullptr;
  }
};
}

TEST_F(CarouselOfChoices, APressedCardComesToTheMiddle) {
  Card(20)->context->onPressedCell(Card(20)->dataIndex);
  EXPECT_TRUE(Card(20)->isSelected);
  Advance(0.5);
  // 0.5 is the middle of the view.
  EXPECT_NEAR(Card(20)->place, 0.5f, 1e-3f);
  EXPECT_EQ(selected.front(), 1);
}

TEST_F(CarouselOfChoices, OnlyItsItemsCanBeSelected) {
  // Three items have the indices 0 to 2. -1 and 3 are ignored without a report, while a reset does
  // report -1.
  view.UpdateSelection(-1);
  view.UpdateSelection(3);
  EXPECT_TRUE(selected.empty());
  view.ResetSelection();
  EXPECT_EQ(selected, std::vector{-1});
}
