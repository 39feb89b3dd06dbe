/*
 * Hangs panels on scene nodes, shifts and blends the scene camera, and counts footprints.
 * SceneUIManager opens a panel for a node and may hand back an existing one, so the panel cases
 * compare handles to see whether a panel is new, reused or gone. The camera cases set a goal, let
 * frames pass and read the result; the footprint case feeds animation times by hand.
 */
#include "engine/animation/Animator.h"
#include "engine/space/Collider.h"
#include "engine/text/Text.h"
#include "features/open_sea/heads/KraHeads.h"
#include "kit/game/InScene.h"
#include "render/cameras/CameraTools.h"
#include "scene/cameras/SceneCameraParse.h"
#include "scene/cameras/SceneTrigger.h"
#include "scene/cameras/SplitScreenManager.h"
#include "scene/views/FootPrints.h"
#include "scene/world_ui/SceneUIManager.h"
#include "scene/world_ui/SceneUIUtils.h"

namespace {
struct ScenePanels : InScene {
  static SceneUI* Open(Node& parent, bool useExisting, const std::string& name = "KraPlayerHead", Any args = {}) {
    return SceneUIManager::Instance().OpenUI(&parent, useExisting, name, args);
  }
  static Node& Thing() { return MakeNode("Thing", &TheHost().Root()); }
};

TEST_F(ScenePanels, APanelMovesHidesAndEndsWithItsThing) {
  Node& thing = Thing();
  const Handle<SceneUI> panel = Open(thing, false);
  thing.SetLocalPosition({2, 1, 0});
  Frames(2);
  const auto& cameras = CameraTools::Instance();
  // The two nodes are seen by different cameras, so they are compared on the screen, not in the
  // world.
  const Vec3 apart = cameras._uiCamera->WorldToScreen(panel->ContentRoot->Position()) -
                     cameras._sceneCamera->WorldToScreen(thing.Position());
  EXPECT_LT(Length(Vec2{apart.x, apart.y}), 1);
  thing.SetActive(false);
  EXPECT_FALSE(panel->IsVisible());
  thing.SetActive(true);
  EXPECT_TRUE(panel->IsVisible());
  Destroy(&thing);
  Frames(2);
  EXPECT_FALSE(panel);
}

TEST_F(ScenePanels, AreReusedAndExcludeEachOther) {
  Node &one = Thing(), &other = Thing();
  const Handle<SceneUI> first = Open(one, false), second = Open(one, false);
  EXPECT_NE(first.Get(), second.Get());
  EXPECT_EQ(Open(one, true), first.Get());
  // As a singleton, first moves to the other node although no reuse was asked for. As an exclusive
  // panel it closes second, which has the same tag.
  first->IsSingleton = first->IsExclusive = true;
  first->UITag = second->UITag = SceneUITag::UFContextUI;
  EXPECT_EQ(Open(other, false), first.Get());
  EXPECT_TRUE(first->GetAnchor()->IsBelow(other));
  first->Close();
  // The closing panel must not be reused here, or third would end with it.
  const Handle<SceneUI> third = Open(other, true);  // in the same frame
  Frames(2);
  EXPECT_FALSE(second);
  EXPECT_TRUE(third);
}

TEST_F(ScenePanels, ASecondHitDoesNotProlongTheNumber) {
  Node& ship = Thing();
  const Handle<SceneUI> hit = Open(ship, true, "AutoChessShipHitUI", 3);
  Frames(10);
  Open(ship, true, "AutoChessShipHitUI", 7);
  EXPECT_EQ(hit->node.GetBelow<Text>()->GetText(), "-7");
  // After these frames nineteen have passed since the first hit but nine since the second, so the
  // number changes while the time runs on.
  Frames(9);
  EXPECT_FALSE(hit);
}

TEST_F(ScenePanels, TheCameraSlidesAsideAndBack) {
  const CameraController& camera = *CameraTools::Instance().GetSceneCameraController();
  auto& split = SplitScreenManager::Instance();
  split.OpenTween(2);
  Frames(12);
  split.CloseTween();
  split.OpenTween(3);  // the closing must not let go of the camera
  Frames(12);
  EXPECT_FLOAT_EQ(camera.widthOffset, -3);
  split.CloseImmediately();
  Frames(2);
  EXPECT_EQ(camera.widthOffset, 0);
}

TEST_F(ScenePanels, ATriggerBlendsTheCameraAsThePlayerWalksThrough) {
  const Vec3 middle{30, 0, 30};
  Node &eye = MakeNode("Eye"), &volume = MakeNode("Volume");
  eye.Add<SceneCameraParse>();
  volume.SetPosition(middle);
  auto& box = volume.Add<BoxCollider>();
  box.SetSize({12, 12, 12});
  box.SetTrigger(true);
  auto& trigger = volume.Add<SceneTrigger>();
  trigger.centerCamera = CameraParam{.Position = {0, 10, 0}};
  // The player at x 31 is a quarter of the way from the middle at 30 to the point at 34, so the
  // height is 10 + (30 - 10) / 4 = 15.
  trigger.cameraParams = std::vector<CameraParam>{{.Position = {0, 50, 0}, .characterPosition = {26, 0, 30}},
                                                  {.Position = {0, 30, 0}, .characterPosition = {34, 0, 30}}};
  TheHost().SetPosition(middle + Vec3{1, 0, 0});
  Frames(10);
  EXPECT_NEAR(eye.Position().y, 15, 0.1f);
  DestroyNow(&volume);
  DestroyNow(&eye);
}

struct CountedFeet : ModelFootPrint {
  std::string steps;
  void OnLeftFootPrint() override { steps += 'L'; }
  void OnRightFootPrint() override { steps += 'R'; }
};
struct FootSteps : Play {};

TEST_F(FootSteps, EachFootPrintsOnceInACycle) {
  Node& model = MakeNode("Model");
  auto& feet = model.Add<CountedFeet>();
  feet.leftNormalizeTime = 0.25f;
  feet.rightNormalizeTime = 0.75f;
  auto& walk = model.Add<FootPrintStateBehaviour>();
  // Each dot ends a step. The left foot prints at 0.3 and the right at 0.9; at 1.3 a new cycle
  // begins without a print, and the left foot follows at 1.4.
  for (const float time : {0.1f, 0.3f, 0.5f, 0.9f, 1.3f, 1.4f, 1.8f}) {
    walk.OnStateStep(model.GetOrAdd<Animator>(), {"walk", "", time});
    feet.steps += '.';
  }
  EXPECT_EQ(feet.steps, ".L..R..L.R.");
  DestroyNow(&model);
}
}
