/*
 * Drives a carousel of eight items by code and by finger, and checks which card comes to rest in
 * the middle. The controller owns the scroll position and passes it to the view, which gives each
 * card a place; once it has settled, it writes the index into the context that the view shares
 * with its cards.
 */
#include "engine/layout/Canvas.h"
#include "engine/lists/CarouselView.h"
#include "engine/lists/ScrollPositionController.h"
#include "engine/widgets/Image.h"
#include "kit/Play.h"

namespace {
struct Choice {
  int chosen = -1;
};
struct Card : CarouselCell<int, Choice> {
  int shown = 0;
  // Starts outside the range of places, so a card that was never arranged is not taken for the
  // middle one at 0.5.
  float place = -1;
  void UpdateContent(const int& item) override { shown = item; }
  void UpdatePosition(float position) override { place = position; }
};
struct Cards : CarouselView<int, Choice, Card> {};
}

struct CarouselTest : Play {};

TEST_F(CarouselTest, AThrowComesToRestOnAnItemInTheMiddle) {
  Node& canvas = MakeNode("Canvas");
  canvas.Add<Canvas>();
  Node& node = MakeNode("cards", &canvas);
  node.rect->SetSize({800, 200});
  node.Add<Image>();
  auto& controller = node.Add<ScrollPositionController>();
  auto& view = node.Add<Cards>();
  view.SetContext(std::make_shared<Choice>());
  controller.onPosition = {&view, &CarouselBase::Arrange};
  controller.onSettled = [&](int index) { view.GetContext()->chosen = index; };
  view.SetItems({10, 11, 12, 13, 14, 15, 16, 17});
  controller.SetCount(8);
  const auto middle = [&] {
    for (const Card* card : node.GetAllBelow<Card>(false)) {
      if (std::abs(card->place - 0.5f) < 0.01f) return card->shown;
    }
    return -1;
  };
  EXPECT_EQ(middle(), 10);
  EXPECT_EQ(node.GetAllBelow<Card>(false).size(), 3u);  // nothing lies before the first

  controller.ScrollTo(5, 0.4f);
  // Half a second outlasts the scroll of 0.4 seconds.
  Advance(0.5);
  EXPECT_EQ(middle(), 15);

  // A drag to the right brings earlier items, so the throw from index 5 must end below 5.
  Drag({640, 360}, {840, 360}, 4);
  Advance(3);
  const int chosen = view.GetContext()->chosen;
  EXPECT_GE(chosen, 0);
  EXPECT_LT(chosen, 5);
  EXPECT_EQ(middle(), 10 + chosen);

  controller.ScrollTo(0);
  Drag({640, 360}, {1000, 360}, 4);  // beyond the first, and back
  Advance(3);
  EXPECT_EQ(middle(), 10);
}
