/*
 * Runs the props, figures, camera rigs and effects of art scenes through short written scenes. A
 * test writes nodes and components as text, lets time pass with Frames or Advance, and reads the
 * outcome from positions, animator states, materials or the clock. Many waits are chosen to fall
 * just before and just after a delay in the scene text, so the two must be changed together. The
 * slicer tests add a fixture with a tiny mesh whose triangles can be counted after each cut.
 */
#include "assets/pools/GameObjectPoolManager.h"
#include "data/scenes/SceneExtraData.h"
#include "engine/looks/Speck.h"
#include "engine/nodes/Scene.h"
#include "engine/scenes/Scenes.h"
#include "engine/widgets/Slider.h"
#include "render/cameras/Filmed.h"
#include "render/models/Modelled.h"
#include "render/scene_art/battle_rig/ArtBattleCamera.h"
#include "render/scene_art/effects/CharacterSlicerEffect.h"
#include "render/scene_art/effects/EmberlinePoolManager.h"
#include "render/scene_art/effects/EmUvAnimationEx.h"
#include "render/scene_art/life/ArtSceneNPCManager.h"
#include "render/scene_art/life/SceneMainActor.h"
#include "render/scene_art/props/AnimJumpComponent.h"
#include "render/scene_art/props/ArtGridComponent.h"
#include "render/scene_art/props/ArtLineObject.h"
#include "render/scene_art/props/ArtUIRenderer.h"

struct SceneArtTest : Filmed {
  // "stand" comes first and is the state a model rests in. "run" borrows the "stand" clip and
  // carries the footprint behaviour. The text goes into fmt::format as an argument, so its braces
  // stay single, while braces written in a format string itself must be doubled.
  static constexpr auto states =
      R"(+Animator controller={clips=[{name="stand", length=1, loop=true}, {name="jumpf", length=0.6}],)"
      R"( layers=[{states=[{name="stand"}, {name="jumpf"}, {name="run", clip="stand",)"
      R"( behaviours=["ArtFootPrintStateBehaviourcs"]}]}]})";
  static constexpr auto clips = R"(+ClipList clips=[{name="stand", length=1}, {name="attack01", length=0.5}])";
  static std::string StateOf(const Node& model) { return model.GetBelow<Animator>()->State().name; }
};

TEST_F(SceneArtTest, CrowdFiguresAreShownHiddenOrUnloadedByWhereTheyStand) {
  Modelled::GivenFile("Given/sailor.template", "sailor");
  const Node& crowd = Written(R"(crowd +ArtSceneNPCManager allNPCGroups=[@group]
  group
    one +ArtSceneNPC modelPrefabGroup=[asset"Given/sailor"] modelPrefabLocalPositions=[(0,1,0)])");
  auto& figure = *crowd.GetBelow<ArtSceneNPC>();
  Frames(2);
  ASSERT_EQ(figure.node.Children().size(), 1u);

  SceneExtraData::SceneEntityHideDistance = 100'000'000;
  enum Fate { Shown, Hidden, Unloaded };
  // Places are counted from the origin. With byCamera set, distance and direction both matter:
  // (2.72, 0, 4.19) is only about 5 away, like the shown (0, 0, 5), but 33 degrees off forward and
  // past the limit of 30, so it is hidden. A figure 5 behind is unloaded.
  const std::tuple<bool, Vec3, Fate> cases[] = {{false, {9, 0, 0}, Shown},     {false, {20, 0, 0}, Hidden},
                                                {false, {23, 0, 0}, Unloaded}, {true, {0, 0, 5}, Shown},
                                                {true, {0, 0, 12}, Hidden},    {true, {0, 0, 15}, Unloaded},
                                                {true, {0, 0, -5}, Unloaded},  {true, {2.72f, 0, 4.19f}, Hidden}};
  for (const auto& [byCamera, place, fate] : cases) {
    figure.node.SetPosition(place);
    figure.Locate();
    // The result answers just one question, whether the figure should be unloaded. Showing or
    // hiding happens as a side effect on the model below it, so the child's active flag is read
    // when the answer is no.
    const bool goes = figure.IsNPCMatchCullDistance(byCamera, {walker, Vec3::forward, 10, 30});
    EXPECT_EQ(goes ? Unloaded : figure.node.Children()[0]->Active() ? Shown : Hidden, fate) << place.x << place.z;
  }
}

