// The rigs as their templates make them, filming two units on a bare field.
#include "assets/AssetManager.h"
#include "battle/cameras/BattleCameraSelector.h"
#include "battle/cameras/close_ups/SkillSpecialViewCtrl.h"
#include "battle/cameras/rigs/BattleCamera.h"
#include "OnTheField.h"
#include "render/cameras/CameraTools.h"

namespace {
using namespace BattleCameraEvent;

// Tests send camera events, let time pass and then ask where the units stand in the picture or
// what the camera hangs on.
struct BattleCameras : OnTheField {
  // The selector is reached through a singleton, so it has to be emptied here or its rig would be
  // carried into the next test.
  void TearDown() override {
    Selector().Clear();
    OnTheField::TearDown();
  }

  static BattleCameraSelector& Selector() { return CameraTools::Instance().battleCameraSelector(); }
  static BattleCameraBase& Rig() { return *Selector().GetBattleCameraObj(); }
  static Camera& Eye() { return *Rig().GetCurrentCamera(); }

  // The style is chosen first because Rig() answers the rig that the selector holds at that
  // moment. The three seconds let the camera settle before a test measures anything.
  void GivenRounds(BattleCameraStyle style = BattleCameraStyle::Normal) {
    CameraTools::Instance().SwitchBattleCamera(style);
    GivenUnits({Fighter(1, 0, 10), Fighter(2, 1, 12)});
    Rig().Init(&BattleViewManager::Instance().node);
    Rig().SwitchBattleCameraState(BattleCameraState::Rounding);
    Advance(3);
  }
  // Takes a point one unit above the feet. In the result x and y run from 0 to 1 across the
  // picture, and z is the depth before the camera.
  static Vec3 OnScreen(int64_t uid) { return Eye().WorldToViewport(Unit(uid).node.Position() + Vec3::up); }
  // A positive z is needed because a point behind the camera can also land between 0 and 1. The
  // tenth at the top and at the bottom does not count as seen.
  static bool Sees(int64_t uid) {
    const Vec3 place = OnScreen(uid);
    return place.z > 0 && place.x > 0 && place.x < 1 && place.y > 0.1f && place.y < 0.9f;
  }

