/*
 * Exercises the node, sound, camera and file helpers of UGUITools on small scenes. Some effects
 * show at once and others only after a frame, so the places where frames are run are part of what
 * is tested.
 */
#include "engine/cameras/Camera.h"
#include "engine/device/Screen.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"
#include "kit/Play.h"
#include "ui/UGUITools.h"

namespace {
struct UITools : Play {
  Node& Make(const char* name, Node* parent = nullptr) { return MakeNode(name, parent); }
};
}

TEST_F(UITools, EmptyANodeAtOnce) {
  Node& list = Make("list");
  const Handle<Node> row = Make("row", &list);
  Make("row", &list);
  UGUITools::DestroyChildren(list);
  // The children leave the list at once but live until the frame has run, so a handle to one of
  // them still holds before it.
  EXPECT_TRUE(list.Children().empty());
  EXPECT_TRUE(row);
  Frames(1);
  EXPECT_FALSE(row);
}

TEST_F(UITools, ActivateChildrenWhereNoneIsActive) {
  Node& top = Make("A");
  Node& child = Make("B", &top);
  Node& grandchild = Make("C", &child);
  for (Node* node : {&grandchild, &child, &top}) node->SetActive(false);
  // With false as the last argument only the node itself is switched on. By default its children
  // follow when none of them is active, and theirs in turn, which reaches the grandchild.
  UGUITools::SetActive(&top, true, false);
  EXPECT_FALSE(child.Active());
  UGUITools::SetActive(&top, true);
  EXPECT_TRUE(UGUITools::GetActive(&grandchild));
  EXPECT_EQ(UGUITools::GetHierarchy(&grandchild), "A\\B\\C");
  EXPECT_TRUE(UGUITools::IsChild(&top, &grandchild));
}

TEST_F(UITools, PlayTheSameSoundOnceInAMoment) {
  Make("camera").Add<Camera>();
  const auto clip = std::make_shared<AudioClip>(8000, 1, std::vector<int16_t>(8000));
  EXPECT_TRUE(UGUITools::PlaySound(clip));
  Frames(1, 0.05);
  // 0.05 seconds after the first play is too soon, and 0.12 seconds after it is late enough.
  EXPECT_FALSE(UGUITools::PlaySound(clip));
  Frames(1, 0.07);
  EXPECT_TRUE(UGUITools::PlaySound(clip));
  UGUITools::SetSoundVolume(0.5f);
  Frames(1, 1);
  // A whole second has passed, so only loudness can refuse this: 0.02 times the global 0.5 leaves
  // 0.01.
  EXPECT_FALSE(UGUITools::PlaySound(clip, 0.02f));
}

TEST_F(UITools, KnowTheEdgesOfAView) {
  auto& camera = Make("camera").Add<Camera>();
  camera.SetOrtho(true);
  camera.SetOrthoSize(10);
  camera.SetAspect(2);
  const auto sides = UGUITools::GetSides(camera, 1);
  // Half the height is 10 and the aspect 2, so half the width is 20. Side 0 is the left, 1 the top
  // and 2 the right.
  EXPECT_NEAR(sides[0].x, -20, 1e-3);
  EXPECT_NEAR(sides[1].y, 10, 1e-3);
  // An odd screen width moves the sides by 1/1079 to the left.
  TheScreen().width = 1079;
  EXPECT_NEAR(UGUITools::GetSides(camera, 1)[2].x, 20 - 1.f / 1079, 1e-5);
  const auto corners = UGUITools::GetWorldCorners(camera, 1, &camera.node);
  EXPECT_NEAR(corners[2].x, 20, 1e-3);
  EXPECT_NEAR(corners[2].z, 1, 1e-3);
  camera.SetMask(1 << 5);
  EXPECT_EQ(UGUITools::FindCameraForLayer(5), &camera);
  EXPECT_EQ(UGUITools::FindCameraForLayer(4), nullptr);
}

TEST_F(UITools, KeepFilesInsideThePlayersFolder) {
  EXPECT_TRUE(UGUITools::Save("notes/a", "ahoy"));
  EXPECT_EQ(UGUITools::Load("notes/a"), "ahoy");
  // Saving nothing deletes the file, and doing so again when it is already gone still counts as
  // success.
  EXPECT_TRUE(UGUITools::Save("notes/a", std::nullopt));
  EXPECT_TRUE(UGUITools::Save("notes/a", std::nullopt));
  EXPECT_FALSE(UGUITools::Load("notes/a"));
  ExpectError("outside");
  EXPECT_FALSE(UGUITools::Save("../a", "ahoy"));
}