TEST_F(SceneArtTest, PropsActForThePlayerOnceOrByThemselves) {
  Node& scene = Written(fmt::format(R"(scene
  gull pos=(0,0,10) {0} +SceneAnimObj anim=@.ClipList
  crab {0} +SceneAnimObj anim=@.ClipList type=AutoTrigger autoTriggerInterval=2 +SceneAnimObjMove distance=3 speed=1)",
                                    clips));
  scene.SetName(ActiveScene().name);
  walker->Add<SceneMainActor>();
  const Node &gull = *scene.Find("gull"), &crab = *scene.Find("crab");
  // The crab sets itself off after 2 seconds and "attack01" lasts 0.5, so 2.2 falls inside the
  // attack. The gull has no such interval and still stands, as the player hasn't come near.
  Advance(2.2);
  EXPECT_TRUE(gull.Get<ClipList>()->IsPlaying("stand"));
  EXPECT_TRUE(crab.Get<ClipList>()->IsPlaying("attack01"));
  EXPECT_NE(crab.Position(), Vec3::zero);
  // Now 3 away from the gull at z=10. The 0.8 seconds are enough for its 0.5 second attack clip,
  // after which it is switched off, and for the crab to return to "stand".
  walker->SetPosition({0, 0, 7});
  Advance(0.8);
  EXPECT_FALSE(gull.Active());
  EXPECT_TRUE(crab.Get<ClipList>()->IsPlaying("stand"));
}

TEST_F(SceneArtTest, TheJoystickWalksACharacterThatLeavesFootprints) {
  Modelled::GivenFile("Given/print.template", "print");
  Written("snow layer=26 +BoxCollider size=(99,1,99) +SceneFootPrintArea areaType=SnowLand");
  const Node& stick = Written("stick +ArtCharacterJoystick centerIconTransform=@knob\n  knob +Image");
  const Node& hero = Written(
      fmt::format(R"(hero {} +ArtCharacterController ani=@.Animator +ArtCharacterRunNoNav character=@/)"
                  R"( +ModelFootPrintInfo leftFootPrintFrame=15)"
                  R"( +ArtModelFootPrint info=@.ModelFootPrintInfo config=[{{area=SnowLand, obj=asset"Given/print"}}])",
                  states));
  Frames(1);
  Node& rival = Written("rival +ArtCharacterRunNoNav");
  Frames(1);
  DestroyNow(&rival);  // it had the joystick, and gives it back

  // Taken after the hero, the stick and the rival are dealt with, so that the difference below
  // counts footprints alone.
  const size_t tops = TopNodes().size();
  Down({300, 300});
  Frames(1);
  Move({500, 300});
  Advance(2);
  // The finger went 200 to the right, yet the knob rests at 50.
  EXPECT_EQ(stick.Find("knob")->rect->Anchored(), (Vec2{50, 0}));
  // The stick's right is the camera's right and not the world's, so the hero's way is compared
  // with that axis.
  EXPECT_AT(Normalize(hero.Position()), camera->node.Right().x, 0, camera->node.Right().z);
  // "run" loops a clip of one second, so two seconds give two rounds and two prints. They vanish
  // by themselves: after three seconds of standing the count is back at its start.
  EXPECT_EQ(TopNodes().size(), tops + 2);
  Up({500, 300});
  Advance(3);
  EXPECT_EQ(StateOf(hero), "stand");
  EXPECT_EQ(TopNodes().size(), tops);
}

