/*
 * Plays the bottle event from the stock of bottles through the drawing of cards to the end of the
 * event. SetUp opens the stock page; Catch marks three bottles and brings the player to the result
 * page, where cards are turned or shared. The tests read the requests sent to the server and the
 * result kept in DriftBottleCtrl. Bottles and cards are clones with the same name, so they are
 * told apart by index.
 */
#include <gmock/gmock.h>

#include "features/mini_games/drift_bottle/DriftBottleCtrl.h"
#include "features/mini_games/MiniGameTest.h"
#include "kit/game/TapAndRead.h"
#include "network/session/QxNetUI.h"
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
  void Catch() {
    for (const int index : {5, 0, 3}) TapThe(index, "allItems(Clone)");
    // The long wait lets the whole catch play out, so that the cards can be tapped when this
    // returns.
    Tap("preyBtn", 18);
  }
};

TEST_F(DriftBottle, ThreeBottlesMakeACatchAndABoxOfCardsAwaits) {
  TapThe(5, "allItems(Clone)");
  Tap("preyBtn");
  EXPECT_FALSE(server.Last<msg::CSDriftBottlePrey>()) << "one is too few";
  // Bottle 5 is still marked from the failed try, so 0 and 3 complete the three and 4 is one too
  // many. The request lists the marked ones in rising order: 0, 3, 5.
  for (const int index : {0, 3, 4}) TapThe(index, "allItems(Clone)");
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
  NetworkDriver::Instance().InitNetDriverUIInterface(std::make_unique<QxNetUI>());  // with the mask of a request
  // While the server holds back its answer the first request stays pending, and the second tap has
  // to be swallowed. Card 4 must then be the only one chosen.
  server.isStalled = true;
  TapThe(4, "cards(Clone)");
  TapThe(2, "cards(Clone)");  // a nervous finger
  server.isStalled = false;
  Advance(0.5);
  EXPECT_THAT(DriftBottleCtrl::Instance().resultData->GetSelectedIndex(), ElementsAre(4));
  server.Forget();
  TapThe(1, "cards(Clone)");
  // The second card costs money, so nothing may be sent until the player has confirmed with BtnOK.
  EXPECT_FALSE(server.Last<msg::CSDriftBottlePreyResultRequest>());
  Tap("BtnOK", 1);
  EXPECT_THAT(DriftBottleCtrl::Instance().resultData->GetSelectedIndex(), ElementsAre(4, 1));
}

TEST_F(DriftBottle, TheCardsThatAreLeftAreShuffledInTheirMiddle) {
  Catch();
  TapThe(0, "cards(Clone)");
  Tap("previewBtn", 3);
  std::vector<Node*> cards = FindShown("cards(Clone)")->Parent()->Children();
  // The card that was drawn is inactive and is left out, so the indexes count the remaining ones.
  std::erase_if(cards, [](const Node* card) { return !card->Active(); });
  // The place is taken before the shuffle starts, because the cards move once backBtn has been
  // tapped.
  const float middle = cards[3]->Position().x;
  // The time is chosen to stop inside the shuffle, at the moment when the cards lie on top of each
  // other.
  Tap("backBtn", 1.9f);
  for (const size_t card : {1, 2, 3, 4, 5}) EXPECT_NEAR(cards[card]->Position().x, middle, 0.01f);
}

TEST_F(DriftBottle, WhatIsOfferedToOthersEndsTheDraw) {
  Catch();
  TapThe(0, "cards(Clone)");
  Tap("shareBtn");
  // After the share button, a tap on a card gives it to others instead of buying it.
  TapThe(1, "cards(Clone)");
  ASSERT_TRUE(server.Last<msg::CSDriftBottlePreyResultShare>());
  EXPECT_EQ(server.Last<msg::CSDriftBottlePreyResultShare>()->index, 2) << "the first reward is the player's own";
  EXPECT_TRUE(DriftBottleCtrl::Instance().resultData->IsRewardDone());
  Advance(1);
  EXPECT_FALSE(PageManager::Instance().CurrentPage()) << "no bottle is left to come back for";

  // When the draw is done, opening the stock leads to the result page, and closing that leaves no
  // page behind.
  OpenPage("DriftBottleStockPage");
  Advance(2);
  ASSERT_TRUE(PageManager::Instance().IsOpen("DriftBottleResultPage")) << "what was found can be looked at";
  ClosePage("DriftBottleResultPage");
  Advance(1);
  EXPECT_FALSE(PageManager::Instance().CurrentPage());
}

TEST_F(DriftBottle, ThePlayerStaysAtTheBeachFromPageToPage) {
  // The handle turns false once the node is destroyed, which shows whether the same beach lives on
  // across the pages and is removed after the last one.
  const Handle<Node> beach = Find("/600_piaoliuping_001");
  ASSERT_TRUE(beach);
  Tap("shareBtn");
  ASSERT_TRUE(PageManager::Instance().IsOpen("DriftBottleSharePage"));
  EXPECT_TRUE(beach);
  EXPECT_EQ(AudioTool::Instance().GetCurrentBackgroundAudio(), "Beach_saegull");
  for (const char* page : {"DriftBottleSharePage", "DriftBottleStockPage"}) ClosePage(page);
  Advance(1);
  EXPECT_FALSE(beach);
}

TEST_F(DriftBottle, TheBoxIsShutWhenTheEventEnds) {
  Catch();
  ASSERT_TRUE(PageManager::Instance().IsOpen("DriftBottleResultPage"));
  // Empty data for the activity stands for its end and must close the page although the player is
  // in the middle of the draw.
  server.Push(msg::SCGetActivityDriftBottleData{});
  Advance(1);
  EXPECT_FALSE(PageManager::Instance().IsOpen("DriftBottleResultPage"));
}
}
