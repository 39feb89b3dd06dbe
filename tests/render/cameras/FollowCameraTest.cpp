/*
 * Tests how the scene camera follows the walker, zooms, glides, plays its opening flight and
 * shakes, and then how fingers, wheel and drags steer it. The first group calls the controller and
 * CameraAnimHandler directly. GestureTest goes through simulated input, which CameraGuster turns
 * into zoom and slides while a page passing as the town is in front. Most expected positions are
 * the walker's place plus the offset (6,7,-6) from Filmed.
 */
#include "assets/AssetManager.h"
#include "engine/animation/Animator.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraGuster.h"
#include "render/cameras/Filmed.h"
#include "render/Events.h"
#include "render/triggers/TriggerParam.h"
#include "ui/pages/QXPage.h"

struct FollowCameraTest : Filmed {};

TEST_F(FollowCameraTest, ItTrailsTheWalkerInEachModelAndKeepsHimInTheMiddle) {
  walker->SetPosition({10, 1, 20});
  Frames(1);
  EXPECT_AT(camera->node.Position(), 16, 8, 14);
  // The camera looks at a point lookHeight above the walker, here 1 + 1 = 2, which has to land in
  // the middle of the picture.
  const Vec3 chest = camera->WorldToViewport({10, 2, 20});
  EXPECT_LT(Distance(chest.XY(), {0.5f, 0.5f}), 0.001f);

  follow->SwitchCameraModel(ControlCameraModel::SeaArea);
  follow->HeightDelta(5);
  follow->RestCamera();
  Frames(1);
  EXPECT_AT(camera->node.Position(), 30, 20, 8);

  follow->SwitchCameraModel(ControlCameraModel::Default);
  Frames(1);
  // Switching models loads the offset of that model, here (3,5.2,-11), in place of the one Filmed
  // had set.
  EXPECT_AT(camera->node.Position(), 13, 6.2f, 9);  // as the first scene has it
}

TEST_F(FollowCameraTest, ZoomHasTwoRangesAndMovesTheCameraIn) {
  // Scales are held between 0.6 and 1, or between 0.3 and 1.5 when passive. The offset is 11 long
  // and each unit below 1 brings the camera 7 nearer: 0.6 gives 0.4 * 7 = 2.8. Above 1 it moves no
  // further away.
  const std::tuple<float, bool, float, float> cases[] = {
      {0.3f, false, 0.6f, 2.8f}, {0.3f, true, 0.3f, 4.9f}, {2, true, 1.5f, 0}, {2, false, 1, 0}};
  for (const auto& [wanted, passive, scale, nearer] : cases) {
    follow->SetScale(wanted, passive);
    Frames(1);
    EXPECT_FLOAT_EQ(follow->vectorScale, scale);
    EXPECT_NEAR(Length(camera->node.Position()), 11 - nearer, 0.01f);
  }
  follow->CanScale = false;
  follow->SetScale(0.7f, false);
  EXPECT_EQ(follow->vectorScale, 1);
}

TEST_F(FollowCameraTest, AGlideCallsBackUnlessItTakesOverFromAnother) {
  // Without a character nothing pulls the camera back while it glides.
  follow->SetCharacter(nullptr);
  int arrived = 0;
  follow->RotateCameraTween({10, 0, 0}, [&] { ++arrived; }, EaseMethod::EaseOut);
  Advance(1.6);
  EXPECT_AT(follow->node.Position(), 16, 7, -6);
  EXPECT_EQ(arrived, 1);

  follow->RotateCameraTween({}, {}, EaseMethod::Linear);
  Advance(0.5);
  // This glide begins while the other is under way. It takes longer than the first, which was done
  // within 1.6 seconds, and its callback is never run, so arrived stays at 1.
  follow->RotateCameraTween({0, 0, 30}, [&] { ++arrived; }, EaseMethod::Linear);
  Advance(1.7);
  EXPECT_LT(follow->node.Position().z, 22);
  Advance(0.4);
  EXPECT_AT(follow->node.Position(), 6, 7, 24);
  EXPECT_EQ(arrived, 1);
}

