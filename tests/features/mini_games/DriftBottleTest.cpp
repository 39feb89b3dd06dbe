#include <gmock/gmock.h>

#include "features/mini_games/drift_bottle/DriftBottleCtrl.h"
#include "features/mini_games/MiniGameTest.h"
#include "kit/FindShown.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;
using testing::ElementsAre;

struct DriftBottle : MiniGameTest {
  void SetUp() override {
    MiniGameTest::SetUp();
    OpenPage("DriftBottleStockPage");
    Advance(2);
  }
  void Tap(std::string_view path, double seconds = 0.5) {
    Press(path);
    Advance(seconds);
  }
  void PressThe(int index, std::string_view name) {  // of several
    std::vector<Button*> found;
    for (auto* button : PageManager::Instance().CurrentPage()->node.GetAllBelow<Button>(false))
      if (button->node.Name() == name) found.push_back(button);
    ASSERT_LT(index, std::ssize(found)) << name;
    Press(found[static_cast<size_t>(index)]->node);
    Advance(0.3);
  }
  void Catch() {
    for (const int index : {5, 0, 3}) PressThe(index, "allItems(Clone)");
    Tap("preyBtn", 18);
  }
};

TEST_F(DriftBottle, ThreeBottlesMakeACatchAndABoxOfCardsAwaits) {
  PressThe(5, "allItems(Clone)");
  Tap("preyBtn");
  EXPECT_FALSE(server.Last<msg::CSDriftBottlePrey>()) << "one is too few";
  for (const int index : {0, 3, 4}) PressThe(index, "allItems(Clone)");
  Tap("preyBtn", 18);
  ASSERT_TRUE(server.Last<msg::CSDriftBottlePrey>());
  EXPECT_THAT(server.Last<msg::CSDriftBottlePrey>()->index, ElementsAre(0, 3, 5)) << "the fourth was not marked";
  EXPECT_TRUE(PageManager::Instance().IsOpen("DriftBottleResultPage"));
  ClosePage("DriftBottleResultPage");
  Advance(1);
  EXPECT_TRUE(FindShown("preyItemTrans"));
}

TEST_F(DriftBottle, TheFirstCardIsFreeAndTheNextAsksForMoney) {
  Catch();
  PressThe(4, "cards(Clone)");
  EXPECT_THAT(DriftBottleCtrl::Instance().resultData->GetSelectedIndex(), ElementsAre(4));
  server.Forget();
  PressThe(1, "cards(Clone)");
  EXPECT_FALSE(server.Last<msg::CSDriftBottlePreyResultRequest>());
  Tap("BtnOK", 1);
  EXPECT_THAT(DriftBottleCtrl::Instance().resultData->GetSelectedIndex(), ElementsAre(4, 1));
}

TEST_F(DriftBottle, WhatIsOfferedToOthersEndsTheDraw) {
  Catch();
  PressThe(0, "cards(Clone)");
  Tap("shareBtn");
  PressThe(1, "cards(Clone)");
  ASSERT_TRUE(server.Last<msg::CSDriftBottlePreyResultShare>());
  EXPECT_EQ(server.Last<msg::CSDriftBottlePreyResultShare>()->index, 2) << "the first reward is the player's own";
  EXPECT_TRUE(DriftBottleCtrl::Instance().resultData->IsRewardDone());
  EXPECT_FALSE(PageManager::Instance().IsOpen("DriftBottleResultPage"));
}
}
