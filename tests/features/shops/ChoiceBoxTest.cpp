/*
 * Opens a box from which the player picks the content, and records what the page reports through
 * its two callbacks: each change of the pick while it is open, and the final choice when it is
 * confirmed.
 */
#include "data/items/BagData.h"
#include "features/bag/ItemUseHelper.h"
#include "features/player/CaptainTest.h"

namespace {
using testing::ElementsAre;
using testing::Pair;

struct ChoiceBox : CaptainTest {
  std::vector<std::pair<int, int>> heard;
  std::vector<std::string> chosen;
  int opened = 0;

  void OpenBox() {
    const auto cell = Bag().GetBagCell(msg::BagType::CUSTOM_ITEM_BAG, 230191, msg::ItemBaseType::ITEM);
    Open("ExchangeItemPage",
         SelectReardPageParam{.bagCell = cell,
                              .callback =
                                  [this](const std::vector<std::string>& which, int count) {
                                    chosen = which;
                                    opened = count;
                                  },
                              .OnSelectNumChange = [this](int id, int count) { heard.emplace_back(id, count); }});
    // Whatever was reported during opening is dropped, so the tests see just their own presses.
    heard.clear();
  }
};

TEST_F(ChoiceBox, TellsWhatWasPickedAndHowManyToOpen) {
  OpenBox();
  // There is nothing to confirm before something is picked.
  EXPECT_FALSE(FindShown("SurBtn"));
  const auto items = FindShown("ExchangeItemPage")->GetAllBelow<Toggle>();
  Press(*items[0]);
  Frames(2);
  Press(*items[1]);
  Frames(2);
  // Changing the pick reports the first one as gone, with 0 and 0, before the second.
  EXPECT_THAT(heard, ElementsAre(Pair(214011, 1), Pair(0, 0), Pair(215005, 1)));
  Tap("add");
  // Two openings now, at 3 each.
  EXPECT_EQ(TextOf("CostNumText"), "*6");
  Tap("SurBtn");
  // The choice is told by its position, counted from 0, and not by the item's id.
  EXPECT_THAT(chosen, ElementsAre("1"));
  EXPECT_EQ(opened, 2);
  EXPECT_FALSE(PageManager::Instance().IsOpen("ExchangeItemPage"));
}
}
