/*
 * Follows one voyage with the big map open, checking that the capture count, the own ship and the
 * cannons' shells show the war, and then quits.
 */
#include "features/union_fight/AtSea.h"
#include "features/union_fight/managers/UnionFightManager.h"
#include "features/union_fight/views/cannons/UnionFightProjectile.h"
#include "features/union_fight/views/map/UFBigMapPage.h"
#include "features/union_fight/views/UnionFightPlayerBehaviour.h"
#include "kit/FindShown.h"

namespace {
TEST_F(AtSea, AWarIsSeen) {
  ASSERT_TRUE(EnterFight());
  OpenPage("UFBigMapPage");
  const auto& ownShip = fight.SelfPlayer->playerBhr->node;
  // A copy, unlike the reference to the node above, so it keeps the place from before the order to
  // sail.
  const Vec3 home = ownShip.Position();
  fight.SendPlayerMove(2807, false);

  Frames(2);
  // Looks the text up anew on each call, so the wait sees the page's current count.
  const auto countOnMap = [] { return FindShown("blueFortressCount")->Get<Text>()->GetText(); };
  const std::string before = countOnMap();
  EXPECT_TRUE(UntilAtSea([&] { return countOnMap() != before; }));
  EXPECT_GT(Distance(home, ownShip.Position()), 20);
  EXPECT_TRUE(UntilAtSea([&] { return UnionFightManager::Instance()->node.GetBelow<UnionFightProjectile>(); }));
  fight.SendQuitUnionFight();
  EXPECT_TRUE(UntilAtSea([&] { return !fight.IsEnterUnionFight; }));
}
}
