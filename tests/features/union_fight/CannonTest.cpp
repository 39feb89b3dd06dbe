/*
 * Checks how a cannon aims, swings and fires, and how its shell flies. The logic runs on calls to
 * Update, while shells move with the engine's frames, so Wait advances both in equal steps of 0.1
 * seconds. Callbacks count shots and hits and keep a handle to the latest shell, which turns empty
 * once that shell is gone.
 */
#include "features/union_fight/views/cannons/UFCannonAILogic.h"
#include "kit/game/GivenAssets.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"

namespace {
// The logic is stepped by hand, and the shells by the engine.
struct Cannon : Play {
  Cannon() {
    GivenAssets();
    logic._cannonObj = MakeNode("cannon");
    logic._onHitCallback = [this] { ++hits; };
    logic._onShootCallback = [this](UnionFightProjectile& fired) { shell = fired, ++shots; };
    logic.Init();
  }
  void Wait(float seconds) {
    for (int i = 0; i < seconds * 10; ++i) {
      logic.Update(0.1f);
      Frames(1, 0.1);
    }
  }

  UFCannonAILogic logic;
  Handle<UnionFightProjectile> shell;
  int shots = 0, hits = 0;
};

TEST_F(Cannon, AimsByTheBearingOfItsTarget) {
  // Ships on the three sides give angles 90 degrees apart, and the first one's height of 5 does
  // not disturb this.
  for (const auto& [place, angle] : {std::pair{Vec3{1, 5, 0}, 313.f}, {{-1, 0, 0.0001f}, 133.f}, {{0, 0, 1}, 223.f}}) {
    Node& ship = MakeNode("ship");
    ship.SetPosition(place);
    logic.OnCannonShoot(ship);
    EXPECT_NEAR(logic.CalcTargetQuaternion().ToEuler().z, angle, 0.1f);
  }
}

TEST_F(Cannon, ANewOrderRestartsTheSwingAndOneShellHits) {
  Node &first = MakeNode("first"), &second = MakeNode("second");
  second.SetPosition({8, 0, 0});
  logic.OnCannonShoot(first);
  Wait(0.3f);
  logic.OnCannonShoot(second);
  // Now 0.7 seconds have passed since the first order but 0.4 since the second. No shot yet, and
  // one after 0.3 more, shows that the swing began again.
  Wait(0.4f);
  EXPECT_EQ(shots, 0);
  Wait(0.3f);
  EXPECT_EQ(shots, 1);
  second.SetPosition({0, 0, 6});
  Wait(0.6f);
  ASSERT_TRUE(shell);
  EXPECT_GT(shell->node.Position().y, 0.3f);
  Wait(0.6f);
  EXPECT_EQ(hits, 1);
  EXPECT_FALSE(shell);
  logic.OnCannonShoot(first);  // it rests, and fires all the same
  Wait(0.8f);
  EXPECT_EQ(shots, 2);
}

TEST_F(Cannon, AShellFollowsItsTargetAndOutlivesIt) {
  Node& ship = MakeNode("ship");
  ship.SetPosition({4, 0, 4});
  auto& fired = UnionFightProjectile::CreateUnionFightProjectile();
  fired.node.SetPosition({0, 10, 0});
  Vec3 end;
  fired.Shoot(&ship, 1, [&](UnionFightProjectile& landed) { end = landed.node.Position(); });
  Frames(5, 0.1);
  // Start height 10, upward speed 3 and a pull of 26 over 0.5 seconds: 10 + 1.5 - 3.25 = 8.25.
  EXPECT_NEAR(fired.node.Position().y, 10 + 3 * 0.5f - 26 * 0.25f / 2, 0.01f);
  ship.SetPosition({6, 0, 4});
  // The shell needs a frame to notice the ship's new place; after the ship is destroyed it flies
  // on to that last known spot.
  Frames(1, 0.1);
  DestroyNow(&ship);
  Frames(5, 0.1);
  EXPECT_LT(Distance(end, {6, 0, 4}), 0.01f);
}

TEST_F(Cannon, ShellsInFlightEndWithIt) {
  logic.OnCannonShoot(MakeNode("ship"));
  Wait(0.9f);
  ASSERT_TRUE(shell);
  logic.UnInit();
  Wait(2);
  EXPECT_FALSE(shell);
  EXPECT_EQ(hits, 0);
}
}
