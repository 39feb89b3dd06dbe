/*
 * Drives three kinds of mover over a small drawn mesh, with the player's own object as the thing
 * moved. A test starts a mover, gives it a target and lets Tick alternate frames with steps, and
 * then compares the position reached.
 */
#include "scene/auto_path/OnFoot.h"
#include "scene/movers/MoveDirectMove.h"
#include "scene/movers/MoveMonster.h"
#include "scene/movers/MoveSimple.h"

namespace {
struct MoversTest : OnFoot {
  void SetUp() override {
    OnFoot::SetUp();
    // The last string is the row from z 0 to 10. Its second square blocks the straight way from x
    // 5 to x 25, and the column at x 45 is cut off by the wall before it.
    GivenScene(1, {"...#1", ".#.#1"}, {5, 0, 5});
  }
  void Tick(MoveComponent& mover, double seconds) {
    for (int frame = 0; frame < seconds * 30; ++frame) {
      Frames(1);
      mover.Tick();
      ASSERT_TRUE(PathUtil::Instance().InWalkableAreaAppropriate(Host().TPosition()));
    }
  }
};
}

TEST_F(MoversTest, ASimpleMoverArrivesHoweverLongItsSteps) {
  MoveSimple mover(Host());
  mover.DoStart();
  EXPECT_FALSE(mover.IsMoving());
  // At 21 units a second a frame covers 0.7, and the 3.1 units to the target are no multiple of
  // that, so the last step has to be shortened.
  mover.SetSpeed(21);
  mover.MoveTo({8.1f, 0, 5});
  EXPECT_EQ(Host().Direction(), Vec3::right);
  Tick(mover, 1);
  EXPECT_FALSE(mover.IsMoving());
  EXPECT_EQ(Host().TPosition(), TInt3(8100, 0, 5000));
}

TEST_F(MoversTest, AMonsterTurnsFirstAndGoesRoundEveryCorner) {
  MoveMonster mover(Host());
  mover.StopTo({45, 0, 5});
  EXPECT_FALSE(mover.IsMoving());

  // This faces straight away from the first corner at (10, 10), so the first half second goes into
  // turning.
  Host().SetYaw(-135);
  mover.StopTo({25, 0, 5});
  Tick(mover, 0.5);
  EXPECT_EQ(Host().TPosition(), TInt3(5000, 0, 5000));
  Tick(mover, 1.5);
  EXPECT_NEAR(Host().Position().x, Host().Position().z, 0.05) << "towards the first corner";
  Tick(mover, 8);
  EXPECT_FALSE(mover.IsMoving());
  EXPECT_LT(Host().GroundDistanceTo({25, 0, 5}), 1);
}

TEST_F(MoversTest, ADirectMoverStopsTurningAfterItsFirstTwoSeconds) {
  MoveDirectMove mover(Host());
  Tick(mover, 0.2);
  EXPECT_EQ(Host().TPosition(), TInt3(5000, 0, 5000)) << "it has no target yet";
  // No frame runs between these calls, so it is calls that are counted: at thirty a second, 61 are
  // just over two seconds.
  for (int call = 0; call < 61; ++call) mover.MoveTo({9, 0, 5});
  mover.MoveTo({5, 0, 2});
  Tick(mover, 1);
  EXPECT_EQ(Host().TPosition(), TInt3(5000, 0, 2000));
  EXPECT_NEAR(Angle(Host().Direction(), Vec3::right), 0, 0.1);
}
