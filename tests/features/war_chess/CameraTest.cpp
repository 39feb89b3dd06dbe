/*
 * The war chess camera is driven here through its input object, and the tests look at where the
 * eye stands and where a node appears in the view. Input takes effect over the following frames,
 * so a test lets frames or seconds pass before it looks. Dragging, zooming, gliding and following
 * all move the same eye, and several tests check that one of them gives way to another.
 */
#include "features/war_chess/camera/WarChessCameraInput.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "render/cameras/CameraTools.h"

namespace {
constexpr int map = 7;

struct WarChessCameraTest : Paged {
  // The guard stops the setup when the base fails, before the camera is touched. The camera is
  // switched on before Init prepares the input for the map.
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(Paged::SetUp());
    CameraTools::Instance().SwitchWarChessCamera();
    Input().Init(map);
  }
  static WarChessCameraInput& Input() { return WarChessCameraInput::Instance(); }
  static Node& Eye() { return CameraTools::Instance()._warChessCamera->node; }
  static Node& At(const Vec3& place) {
    Node& thing = MakeNode("thing");
    thing.SetPosition(place);
    return thing;
  }
  // A viewport runs from 0 to 1 in both directions, so 0.5, 0.5 is its middle whatever the size of
  // the screen.
  static Vec3 Seen(const Node& thing) {
    return CameraTools::Instance()._warChessCamera->WorldToViewport(thing.Position());
  }
  static bool IsInTheMiddle(const Node& thing) { return Distance(Seen(thing).XY(), Vec2{0.5f, 0.5f}) < 0.02f; }
};

TEST_F(WarChessCameraTest, ADragMovesTheBoardWithTheFingerUpToItsEdge) {
  Node& thing = At({0, 0, 8});
  const Vec3 before = Seen(thing);
  Input().Translate({64, 0});
  Frames(2);
  // The thing goes right with the finger, which means that the eye goes left. That is why the long
  // drags below end at a negative x.
  EXPECT_GT(Seen(thing).x, before.x);
  EXPECT_FLOAT_EQ(Eye().LocalPosition().y, 9.5f);
  // Nine drags of this size go far beyond the board, so what is read afterwards is the limit
  // itself. Dragging never changes the height.
  for (int i = 0; i < 9; ++i) Input().Translate({640, -720});
  Frames(20);
  EXPECT_FLOAT_EQ(Eye().LocalPosition().x, -20);
  EXPECT_FLOAT_EQ(Eye().LocalPosition().z, 20);
  EXPECT_FLOAT_EQ(Eye().LocalPosition().y, 9.5f);
}

TEST_F(WarChessCameraTest, EachMapHasItsOwnLimits) {
  GivenRows(tableWarChessSceneCameraAreaDao, {{.mapId = map,
                                               .cameraMoveTopLimit = 3,
                                               .cameraMoveBottomLimit = -2,
                                               .cameraMoveLeftLimit = 5,
                                               .cameraMoveRightLimit = 5,
                                               .cameraMaxHeight = 11,
                                               .cameraMinHeight = 7,
                                               .cameraInitialHeight = 10}});
  // The setup already ran Init, before this row was given, so it has to run again to take the
  // limits over.
  Input().Init(map);
  Input().Translate({1280 * 9, 720 * 9});
  Frames(2);
  // The bottom limit of the row holds, while left and right are both 5, leave no room and give way
  // to the usual edge at -20.
  EXPECT_FLOAT_EQ(Eye().LocalPosition().z, -2);
  EXPECT_FLOAT_EQ(Eye().LocalPosition().x, -20) << "edges without room between them are the usual ones";
  for (int i = 0; i < 30; ++i) Input().ZoomByMouse(-9);
  Frames(40);
  // Zooming out approaches the greatest height of 11 without quite reaching it, hence the range
  // and not an exact value.
  EXPECT_LT(Eye().LocalPosition().y, 11);
  EXPECT_GT(Eye().LocalPosition().y, 10.5f);
}

