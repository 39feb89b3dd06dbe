/*
 * Renders stages, figures, motions, effects and portraits into pictures for people to judge; apart
 * from the set-up, nothing is asserted. Build replaces the current stage, Put and Figure place
 * copies under it, and Look aims the camera and keeps a picture. A stage therefore has to be built
 * before anything is put on it, and building again also clears away the figures.
 */
#include "engine/animation/Animator.h"
#include "engine/art/stages/Stage.h"
#include "engine/cameras/Camera.h"
#include "engine/drawing/Display.h"
#include "engine/layout/Canvas.h"
#include "kit/game/Pictured.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "tables/TableHero.h"

// For people to look at, with PICTURES set to a folder.
namespace {
struct ArtPictures : Play {
  void SetUp() override {
    // A skip in SetUp also keeps the test's body from running, so no display is needed without
    // PICTURES.
    if (!getenv("PICTURES")) GTEST_SKIP();
    ASSERT_TRUE(Display::Open(Display::Kind::Picture));
    GivenTables();
    camera = MakeNode("Camera").Add<Camera>();
    camera->node.SetTag("MainCamera");
    camera->SetFar(3000);
  }

  void Build(const std::string& plan) {
    DestroyNow(stage);
    stage = MakeNode(plan);
    // Inactive while the component is added and named, so that the stage first becomes active with
    // its plan already known.
    stage->SetActive(false);
    stage->Add<Stage>().planName = plan;
    stage->SetActive(true);
  }
  void Look(const std::string& name, const Vec3& from, const Vec3& at, float fov = 42) {
    camera->node.SetPosition(from);
    camera->node.LookAt(at);
    camera->SetFov(fov);
    // One frame is drawn with almost no time passing, so poses and effects hardly move on between
    // two pictures.
    Frames(1, 0.001);
    KeepPicture("art_" + name);
  }
  Node& Put(const std::string& path, const Vec3& place, float yaw = 180) {
    // As a child of the stage, the copy goes when the next Build destroys it.
    Node& node = Copy(*FindAsset<Template>(path), stage);
    node.SetPosition(place);
    node.SetEuler({0, yaw, 0});
    return node;
  }
  Animator& Figure(const std::string& name, const Vec3& place, float yaw = 180) {
    return *Put(fmt::format("Models/{0}/{0}_model", name), place, yaw).Get<Animator>();
  }
  // Rows centred on x = 0, the first at z = -4. With 8 columns and steps of 4.3 and 3.1, index 9
  // is column 1 of row 1: x = (1 - 3.5) * 4.3 = -10.75 and z = 3.1 - 4 = -0.9. The division of the
  // index must stay one of integers, or rows would slope.
  static Vec3 Seat(int index, int columns, Vec2 step) {
    return {(float(index % columns) - float(columns - 1) / 2) * step.x, 0, float(index / columns) * step.y - 4};
  }

  Handle<Camera> camera;
  // Empty until the first Build.
  Handle<Node> stage;
};

TEST_F(ArtPictures, Stages) {
  Build("harbour");
  // Turned by 47 degrees more each time, so that neighbours face different ways.
  for (int i = 0; i < 24; ++i)
    Figure(fmt::format("npc{}", i), Seat(i, 8, {4.3f, 3.1f}) + Vec3{100, 1.5f, 42}, float(i * 47));
  Look("harbour", {88, 16, -12}, {106, 6, 50});
  Look("street", {100, 9, 31}, {100, 2.5f, 46}, 50);
  const std::tuple<std::string, Vec3, Vec3> views[] = {{"palm_shore", {50, 24, 20}, {100, 2, 110}},
                                                       {"cove", {40, 22, -10}, {66, 2, 66}},
                                                       {"amber_sea", {1000, 22, 260}, {1000, 4, 150}},
                                                       {"beach", {0, 6, -17}, {0, 1.5f, 2}},
                                                       {"deck", {0, 7, -19}, {0, 1.5f, 2}}};
  for (const auto& [plan, from, at] : views) {
    Build(plan);
    Look(plan, from, at);
  }
}

TEST_F(ArtPictures, Figures) {
  Build("beach");
  int count = 0;
  for (const TableHero* hero : tableHeroDao)
    Figure(fmt::format("sailor_{}", hero->modelId), Seat(count++, 8, {1.25f, 3.5f}), 170);
  Look("heroes", {0, 5.5f, -17}, {0, 1, -2.4f}, 22);
  // The same plan again, to be rid of the heroes.
  Build("beach");
  count = 0;
  for (const auto* name :
       {"crab", "squid", "shark", "npc_old", "npc_girl", "chest", "herb", "ore", "wood", "portal", "crate", "ship"}) {
    Figure(name, Seat(count++, 6, {2.3f, 5}), 160);
  }
  Look("things", {0, 6, -17}, {0, 1.5f, -2}, 32);
}

TEST_F(ArtPictures, Motions) {
  Build("beach");
  int count = 0;
  for (const auto* state : {"Idle", "walk", "run", "attack01", "attack02", "attack03", "hit", "dizzy", "death",
                            "floata", "jumpf", "show", "win", "display01", "display02", "work"}) {
    Animator& figure = Figure("sailor_111001", Seat(count++, 8, {1.9f, 5}), 130);
    figure.Play(state, 0, .42f);
    // Without speed the figure stays at the .42 it was started at, so the picture does not depend
    // on when it is taken.
    figure.SetSpeed(0);
  }
  Look("motions", {0, 9, -21}, {0, 1, -1.6f}, 25);
}

TEST_F(ArtPictures, Effects) {
  Build("beach");
  int count = 0;
  for (const auto* name : {"slash", "hit", "fire", "frost", "storm", "splash", "poison", "heal", "shield", "blast",
                           "shot", "aura", "stun", "dust", "click", "portal", "wake", "sparkle"}) {
    const Vec3 place = Seat(count++, 6, {3.6f, 5.5f});
    // A figure in the same place gives the effect its scale.
    Figure("sailor_111001", place);
    Put(fmt::format("Particles/{}", name), place);
  }
  Frames(5);
  Look("effects_early", {0, 13, -22}, {0, 1, 1}, 30);
  // The same effects are left running and pictured again from the same spot, to show how they fade
  // or spread.
  Frames(13);
  Look("effects_late", {0, 13, -22}, {0, 1, 1}, 30);
}

TEST_F(ArtPictures, Portraits) {
  Node& canvas = MakeNode("Canvas");
  canvas.Add<Canvas>();
  std::vector<std::string> paths{"UIPicture/ship/ship_130001", "UIPicture/ship/ship_130002", "UIPicture/hero2d/shark"};
  for (const TableHero* hero : tableHeroDao) paths.push_back(fmt::format("UIPicture/hero2d/{}", hero->heroPaint));
  // The first three paths are fixed, so paths[3] to paths[7] belong to the first five heroes. The
  // table must have at least that many.
  for (int i = 0; i < 5; ++i) paths.push_back(text::Replace(paths[3 + i], "hero2d", "itemIcon"));
  for (int i = 0; i < std::ssize(paths); ++i) {
    Node& node = MakeNode("Portrait", &canvas);
    node.GetOrAdd<Rect>().SetSizeDelta({178, 178});
    // Six to a row: number 7 is column 1 of row 1, at x = 200 - 500 = -300 and y = 270 - 180 = 90.
    node.rect->SetAnchored3D({float(i % 6) * 200 - 500, 270 - float(i / 6) * 180, 0});
    node.Add<RawImage>().SetTexture(FindAsset<Surface>(paths[i]));
  }
  Look("portraits", {}, Vec3::forward);
}
}
