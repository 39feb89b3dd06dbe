/*
 * Drives CameraTools through its switches and checks which camera films the world, whether it
 * takes over the pose and lens of the one before, and what happens while a page or film hides it.
 * The tests start on the scene camera set up by Filmed, except the last, which does without that
 * scene. MainCamera() is the measure of what is shown, and it is null while the world is hidden.
 */
#include "battle/cameras/BattleCameraSelector.h"
#include "render/cameras/Filmed.h"
#include "render/cameras/SceneMainCamera.h"

struct CameraToolsTest : Filmed {
  // One camera in the list does not show the world and is taken off the count.
  static int WorldCameras() { return static_cast<int>(Cameras().size()) - 1; }
};

TEST_F(CameraToolsTest, OneCameraShowsTheWorldAtATime) {
  const std::pair<void (CameraTools::*)(), const char*> switches[] = {
      {&CameraTools::SwitchMysteriousSeaCamera, "MysteriousSeaCamera"},
      {&CameraTools::SwitchDialogCamera, "DialogCamera"},
      {&CameraTools::SwitchMainRaidCamera, "MainRaidCamera"},
      {&CameraTools::SwitchUnionCamera, "UnionCamera"},
      {&CameraTools::SwitchWarChessCamera, "WarChessCamera"},
      {&CameraTools::SwitchHomelandOverviewCamera, "HomelandOverviewCamera"},
  };
  // The switches follow each other without a return to the scene camera, so each has to turn off
  // the one before it for the count to stay at 1.
  for (const auto& [operation, name] : switches) {
    (*cameras.*operation)();
    EXPECT_EQ(text::NameOf(cameras->CurrentCameraType()), name);
    EXPECT_EQ(cameras->GetCurrentCameraObj()->Name(), name);
    EXPECT_EQ(MainCamera(), cameras->GetCurrentCamera());
    EXPECT_EQ(WorldCameras(), 1);
    EXPECT_FALSE(follow->node.Active());
  }

  cameras->SwitchBattleCamera(BattleCameraStyle::Normal);
  EXPECT_FALSE(cameras->homelandOverviewCamera->Active());
  cameras->SwitchSceneCamera(false, true);
  EXPECT_EQ(MainCamera(), camera.Get());
  EXPECT_EQ(WorldCameras(), 1);
  EXPECT_TRUE(follow->IsActive());
}

TEST_F(CameraToolsTest, NobodyShowsTheWorldWhileAnotherCoversIt) {
  // The world stays hidden as long as a Hold lives, and assigning an empty one releases it.
  // Releasing the page is not enough while the film still holds.
  Hold page = CameraTools::HideCamera(), film = CameraTools::HideAllCameras();
  cameras->SwitchDialogCamera();
  page = {};
  cameras->SwitchSceneCamera(false, true);  // a talk ends behind the film
  EXPECT_EQ(MainCamera(), nullptr);
  film = {};
  // The camera chosen last while hidden is the one that appears, not the dialog camera from
  // before.
  EXPECT_EQ(MainCamera(), camera.Get());

  page = CameraTools::HideCamera();
  cameras->SwitchSeaTreasureCamera();  // films the page's own stage
  EXPECT_EQ(MainCamera(), cameras->_seaTreasureCamera.Get());
  cameras->SwitchSceneCamera(false, true);
  // The page still holds, so going back to the scene camera hides the world again.
  EXPECT_EQ(MainCamera(), nullptr);
}

TEST_F(CameraToolsTest, TheDialogCameraTakesOverTheViewOfTheSceneCameraOnly) {
  camera->SetFov(33);
  cameras->SwitchDialogCamera();
  EXPECT_AT(cameras->dialogCamera->Position(), 6, 7, -6);
  EXPECT_EQ(cameras->_dialogCamera->Fov(), 33);

  cameras->SwitchUnionCamera();
  // Without this reset the dialog camera would still have the pose from its first use, and the
  // next check could not tell whether the union camera had passed on its own.
  cameras->ResetAllCameraTransforms();
  cameras->SwitchDialogCamera();
  EXPECT_AT(cameras->dialogCamera->Position(), 0, -1000, 0);
  EXPECT_AT(cameras->dialogCamera->Forward(), 0, -1, 0);
}

TEST_F(CameraToolsTest, TheRaidCameraGivesBackItsPoseButNotItsLens) {
  // This shift within the follow node must not reach the raid camera, which starts from the plain
  // (6,7,-6).
  camera->node.SetLocalPosition({2, 0, 0});
  cameras->SwitchMainRaidCamera();
  EXPECT_AT(cameras->raidMainCamera->Position(), 6, 7, -6);

  cameras->raidMainCamera->SetPosition({1, 2, 3});
  cameras->_raidMainCamera->SetFov(80);
  cameras->SwitchSceneCamera(false, true);
  // No frame passes before this check, because the scene camera would begin to follow the walker
  // again.
  EXPECT_AT(camera->node.Position(), 1, 2, 3);
  EXPECT_EQ(camera->Fov(), 45);
}

TEST_F(CameraToolsTest, TheFirstMainCameraAndTheFirstCallbackStay) {
  std::vector<Camera*> told;
  SceneMainCamera::AddEvent(EnumCustomCameraEvent::SHLightCommand, [&](Camera* main) { told.push_back(main); });
  // The event already has a callback, so this one must be ignored.
  SceneMainCamera::AddEvent(EnumCustomCameraEvent::SHLightCommand, [] { FAIL(); });
  Camera* other = cameras->_dialogCamera;
  SceneMainCamera::SetGameMainCamera(camera, false);
  SceneMainCamera::SetGameMainCamera(other, false);
  SceneMainCamera::SetGameMainCamera(other, true);
  // All three calls report. The second still reports the first camera, because without true it may
  // not replace it.
  EXPECT_EQ(told, (std::vector<Camera*>{camera, camera, other}));
}

struct BlankCamerasTest : Play {};

TEST_F(BlankCamerasTest, WithoutTheFirstSceneTheyFollowAllTheSame) {
  auto& cameras = CameraTools::Instance();
  EXPECT_EQ(cameras.GetCurrentCamera(), nullptr);
  cameras.SwitchSceneCamera(true, true);
  cameras.GetSceneCameraController()->SetCharacter(&MakeNode("walker"));
  Frames(1);
  // The walker stands at the origin, so this position is the default offset, which Filmed did not
  // set here.
  EXPECT_AT(MainCamera()->node.Position(), 6, 7, -6);
}