TEST_F(SceneArtTest, TheBattleRigShowsOneFramingAtATime) {
  const Node& rig = Written(
      "rig +ArtBattleCameraEntrance cameraAxis=@axis allStepInfos=[{step=Enter, duration=1, endPos=(30,0,0)}, "
      "{step=EnemyShow, duration=2}] +ArtBattleCameraConfig cameraAxis=@axis normalPos={pos=(0,5,0)} "
      "+ArtBattleCameraRemoteSkill cameraAxis=@axis camp=1 rightArgs={pos=(9,0,0)} +ArtBattleCamera "
      "entraceLogic=@.ArtBattleCameraEntrance roundingLogic=@.ArtBattleCameraConfig "
      "removeSkillLogic=@.ArtBattleCameraRemoteSkill\n  axis");
  auto& chooser = *rig.Get<ArtBattleCamera>();
  const Node& axis = *rig.Find("axis");
  Frames(1);
  chooser.PlayEntrance();
  // Eight frames of 0.25 make 2 seconds. In the one-second Enter step the last place written is at
  // 0.75 of the way, 30 * 0.75 = 22.5. The frame that completes the step doesn't set the end
  // position, and the later frames leave the axis alone.
  Frames(8, 0.25);
  EXPECT_AT(axis.Position(), 22.5f, 0, 0) << "it stops where a step is missing";

  chooser.PlayRounding();
  Frames(1);
  // The slider adds to the configured height, 5 + 2 = 7, and Reset takes the addition back.
  Find("TuningOverlay/UpDown")->Get<Slider>()->SetValue(2);
  Frames(1);
  EXPECT_AT(axis.Position(), 0, 7, 0);
  Press("TuningOverlay/Reset");
  Frames(1);
  EXPECT_AT(axis.Position(), 0, 5, 0);

  // The rounding framing ends here and takes its tuning overlay with it. For camp 1 the offset is
  // subtracted from the right-hand position, so 9 - 2 = 7.
  chooser.PlayRemoteSkill();
  (*chooser.removeSkillLogic)->leftRightOffset = 2;
  Frames(1);
  EXPECT_AT(axis.Position(), 7, 0, 0);
  EXPECT_EQ(Find("TuningOverlay"), nullptr);
}

TEST_F(SceneArtTest, GridsAndLinesArePlaced) {
  auto& grid = *Written("grid pos=(0,1,0) +ArtGridComponent row=2 column=3 ColumnSpace=0.5").Get<ArtGridComponent>();
  // The first index is the row and the second the column. Column 2 at 1 + 0.5 apiece gives x=3,
  // row 1 gives z=1, and y=1 comes from the grid's own position.
  EXPECT_AT(grid.GridPos()[1][2], 3, 1, 1);
  auto& line = *Written("line +ArtLineObject length=2").Get<ArtLineObject>();
  line.SetEndpoints({}, {0, 0, 4}, true);
  // For a line of length 2 about its middle, local x=1 is the far end. The middle moves to z=2 and
  // the stretch is 4 / 2 = 2, so that end lands at 2 + 1 * 2 = 4.
  EXPECT_AT(line.node.ToWorld({1, 0, 0}), 0, 0, 4);
}

TEST_F(SceneArtTest, AnAnimationWaitsForTimeInView) {
  const Node& model = Written(
      fmt::format(R"(model {} +MeshRenderer +ArtPlayAnimatorState waitState="run" state="jumpf" delay=1)", states));
  // Out of view the delay stands still: 2 seconds pass, twice the delay of 1, and not even the
  // wait state has begun. Once visible, 0.9 seconds still show "run" and 1.2 seconds have reached
  // "jumpf".
  model.Get<Renderer>()->SetVisible(false);
  Advance(2);
  EXPECT_EQ(StateOf(model), "stand");
  model.Get<Renderer>()->SetVisible(true);
  Advance(0.9);
  EXPECT_EQ(StateOf(model), "run");
  Advance(0.3);
  EXPECT_EQ(StateOf(model), "jumpf");
}

TEST_F(SceneArtTest, AJumpLastsAsLongAsItsCurveAndEndsAtItsStart) {
  const Node& model =
      Written(fmt::format("model {} +CommonAnimCurve endPos=(6,0,0) "
                          "+AnimJumpComponent cure=@.CommonAnimCurve animator=@.Animator StartJump=true",
                          states));
  Advance(0.6);
  // The "jumpf" clip lasts 0.6, so at half speed it fills 1.2 seconds. The animator's speed is how
  // the clip is fitted to the length of the jump.
  EXPECT_FLOAT_EQ(model.Get<Animator>()->Speed(), 0.5f);
  Advance(1);
  EXPECT_NEAR(model.Position().x, 6, 0.2f);
  Advance(2.3);
  EXPECT_AT(model.Position(), 0, 0, 0);
}

