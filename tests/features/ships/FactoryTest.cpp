/*
 * Plays the ship building page and its neighbours by pressing buttons, letting time pass and then
 * reading the shown texts, the requests the test server got and the player's data. Every test goes
 * through Enter, which returns once the page's content is there; table rows and flags that a page
 * reads on opening are therefore set before it. Cards are looked up anew for each press, because
 * the one in front changes with the arrows and with the state of the yard.
 */
#include "features/ships/Shipyard.h"

#include "data/activities/ActivityStaticData.h"
#include "data/player/PlayerRoleData.h"
#include "features/ships/factory/ShipDetailItem.h"
#include "protocol/crafting.h"
#include "tables/TableShipMaker.h"

namespace {
using testing::Contains;
using testing::Not;
struct Factory : Shipyard {
  // The ship whose card is in front when the page opens; the first test proves it by the shipId
  // its request carries.
  static constexpr int sandpiper = 130001;
  // Of the card in front, which is the last one drawn.
  static const Node& Card() { return FindShown("ShipFactoryPage")->GetAllBelow<ShipDetailItem>().back()->node; }
  static size_t Sandpipers() { return Role().GetHaveShipsByShipId(sandpiper).size(); }
};
}

TEST_F(Factory, AShipIsBuiltOfPartsAndTakenWhenHerTimeHasPassed) {
  Enter("ShipFactoryPage");
  KeepPicture("factory");
  EXPECT_THAT(Texts(), Contains("Shipwright level 1"));
  PressOn(Card(), "buildBtn");
  EXPECT_EQ(server.Last<msg::CSShipCombine>()->shipId, sandpiper);
  // The yard hides the content while it works: it is gone at 3 seconds, and at 10 the card can be
  // read again.
  Advance(3);
  KeepPicture("factory_builds");
  EXPECT_FALSE(FindShown("content")) << "the yard is shown at work";
  Advance(7);
  // The prefix leaves just the seconds open, so less than a minute remains. The count below is
  // still 1: a ship belongs to the player when she is received, not when she is ordered.
  EXPECT_THAT(Card().FindDeep("timeText")->Get<Text>()->GetText(), testing::StartsWith("Ready in 0:00:"));
  EXPECT_EQ(Sandpipers(), 1u);

  // Another ship is tried while the first is being built. The page answers with a tip and sends
  // nothing, so the count of requests stays at 1.
  Tap("rightArrow");
  Advance(1);
  PressOn(Card(), "buildBtn");
  EXPECT_THAT(Tips(), Contains("First take Sandpiper out of the yard"));
  EXPECT_EQ(Sent<msg::CSShipCombine>(server), 1);
  Tap("leftArrow");
  // Longer than the time left, which the text above showed to be under a minute.
  Advance(60);
  KeepPicture("factory_built");
  PressOn(Card(), "receiveBtn");
  Advance(4);
  KeepPicture("factory_launch");
  ASSERT_TRUE(Until([] { return FindShown("content"); }));
  EXPECT_TRUE(Card().FindDeep("buildBtn")->Active());
  EXPECT_EQ(Sandpipers(), 2u);
}

TEST_F(Factory, TheSameShipIsInFrontAfterAFight) {
  Enter("ShipFactoryPage");
  const auto inFront = [] { return Card().Get<ShipDetailItem>()->ShipId(); };
  Tap("rightArrow");
  Advance(1);
  const int chosen = inFront();
  // Without this the last check would also pass for a page that simply opens at its first card.
  ASSERT_NE(chosen, sandpiper);
  // Marking and restoring the history takes the place of the fight.
  PageManager::Instance().MarkHistory();
  PageManager::Instance().RestoreHistory();
  ASSERT_TRUE(Until([] { return FindShown("ShipFactoryPage/content"); }));
  Advance(3);
  EXPECT_EQ(inFront(), chosen);
}

TEST_F(Factory, ItsStoresSellWhatShipsNeed) {
  Enter("ShipFactoryPage");
  Tap("shopBtn");
  Advance(1);
  KeepPicture("factory_stores");
  EXPECT_THAT(Texts(), Contains("Master's chisel"));
}

TEST_F(Factory, WhatTheServerRefusesLeavesTheYardAsItWas) {
  // Put into the table before the page opens; with this cost the order does not go through.
  tableShipMakerDao.GetById(sandpiper)->resourceCost = "1001,223001,9999";
  Enter("ShipFactoryPage");
  PressOn(Card(), "buildBtn");
  Advance(1);
  EXPECT_TRUE(FindShown("content"));
  EXPECT_TRUE(Card().FindDeep("buildBtn")->Active());
  EXPECT_FALSE(Role().GetCreateShipdata());
}

TEST_F(Factory, TheWorldComesBackWithTheLastPageOfTheYard) {
  Enter("ShipFactoryPage");
  Tap("portBtn");
  ASSERT_TRUE(Until([] { return FindShown("ShipPortPage/content"); }));
  EXPECT_TRUE(ShipSceneCtrl::Instance());
  // The factory page is gone already, so closing the port page leaves no page of the yard, and the
  // scene has to go with it.
  EXPECT_FALSE(PageManager::Instance().FindPage("ShipFactoryPage"));
  ClosePage("ShipPortPage");
  Advance(1);
  EXPECT_FALSE(ShipSceneCtrl::Instance());
  EXPECT_FALSE(Find("/400_chuanwurun_001"));

  Open("ShipPortPage");
  ClosePage("ShipPortPage");  // while the yard is still on its way
  // Gives a yard that arrives late the time to show up, if closing the page did not stop it.
  Advance(3);
  EXPECT_FALSE(ShipSceneCtrl::Instance());
  EXPECT_FALSE(Find("/400_chuanwurun_001"));
}

TEST_F(Factory, PartsAreMadeOfOthersAndTakenApart) {
  Data<ActivityStaticData>().Goto_Ship_Compose = true;
  Enter("ShipFactoryPage");
  // The flag leads straight to the combine panel and is used up by that one opening.
  EXPECT_FALSE(Data<ActivityStaticData>().Goto_Ship_Compose);
  ASSERT_TRUE(FindShown("combinePanel"));
  Tap("combinePanel/addTenBtn");
  // The number starts at 1 and the button adds 10.
  EXPECT_EQ(TextOf("combineNumText"), "11");
  KeepPicture("parts_made");
  Tap("combineBtn");
  EXPECT_EQ(server.Last<msg::CSComposeItem>()->num, 11);
  Tap("closeBtn");
  EXPECT_TRUE(FindShown("combinePanel")) << "it is shown first";
  Advance(2.5);
  EXPECT_EQ(TextOf("combineNumText"), "1");

  Press("ShipPartsPageNew/tabs/itemClone1");
  Advance(0.5);
  Tap("decomposePanel/addBtn");
  Tap("decomposeBtn");
  // One to begin with and one added.
  EXPECT_EQ(server.Last<msg::CSDecomposeItem>()->num, 2);
  EXPECT_TRUE(FindShown("GetPage"));
}