TEST_F(WarChessCameraTest, TheWheelAndTwoFingersZoomButANewPinchDoesNotJump) {
  const float height = Eye().LocalPosition().y;
  Pinch({640, 360}, 200, 300);
  Frames(10);
  const float nearer = Eye().LocalPosition().y;
  EXPECT_LT(nearer, height);
  // The last pinch ended with the fingers 300 apart and this one begins at 600. Measured against
  // the old distance it would zoom, but since the fingers then stay apart equally far, the height
  // must not change.
  Pinch({640, 360}, 600, 600);
  Frames(10);
  EXPECT_FLOAT_EQ(Eye().LocalPosition().y, nearer);
}

TEST_F(WarChessCameraTest, ItGlidesToWhoeverActsAndThePlayerWaits) {
  Node& far = At({9, 0, 6});
  Input().FoucusToTarget(&far);
  Frames(2);
  // After two frames the eye is still on its way, which tells a glide from a jump.
  EXPECT_FALSE(IsInTheMiddle(far));
  Input().Translate({300, 300});  // refused
  Advance(2);
  EXPECT_TRUE(IsInTheMiddle(far));

  Node& mirrored = At({-9, 0, 6});  // as far from the middle of the board
  Input().FoucusToTarget(&mirrored);
  Advance(2);
  EXPECT_TRUE(IsInTheMiddle(mirrored));
  Input().Translate({300, 0});
  Frames(2);
  EXPECT_FALSE(IsInTheMiddle(mirrored)) << "the player moves it again";
}

TEST_F(WarChessCameraTest, ItFollowsAWalkerUntilTheWalkEnds) {
  Node& walker = At({0, 0, 0});
  Input().StartTweenFollow(&walker);
  for (int i = 0; i < 60; ++i) {
    walker.SetPosition({0.1f * static_cast<float>(i), 0, 2});
    Frames(1);
  }
  // The eye trails behind a moving target, so it gets a second to catch up once the walker stands
  // still.
  Advance(1);
  EXPECT_TRUE(IsInTheMiddle(walker));
  Input().StopTweenFollow();
  walker.SetPosition({0, 0, 0});
  Advance(1);
  EXPECT_FALSE(IsInTheMiddle(walker));

  // With false the walker is kept in the middle. With true, further down, the eye stays until the
  // walker has gone far enough from it: 1 unit is not enough, 6 are.
  Input().StartFollowTarget(&walker, false);
  Frames(3);
  EXPECT_TRUE(IsInTheMiddle(walker));
  Input().StopFollowTarget();

  Input().StartFollowTarget(&walker, true);
  const Vec3 place = Eye().LocalPosition();
  walker.SetPosition({1, 0, 0});
  Frames(2);
  EXPECT_EQ(Eye().LocalPosition(), place) << "it may move in the middle of the view";
  walker.SetPosition({6, 0, 0});
  Frames(2);
  EXPECT_NE(Eye().LocalPosition(), place);
  // The walker is destroyed while still followed, and the frames after that have to run without
  // it.
  DestroyNow(&walker);
  Frames(2);
}

TEST_F(WarChessCameraTest, ADuelZoomsInAndTheMarkBringsItBack) {
  Input().Translate({-200, 0});
  Frames(2);
  const Vec3 place = Eye().LocalPosition();
  int finished = 0;
  Input().MarkCurrentTransform();
  Input().Zoom(6, [&] { ++finished; }, 1);
  Advance(0.9);
  EXPECT_EQ(finished, 0);
  Advance(0.3);
  EXPECT_EQ(finished, 1);
  // A step covers 5 percent of what is left, so 31 steps leave 0.95 to the power of 31, about 0.2,
  // and the eye has moved some 4.8 of the 6.
  EXPECT_NEAR(Distance(Eye().LocalPosition(), place), 6 * (1 - std::pow(0.95, 31)), 0.2);
  Input().ResetToMarkedTransform();
  Frames(2);
  EXPECT_EQ(Eye().LocalPosition(), place);
  // The callback may be empty. This zoom takes the eye away from the marked place, so that the
  // second reset would show if it still brought it back.
  Input().Zoom(0.5f, {}, 0.1f);
  Frames(9);
  EXPECT_GT(Eye().LocalPosition().y, place.y);
  Input().ResetToMarkedTransform();
  Frames(2);
  EXPECT_NE(Eye().LocalPosition(), place) << "a mark serves once";
}
}