TEST_F(FollowCameraTest, TheOpeningFlightHoldsTheCameraAndThenBeginsTheFight) {
  int begun = 0;
  UnionFightBattleCtrl::Instance().IsEnterUnionFight = true;
  EventManager::AddEventListener(CommonEvent::UF_StateChangeToBattle, Callback<void()>([&] { ++begun; }));
  follow->SwitchCameraModel(ControlCameraModel::UnionFight);
  follow->PlayCameraAnim("opening_red");
  // The flight does not start with the call, so the test waits for the flag first.
  ASSERT_TRUE(Until([&] { return follow->isPlayeAnim; }));
  Frames(1);
  // Following would keep the camera far lower; this height comes from the animation.
  EXPECT_GT(follow->node.Position().y, 50);

  ASSERT_TRUE(Until([&] { return begun == 1; }));
  // When the fight begins, the animator must be gone from the follow node, and the clip is no
  // longer kept for loading.
  EXPECT_FALSE(follow->isPlayeAnim || follow->node.Get<Animator>());
  EXPECT_FALSE(AssetManager::Instance().WillLoadAsset("Animator/cameraAnim/opening_red"));
}

TEST_F(FollowCameraTest, ATimedChangeRunsBackAsFarAsItCame) {
  auto& change = *Written("t +TriggerParam heightDelta=3 distanceDelta=-2 timeDuration=0.5").Get<TriggerParam>();
  // After 0.2 of 0.5 seconds the height has risen by 3 * 0.4 = 1.2 to 8.2. Reverting then must
  // take back 1.2; taking back the full 3 would end at 5.2.
  for (const double seconds : {0.2, 1.0}) {
    CameraAnimHandler::instance()->MotionCameraTime(change);
    Advance(seconds);
    EXPECT_NEAR(follow->ParrentOffset->y, seconds < 1 ? 8.2f : 10, 0.13f);
    CameraAnimHandler::instance()->RevertCamera();
    Advance(1);
    EXPECT_AT(*follow->ParrentOffset, 6, 7, -6);
  }
}

TEST_F(FollowCameraTest, AShakeMovesTheCameraWhileItFollows) {
  CameraAnimHandler::instance()->StartShake(0);
  float farthest = 0;
  for (int frame = 0; frame < 60; ++frame) {
    Frames(1);
    // The shake moves the camera inside the follow node, so its local position shows it apart from
    // the following.
    farthest = std::max(farthest, Length(camera->node.LocalPosition()));
  }
  EXPECT_GT(farthest, 0.05f);
  CameraAnimHandler::instance()->EndShake();
  EXPECT_AT(camera->node.LocalPosition(), 0, 0, 0);
}

TEST_F(FollowCameraTest, AShakeThatIsEndedEarlyLeavesNothingBehind) {
  const size_t parts = camera->node.Components().size();
  // The shake is ended while its 0.2 seconds run, shortly after them, and late enough that looking
  // at the walker has been switched off. In each case looking must be on again afterwards and no
  // component may remain.
  for (const double seconds : {0.1, 0.4, 1.0}) {
    CameraAnimHandler::instance()->StartShake(0.2f);
    Advance(seconds);
    EXPECT_EQ(follow->isLookAt, seconds < 1);
    CameraAnimHandler::instance()->EndShake();
    Advance(1);
    EXPECT_TRUE(follow->isLookAt);
    EXPECT_EQ(camera->node.Components().size(), parts);
  }
}

namespace {
class GesturePage : public QXPage {
 public:
  // The page is registered under another name by running PageInit while its node bears it. The
  // real name returns right after, so the change is limited to that call.
  void PassFor(const std::string& name) {
    const std::string own = node.Name();
    node.SetName(name);
    PageInit();
    node.SetName(own);
  }
};
PageClass<GesturePage> gesturePage{"GestureTestPage", ScenePage};
}

