/*
 * Runs tween actions in frames of a quarter second and checks where the node stands at chosen
 * times. The fixture's runner sits on the node that the actions move, and RunAction starts one
 * action, which may itself hold others side by side or in a row.
 */
#include "scene/tween_actions/TweenAction.h"

#include "kit/Play.h"

namespace {
struct TweenActionTest : Play {
  Node& node = MakeNode("thing");
  TweenAction& runner = node.Add<TweenAction>();

  void TearDown() override {
    DestroyNow(&node);
    Play::TearDown();
  }
  void Quarters(int count) { Frames(count, 0.25); }
  // The false makes the way relative to where the node is; the tests pass true for a target.
  auto MoveBy(const Vec3& way, float seconds) { return std::make_shared<TweenActionMove>(node, way, seconds, false); }
};
}

TEST_F(TweenActionTest, ATurnToAnAngleTakesTheShortWay) {
  node.SetLocalEuler({0, 350, 0});
  runner.RunAction(std::make_shared<TweenActionRotate>(node, Vec3{0, 30, 0}, 1, true));
  Quarters(2);
  // From 350 to 30 the short way is 40 forward, so half of it gives 370, which is 10. The long way
  // would give 190.
  EXPECT_NEAR(node.LocalEuler().y, 10, 0.01);
  Quarters(2);
  EXPECT_TRUE(runner.IsPlaying()) << "it ends only once its time is exceeded";
  Quarters(1);
  EXPECT_FALSE(runner.IsPlaying());
}

TEST_F(TweenActionTest, ActionsOfASpawnKeepTheirOwnTimes) {
  const auto grow = std::make_shared<TweenActionScale>(node, Vec3::one * 3, 2, true);
  const Curve backwards{{{0, 1, -1, -1}, {1, 0, -1, -1}}};
  runner.RunAction(std::make_shared<TweenActionSpawn>(
      TweenActionList{grow, std::make_shared<TweenActionCurve>(MoveBy(Vec3::up, 1), backwards)}));
  Quarters(1);
  // The curve falls from 1 to 0, so after a quarter the move stands at 0.75. After one second it
  // is back at 0, while the scale, with two seconds from 1 to 3, has reached 2.
  EXPECT_NEAR(node.LocalPosition().y, 0.75, 1e-4);
  Quarters(3);
  runner.StopAllActions();
  Quarters(4);
  EXPECT_EQ(node.LocalPosition(), Vec3::zero);
  EXPECT_EQ(node.LocalScale(), Vec3::one * 2);
}

TEST_F(TweenActionTest, ASequenceCountsFromWhereTheActionBeforeEnded) {
  runner.RunAction(std::make_shared<TweenActionSequence>(
      TweenActionList{MoveBy(Vec3::right, 0), std::make_shared<TweenActionDelay>(0.4f), MoveBy(Vec3::up, 1)}));
  Quarters(4);
  // Each action ends at the first frame beyond its time: the move at 0.25, the delay at 0.75. The
  // climb then has a quarter second, not the 0.6 that exact times would leave.
  EXPECT_LT(Distance(node.LocalPosition(), {1, 0.25f, 0}), 1e-5);
  Quarters(2);
  // By now 1.5 seconds exceed the summed 1.4.
  EXPECT_FALSE(runner.IsPlaying());
}
