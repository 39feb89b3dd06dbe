/*
 * Puts one small model through its looks (switched, timed and added materials, tint, grey, fading,
 * hiding, the invincible look) and reads back what its renderers wear. The fixture lays down a
 * timed transition and its table row before it makes the model, then waits for the asset, so that
 * the tests can count ticks exactly. A tick is a quarter of a second, so four make up the
 * one-second curve. Several looks compete for the same renderers, so the order of calls within a
 * test is part of what it checks.
 */
#include "queries/TableSailorModelBlo.h"
#include "render/models/looks/ModelMaterialTransTaskFactory.h"
#include "render/models/looks/ModelTransparentKit.h"
#include "render/models/looks/ModelWudiKit.h"
#include "render/models/Modelled.h"
#include "render/models/parts/ModelSkinRenderCtrl.h"
#include "tables/TableFieldEffectFilter.h"

namespace {
using Factory = ModelMaterialTransTaskFactory;
// The second name has no asset behind it, so playing an animation with this list yields one task,
// not two.
constexpr std::string_view freeze[] = {"freeze", "unknown"};

struct ModelLooksTest : Modelled {
  ModelLooksTest() {
    GivenFile("MaterialTrans/freeze.template",
              R"(freeze +MaterialTransData materialName="ice" targetMeshRenderNames=["body", "tail"] delayTime=0.5)"
              R"( transCells=[{transTarget="_Glow", curve=curve(0 0 1 1, 1 1 1 1)}])");
    GivenRows(tableSailorModelAnimationDao,
              {{.id = 1, .ModelId = id, .AniName = "hit", .LowMaterialTransInfo = freeze}});
    TheAssetSources().missing.insert("materialtrans/unknown");
    kit = MakeModel();
    // Without this wait, time spent on loading could shift the counts in the tests that step tick
    // by tick.
    Until([] { return AssetManager::Instance().IsAssetLoaded("MaterialTrans/freeze"); });
  }

  ModelMaterialKit& Materials() const { return *kit->GetModelMaterialKit(); }
  ModelTransparentKit& Fading() const { return *kit->GetModelInVisibleKit(); }
  ModelWudiKit& Invincible() const { return *kit->GetModelFunction<ModelWudiKit>(); }
  const Material& Worn(std::string_view skin = "body") const { return *kit->GetRenderer(skin)->SharedMaterial(); }
  bool IsDrawn(std::string_view skin = "body") const { return kit->GetRenderer(skin)->Enabled(); }

