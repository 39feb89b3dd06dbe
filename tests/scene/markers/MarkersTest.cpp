/*
 * Checks the helpers with which a level is laid out and filmed: area meshes, the placed player,
 * camera poses and flights, and the recycler for objects from other threads. MarkersTest gives
 * each test a node under a parent, so places relative to the parent can be told from places in the
 * world.
 */
#include "engine/cameras/Camera.h"
#include "engine/looks/MeshRenderer.h"
#include "framework/containers/DisposableRecycler.h"
#include "kit/Play.h"
#include "scene/cameras/MainRaidCameraController.h"
#include "scene/cameras/SceneCameraParse.h"
#include "scene/markers/LevelMarkers.h"
#include "scene/markers/SceneArea.h"
#include "scene/markers/ShapeMeshTools.h"

namespace {
struct MarkersTest : Play {
  // The order matters: node is initialised with the address of top.
  Node& top = MakeNode("level");
  Node& node = MakeNode("spot", &top);

  void TearDown() override {
    // Destroying the parent takes node and whatever a test hung below it along, before the base
    // tears down.
    DestroyNow(&top);
    Play::TearDown();
  }
};
}

TEST_F(MarkersTest, ADiscIsAClosedFanThatFacesUp) {
  const auto disc = ShapeMeshTools::DrawCircle(5, 30);
  // The centre and 30 rim corners make 31; 30 triangles of three indices make 90. Neighbours on
  // the rim are 360 / 30 = 12 degrees apart, and the last triangle returns to corner 1 to close
  // the disc.
  ASSERT_EQ(disc->Corners().size(), 31u);
  ASSERT_EQ(disc->Triangles().size(), 90u);
  EXPECT_EQ(disc->Corners()[1], Vec3(5, 0, 0));
  EXPECT_EQ(disc->TexturePoints()[1], Vec2(1, 0.5f));
  EXPECT_NEAR(SignedAngle(disc->Corners()[30], disc->Corners()[1], Vec3::up), 12, 0.01);
  EXPECT_EQ(std::vector(disc->Triangles().end() - 3, disc->Triangles().end()), std::vector({0, 30, 1}));
}

TEST_F(MarkersTest, AreasShareTheirMeshAndAreNumbered) {
  auto& areas = node.Add<SceneArea>();
  // The circle is complete before the second GetCount runs, so the point gets the next number.
  // Both use one mesh object, so a change to it would show in both.
  Node &circle = areas.CreateCircle(areas.GetCount(), 3), &point = areas.CreatePoint(areas.GetCount());
  EXPECT_EQ(point.Name(), "Point_2");
  EXPECT_EQ(circle.Get<MeshRenderer>()->Mesh(), point.Get<MeshRenderer>()->Mesh());
  EXPECT_EQ(areas.CreateQuad(3, {4, 6}).Get<MeshRenderer>()->Bounds().Size(), Vec3(4, 0, 6));
}

TEST_F(MarkersTest, ALevelTellsOfItsPlayerOnlyWhereOneIsPlaced) {
  auto& range = top.Add<LevelMapRangeObj>();
  // The data is gathered anew at each call, so the same lambda sees the player once the proxy is
  // set.
  const auto player = [&] { return static_cast<LevelMapRangeData&>(*range.GetObjectData()).localPlayer_data; };
  EXPECT_FALSE(player());
  top.SetPosition({1, 0, 0});
  node.SetLocalPosition({0, 0, 2});
  node.SetEuler({0, 90, 0});
  range.localPlayerProxy = &node;
  // The place is in the world: the parent's {1, 0, 0} plus the local {0, 0, 2}. A turn of 90 about
  // the y axis faces along x, hence rotX of 1.
  EXPECT_EQ(player()->Position(), Vec3(1, 0, 2));
  EXPECT_NEAR(player()->rotX, 1, 1e-5) << "where it faces, not its angles";
}

TEST_F(MarkersTest, ACameraTakesAWholePoseOrNone) {
  auto& camera = node.Add<Camera>();
  node.Add<SceneCameraParse>();
  SceneCameraParse::Instance()->Parse("p:x=1&p:y=2&p:z=3#r:x=10&r:y=20&r:z=0#fov=45");
  // The position in this text is complete but the rotation is not. Nothing may be applied before
  // all has been read, so x stays 1 and does not become 7.
  EXPECT_THROW(SceneCameraParse::Instance()->Parse("p:x=7&p:y=7&p:z=7#r:x=10"), BadArgument);
  EXPECT_EQ(node.Position(), Vec3(1, 2, 3));
  EXPECT_LT(Distance(node.Euler(), {10, 20, 0}), 0.01);
  EXPECT_EQ(camera.Fov(), 45);
}

TEST_F(MarkersTest, ACameraLooksAtItsParentOnceItMoves) {
  node.SetLocalPosition({5, 0, 0});
  node.Add("CameraLookAtZero");
  Frames(2);
  // The node does not face its parent yet; only a change of place makes it turn.
  EXPECT_EQ(node.Forward(), Vec3::forward);
  node.SetLocalPosition({-5, 0, 0});
  Frames(1);
  EXPECT_LT(Distance(node.Forward(), Vec3::right), 1e-5);
}

TEST_F(MarkersTest, TheRaidCameraTellsOnceOfEachFlight) {
  auto& rig = MakeNode("rig", &top).Add<MainRaidCameraController>();
  int arrivals = 0;
  // A flight of zero seconds also has to arrive and call back, once like the others.
  for (const float seconds : {0.5f, 0.f, 0.5f}) {
    node.SetPosition(node.Position() + Vec3::up);
    rig.MoveAnd2FixedCamera(seconds, node, [&] { ++arrivals; }, EaseMethod::EaseInOut);
    Advance(1);
    EXPECT_EQ(rig.node.Position(), node.Position());
  }
  EXPECT_EQ(arrivals, 3);
}

TEST_F(MarkersTest, WhatOtherThreadsHandInIsReleasedOnceByTheTick) {
  struct Counted : UnManagedPoolObj {
    int releases = 0;
    void OnRelease() override { ++releases; }
  };
  const auto object = std::make_shared<Counted>();
  // The join makes sure that the object has been handed in before the count is read. It is still
  // 0, as the release is left to Tick.
  std::thread([&] { DisposableRecycler::Add(object); }).join();
  DisposableRecycler::Add(nullptr);
  EXPECT_EQ(object->releases, 0);
  DisposableRecycler::Tick();
  DisposableRecycler::Tick();
  EXPECT_EQ(object->releases, 1);
}