TEST_F(SceneArtTest, AnImageDrivesItsOwnCopyOfAMaterial) {
  auto& image = MakeNode("image").Add<ArtUIRenderer>();
  const auto base = std::make_shared<Material>(Shader::Find("UI/Default"));
  // Set before the image takes the base, so the copy starts with this number. The offset written
  // later must reach the copy alone, because other images may share the base, whose own offset
  // therefore has to stay 0.
  base->SetNumber("_ForceX", 3);
  image.SetBaseMaterial(base);
  image._Mask_Offset = Vec2{0.5f, 0};
  Frames(1);
  EXPECT_EQ(image.Material()->Number("_ForceX"), 3);
  EXPECT_EQ(image.Material()->TextureOffset("_Mask").x, 0.5f);
  EXPECT_EQ(base->TextureOffset("_Mask").x, 0);
}

TEST_F(SceneArtTest, DelaysCountFromTheLastShowing) {
  Node& effect = Written(
      "effect +ArtEnableObjects objects=[@late] delay=2\n  late active=false\n"
      "  held +Delay delayTime=2\n    spark");
  // Adds two flags, so 0 means that both are still hidden and 2 that both have come. One waits
  // through ArtEnableObjects, the other through a Delay above it.
  const auto shown = [&] { return effect.Find("late")->Active() + effect.Find("held/spark")->Active(); };
  Advance(1);
  // Switching off and on must restart both delays. At the first check 2.9 seconds have passed in
  // all but 1.9 since the last showing, so a delay that went on counting would already have ended.
  effect.SetActive(false);
  effect.SetActive(true);
  Advance(1.9);
  EXPECT_EQ(shown(), 0);
  Advance(0.2);
  EXPECT_EQ(shown(), 2);
}

TEST_F(SceneArtTest, SlowMotionFollowsRealTimeEvenThroughAStandstill) {
  Node& effect = Written(
      "effect +PrefabTimeScales slowers=[{timePoint=0.5, slowFactor=0}, "
      "{timePoint=1.5, slowFactor=0.2}]");
  // Checks fall at 0.45, 0.9, 1.35 and 1.8 seconds of real time, around the points 0.5 and 1.5.
  // Were the points measured in scaled time, the factor 0 would stop the count and 0.2 would never
  // be reached.
  for (const float scale : {1.f, 0.f, 0.f, 0.2f}) {
    Advance(0.45);
    EXPECT_FLOAT_EQ(TheClock().scale, scale);
  }
  // The time scale is shared by the whole game, so an effect that is switched off in mid-course
  // has to put it back to 1.
  effect.SetActive(false);
  EXPECT_FLOAT_EQ(TheClock().scale, 1);
}

TEST_F(SceneArtTest, ATextureScrollsOnceAfterItsDelayAndAgainAfterAReset) {
  // The curve has one key of value 1, so the strength in x is constant. After the delay of 0.5,
  // one second in all leaves 0.5 of scrolling. Without repeat it stops at exactly 1, and y stays 0
  // since no strength is given for it.
  const Node& band = Written(R"(band +MeshRenderer materials=[{shader="Sprites/Default"}] +EmUvAnimationEx)"
                             " m_fDelayTime=0.5 m_bRepeat=false m_acStrengthX=curve(0 1 0 0) m_fScrollSpeedY=1");
  auto& renderer = *band.Get<Renderer>();
  renderer.SharedMaterial()->SetTexture("_MainTex", PictureOf(Speck::Band));
  Advance(0.3);
  EXPECT_FALSE(renderer.Enabled());
  Advance(0.7);
  EXPECT_NEAR(renderer.Material()->TextureOffset("_MainTex").x, 0.5f, 0.08f);
  Advance(1);
  EXPECT_EQ(renderer.Material()->TextureOffset("_MainTex"), (Vec2{1, 0}));
  // A reset goes back through the delay too, so 0.7 seconds are waited to get past 0.5 and see the
  // band again.
  band.Get<EffectBase>()->ResetAnimation();
  Advance(0.7);
  EXPECT_TRUE(renderer.Enabled());
}

