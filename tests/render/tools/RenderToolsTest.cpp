/*
 * Checks the small tools of the renderer against numbers that can be worked out by hand: mirror
 * matrices, packed values, curves, noise, a path runner, tree walks, a parser for conditions and
 * the mask shown during a wait. Plain functions are called directly, while components are first
 * written into a scene. Whatever moves is stepped by ticks or by the clock, so its results depend
 * on the length of those steps.
 */
#include "base/Clock.h"
#include "engine/animation/Animator.h"
#include "render/models/Modelled.h"
#include "render/tools/BezierCurve.h"
#include "render/tools/CommonAnimCurve.h"
#include "render/tools/CommonMathMethod.h"
#include "render/tools/ParseCondition.h"
#include "render/tools/SmoothRandom.h"
#include "render/tools/SmoothRunner.h"
#include "render/tools/TransformEx.h"

namespace {
using namespace CommonMathMethod;

struct RenderToolsTest : Modelled {
  // Starts the runner itself, since InitMoveData is called apart from it, and passes on the length
  // of each tick. The distances expected below fit a tick of 0.25 seconds.
  void Walk(SmoothRunner& runner, int ticks) {
    runner.IsRunning = true;
    for (int i = 0; i < ticks; ++i) {
      Ticks(1);
      runner.Update(tick);
    }
  }
};

TEST_F(RenderToolsTest, AMirrorsCameraSeesThingsMirroredAndNothingBehindTheMirror) {
  const Node& water = Written("water pos=(0,2,0)");
  // The mirror lies at y=2, so a point at height 5 goes to 2 * 2 - 5 = -1 while x and z stay.
  EXPECT_EQ(CalculateReflectionMatrix(GetPlane(water)).Point({1, 5, 3}), (Vec3{1, -1, 3}));

  // The camera stands below the water and looks up at 45 degrees, so its line of sight meets the
  // surface at (0, 2, 3). The oblique matrix makes that surface the near plane: depth is -1 on it,
  // less before it, where things are clipped, and greater beyond.
  const Vec3 forward = Normalize(Vec3{0, 1, 1}), up = Normalize(Vec3{0, 1, -1});
  const Mat4 view = GetViewMatrix({0, -1, 0}, forward, up, Vec3::right);
  const Vec4 plane = CameraSpacePlane(view, water.Position(), Vec3::up, 0, 1);
  const Mat4 seen = GetObliqueMatrix(Mat4::Perspective(60, 1, 0.3f, 100), plane) * view;
  EXPECT_NEAR(seen.Project({0, 2, 3}).z, -1, 1e-4);
  EXPECT_LT(seen.Project({0, 1, 2}).z, -1);
  EXPECT_GT(seen.Project({0, 3, 4}).z, -1);
}

TEST_F(RenderToolsTest, NumbersSurviveColoursAndBits) {
  for (const float value : {0.f, 0.1234f, 0.999f}) EXPECT_NEAR(DecodeRGBA2Float(EncodeFloat2RGBA(value)), value, 1e-6);
  // The first entry is the lowest bit: 1 + 4 + 8 = 13. Thirty-two set bits fill an int and read as
  // -1, and a longer list gives 0.
  EXPECT_EQ(BitArray2Numer({true, false, true, true}), 13);
  EXPECT_EQ(BitArray2Numer(std::vector(32, true)), -1);
  EXPECT_EQ(BitArray2Numer(std::vector(33, true)), 0);
}

TEST_F(RenderToolsTest, AnOffsetWithoutACurveHoldsAllAlongAndTheWayGoesOnPastItsEnd) {
  const auto& jump = *Written(
                          "jump +CommonAnimCurve endPos=(4,0,0) posOffset1=(0,0,1) posOffset2=(0,2,0)"
                          " posOffsetCurve2=curve(0 0 0 0, 0.5 1 0 0, 1 0 0 0) endEuler=(0,720,0)")
                          .Get<CommonAnimCurve>();
  // Halfway, x is 2 of 4, the second offset is at the peak of its curve, and the first, having no
  // curve, counts in full. At 1.5 the way runs on to 4 * 1.5 = 6 while the curve keeps its last
  // value 0.
  EXPECT_EQ(jump.EvaluatePosition(0.5f), (Vec3{2, 2, 1}));
  EXPECT_EQ(jump.EvaluatePosition(1.5f), (Vec3{6, 0, 1}));
  // 720 * 0.75 = 540: the angle isn't wrapped, so turns of more than a full circle survive.
  EXPECT_EQ(jump.EvaluateEulerAngle(0.75f).y, 540);
}

TEST_F(RenderToolsTest, WalksKeepTheirOrderAndACleanUpKeepsLooksAndExactlyOneClass) {
  Node& tree = Written("a +Animator +SailorAnimation +SkinnedRenderer\n  b active=false\n    c\n  d");
  tree.SetName("a");
  std::string order;
  TransformEx::GetChildOnAction(tree, [&](Node& node) { order += node.Name(); });
  TransformEx::BFS(tree, [&](Node& node) { order += node.Name(); });
  // The first walk goes into depth, "abcd", and the second level by level, "abdc". Both visit b
  // although it is inactive.
  EXPECT_EQ(order, "abcdabdc");
  TransformEx::CleanUpComponent(tree, typeid(Animator), typeid(AnimatorCtrl));
  EXPECT_TRUE(tree.Get<Animator>() && tree.Get<SkinnedRenderer>() && !tree.Get<SailorAnimation>());
}

TEST_F(RenderToolsTest, ARunnerGathersSpeedCrossesShortSegmentsAndMayBeSentOnFromItsEnd) {
  Node& unit = MakeNode("unit");
  SmoothRunner runner(unit);
  runner.speed = 4;
  runner.acce = 8;
  const std::vector<Vec3> path{{0, 0, 0}, {0.6f, 0, 0}, {1, 0, 0}, {1, 0, 0}, {1, 0, 2}};
  std::vector<bool> rightward;
  runner.SetHorizontalDirChangeCallback([&](bool right) { rightward.push_back(right); });
  // The finish callback gives the runner a new path from inside its own Update, so the end of the
  // old path must not wipe out the new one.
  runner.InitMoveData(
      path, [&] { runner.InitMoveData({{0, 0, 0}, {9, 0, 0}}, {}, false, false, false); }, true, true, false);
  Walk(runner, 2);
  // With 0.25 seconds a tick the speed grows to 2 and then 4, covering 0.5 + 1 = 1.5. That crosses
  // the segments of 0.6 and 0.4 and the empty one, and leaves 0.5 on the last.
  EXPECT_LT(Distance(unit.LocalPosition(), {1, 0, 0.5f}), 1e-5);
  Walk(runner, 2);
  EXPECT_EQ(unit.LocalPosition(), path.back());
  Walk(runner, 1);
  // The new path is run from its far end and at full speed at once: 9 - 4 * 0.25 = 8.
  EXPECT_EQ(unit.LocalPosition().x, 8);
  // Two segments to the right and the way back to the left are reported. The empty segment and the
  // one along z have no horizontal direction to tell.
  EXPECT_THAT(rightward, testing::ElementsAre(true, true, false));
}

TEST_F(RenderToolsTest, ARunnerNeverSlowsBelowAFifthAndEndsAPathWithoutAWayAtOnce) {
  Node& unit = MakeNode("unit");
  SmoothRunner runner(unit);
  runner.speed = 5;
  // The slowing distance is longer than the path, so the runner is held at its lowest speed from
  // the start: 5 / 5 = 1, and eight ticks of 0.25 give 2.
  runner.acce = runner.speedDownDistance = 100;
  runner.InitMoveData({{0, 0, 0}, {9, 0, 0}}, {}, true, false, true);
  Walk(runner, 8);
  EXPECT_FLOAT_EQ(unit.LocalPosition().x, 2);
  runner.InitMoveData({}, {}, true, false, false);
  Walk(runner, 1);
  EXPECT_FALSE(runner.IsRunning);
}

TEST_F(RenderToolsTest, TheNoiseWandersWithoutJumps) {
  float farthest = 0;
  for (int frame = 0; frame < 300; ++frame) {
    const Vec3 before = SmoothRandom::GetVector3(50);
    TheClock().Advance(0.02);
    const Vec3 now = SmoothRandom::GetVector3(50);
    EXPECT_LT(Distance(before, now), 0.06);
    farthest = std::max(farthest, Length(now));
  }
  // The lower bound shows that the noise moves at all, since a constant zero would pass the check
  // for jumps.
  EXPECT_THAT(farthest, testing::AllOf(testing::Gt(0.2), testing::Lt(2)));
}

TEST_F(RenderToolsTest, ABezierCurveIsSampledUpToBeforeItsEnd) {
  auto& curve = *Written("arc +BezierCurve\n  Tran0\n  Tran1 pos=(0,4,0)\n  Tran2 pos=(8,4,0)\n  Tran3 pos=(8,0,0)")
                     .Get<BezierCurve>();
  ASSERT_EQ(curve.CalculateCurve().size(), 30u);
  // Thirty samples stand at i / 30, so the last is at 29 / 30 and point 15 is at one half: x = (3
  // * 8 + 8) / 8 = 4 and y = (3 * 4 + 3 * 4) / 8 = 3.
  EXPECT_EQ(curve.points[15], (Vec3{4, 3, 0}));
}

TEST_F(RenderToolsTest, ConditionsGroupFromTheLeftAndWhatIsNoneGivesNoTree) {
  std::string written;
  // PreOrder writes to the log, so the observer gathers the tree from there. It refers to a local
  // string and has to be removed before the test returns.
  const int observer = Log::AddObserver([&](Log::Kind, const std::string& line) { written += line; });
  // Both operators rank alike and group from the left, so "a|b&c" is (a|b)&c, or "&|abc" with each
  // operator before its operands. Brackets change that. Text that isn't a condition gives no tree
  // and writes nothing.
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"a", "a"}, {"a|b&c", "&|abc"}, {"a|((b&c))", "|a&bc"}, {"!a", ""}, {"a&()", ""}, {"abc", ""}, {"", ""}};
  for (const auto& [text, preOrder] : cases) {
    written.clear();
    _Tree(ParseCondition::CreateTree(text, 0, static_cast<int>(text.size()))).PreOrder();
    EXPECT_EQ(written, preOrder);
  }
  Log::RemoveObserver(observer);
}

TEST_F(RenderToolsTest, TheWaitForAReplyShowsOnlyAfterHalfASecond) {
  Node& mask = Copy(*AssetManager::Instance().LoadAssetImmediately<Template>("restobundle/UI/MessageBox/NetMask"));
  const Node& sign = *mask.FindDeep("maskInfo");
  Advance(0.4);
  // Hiding and showing the mask starts the wait afresh: 0.8 seconds have passed at the first check
  // but just 0.4 since the last showing, and 0.2 more go past the half second.
  mask.SetActive(false);
  mask.SetActive(true);
  Advance(0.4);
  EXPECT_FALSE(sign.Active());
  Advance(0.2);
  EXPECT_TRUE(sign.Active());
}
}
