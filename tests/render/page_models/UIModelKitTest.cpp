/*
 * Opens a page with two model views and checks how they load, place, turn, animate and release
 * their models. Each test starts with the page open and handles to both views; Show picks a model
 * and waits until it has come. Loading is delayed and runs over several frames, so tests either
 * wait for it or act in between on purpose. The views share pooled models, so what one does to a
 * model must be undone before the model is used again. Whether anything is left behind is asked of
 * both the asset manager and the pool.
 */
#include "assets/AssetManager.h"
#include "assets/pools/GameObjectPoolManager.h"
#include "data/heroes/HeroData.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Screen.h"
#include "engine/looks/SkinnedRenderer.h"
#include "framework/audio/AudioTool.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "render/page_models/UIModelKit.h"
#include "tables/TableHero.h"
#include "tables/TableHeroSceneAction.h"
#include "tables/TableSailorModel.h"
#include "ui/pages/QXPage.h"

namespace {
struct ModelsPage : QXPage {
  Ui<UIModelKit> left{this, "left"}, right{this, "right"};
};
// The page is opened by this name, and the layout written in one of the tests must carry it too.
PageClass<ModelsPage> modelsPage{"ModelsTestPage"};

constexpr const char *firstHero = "sailor_111001", *secondHero = "sailor_112001";

std::string PathOf(std::string_view res, std::string_view end = "_model") {
  return fmt::format("Models/{0}/{0}{1}", res, end);
}
// Measures the mesh as its bones pose it at this moment. Each corner follows one bone, so the two
// lists must run in parallel; a mesh without corners fails at value().
Box PosedBounds(const SkinnedRenderer& skin) {
  std::vector<Mat4> bones;
  skin.Pose(bones);
  std::optional<Box> all;
  for (size_t i = 0; const Vec3& corner : skin.Mesh()->Corners()) {
    const Vec3 at = bones.at(skin.Mesh()->BoneNumbers().at(i++)).Point(corner);
    all = all.value_or(Box{at, at}).With(at);
  }
  return all.value();
}
// A model counts as let go only when neither its own asset nor its animation is wanted and the
// pool has none of it.
bool IsHeld(std::string_view res) {
  const auto& assets = AssetManager::Instance();
  return assets.WillLoadAsset(PathOf(res)) || assets.WillLoadAsset(PathOf(res, "_anim")) ||
         GameObjectPoolManager::Instance().IsBundlePoolContainsAsset(PathOf(res));
}
}

struct UIModelKitTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenTables();
    AudioTool::Instance().InitAudio();
    Open();
  }
  // Kept apart from SetUp so that a test can open the page again after clearing the cache; the old
  // handles belong to the page that is gone and have to be fetched anew.
  void Open() {
    OpenPage("ModelsTestPage");
    Frames(1);
    kit = PageManager::Instance().GetPage<ModelsPage>()->left;
    other = PageManager::Instance().GetPage<ModelsPage>()->right;
  }
  void Show(UIModelKit& on, std::string_view res = firstHero) {
    on.SetModel(res);
    ASSERT_TRUE(Until([&] { return on.LoadComplete(); }));
  }
  std::string State() const { return kit->ModelAnimation()->anim()->State().name; }

  Handle<UIModelKit> kit, other;
};

TEST_F(UIModelKitTest, OnlyTheLastOfQuickChoicesIsLoaded) {
  int loaded = 0;
  kit->afterLoad = [&] { ++loaded; };
  kit->SetModel(secondHero);
  // The view waits before it starts to load, and 0.15 s is still within that wait, so the second
  // hero is replaced without being loaded.
  Advance(0.15);
  EXPECT_FALSE(IsHeld(secondHero));
  Show(*kit);
  EXPECT_EQ(loaded, 1);
  EXPECT_EQ(kit->model->Layer(), layers::UI);
  EXPECT_EQ(State(), "stand");
}