struct GestureTest : Filmed {
  void SetUp() override {
    Filmed::SetUp();
    guster = CameraGuster::Instacne();
    OpenPage("GestureTestPage");
    Frames(2);
    InTown(true);
  }
  void TearDown() override {
    // The page takes its own name again before the base class clears up.
    InTown(false);
    Filmed::TearDown();
  }
  static void InTown(bool value) {
    PageManager::Instance().GetPage<GesturePage>()->PassFor(value ? "TownPage" : "GestureTestPage");
  }
  // Finger 0 stays in the middle and finger 1 moves away from it, one frame for each distance. The
  // seconds are the length of such a frame.
  void Fingers(std::initializer_list<float> aparts, double seconds = 0.02) {
    for (const int id : {0, 1}) Down(middle, id);
    Frames(1);
    for (const float apart : aparts) {
      The<Input>().Move(middle, 0);
      The<Input>().Move(middle + Vec2{apart, 0}, 1);
      Frames(1, seconds);
    }
    for (const int id : {0, 1}) Up(middle, id);
    Frames(1);
  }

  static constexpr Vec2 middle{640, 400};
  Handle<CameraGuster> guster;
};

TEST_F(GestureTest, APinchCountsFromItsSecondFrameAndPastTheThreshold) {
  // The first distance is the one to measure from, so 94 itself does not zoom. A change of 5 is
  // too small, the 6 of the next pinch is enough.
  Fingers({94, 99});
  EXPECT_EQ(follow->vectorScale, 1);
  Fingers({94, 100}, 0.1);
  EXPECT_FLOAT_EQ(follow->vectorScale, 1 - 1.1f * 0.04f);

  guster->ResetGuster(true);
  Advance(1);
  EXPECT_EQ(follow->vectorScale, 1);
}

TEST_F(GestureTest, TheWheelZoomsWhileTheTownIsInFront) {
  Wheel(middle, 1);
  Advance(0.5);
  EXPECT_NEAR(follow->vectorScale, 0.87f, 0.05f);
  Wheel(middle, 20);
  Advance(1);
  // However far the wheel turns, the zoom stops at the same bounds as a scale that is not passive,
  // 0.6 and 1.
  EXPECT_FLOAT_EQ(follow->vectorScale, 0.6f);
  Wheel(middle, -20);
  Advance(1);
  EXPECT_EQ(follow->vectorScale, 1);
  // The wheel must leave no touches behind in the input.
  EXPECT_TRUE(The<Input>().Touches().empty());

  InTown(false);
  Wheel(middle, 1);
  Advance(0.5);
  EXPECT_EQ(follow->vectorScale, 1);
}

TEST_F(GestureTest, ItSlidesWithinItsBoundsAndGlidesBackToTheWalker) {
  // Before sliding is switched on, a drag does not move the camera.
  Drag(middle, middle + Vec2{200, 0});
  EXPECT_AT(follow->node.Position(), 6, 7, -6);

  guster->followTarget = MakeNode("base");
  guster->ResetToControlBySlide();
  Frames(1);
  EXPECT_AT(follow->node.Position(), 0, 20, -19);
  Drag(middle, middle + Vec2{200, 0});
  EXPECT_LT(follow->node.Position().x, -5);
  guster->SetWorldPosition(500, -500);
  Frames(2);
  // The wanted place is far outside, and the camera stops at the bounds, 70 and -60.
  EXPECT_AT(follow->node.Position(), 70, 20, -60);

  guster->ControlBySlide = false;
  Advance(0.15);
  // Shortly after release the camera is between the two places, which shows that it glides and
  // does not jump.
  EXPECT_TRUE(follow->node.Position().x > 7 && follow->node.Position().x < 69);
  Advance(0.6);
  EXPECT_AT(follow->node.Position(), 6, 7, -6);
  EXPECT_EQ(follow->character, walker);
  // The slide must also have left the controller's state, not just handed the walker back.
  EXPECT_EQ(follow->PeekCurrentState(), nullptr);
}

TEST_F(GestureTest, ALostConnectionEndsTheSlideAtOnce) {
  guster->followTarget = MakeNode("base");
  guster->ResetToControlBySlide();
  Frames(1);
  guster->ResetToFollowCameraImmeditaly();
  // One frame is enough here, where the ordinary return takes a glide.
  Frames(1);
  EXPECT_AT(follow->node.Position(), 6, 7, -6);
}
