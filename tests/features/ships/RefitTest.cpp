/*
 * Plays the page where a ship's points are put into her properties and the page where items are
 * used up for more points. The ship object itself is handed to the page and read again by the
 * tests, so the numbers shown and the ship's data can be compared after each step. Both tests
 * start with 3 points to spend.
 */
#include "features/ships/Shipyard.h"

#include "data/player/PlayerRoleData.h"

namespace {
using testing::Contains;
struct Refit : Shipyard {
  static std::shared_ptr<ShipData> Ship() { return Role().GetShipDataByGuid(1); }
  static int PointsOnHull() { return Ship()->propList[0]->pointNum; }
};
}

TEST_F(Refit, GivesPointsThatAreSpentAndTakenBack) {
  Open("ShipAddPointPage", Ship());
  EXPECT_EQ(TextOf("leftPoint"), "3");
  EXPECT_EQ(TextOf("propDesc"), "Takes 5% more");
  // Spends all 3 points; the effect grows by 1.5% with each, from 5% to 9.5%.
  for (int i = 0; i < 3; ++i) Tap("itemPref/addBtn");
  EXPECT_EQ(PointsOnHull(), 3);
  EXPECT_EQ(TextOf("propDesc"), "Takes 9.5% more");
  Tap("itemPref/addBtn");
  EXPECT_THAT(Tips(), Contains("There is no room for more"));

  Tap("levelUpBtn");
  // The press alone does not raise the level; that has happened by the time the text is read
  // below.
  EXPECT_EQ(Ship()->level, 1);
  Advance(2.2);
  Tap("itemPref/addBtn");  // while the new ones are being counted
  Advance(1);
  KeepPicture("refit");
  EXPECT_EQ(TextOf("shipLevel"), "2");
  // The new level gave 4 points, and one of them was spent during the counting.
  EXPECT_EQ(TextOf("leftPoint"), "3");

  Tap("resetBtn");
  SayYes();
  EXPECT_EQ(PointsOnHull(), 0);
  // The 4 points on the hull come back to the 3 that were left.
  EXPECT_EQ(TextOf("leftPoint"), "7");
}

TEST_F(Refit, WhatHelpsAShipIsUsedUpToALimit) {
  Open("ShipAddPointPage", Ship());
  Tap("addBtn");
  Tap("selectNumCtrl/addBtn");
  Tap("selectNumCtrl/addBtn");
  Tap("selectNumCtrl/addBtn");
  EXPECT_EQ(TextOf("curNumLabel"), "3");
  // Each item gives 2 points, so 3 give 6, and with the 3 from the start the ship has 9.
  EXPECT_EQ(TextOf("rewardLabel"), "6");
  KeepPicture("refit_notes");
  Tap("useBtn");
  EXPECT_EQ(server.Last<msg::CSAddShipPoint>()->item->num, 3);
  EXPECT_EQ(Ship()->pointNum, 9);
  EXPECT_EQ(TextOf("limitLabel"), "Shipwright's notes: 3/3");
  Tap("useBtn");
  EXPECT_THAT(Tips(), Contains("There is no room for more"));
  // The limit of 3 is used up, so the second press is stopped before a request is sent.
  EXPECT_EQ(Sent<msg::CSAddShipPoint>(server), 1);
  ClosePage("ShipMaterialAddPointPage");
  Advance(1);
  EXPECT_EQ(TextOf("leftPoint"), "9");
}
