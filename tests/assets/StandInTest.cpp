#include "assets/AssetManager.h"
#include "assets/stand_ins/ModelChoice.h"
#include "battle/curves/AnimationCurveInfo.h"
#include "battle/curves/HitStopCurve.h"
#include "engine/animation/Animator.h"
#include "engine/art/ArtLibrary.h"
#include "engine/art/models/Motion.h"
#include "engine/bundles/FindAsset.h"
#include "engine/bundles/TextAsset.h"
#include "engine/looks/Particles.h"
#include "engine/looks/SkinnedRenderer.h"
#include "engine/looks/Texture.h"
#include "engine/scenes/Scenes.h"
#include "engine/space/Cast.h"
#include "kit/game/GivenAssets.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "render/models/looks/MaterialTransData.h"
#include "scene/navigation/NavGraph.h"
#include "tables/TableHero.h"
#include "tables/TableParticle.h"
#include "tables/TableSailorModel.h"
#include "tables/TableSailorModelAnimation.h"
#include "tables/TableSceneArea.h"
#include "tables/TableSceneClient.h"
#include "tables/TableSceneNpc.h"
#include "tables/TableShip.h"

namespace {
struct StandIns : Play {
  static Animator& Unit(const std::string& resource) {
    return *Copy(*FindAsset<Template>(fmt::format("Models/{0}/{0}_model", resource))).Get<Animator>();
  }
  void Load(const std::string& path) {
    std::optional<bool> loaded;
    CoroutineManager::Instance().Run(
        AssetManager::Instance().LoadSceneAsync(path, false, [&](const std::string&, bool well) { loaded = well; }));
    ASSERT_TRUE(Until([&] { return loaded.has_value(); }) && *loaded);
  }
  static std::optional<float> GroundAt(float x, float z) {
    const auto hit = Cast({{x, 100, z}, -Vec3::up}, 200, 1 << layers::Ground);
    return hit ? std::optional(hit->point.y) : std::nullopt;
  }
};

TEST_F(StandIns, AModelWhoseFileIsBrokenIsAPawn) {
  TheArt() = art::Library([](const std::string& file) -> Result<std::string> {
    return file == "monsters" ? "crab +Cube" : BuiltIn<TextAsset>("art/" + file)->bytes;
  });
  ExpectError("art/monsters: line 1");
  EXPECT_TRUE(Unit("crab_01").node.GetBelow<SkinnedRenderer>());
}

TEST_F(StandIns, AMissingModelStillHasBonesAndStates) {
  auto& animator = Unit("hero_007");
  EXPECT_EQ(animator.node.Name(), "hero_007_model(Clone)");
  EXPECT_TRUE(animator.node.FindDeep("Bip001 HeadNub"));
  animator.Play("floata");
  EXPECT_EQ(animator.State().path, "Base Layer.Float.floata");
  animator.SetTrigger("floatcTrigger");
  Advance(0.1);
  EXPECT_EQ(animator.State().name, "floatc");
  Advance(1);
  EXPECT_EQ(animator.State().name, "stand");
  EXPECT_TRUE(animator.node.GetBelow<SkinnedRenderer>()->Mesh()->IsWaiting());
}

TEST_F(StandIns, AreChosenByNameThenByTheTableThatUsesThem) {
  GivenRows(tableSailorModelDao, {{.ModelId = 1, .ModelRes = "a1"},
                                  {.ModelId = 2, .ModelRes = "a2"},
                                  {.ModelId = 3, .ModelRes = "a3"},
                                  {.ModelId = 4, .ModelRes = "big_crab"}});
  GivenRows(tableHeroDao, {{.heroId = 1, .gender = 2, .modelId = 1}});
  GivenRows(tableShipDao, {{.shipId = 1, .modelId = 2}});
  GivenRows(tableSceneNpcDao, {{.id = 1, .modelId = 3}, {.id = 2, .modelId = 4}});
  const std::tuple<std::string, std::string, std::string> cases[] = {
      {"Models/a1/a1_model", "person", "woman"},
      {"Models/a2_l/a2_l_model", "ship", ""},
      {"Models/a3/a3_model", "person", "folk"},
      {"Models/big_crab/big_crab_model", "crab", ""},
      {"Models/npc_smith_man/npc_smith_man_model", "person", "man"},
      {"Models/SeaBattle_baoxiang_501/SeaBattle_baoxiang_501_model", "chest", ""},
      {"SimpleModels/town.tent/town.tent_model", "tent", ""},
      {"SimpleModels/what/what_model", "crate", ""},
  };
  for (const auto& [path, model, trait] : cases) {
    const ModelChoice choice = ModelChoice::ForPath(path);
    EXPECT_EQ(choice.model->name, model) << path;
    EXPECT_TRUE(trait.empty() || std::ranges::count(choice.look.traits, trait) == 1) << path;
  }
}

TEST_F(StandIns, HaveTheHeightAndTheClipsOfTheirRowsAndFallAndRise) {
  GivenRows(tableSailorModelDao, {{.ModelId = 7, .ModelRes = "giant", .Height = 3.6}});
  GivenRows(tableSailorModelAnimationDao, {{.id = 1, .ModelId = 7, .AniName = "special09", .AniLength = 2.5},
                                           {.id = 2, .ModelId = 7, .AniName = "death", .AniLength = 0.5}});
  auto& animator = Unit("giant");
  const Node& top = *animator.node.FindDeep("Bip001 HeadNub");
  EXPECT_NEAR(top.Position().y, 3.6, 0.1);
  EXPECT_EQ(animator.ClipLength("special09"), 2.5f);
  EXPECT_EQ(FindAsset<Controller>("Models/giant/giant_c")->FindClip("special09_c")->length, 2.5f);
  animator.Play("death");
  Advance(0.6);
  EXPECT_LT(top.Position().y, 0.8);
  animator.SetTrigger("lifeTrigger");
  Advance(1.2);
  EXPECT_NEAR(top.Position().y, 3.6, 0.1);
}

TEST_F(StandIns, OfShipsSailAndDiveByTheirCrossedParameters) {
  auto& ship = Unit("ship_1");
  const std::tuple<std::string, float, std::string> steps[] = {{"shipDiveState", 1, "run"},
                                                               {"shipMoveState", 1, "underwater"},
                                                               {"shipDiveState", 0, "underwater"},
                                                               {"shipMoveState", 0, "stand"}};
  for (const auto& [parameter, value, clip] : steps) {
    ship.SetParameter(parameter, value);
    Advance(1.3);
    EXPECT_EQ(ship.Playing().at(0)->name, clip);
  }
}

TEST_F(StandIns, OfEffectsGoByTheWordsOfThePathAndLoopAsTheirRowsSay) {
  GivenRows(tableParticleDao, {{.ParticleId = 1, .ResourceUrl = "buff/Heal_slowly", .IsLoop = 1}});
  const auto cloudOf = [](const char* path) { return Copy(*FindAsset<Template>(path)).GetBelow<Particles>(); };
  EXPECT_EQ(*cloudOf("Particles/buff/Heal_slowly")->speck, Speck::Cross);
  EXPECT_TRUE(cloudOf("Particles/buff/Heal_slowly")->Loop());
  EXPECT_EQ(*cloudOf("Particles/fire_01")->speck, Speck::Flame);
  EXPECT_FALSE(cloudOf("Particles/fire_01")->Loop());
  for (const auto& file : std::filesystem::directory_iterator("content/builtin/StandIns/Effects")) {
    EXPECT_TRUE(cloudOf(fmt::format("builtin/StandIns/Effects/{}", file.path().stem().string()).c_str()));
  }
  EXPECT_GT(FindAsset<Template>("MaterialTrans/hurt")->Root().Get<MaterialTransData>()->GetDuration(), 0);
  EXPECT_EQ(FindAsset<Template>("HitStopCurve/hard")->Root().Get<HitStopCurve>()->curve->At(1), 1);
  EXPECT_EQ(FindAsset<Template>("ProjectileCurve/high")->Root().Get<AnimationCurveInfo>()->curve->At(1), 0);
}

TEST_F(StandIns, PortraitsWaitUntilTheyAreShown) {
  GivenRows(tableHeroDao, {{.heroId = 1, .modelId = 1, .heroPaint = "someone"}});
  EXPECT_TRUE(FindAsset<Texture>("UIPicture/hero2d/someone")->paintLater);
  EXPECT_FALSE(FindAsset<Texture>("UIPicture/itemIcon/something")->paintLater);
}

TEST_F(StandIns, AMissingSceneHasGroundLightAndANavigationMesh) {
  GivenAssets();
  Load("maps/far/nowhere");
  EXPECT_TRUE(Find("/nowhere/juese_light") && Find("/nowhere/Models") && Find("/nowhere/SceneTriggerRoot"));
  EXPECT_NEAR(GroundAt(31, 17).value_or(9), 0, 0.01);
  NavGraph mesh;
  ASSERT_TRUE(mesh.Deserialize(FindAsset<TextAsset>("navigation/nowhere_nav")->bytes));
  EXPECT_TRUE(mesh.GetLocatedByRasterizer(TInt3(Vec3{31, 0, 17})));
}

TEST_F(StandIns, EveryPlaceOfTheSampleScenesIsReachedAndLiesOnTheGround) {
  GivenAssets();
  GivenTables();
  const std::pair<int, std::string> scenes[] = {
      {1001, "town/harbour"}, {2001, "wild/palm_shore"}, {3001, "raid/cove"}, {14001, "sea/amber_sea"}};
  for (const auto& [id, resource] : scenes) {
    Load("maps/" + resource);
    const auto text = AssetManager::Instance().LoadAssetImmediately<TextAsset>(
        fmt::format("navigation/{}_nav", tableSceneClientDao.GetById(id)->sceneName));
    NavGraph mesh;
    ASSERT_TRUE(text && !text->isStandIn && mesh.Deserialize(text->bytes));
    EXPECT_LT(mesh.NodeCount(), 4000) << resource;
    std::optional<TInt3> first;
    for (const TableSceneArea* area : tableSceneAreaDao) {
      if (area->sceneId != id) continue;
      SCOPED_TRACE(area->id);
      const Vec3 place{float(area->centerX), 0, float(area->centerZ)};
      ASSERT_TRUE(mesh.GetLocatedByRasterizer(TInt3(place)));
      EXPECT_NEAR(*mesh.GetHeight(place), GroundAt(place.x, place.z).value_or(99), 0.3);
      std::vector<TInt3> way;
      EXPECT_TRUE(!first || mesh.FindPath(*first, TInt3(place), way));
      if (!first) first = TInt3(place);
    }
  }
}
}