TEST_F(SceneArtTest, ThePoolsOfEffectsAreGivenUpTogether) {
  auto& pools = EmberlinePoolManager::Instance();
  const Node& spark = MakeNode("spark");
  Node* first = pools.Spawn(&spark);
  pools.UnSpawn(first);
  // A node that was given back is handed out again instead of a new copy. It is still in use when
  // Clear drops the pool that is kept under the template's serial.
  EXPECT_EQ(pools.Spawn(&spark), first);
  pools.Clear();
  EXPECT_FALSE(pools.manager().IsContainsAsset(spark.Serial()));
}

struct SlicerTest : SceneArtTest {
  // Three triangles, at the heights 0, 1 and 2; the bones lie between them.
  void GivenCuts(std::string_view cuts) {
    // The pelvis bone stands at 0.5 and the neck at 0.5 + 1 = 1.5, so a level cut at either one
    // passes between triangles and each piece keeps a whole number of them.
    hero = Written(fmt::format(R"(hero +MeshRenderer
  root
    Bip001 pos=(0,0.5,0)
      effect +CharacterSlicerEffect EffectList=[{}]
      "Bip001 Neck" pos=(0,1,0))",
                               cuts));
    const auto mesh = std::make_shared<Mesh>();
    std::vector<Vec3> corners;
    for (const float y : {0.f, 1.f, 2.f}) corners.insert(corners.end(), {{0, y, 0}, {0, y, 1}, {1, y, 0}});
    mesh->SetCorners(corners);
    mesh->SetTriangles({0, 1, 2, 3, 4, 5, 6, 7, 8});
    hero->Get<MeshRenderer>()->SetMesh(mesh);
  }
  static std::multiset<size_t> Pieces() {  // by their triangles
    std::multiset<size_t> pieces;
    for (const auto* piece : FindAll<MeshRenderer>()) {
      // A hidden renderer doesn't count, which leaves the hero's own mesh out while its pieces are
      // shown. A multiset lets equal sizes stand side by side and makes the order of the search
      // irrelevant.
      if (piece->Enabled()) pieces.insert(piece->Mesh()->Triangles().size() / 3);
    }
    return pieces;
  }
  Handle<Node> hero;
};

TEST_F(SlicerTest, ACharacterIsCutStepByStepAndComesBackWhole) {
  // At 0.4 seconds the first cut has been made and the second is not yet due: three triangles are
  // in pieces of 1 and 2. The second cut takes piece 1, the one with two triangles, and splits it
  // at the spine.
  GivenCuts("{ExcuteDelay=0.2, sliceIDPos=-1, sliceIDNeg=1}, {sliceID=1, boneType=Spine, ExcuteDelay=0.5}");
  Advance(0.4);
  EXPECT_THAT(Pieces(), testing::ElementsAre(1, 2));
  Advance(2);
  EXPECT_THAT(Pieces(), testing::ElementsAre(1, 1, 1)) << "the second cut names the first again, which ends there";
  Advance(2);
  EXPECT_THAT(Pieces(), testing::ElementsAre(3));
  EXPECT_EQ(Find("RootOfSlice"), nullptr);
}

TEST_F(SlicerTest, ABadListCutsNothingAndAnEffectThatGoesShowsTheCharacter) {
  // Neither entry sets sliceID, so both have the ID 0 and the list is refused as a repetition. The
  // errors are announced before the scene that causes them is written.
  ExpectError("重复包含ID ：0");
  ExpectError("m_RootNode==null");
  GivenCuts("{}, {}");
  Advance(1);
  EXPECT_THAT(Pieces(), testing::ElementsAre(3));
  // The hero's own renderer is off although nothing was cut, so the three triangles counted above
  // are drawn by another renderer. Destroying the effect must switch the hero's back on.
  EXPECT_FALSE(hero->Get<Renderer>()->Enabled());
  Destroy(hero->FindDeep("effect"));
  Frames(2);
  EXPECT_TRUE(hero->Get<Renderer>()->Enabled());
}
