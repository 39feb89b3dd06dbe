/*
 * Walks the player through the triggers that take over the camera and checks both the view they
 * set and the return to the plain one. Some swing the camera round him, one fixes it at a point
 * and one follows his way to the centre. The fixture sets up a running scene, as the lerp trigger
 * waits for that state, and EndStory stands for the event that resets the camera triggers.
 * Interrupted visits, destroyed players and destroyed triggers must all end in the plain view.
 */
#include "framework/events/EventManager.h"
#include "render/triggers/Triggered.h"
#include "scene/SceneManager.h"
#include "story/Events.h"

struct TriggerCameraTest : Triggered {
  void SetUp() override {
    Triggered::SetUp();
    SceneManager::Instance().currentScene = std::make_shared<SceneBase>();
    SceneIs(SceneState::SceneState_LogicRun);
  }
  static void SceneIs(SceneState state) { SceneManager::Instance().currentScene->sceneState = state; }
  static void EndStory() { EventManager::TriggerEvent(CommonEvent::On_ResetSceneCameraTriggerState); }

  // The view before a trigger has touched it. Offset, scale, field of view, far plane and flags
  // are compared together, so a trigger that forgets to give back one of them is noticed.
  void ExpectThePlainView() {
    EXPECT_AT(follow->GetCharactorOffset(), 6, 7, -6);
    EXPECT_EQ(follow->vectorScale, 1);
    EXPECT_EQ(camera->Fov(), 45);
    EXPECT_EQ(camera->Far(), 610);
    EXPECT_TRUE(follow->CanScale && follow->isLookAt && !follow->isFixed && !follow->isPassiveScaleMode);
  }

  static constexpr const char* lerp = "+TriggerLerpCamera YawDelta=90 HeightDelta=2 VectorScale=0.1 Fov=60 FarClip=900";
  static constexpr const char* fixed = "+TriggerFixedCamera FarClip=100\n  fixedPointTrans pos=(3,9,0)";
};

TEST_F(TriggerCameraTest, TheLerpTriggerSwingsTheCameraRoundAndBack) {
  Trigger(lerp);
  Enter(0.5);
  EXPECT_GT(Length(*follow->ParrentOffset), 11);  // round him, not past him
  Advance(1);
  // A turn of 90 degrees takes (6, -6) in x and z to (-6, -6), and HeightDelta raises 7 to 9.
  EXPECT_AT(*follow->ParrentOffset, -6, 9, -6);
  EXPECT_FLOAT_EQ(follow->vectorScale, 0.1f);
  EXPECT_EQ(follow->BusyFov, 60);
  EXPECT_EQ(camera->Far(), 900);
  EXPECT_FALSE(follow->CanScale);

  // Turns back twice in the middle of a swing. The way home must lead to the first view and not to
  // the halfway one found on entering again.
  Leave(0.5);
  Enter(0.3);
  Leave(1.2);
  ExpectThePlainView();
}

TEST_F(TriggerCameraTest, TheLerpTriggerWaitsForTheSceneAndForgetsWhoLeft) {
  Trigger(lerp);
  SceneIs(SceneState::SceneState_Loading);
  Enter(1);
  ExpectThePlainView();
  // He came and went while the scene was loading, so nothing may happen once it runs. In the
  // second round he is still inside when it starts, and the view is taken on the next frame.
  Leave();
  SceneIs(SceneState::SceneState_LogicRun);
  Advance(1);
  ExpectThePlainView();

  SceneIs(SceneState::SceneState_Loading);
  Enter();
  SceneIs(SceneState::SceneState_LogicRun);
  Frames(1);
  EXPECT_EQ(follow->BusyFov, 60);

  // The player vanishes without leaving, so the trigger has to notice by itself that he is gone.
  Destroy(walker->Get<ActorRoot>());
  Frames(2);
  ExpectThePlainView();
}

TEST_F(TriggerCameraTest, TheFixedTriggerHoldsTheCameraAtItsPoint) {
  Trigger(fixed);
  Enter();
  WalkTo(22);
  // The point (3, 9, 0) is relative to the trigger at z=20. The player has walked on to 22, and
  // the camera hasn't followed him.
  EXPECT_AT(camera->node.Position(), 3, 9, 20);
  EXPECT_EQ(camera->Fov(), 70);
  EXPECT_EQ(camera->Far(), 100);
  EXPECT_FALSE(CameraAnimHandler::instance()->allowSwitch);
  Leave();
  ExpectThePlainView();
}

TEST_F(TriggerCameraTest, AStoryDoesNotRaiseTheFixedViewOnceMore) {
  Trigger("+TriggerFixedCamera HeightOffset=2");
  Enter();
  const float height = follow->curlookHeight;
  EndStory();
  Advance(0.2);
  // The end of a story sets the view up again, and HeightOffset must not be added a second time to
  // a height that already contains it.
  EXPECT_EQ(follow->curlookHeight, height);
}

TEST_F(TriggerCameraTest, EachGivesTheCameraBackAfterAStoryAndWhenItGoes) {
  for (const char* kind : {lerp, fixed, "+TriggerCameraSetting"}) {
    SCOPED_TRACE(kind);
    const auto trigger = Trigger(kind);
    Enter();
    EndStory();
    Advance(0.2);
    // The player is still inside, so after the story the trigger's far plane must be in force
    // again, not the plain 610.
    EXPECT_NE(camera->Far(), 610);
    Leave(1.2);
    ExpectThePlainView();

    Enter(0.5);
    Destroy(trigger);
    Frames(2);
    ExpectThePlainView();
    // Brings the player out of the place where the next trigger will be put, so that its Enter is
    // a real entry.
    Leave();
  }
}

TEST_F(TriggerCameraTest, OnceMeansUntilTheFirstExitOrTheEndOfAStory) {
  auto trigger = Trigger("+TriggerLerpCamera timesType=Once YawDelta=90");
  Enter(1.2);
  Leave();
  EXPECT_FALSE(trigger);
  Advance(1);
  ExpectThePlainView();

  trigger = Trigger("+TriggerLerpCamera timesType=Once");
  // Nobody has entered here: the end of a story alone uses up a trigger that works once.
  EndStory();
  Frames(1);
  EXPECT_FALSE(trigger);
}

TEST_F(TriggerCameraTest, TheParamTriggerFollowsTheWayToItsCentre) {
  Trigger("+TriggerParam heightDelta=4 distanceDelta=-2");
  WalkTo(15);
  // Halfway from the edge at 15 to the centre at 20, half of each delta applies: 7 + 2 = 9 in
  // height and -6 - 1 = -7 in z. The view depends on where he stands, not on time, so walking back
  // to the edge undoes it.
  WalkTo(17.5);
  EXPECT_AT(*follow->ParrentOffset, 6, 9, -7);
  WalkTo(20);
  EXPECT_AT(*follow->ParrentOffset, 6, 11, -8);
  WalkTo(15);
  Leave();
  ExpectThePlainView();
}