  // Replaces the clips with two of known times. The one for "rage" holds the camera from 0.2 for
  // 0.5 seconds with a field of view of 50, and names "finish_c", with 20, as the one to follow.
  SkillSpecialViewCtrl& GivenShots() {
    auto& view = *Unit().skillAniMounter->Get<SkillSpecialViewCtrl>();
    view.closeUpCamera->allSkillCloseUpClips = std::vector<SkillCloseUpCameraClip>{
        {"rage_c", 0.2f, 0.5f, 1, {.keys = {{0, 50}}}, "finish_c", 0.4f}, {"finish_c", 0, 2, 2, {.keys = {{0, 20}}}}};
    return view;
  }
};

TEST_F(BattleCameras, OneRigAtATime) {
  CameraTools::Instance().SwitchBattleCamera(BattleCameraStyle::Normal);
  const Handle<BattleCameraBase> normal = Rig();
  // No rig belongs to style 7, so the present one must stay.
  Selector().SwitchBattleCameraStyle(BattleCameraStyle{7});
  EXPECT_EQ(&Rig(), normal.Get());
  for (const int style : {1, 2, 3, 4}) {
    Selector().SwitchBattleCameraStyle(BattleCameraStyle{style});
    Rig().Init(nullptr);
    for (const int state : {1, 2, 3, 0}) Rig().SwitchBattleCameraState(BattleCameraState{state}), Frames(2);
    // A single child means that each switch removed the rig before it. The check after the loop
    // asks the same of the asset of the first rig.
    EXPECT_EQ(Selector().node.Children().size(), 1u);
    EXPECT_EQ(MainCamera(), &Eye());
  }
  EXPECT_FALSE(AssetManager::Instance().IsAssetLoaded(Selector().GetBattleCameraResUrl(BattleCameraStyle::Normal)));
}

TEST_F(BattleCameras, ItFramesTheFieldThenWhoActsThenAllThatASkillConcerns) {
  GivenRounds();
  EXPECT_TRUE(Sees(1) && Sees(2));

  // An x of 0.5 is the middle of the picture: the camera has turned from the whole field to unit
  // 1.
  PushCameraEvent(AddFocusObj{Unit(1).GetModelItem()});
  Advance(3);
  EXPECT_NEAR(OnScreen(1).x, 0.5f, 0.02f);

  PushCameraEvent(DoSkill{{.source = Unit(1).GetModelItem(), .targets = {Unit(2).GetModelItem()}}});
  Advance(3);
  EXPECT_TRUE(Sees(1) && Sees(2));

  PushCameraEvent(DoSkillDone{});
  Advance(3);
  EXPECT_NEAR(OnScreen(1).x, 0.5f, 0.02f) << "the focus of before the skill is kept";
}

TEST_F(BattleCameras, AFixedFrameWithoutPointsShowsTheField) {
  GivenRounds();
  PushCameraEvent(DoSkill{{.cameraShowType = SkillCameraEnum::Fix, .source = Unit(1).GetModelItem()}});
  Advance(3);
  // The empty vector is the origin of the field. The depth is checked too, since x alone could
  // also be 0.5 for a point behind the camera.
  EXPECT_NEAR(Eye().WorldToViewport({}).x, 0.5f, 0.02f);
  EXPECT_GT(Eye().WorldToViewport({}).z, 10);
}

TEST_F(BattleCameras, AShakeEndsWhereItBegan) {
  GivenRounds();
  // There is no shake 99, so the camera must stay at rest, which is zero relative to its parent.
  PushCameraEvent(Shake{99});
  Frames(1);
  EXPECT_EQ(Eye().node.LocalPosition(), Vec3::zero);
  PushCameraEvent(Shake{2});
  Frames(1);
  EXPECT_NE(Eye().node.LocalPosition(), Vec3::zero);
  Advance(1);
  EXPECT_EQ(Eye().node.LocalPosition(), Vec3::zero);
}

TEST_F(BattleCameras, ACloseUpBorrowsTheCameraForItsWindowOnly) {
  GivenRounds();
  auto& view = GivenShots();
  // Counts the calls of the callback. It is still 0 after the window, which also shows that the
  // refused "plain" did not call it.
  int ends = 0;
  EXPECT_FALSE(view.PlaySkill("plain", false, "", false, false, [&] { ++ends; }, true));
  ASSERT_TRUE(view.PlaySkill("rage", false, "", false, false, [&] { ++ends; }, true));
  // The checks fall at 0.1, 0.4 and 0.9 seconds, that is before, inside and after the window from
  // 0.2 to 0.7. The callback comes later than the camera's return, somewhere between 0.9 and 1.9.
  Advance(0.1);
  EXPECT_FALSE(Eye().node.IsBelow(Unit().node));
  Advance(0.3);
  EXPECT_TRUE(Eye().node.IsBelow(Unit().node));
  EXPECT_EQ(Eye().Fov(), 50);
  Advance(0.5);
  EXPECT_EQ(Eye().node.Parent(), Rig().distanceAxis.Get());
  EXPECT_EQ(Eye().Fov(), 30);
  EXPECT_EQ(ends, 0);
  Advance(1);
  EXPECT_EQ(ends, 1);

  view.PlaySkill("rage", false, "", false, true, {}, true);  // its target dies
  // By now the window of "rage_c" is long over, so the 20 comes from "finish_c". The reset then
  // falls into that second shot and must fetch the camera back from it.
  Advance(1.5);
  EXPECT_EQ(Eye().Fov(), 20);
  Rig().Reset();
  EXPECT_EQ(Eye().node.Parent(), Rig().distanceAxis.Get());
}

TEST_F(BattleCameras, BeforeAHugeBossItSlidesOnlyToOwnHeroes) {
  GivenRounds(BattleCameraStyle::HugeFight);
  const float rest = Rig().cameraAxis->LocalPosition().x;
  // Measures from the place of rest, so 0 means not moved. The events build on each other: the
  // last one has to undo the slide of 5 that the left camp's skill caused.
  const auto slideAfter = [&](const BattleCameraEventEnum& event) {
    PushCameraEvent(event);
    Advance(4);
    return Rig().cameraAxis->LocalPosition().x - rest;
  };
  EXPECT_NEAR(slideAfter(DoSkillBegin{{2, 0, 0}, FightCampEnum::Right}), 0, 0.01f);
  EXPECT_NEAR(slideAfter(DoSkillBegin{{2, 0, 0}, FightCampEnum::Left}), 5, 0.01f);
  EXPECT_NEAR(slideAfter(HeroActionDone{}), 0, 0.01f);
}

TEST_F(BattleCameras, AKickFlyComesBackToTheArm) {
  GivenRounds();
  // During the flight the camera hangs under the unit that is thrown, so both its parent and its
  // field of view have to be restored at the end.
  auto& flight = dynamic_cast<BattleCamera&>(Rig()).runningLogic->kickFlyAddition;
  flight.KickFly(Unit().node);
  Advance(0.5);
  EXPECT_TRUE(Eye().node.IsBelow(Unit().node));
  ASSERT_TRUE(Until([&] { return !flight.IsInKickFly(); }));
  EXPECT_EQ(Eye().node.Parent(), Rig().distanceAxis.Get());
  EXPECT_EQ(Eye().Fov(), 30);
}
}
