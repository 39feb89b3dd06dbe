/*
 * Plays a hero's show from loading to the win pose and checks that it cleans up after itself. The
 * fixture puts a SceneHeroShowKit on a stage and lets its callbacks write into one string, whose
 * exact text proves both that they came and in which order. Loaded has to succeed before PlayHero.
 */
#include "assets/AssetManager.h"
#include "battle/hero_show/SceneHeroShowKit.h"
#include "battle/presentation/MutiAnimatorBinder.h"
#include "engine/bundles/FindAsset.h"
#include "kit/game/GivenSamples.h"
#include "kit/GivenRows.h"
#include "queries/TableSailorBlo.h"
#include "render/cameras/Filmed.h"
#include "render/models/SailorAnimation.h"
#include "tables/TableConfig.h"

struct HeroShowTest : Filmed {
  static constexpr int hero = 114001, ultimate = 931, strike = 901;

  void SetUp() override {
    // A fatal failure in the base SetUp returns only from that function; this stops here as well.
    ASSERT_NO_FATAL_FAILURE(Filmed::SetUp());
    GivenSamples();
    Given(TableConfig::IsPlayWinAnimator, 1);
    Node& stage = Written("stage +Stage plan=\"beach\"");
    Node& place = MakeNode("show", &stage);
    place.Add<MutiAnimatorBinder>();
    show = place.Add<SceneHeroShowKit>();
    show->OnShowBegin = [this] { told += "begin "; };
    show->OnSkillCloseUpOverCompleted = [this] { told += "shot "; };
    show->OnWinCameraShowCompleted = [this] { told += "won"; };
    // Assigned, not appended, so that a failed load reads "failed" whatever was told before.
    show->OnResourcesLoadError = [this] { told = "failed"; };
  }
  // A refused request answers false at once; an accepted one is waited for until the kit is ready.
  bool Loaded(int skill) {
    return show->LoadURResources(hero, skill) && Until([&] { return show->IsReady(); });
  }
  std::string Pose() const { return show->SceneHero->GetAnimationCtrl()->anim()->State().name; }

  Handle<SceneHeroShowKit> show;
  std::string told;
};

TEST_F(HeroShowTest, AHeroShowsHisSkillCheersAndLeavesNothingBehind) {
  // An unknown skill and an unknown hero are refused directly, and neither spoils the load that
  // follows.
  EXPECT_FALSE(show->LoadURResources(hero, 7));
  EXPECT_FALSE(show->LoadURResources(7, ultimate));
  ASSERT_TRUE(Loaded(ultimate));
  show->PlayHero();
  Advance(0.4);
  EXPECT_EQ(Pose(), "ultimate_cast");
  EXPECT_FALSE(show->node.GetAllBelow<SceneHeroParticleCell>().empty());
  ASSERT_TRUE(MainCamera());
  // The show has put its own camera in place of the fixture's; it is the main camera until the
  // show is gone.
  EXPECT_TRUE(MainCamera()->node.IsBelow(show->node));
  Draw("HeroShowSkill");

  // The space at the end matters: the text is compared whole, and "won" is added later.
  ASSERT_TRUE(Until([&] { return told == "begin shot "; }));
  Advance(0.6);
  EXPECT_EQ(Pose(), "win");
  ASSERT_TRUE(MainCamera());
  EXPECT_EQ(MainCamera()->Fov(), 30);
  Draw("HeroShowWin");
  ASSERT_TRUE(Until([&] { return told == "begin shot won"; }));

  // Destroyed in the ordinary way, so a few frames are given. Then the old camera is the main one
  // again, the instance is cleared and the paths are no longer wanted.
  Destroy(&show->node);
  Frames(3);
  EXPECT_EQ(MainCamera(), camera.Get());
  EXPECT_EQ(SceneHeroShowKit::Instance(), nullptr);
  for (const char* path : {SceneHeroShowKit::CloseUpPath, "Models/sailor_114001/sailor_114001_model"}) {
    EXPECT_FALSE(AssetManager::Instance().WillLoadAsset(path)) << path;
  }
}

// With no close-up to wait for, "shot" must still be told, or the win would not follow.
TEST_F(HeroShowTest, ASkillWithoutACloseUpStillComesToItsEnd) {
  ASSERT_TRUE(Loaded(strike));
  show->PlayHero();
  EXPECT_TRUE(Until([&] { return told == "begin shot won"; })) << told;
}

TEST_F(HeroShowTest, AFailedLoadIsToldAndNeverGetsReady) {
  AllowErrors();
  // The table's own row is changed through the pointer, so the kit reads the missing camera path
  // when it loads.
  TableSailorSkill& skill = *TableSailorBlo::GetTableSailorSkill(ultimate);
  skill.IsSpecialCam = 1;
  skill.SpecialCamUrl = "Nowhere/camera";
  TheAssetSources().missing.insert("nowhere/camera");
  EXPECT_FALSE(Loaded(ultimate));
  EXPECT_EQ(told, "failed");
}
