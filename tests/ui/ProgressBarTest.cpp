/*
 * Tries out four small widgets one by one: a progress bar, a fading panel, a layout grid and a
 * group of items of which one is chosen. Each is built on a bare canvas and watched over a few
 * frames or fractions of a second.
 */
#include "ui/progress/ProgressBar.h"

#include "kit/Play.h"
#include "ui/widgets/HelperWidgets.h"
#include "ui/widgets/LayoutGrid.h"
#include "ui/widgets/UIClickContentGroup.h"

namespace {
struct SmallWidgetsTest : Play {
  // Made before the constructor's body runs, which then turns the node into a canvas for the
  // widgets.
  Node& canvas = MakeNode("Canvas");
  SmallWidgetsTest() { canvas.Add<Canvas>(); }
  template <class T>
  T& Make(std::string name) {
    return MakeNode(std::move(name), &canvas).Add<T>();
  }
};
}

TEST_F(SmallWidgetsTest, ABarMovesToItsValue) {
  auto& bar = Make<ProgressBar>("bar");
  const Image& fill = *bar.node.Find("fill")->Get<Image>();
  bar.SetProgress(0.2f);
  Frames(2);
  EXPECT_NEAR(fill.Fill(), 0.2f, 1e-3f);
  bar.SetProgress(0.8f);
  // Halfway from 0.2 to 0.8 the fill must lie in between, which proves that it moves and does not
  // jump.
  Advance(0.15);
  EXPECT_GT(fill.Fill(), 0.3f);
  EXPECT_LT(fill.Fill(), 0.7f);
  Advance(0.3);
  EXPECT_NEAR(fill.Fill(), 0.8f, 1e-3f);
  // A value of 2 is cut to a full bar, and the flag makes it show without the movement.
  bar.SetProgress(2, true);
  Frames(1);
  EXPECT_EQ(fill.Fill(), 1);
  bar.SetProgress(0, 0.5f, 1);
  Frames(2);
  // The bar stood at 1, so a fill this low after two frames means that it started near 0 instead
  // of running back.
  EXPECT_LT(fill.Fill(), 0.1f);
}

TEST_F(SmallWidgetsTest, WhatHasFadedOutIsOff) {
  auto& fade = Make<CrossFade>("panel");
  fade.FadeOut(0.2f);
  Advance(0.1);
  // The node must stay active while the fade still runs, or the panel would vanish at once.
  EXPECT_TRUE(fade.node.Active());
  Advance(0.2);
  EXPECT_FALSE(fade.node.Active());
}

TEST_F(SmallWidgetsTest, AGridKeepsItsItems) {
  auto& grid = Make<LayoutGrid>("grid");
  EXPECT_EQ(grid.GetFirstItem(), nullptr);
  auto& first = grid.AddItem(Make<LayoutGridItem>("a"));
  grid.AddItem(Make<LayoutGridItem>("b"));
  // Items are moved below the grid's own layout node and do not stay on the canvas.
  EXPECT_EQ(first.node.Parent()->Name(), "layout");
  grid.RemoveItem(first);
  EXPECT_EQ(grid.GetFirstItem()->node.Name(), "b");
  grid.Clear();
  Frames(1);
  EXPECT_EQ(grid.GetItemNum(), 0);
}

TEST_F(SmallWidgetsTest, OneOfAGroupIsChosen) {
  auto& group = Make<UIClickContentGroup>("group");
  std::vector<UIClickContentItem*> items;
  int64_t clicked = 0;
  for (int64_t guid : {1, 2}) {
    auto& item = MakeNode("item", &group.node).Add<UIClickContentItem>();
    item.InitUIClickContentItem(guid, [&](int64_t itemGuid) { clicked = itemGuid; }, true);
    items.push_back(&item);
  }
  items[0]->BtnInovke();
  items[1]->BtnInovke();
  EXPECT_EQ(clicked, 2);
  EXPECT_FALSE(items[0]->GetIsSelect());
  EXPECT_TRUE(items[1]->GetIsSelect());
  // Pressing the chosen item again releases it, so a group may also have none chosen.
  items[1]->BtnInovke();
  EXPECT_FALSE(items[1]->GetIsSelect());
}
