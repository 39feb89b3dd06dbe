#include "assets/preload/WebModel.h"

#include "assets/AssetManager.h"
#include "assets/preload/WebItem.h"
#include "data/heroes/HeroData.h"
#include "data/player/Me.h"
#include "data/player/PlayerRoleData.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/GivenAssets.h"
#include "kit/game/Resources.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "queries/TableHeroSkillBlo.h"
#include "queries/TableParticleBlo.h"
#include "queries/TableSailorBlo.h"

namespace {
using Names = std::vector<std::string>;

struct Preloads : Play {
  AssetManager& assets = AssetManager::Instance();

  void SetUp() override {
    Resources resources;
    const int bundle = resources.Bundle("models.ab");
    for (const char* path : {"cook_model", "cook_anim", "first", "low", "normal", "high", "next"})
      resources.Text(path, bundle, "");
    resources.Write();
    GivenAssets();
  }
  static auto Cook() { return WebModelFactory::CreateWebModel({"cook", WebFlags::Model_Town}); }
};
}

TEST_F(Preloads, KeepAModelsFilesUntilItIsReleased) {
  EXPECT_FALSE(WebModelFactory::CreateWebModel({"cook", WebFlags::Model_Town | WebFlags::Model_Fight}));
  EXPECT_FALSE(WebModelFactory::CreateWebModel({"cook", WebFlags::Model_Fight}));
  const auto model = Cook();
  EXPECT_TRUE(assets.WillLoadAsset("cook_model") && !assets.WillLoadAsset("cook_anim"));
  ASSERT_TRUE(Until([&] { return model->partGroup.isDone(); }));
  EXPECT_TRUE(assets.IsAssetLoaded("cook_model") && assets.IsAssetLoaded("cook_anim"));
  model->Release();
  EXPECT_FALSE(assets.WillLoadAsset("cook_model") || assets.WillLoadAsset("cook_anim"));
}

TEST_F(Preloads, ComeByUrgencyAndPassOverWhatIsMissing) {
  Names order;
  const auto add = [&](const char* path, uint16_t flag) {
    return WebItem::Create({path, flag}, [&](WebItem& item) { order.push_back(item.path()); });
  };
  const WebGroup group(
      WebNodes{add("first", 0), add("low", WebFlags::LowPriority), add("missing.txt", 0), nullptr, add("normal", 0),
               add("high", WebFlags::HighPriority | WebFlags::LowPriority), add("next", WebFlags::SequentialLoading)},
      {});
  DiskLoader::Instance().Dispose();
  ASSERT_TRUE(Until([&] { return group.isDone(); }));
  std::erase(order, "missing.txt");
  EXPECT_EQ(order, (Names{"first", "next", "high", "normal", "low"}));

  const auto model = Cook();  // still one at a time
  EXPECT_FALSE(assets.WillLoadAsset("cook_anim"));
}

TEST_F(Preloads, ThatAreKilledTakeNothingFromOthers) {
  assets.LoadAsset("cook_anim");
  const auto model = Cook();
  model->Kill();
  model->Release();
  Frames(5);
  EXPECT_FALSE(assets.WillLoadAsset("cook_model") || model->partGroup.isDone());
  assets.UnloadAsset("cook_anim");
  EXPECT_FALSE(assets.WillLoadAsset("cook_anim"));
}

TEST_F(Preloads, OfASkillNameItsEffectsSoundsAndCurves) {
  constexpr int hero = 111001, skill = 1110011, effects[] = {1, 99};
  GivenTables();
  const int inBattle = tableSkillDao.GetById(skill)->SailorSkillId;
  GivenRows(tableParticleDao, {{.ParticleId = 1, .ResourceUrl = "spark"}});
  GivenRows(tableSailorSkillDao, {{.SkillId = inBattle, .Audio = "swing=0.1#mute#a=b=c", .Effects = effects}});
  GivenRows(tableSailorSkillReleaseDao,
            {{.ReleaseId = 1, .SkillId = inBattle, .ProjParticleId = 1, .ProjFlyTrail = "arc"}});
  std::vector<std::string> stops;
  for (const auto* curve : {"hard", "", "hard"})
    stops.push_back(fmt::format("{}|{}|0|0|{}|0", stops.size() + 1, inBattle, curve));
  GivenRows(tableSailorSkillReleaseHitStopDao, stops);
  AudioTool::Instance().InitAudio();
  Role().Init();
  const auto paths = [&] {
    const auto model =
        WebModelFactory::CreateWebModel({"", WebFlags::Model_Fight, FightSkillWebModelArgs{hero, skill}});
    EXPECT_TRUE(Until([&] { return model->partGroup.isDone(); }));
    Names names;
    for (const auto& node : model->partGroup.nodes) names.push_back(dynamic_cast<WebItem&>(*node).path());
    return names;
  };
  EXPECT_EQ(paths(), Names{});
  Role().GetHeroData(hero)->isHave = true;
  EXPECT_EQ(paths(),
            (Names{"Particles/spark", "swing", "Particles/spark", "ProjectileCurve/arc", "HitStopCurve/hard"}));
}