  Handle<ModelRenderKit> kit;
};

TEST_F(ModelLooksTest, TintAndGreyTouchNoOtherModel) {
  const auto& other = MakeModel();
  kit->ChangeRenderMaterialTintColor(Color::red);
  kit->ChangeRenderMaterialToGray();
  EXPECT_EQ(Worn("hat").Color("_TintColor"), Color::red);
  EXPECT_TRUE(Worn().HasKeyword("GrayMode"));
  // Both models start from the same skin asset, so a change written to the asset itself would show
  // up here.
  EXPECT_FALSE(other.GetRenderer("body")->SharedMaterial()->HasKeyword("GrayMode"));
  kit->RevertRenderMaterialFromGray();
  EXPECT_FALSE(Worn().HasKeyword("GrayMode"));
}

TEST_F(ModelLooksTest, TheMaterialThatCameLastShowsAndOneThatIsMissingChangesNothing) {
  Materials().SwitchModelMaterial({"body"}, "ice");
  Materials().SwitchCommonMaterial(kit->GetMaterial("stone"));
  // A null material must not displace the stone. Removing the stone then uncovers the ice on the
  // body, while the hat has only its skin to go back to.
  Materials().SwitchCommonMaterial(nullptr);
  EXPECT_EQ(Worn().name, "stone");
  Materials().RemoveCommonMaterial(kit->GetMaterial("stone"));
  EXPECT_EQ(Worn().name + Worn("hat").name, "iceskin");
  Materials().RemoveModelMaterial({"body"}, "ice");
  EXPECT_EQ(Worn().name, "skin");
}

TEST_F(ModelLooksTest, AnAnimationsTransitionWaitsPlaysPastItsLastKeyAndLeavesNothing) {
  AnimationOf(*kit).Play("hit");
  EXPECT_EQ(Materials().GetLastPlayAnimModelTasks().size(), 1u);
  // The delay of 0.5 s brings the ice on tick 2. The one-second curve then gives 0.5 at tick 4 and
  // 1 at tick 6, although the clip is only as long as four ticks; tick 7 takes it off again. The
  // hat glows too but keeps its skin, since the template names just the body and the tail.
  const std::tuple<int, std::string, float> steps[] = {
      {1, "skin", 0}, {1, "ice", 0}, {2, "ice", 0.5f}, {2, "ice", 1}, {1, "skin", 0}};
  for (const auto& [ticks, name, glow] : steps) {
    Ticks(ticks);
    EXPECT_EQ(Worn().name, name);
    EXPECT_FLOAT_EQ(Worn("hat").Number("_Glow"), glow);
  }
  // The kit's own ice material is declared without a glow, and the transition must not leave one
  // on it.
  EXPECT_FALSE(kit->GetMaterial("ice")->IsSet("_Glow"));
  DestroyNow(&kit->node);
  EXPECT_FALSE(IsHeld("MaterialTrans/freeze"));
}

TEST_F(ModelLooksTest, ATransitionThatIsEndedJustBeforeItsSwitchNeverShows) {
  AnimationOf(*kit).Play("hit");
  Ticks(1);
  Materials().GetLastPlayAnimModelTasks().at(0)->End();
  Ticks(9);
  EXPECT_EQ(Worn().name, "skin");
}

TEST_F(ModelLooksTest, AnEndlessTransitionRepeatsItsCurves) {
  EXPECT_FALSE(Factory::CreateModelMaterialTransTask(Materials(), "unknown", 1));
  Materials().Wear("freeze");
  // Two ticks of delay, then 41 * 0.25 = 10.25 s: ten rounds of the one-second curve and 0.25 into
  // the next.
  Ticks(2 + 41);
  EXPECT_FLOAT_EQ(Worn().Number("_Glow"), 0.25f);
  Materials().ResetAllMaterial();
  EXPECT_EQ(Worn().name, "skin");
}

TEST_F(ModelLooksTest, ABuffsMaterialStaysUntilItsSecondTaskHasReachedItsLastKey) {
  const auto [transIn, transOut] = Factory::CreateModelMaterialTransTask(Materials(), freeze);
  Materials().DoTask(transIn.at(0));
  Ticks(9);
  Materials().DoTask(transOut.at(0));
  // Three ticks are 0.75 s, short of the last key at 1 s; the fourth reaches it and the ice goes.
  Ticks(3);
  EXPECT_EQ(Worn().name, "ice");
  Ticks(1);
  EXPECT_EQ(Worn().name, "skin");
}

TEST_F(ModelLooksTest, AFadeDropsSwitchedMaterialsUntilTheModelIsSolidAgain) {
  Materials().SwitchModelMaterial({"body"}, "ice");
  Fading().TransparentValue(0, 2);
  Ticks(1);
  // A switch made during the fade is remembered but not shown; it comes out with the earlier one
  // when the model is solid.
  Materials().SwitchModelMaterial({"hat"}, "stone");
  EXPECT_EQ(Worn().name + Worn("hat").name, "skinskin");
  EXPECT_EQ(Worn().Shader()->FullName(), "halvoran/QM_ToonNormalTransparent_SideLight");
  // One tick into a two-second fade from 1 to 0 is about 0.875.
  EXPECT_THAT(Worn().Number("_TransparentValue"), testing::AllOf(testing::Gt(0.6), testing::Lt(1)));
  Ticks(9);
  EXPECT_FALSE(IsDrawn());
  Fading().TransparentValue(1, 1);
  Ticks(5);
  EXPECT_TRUE(IsDrawn());
  EXPECT_EQ(&Worn(), kit->GetMaterial("ice").get());
  EXPECT_EQ(Worn("hat").name, "stone");
}

TEST_F(ModelLooksTest, ACloseUpHalvesASolidModelAndLeavesOneThatABuffHasHidden) {
  Fading().OnCloseCameraUp();
  Ticks(2);
  EXPECT_EQ(Fading().GetTransparentValue(), 0.5f);
  Fading().OnCloseCameraOff();
  Fading().ResetTransparentValue();
  EXPECT_FALSE(Fading().IsEffecting());

  Fading().TransparentValue(0, 0);
  // While this flag is set, a request for full opacity does not bring the model back.
  Fading().IsBuffAddTransparenting = true;
  Fading().TransparentValue(1, 0);
  EXPECT_FALSE(IsDrawn());
}

TEST_F(ModelLooksTest, AHiddenModelComesBackAsItWasOrWholeIfItsFadeInHasEnded) {
  kit->GetRenderer("hat")->SetEnabled(false);
  Fading().ForceHide(false);
  // False hides and true shows. The second hiding must not replace the remembered state with one
  // where everything is off, or the body would not return.
  Fading().ForceHide(false);
  EXPECT_FALSE(IsDrawn());
  Fading().ForceHide(true);
  EXPECT_TRUE(IsDrawn() && !IsDrawn("hat"));

  Fading().ForceHide(false);
  Fading().TransparentValue(0, 1, 1);
  Ticks(5);
  EXPECT_FALSE(IsDrawn());
  Fading().ForceHide(true);
  EXPECT_TRUE(IsDrawn() && IsDrawn("hat"));
}

TEST_F(ModelLooksTest, TheInvincibleLookSparesWhatTheTableSaysHoldsOffAllElseAndLeavesEverySkin) {
  constexpr int spared[] = {1, 9};
  GivenRows(tableFieldEffectFilterDao, {{.ModelId = id, .lowParam = spared}});
  const auto plain = Worn().Shader();
  Invincible().OnWuDiSwitchOn();
  // One switch off has to undo both calls, so the second must not take the invincible shader for
  // the plain one.
  Invincible().OnWuDiSwitchOn();
  Fading().TransparentValue(0, 0);
  Materials().SwitchModelMaterial({"body"}, "ice");
  EXPECT_TRUE(IsDrawn());
  EXPECT_EQ(Worn().Shader()->FullName(), "halvoran/ToonNormalMaskSideLight");
  EXPECT_EQ(Worn("hat").Shader(), plain);

  kit->ChangeRenderMaterialToGray();
  // The sword is brought in while the look is on and must still end up with its plain shader.
  kit->GetModelFunction<ModelSkinRenderCtrl>()->ChangeRender({}, {"sword"});
  Invincible().OnWuDiSwitchOff();
  EXPECT_EQ(Worn().name, "skin");
  EXPECT_FALSE(Worn().HasKeyword("GrayMode"));
  EXPECT_TRUE(Worn().Shader() == plain && Worn("sword").Shader() == plain);
}

TEST_F(ModelLooksTest, AddedMaterialsComeOnceOutlastSwitchesAndGoWithTheKit) {
  GivenRows(tableSailorModelDao, {{.ModelId = id, .AdditionMaterialArgs = "1#hat,ice#body,stone;body;tail,ice"}});
  const auto& worn = kit->GetRenderer("body")->SharedMaterials();
  kit->OnSceneModelLoaded();
  EXPECT_EQ(worn.size(), 1u);
  // Showing for the second time must not add a second stone, and the switch below replaces the
  // first material while the added one stays behind it.
  for (const bool show : {true, false, true}) kit->SetShowSceneParticle(show);
  Materials().SwitchModelMaterial({"body"}, "ice");
  ASSERT_EQ(worn.size(), 2u);
  EXPECT_EQ(worn[0]->name + worn[1]->name, "icestone");
  kit->UnInitialize();
  EXPECT_THAT(worn, testing::ElementsAre(kit->defaultMaterialInfo[0].defaultMaterial));
}
}
