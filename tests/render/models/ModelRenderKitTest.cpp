/*
 * Checks how a model kit finds bones, places its HUD, returns to its first state for reuse and
 * changes skins over time. The tests give table rows first, make the model, then step frames and
 * compare nodes, positions or the names of the active renderers. Bones and HUD positions are
 * remembered by the kit, so several tests change the model after a first question to see whether
 * the old answer stands or must be dropped. Skin changes come either from a task made by hand or
 * from an animation that a table row ties to a skin.
 */
#include "engine/cameras/Camera.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/Modelled.h"
#include "render/models/parts/ModelSkinTransTask.h"

namespace {
struct ModelRenderKitTest : Modelled {
  // Lists active renderers in the kit's order, with a space after each name, the last one
  // included.
  static std::string Shown(const ModelRenderKit& kit) {
    std::string names;
    for (const auto* renderer : kit.Renderers()) names += renderer->IsActive() ? renderer->node.Name() + " " : "";
    return names;
  }
  // Call this before MakeModel. The hat is worn by default and the sword is not, while the body
  // has no row and stays on.
  static void GivenSkins() {
    GivenRows(tableSailorModelSkinDao, {{.MSId = 1, .ModelId = id, .MSName = "hat", .IsDefault = 1},
                                        {.MSId = 2, .ModelId = id, .MSName = "sword"}});
  }
};

TEST_F(ModelRenderKitTest, AnUnknownBoneIsTheRootForGoodAndPartsOfEffectsAreNoBones) {
  GivenRows(tableSailorModelDao, {{.ModelId = id, .DefaultFoundBone = "root"}});
  auto& kit = MakeModel();
  EXPECT_EQ(kit.GetBoneByName(""), kit.node.Find("root"));
  EXPECT_EQ(kit.GetBoneByName("tail"), &kit.node);
  MakeNode("tail", &kit.node);
  // The failed search was remembered, so the node added since then is not found.
  EXPECT_EQ(kit.GetBoneByName("tail"), &kit.node);
  EXPECT_EQ(kit.GetModelSubTransformByName(*kit.node.Find("root"), "root"), &kit.node);

  // The first wing hangs below an effect and must be passed over, although it was made before the
  // real one.
  MakeNode("wing", &MakeNode("particle_3", &kit.node));
  Node& wing = MakeNode("wing", &kit.node);
  ExpectError("boneName：wing");
  EXPECT_EQ(kit.GetBoneByName("wing"), &wing);
}

TEST_F(ModelRenderKitTest, BonesOfTheReflectionAreThoseOfTheCopyThatItHasNow) {
  auto& kit = MakeModel();
  EXPECT_EQ(kit.GetReflectBoneByName("root"), kit.node.Find("root"));
  // The second round replaces the copy, so a bone remembered from the first would be the wrong
  // answer. A name that the copy lacks leads to the model's own node.
  for (int round = 0; round < 2; ++round) {
    kit.reflectModel = Written("mirrored\n  root");
    EXPECT_EQ(kit.GetReflectBoneByName("root"), kit.reflectModel->Find("root"));
    EXPECT_EQ(kit.GetReflectBoneByName("hat"), &kit.node);
  }
}

TEST_F(ModelRenderKitTest, APooledModelGathersNothingAndItsNewMountsAreFoundAndUpright) {
  auto& kit = MakeModel();
  const std::string fresh = Tree(kit.node);
  kit.GetBoneByName("buffa");
  kit.GetModelInVisibleKit()->TransparentValue(0, 0);
  AnimationOf(kit).Play("dizzy", AnimationLayer::Body, AnimatorCtrlLayerPriority::High);
  kit.Initialize();
  const Handle<Node> mount = kit.GetBoneByName("buffa");
  kit.GetBoneByName("Bip001 Spine")->SetLocalEuler({40, 10, 0});
  Ticks(1);
  // The handle was taken after the second Initialize. Had it pointed to a mount left from the
  // first, it could be empty once the tick has cleared away destroyed nodes. The spine is tilted
  // as well, so the mount has to correct its own rotation to stay upright.
  ASSERT_TRUE(mount);
  EXPECT_EQ(mount->Parent()->Name(), "Bip001 HeadNub");
  EXPECT_LT(Distance(mount->Up(), Vec3::up), 1e-4);
  EXPECT_EQ(Tree(kit.node), fresh);
  // The high-priority animation from the former use must not block an ordinary one now.
  EXPECT_GT(AnimationOf(kit).Play("stand"), 0);

  kit.UnInitialize();
  EXPECT_FALSE(kit.GetModelMaterialKit());
  EXPECT_FALSE(kit.PlayParticle(1));
}

TEST_F(ModelRenderKitTest, TheHudStandsAboveTheDefaultBoneAndIsWorkedOutOnceAFrame) {
  GivenRows(tableSailorModelDao, {{.ModelId = id, .Height = 1.5, .DefaultFoundBone = "root"}});
  Written(R"(eye tag="MainCamera" pos=(0,0,-10) +Camera ortho=true)");
  Written(R"(ui tag="UICamera" pos=(100,0,-3) +Camera ortho=true)");
  auto& kit = MakeModel();
  kit.node.SetLocalScale({2, 2, 2});
  // The root's x of 2 doubles to 4 with the scale and is carried over to the UI camera at 100,
  // giving 104. The height is 1.5 * 2 = 3.
  EXPECT_LT(Distance(kit.GetHUDPosition(), {104, 3, 0}), 1e-3);
  EXPECT_EQ(kit.GetReflectHUDPosition(), kit.GetHUDPosition());
  kit.node.SetPosition({0, 1, 0});
  // The model has moved, but within the same frame the first result is kept; the next frame gives
  // 4.
  EXPECT_NEAR(kit.GetHUDPosition().y, 3, 1e-3);
  kit.reflectModel = Written("mirrored pos=(-1,-4,0)\n  root");
  Ticks(1);
  EXPECT_NEAR(kit.GetHUDPosition().y, 4, 1e-3);
  // The copy is not scaled: x is 100 - 1 = 99, and y is -4 + 1.5 = -2.5.
  EXPECT_LT(Distance(kit.GetReflectHUDPosition(), {99, -2.5f, 0}), 1e-3);
}

TEST_F(ModelRenderKitTest, ANodeThatIsNoModelIsMadeOne) {
  auto& kit = ModelRenderKit::Of(Written("tower\n  wall +Animator +SkinnedRenderer castsShadows=Off"), 9);
  kit.Initialize();
  kit.ChangeRenderMaterialArgs("_Glow", 2);
  EXPECT_EQ(kit.GetRenderMaterialArgs("_Glow"), 2);
  EXPECT_EQ(kit.GetRenderer("wall")->CastsShadows(), Renderer::Shadows::On);
  EXPECT_TRUE(AnimationOf(kit).anim());
  EXPECT_EQ(kit.GetDefaultFoundBone(), &kit.node);
  EXPECT_EQ(kit.ModelHeight(), 0);
}

TEST_F(ModelRenderKitTest, ARenderersFamilyIsItsNameUpToTheFirstUnderscore) {
  // An underscore in first place would leave an empty family, so such a name is kept whole.
  for (const auto& [name, family] :
       {std::pair{"body_02_a", "body"}, {"_body_1", "_body_1"}, {"hat", "hat"}, {"", ""}}) {
    EXPECT_EQ(ModelRenderKit::GetRenderPreSingal(name), family);
  }
}

TEST_F(ModelRenderKitTest, ATimedSkinSwitchComesAndGoesAndAStoppedOneIsUndone) {
  GivenSkins();
  auto& kit = MakeModel();
  auto& skins = *kit.GetModelFunction<ModelSkinRenderCtrl>();
  skins.DoSkinTransTask(ModelSkinTransTask::CreateModelSkinTransTask(skins, {"sword"}, {"hat"}, 0.5f, 1));
  // The swap waits 0.5 s and lasts 1 s: it comes on tick 2, still holds on tick 5 and is taken
  // back on tick 6.
  for (const auto& [ticks, shown] :
       {std::pair{1, "body hat "}, {1, "body sword "}, {3, "body sword "}, {1, "body hat "}}) {
    Ticks(ticks);
    EXPECT_EQ(Shown(kit), shown);
  }

  const auto lasting = ModelSkinTransTask::CreateModelSkinTransTask(skins, {"sword", "hat"}, {"hat"});
  skins.DoSkinTransTask(lasting);
  Ticks(9);
  skins.SetFunctionValid(false);
  skins.StopSkinTransTask(lasting);
  EXPECT_EQ(Shown(kit), "body sword ");
  EXPECT_EQ(skins.curRenders.size(), 2u);
  kit.UnInitialize();
  EXPECT_EQ(Shown(kit), "body hat ");
  lasting->Start();
  lasting->Tick();  // outlives its model's parts
}

TEST_F(ModelRenderKitTest, TheSkinOfASingleAnimationGoesWithItAndThatOfALoopStays) {
  GivenSkins();
  GivenRows(tableSailorModelAnimationDao,
            {{.id = 1, .ModelId = id, .AniName = "hit"}, {.id = 2, .ModelId = id, .AniName = "dizzy"}});
  GivenRows(tableSailorModelSkinTransDao,
            {{.MSTId = 1, .MAId = 1, .ToMSId = 2}, {.MSTId = 2, .MAId = 2, .FromMSId = 1}});
  auto& kit = MakeModel();
  AnimationOf(kit).Play("hit");
  Ticks(3);
  // The first row names only a skin to put on, so the hat stays beside the sword. The second names
  // only one to take off, and nine ticks outlast one round of the looping clip without bringing
  // the hat back.
  EXPECT_EQ(Shown(kit), "body hat sword ");
  AnimationOf(kit).Play("dizzy");
  Ticks(9);
  EXPECT_EQ(Shown(kit), "body ");
}
}