TEST_F(UIModelKitTest, InAnOutlineAHeroAndAShipFillTheirRectanglesWhateverScaleThePageGives) {
  // The page built from the former layout has to go first, or Open would not need to read the new
  // one.
  PageManager::Instance().ClearCache();
  Frames(2);
  const std::string folder = ThePaths().cache + "/loose";
  ASSERT_TRUE(WriteFile(folder + "/restobundle/pages/ModelsTestPage.page", R"(ModelsTestPage.row :crew "Crew"
  .panel.grow  left.grow
  .panel.grow.grow
    right.grow
      .badge.topLeft "Flagship"
)"));
  TheAssetSources().AddFolder(folder);
  Open();
  // Neither this scale nor the offset below may push the model out of its rectangle while the view
  // does the fitting.
  kit->SetModelScale(300);
  kit->SetOffset({80, -200, 0});
  Show(*kit);
  Show(*other, "ship_130001");
  Draw("UIModelKit");
  // The models must be fitted again when the screen changes, which the two frames leave time for.
  TheScreen().height = 960;
  Frames(2);
  for (const auto& shown : {kit, other}) {
    const Box model = PosedBounds(*shown->model->GetBelow<SkinnedRenderer>());
    const Box room{shown->node.rect->Corners()[0], shown->node.rect->Corners()[2]};
    EXPECT_TRUE(model.min.x > room.min.x && model.max.x < room.max.x);
    EXPECT_TRUE(model.min.y > room.min.y && model.max.y < room.max.y);
    EXPECT_GT(std::max(model.Size().x / room.Size().x, model.Size().y / room.Size().y), 0.5f);
  }
  EXPECT_LT(kit->model->Forward().z, -0.9f);
  EXPECT_GT(other->model->Forward().x, 0.7f);
}

TEST_F(UIModelKitTest, APageMayPlaceTheModelItself) {
  GivenRows(tableSailorModelDao, {{.ModelId = 1, .StandHeight = 2.5, .Radius = 0.5},
                                  {.ModelId = 2, .StandHeight = 1.5, .Radius = 1.6},
                                  {.ModelId = 3, .StandHeight = 1.5, .Radius = 0.5}});
  kit->fitsRectangle = false;
  kit->SetModelScale(100);
  kit->SetOffset({80, -200, 0});
  kit->readModelTable.Change().isAuto = true;
  // The scales fit limits of 1.85 in height and 0.8 in radius: 100 * 1.85 / 2.5 = 74 and 100 * 0.8
  // / 1.6 = 50. The third model is within both and keeps 100, so small models are not enlarged.
  for (const auto& [modelId, scale] : {std::pair{1, 74.f}, {2, 50.f}, {3, 100.f}}) {
    kit->readModelTable.Change().modelId = modelId;
    Show(*kit);
    EXPECT_FLOAT_EQ(kit->model->LocalScale().y, scale);
    EXPECT_EQ(kit->model->LocalPosition(), (Vec3{80, -200, 0}));
  }
}

TEST_F(UIModelKitTest, ItTurnsUnderTheFingerAndATurnIsNoTap) {
  int taps = 0;
  kit->OnClickEvt = [&] { ++taps; };
  Show(*kit);
  const Vec2 middle = CenterOf(kit->node);
  const float before = kit->modelTrans->LocalEuler().y;
  Drag(middle, middle + Vec2{110, 0}, 11);  // the first ten pixels begin the drag
  // The remaining 100 pixels turn the model by 100 degrees. DeltaAngle is needed because the angle
  // may wrap around.
  EXPECT_NEAR(DeltaAngle(before, kit->modelTrans->LocalEuler().y), -100, 0.1f);

  kit->SetDragable(false);
  Drag(middle, middle + Vec2{50, 0});
  EXPECT_NEAR(DeltaAngle(before, kit->modelTrans->LocalEuler().y), -100, 0.1f);
  Press(*kit);
  EXPECT_EQ(taps, 1);
}

TEST_F(UIModelKitTest, AnActionWaitsForTheModelAndLeadsBackToIdle) {
  kit->modelAniName = "Idle";
  kit->SetModel(firstHero);
  // The model has not come yet, so the action is kept and played on arrival.
  kit->PlayAction("win");
  ASSERT_TRUE(Until([&] { return !kit->CanPlayNextAction(); }));
  EXPECT_EQ(State(), "win");
  // An unknown clip must not interrupt the action that is playing.
  kit->PlayAction("no such clip");
  Advance(kit->GetAnimationTime("win") + 0.1);
  EXPECT_EQ(State(), "Idle");

  kit->SetModel(secondHero);
  kit->PlayAction("win");
  // Show chooses the first hero again, so the action asked for in between belongs to a choice that
  // was dropped and must not be played.
  Show(*kit);
  Frames(2);
  EXPECT_EQ(State(), "Idle");
}

TEST_F(UIModelKitTest, ASceneActionSpeaksAfterItsDelayAndDoesNotCutItselfOff) {
  Show(*kit);
  kit->PlayAction({.animName = "win",
                   .sound = "ahoy",
                   .soundDelay = 0.5f,
                   .lines = "Ahoy!\\nAll hands on deck, we sail!",
                   .linesOffset = "20,-10",
                   .linesDuration = 1,
                   .modelId = 1},
                  true);
  // The same modelId does not cut the running action off; further down, modelId 2 does.
  kit->PlayAction({.animName = "show", .modelId = 1}, true);
  Advance(0.4);
  EXPECT_EQ(State(), "win");
  EXPECT_FALSE(kit->bubble->IsActive());
  Advance(0.4);
  Draw("UIModelKitBubble");
  EXPECT_TRUE(kit->bubble->IsActive() && kit->bubble->bText->GetText().starts_with("Ahoy!\nAll"));
  EXPECT_EQ(kit->bubble->node.rect->Anchored(), (Vec2{20, -10}));

  kit->PlayAction({.animName = "show", .modelId = 2}, true);
  EXPECT_EQ(State(), "show");
  Advance(2);
  EXPECT_FALSE(kit->bubble->IsActive());
}

TEST_F(UIModelKitTest, AHeroAnswersATap) {
  GivenRows(tableHeroDao, {{.heroId = 7, .normalSound = "voice_aye"}});
  const auto hero = std::make_shared<HeroData>();
  hero->heroId = 7;
  kit->SetHeroData(hero, 0);
  Show(*kit);
  Press(*kit);
  Frames(3);
  EXPECT_EQ(TheSounds().Recent().back().clip, "voice_aye");
}

TEST_F(UIModelKitTest, KitsShareAPoolAndAModelGoesBackAsItCame) {
  Show(*other);
  Show(*kit);
  const auto model = kit->model;
  kit->PauseAnimation();
  kit->SetModelGrayMode(true);
  kit->ClearModel();
  // Clearing again must do nothing: the model is already back in the pool, and the other view
  // still uses its own.
  kit->ClearModel();
  Frames(1);
  ASSERT_TRUE(other->GetModel());

  Show(*kit);
  // The pool hands out the very same model, so the pause and the grey set before would show if
  // they had not been undone.
  EXPECT_EQ(kit->model, model);
  EXPECT_TRUE(kit->ModelAnimation()->anim()->Enabled());
  const auto material = model->GetBelow<SkinnedRenderer>()->Material();
  ASSERT_TRUE(material);
  EXPECT_FALSE(material->HasKeyword("GrayMode"));
}

TEST_F(UIModelKitTest, APageThatGoesLeavesNothingWhetherItsModelHasComeOrNot) {
  Show(*kit);
  const auto model = kit->model;
  other->SetModel(secondHero);
  // The second hero is already being held here but need not have arrived, so the page goes in the
  // middle of a load.
  ASSERT_TRUE(Until([] { return IsHeld(secondHero); }));
  PageManager::Instance().ClearCache();
  Frames(2);
  EXPECT_FALSE(model || IsHeld(firstHero) || IsHeld(secondHero));
}

TEST_F(UIModelKitTest, AMissingModelEndsTheLoadWithoutOne) {
  AllowErrors();
  // The first entry lacks the model itself, the second only its animation; both have to end the
  // load. The paths are in lower case, unlike those that PathOf builds.
  TheAssetSources().missing = {"models/gone/gone_model", "models/sailor_111001/sailor_111001_odd"};
  for (const auto& [res, aniType] : {std::pair{"gone", "_anim"}, {firstHero, "_odd"}}) {
    kit->SetModel(res, aniType);
    kit->PlayAction("win");
    ASSERT_TRUE(Until([&] { return kit->LoadComplete() || kit->LoadErrored(); }));
    kit->SetModelGrayMode(true);
    Frames(1);
    // The action asked for during the failed load must not leave the view busy.
    EXPECT_TRUE(kit->CanPlayNextAction());
    kit->ClearModel();
    EXPECT_FALSE(IsHeld(res));
  }
}
