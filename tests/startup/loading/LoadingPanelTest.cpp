/*
 * Tests what can cover the game while it loads: the loading screen, the sweeping curtain, the
 * clouds and fades to black. Each test gets a panel copied from its template, and after each the
 * panel is destroyed and must have let go of its general picture. The checks turn on time: what is
 * shown, whether it stops the player's touches, and whether it leaves by itself, early or late.
 * Clouds need two rows of effects, so the tests that show them supply these first.
 */
#include <gmock/gmock.h>

#include "assets/AssetManager.h"
#include "engine/bundles/FindAsset.h"
#include "engine/device/Files.h"
#include "engine/device/Paths.h"
#include "engine/device/Picture.h"
#include "engine/templates/Template.h"
#include "features/auto_chess/AutoChessManager.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "startup/BaseEvents.h"
#include "startup/loading/FadeInEffect.h"
#include "startup/loading/LoadingPanel.h"
#include "tables/TableCommonEffect.h"
#include "tables/TableConfig.h"

using testing::Contains;

namespace {
struct Loading : Paged {
  LoadingPanel* panel = nullptr;

  void SetUp() override {
    Paged::SetUp();
    // The copy lives under the canvas and the fixture keeps a plain pointer, valid until TearDown
    // destroys it.
    panel = Copy(*AssetManager::Instance().LoadAssetImmediately<Template>(LoadingPanel::TemplatePath),
                 Find("/GameMain/Canvas"))
                .Get<LoadingPanel>();
  }
  void TearDown() override {
    panel->DestroyInstance();
    Frames(1);
    // This runs after every test, so a picture that is still held shows up wherever it happens.
    EXPECT_FALSE(IsHeld("loading_shipei"));
    Paged::TearDown();
  }

  static bool IsHeld(const std::string& name) {
    return AssetManager::Instance().WillLoadAsset("UIPicture/BgPicture/" + name);
  }
  // The picture is a white strip one pixel high, and its width serves as its name: PictureWidth
  // tells by 2 or 3 which one is on screen.
  static void GivenPicture(const std::string& name, int width) {
    const std::string folder = ThePaths().cache + "/art";
    ASSERT_TRUE(WriteFile(folder + "/UIPicture/BgPicture/" + name + ".png",
                          Png({width, 1, std::vector<uint8_t>(4 * width, 255)})));
    TheAssetSources().AddFolder(folder);
  }
  int PictureWidth() const {
    const auto& shown = panel->node.FindDeep("loadingImg")->Get<RawImage>()->Texture();
    return shown ? shown->width : 0;
  }
  bool HoldsThePlayerBack() const {
    const auto* layer = panel->node.Find("masking")->Get<Image>();
    // The layer must be both active and open to touches; a visible one that lets them through
    // would not hold anybody back.
    return layer->IsActive() && layer->TakesPointer();
  }
};
}

TEST_F(Loading, AShowCancelsAHideThatWaits) {
  panel->ShowLoading("Hoisting the sails");
  Advance(1);
  EXPECT_THAT(Texts(), Contains("Hoisting the sails"));
  EXPECT_NEAR(panel->node.Find("loading/slider")->Get<Slider>()->Value(), 0.3f, 0.03f);
  panel->HideLoading();
  Frames(1);
  // The hide has been asked for but not carried out yet. If the new show did not cancel it, the
  // screen would be gone a second later.
  panel->ShowLoading("Again");
  Advance(1);
  EXPECT_TRUE(panel->isLoading);
  panel->HideLoading();
  Advance(0.3);
  EXPECT_FALSE(panel->isLoading || panel->isShowingLoadingUI());
}

// The check lies in TearDown, which destroys the panel while the events are already being listened
// to and before the base class ends.
TEST_F(Loading, MayGoBeforeTheLoginWhoseEventsItShows) { BaseEvents::Instance().Listen(); }

TEST_F(Loading, KeepsTheGeneralPictureOnly) {
  GivenPicture("loading_shipei", 2);
  GivenPicture("loading_homeland_shipei", 3);
  panel->Init();
  panel->ShowHomeLoading();
  // A second show must not take a second hold on the picture, or the one hide below would leave it
  // in memory.
  panel->ShowHomeLoading();
  Advance(0.5);
  EXPECT_EQ(PictureWidth(), 3);
  panel->HideLoading();
  Advance(0.3);
  EXPECT_FALSE(IsHeld("loading_homeland_shipei"));

  panel->ShowFightLoading("", msg::RoomType::Challenge);
  Advance(0.3);
  EXPECT_EQ(PictureWidth(), 2);
  panel->HideLoading();
  Advance(0.3);
  // Unlike the homeland picture, the general one stays held after the hide, and only the end of
  // the panel frees it.
  EXPECT_TRUE(IsHeld("loading_shipei"));
}

TEST_F(Loading, SweepsHoldThePlayerBackOnlyWhileTheyStand) {
  // The second round shows that the first has left nothing behind that would spoil a new sweep.
  for (int time = 0; time < 2; ++time) {
    Hold curtain = LowerCurtain();
    Advance(0.5);
    EXPECT_TRUE(panel->IsSweepMarkShow() && HoldsThePlayerBack());
    // Letting go of the hold starts the sweep out. The player is free as soon as it begins, though
    // it is still to be seen.
    curtain = {};
    EXPECT_TRUE(Until([&] { return panel->isShowingSweepLoadOutUI(); }));
    EXPECT_FALSE(panel->IsSweepMarkShow() || HoldsThePlayerBack());
    Advance(0.5);
    EXPECT_FALSE(panel->isShowingSweepLoadOutUI());
  }
}

TEST_F(Loading, AForgottenMaskRisesByItself) {
  GivenRows(tableCommonEffectDao,
            {{.effectId = 5053, .resourceUrl = "gather"}, {.effectId = 5054, .resourceUrl = "part"}});
  // It is kept throughout, so the first two masks rise without being released: they still stand
  // after 15 seconds and are gone by 21.
  Hold curtain;
  const std::function<void()> masks[] = {[&] { curtain = LowerCurtain(); },
                                         [&] { curtain = LowerCurtain(CurtainFall::AtOnce); },
                                         [this] { panel->ShowCloudMask(); }};
  for (const auto& fall : masks) {
    fall();
    Advance(15);
    EXPECT_TRUE(HoldsThePlayerBack());
    Advance(6);
    EXPECT_FALSE(HoldsThePlayerBack());
  }
}

TEST_F(Loading, WhatCoversThePagesMakesWayForWhatIsTold) {
  GivenRows(tableCommonEffectDao,
            {{.effectId = 5053, .resourceUrl = "gather"}, {.effectId = 5054, .resourceUrl = "part"}});
  Hold cover;
  std::vector<std::function<void()>> covers{[this] { panel->ShowCloudMask(); }};
  for (const auto falls : {CurtainFall::Sweeps, CurtainFall::AtOnce, CurtainFall::LoadingScreen})
    covers.push_back([&cover, falls] { cover = LowerCurtain(falls); });
  // The loading screen does not count as the mask layer, so either of the two means that the pages
  // are covered.
  const auto isCovered = [this] { return HoldsThePlayerBack() || panel->isShowingLoadingUI(); };
  for (const auto& fall : covers) {
    fall();
    EXPECT_TRUE(Until(isCovered));
    // The curtain's hold is still kept here, so making way has to win over it.
    MakeWay();
    Advance(0.5);
    EXPECT_FALSE(isCovered());
  }
}

TEST_F(Loading, CloudsTellOnceThatTheyHaveParted) {
  GivenRows(tableCommonEffectDao,
            {{.effectId = 5053, .resourceUrl = "gather"}, {.effectId = 5054, .resourceUrl = "part"}});
  int told = 0;
  panel->ShowCloudMask();
  // Asking twice must still give one set of clouds, which the single hide takes away.
  panel->ShowCloudMask();
  ASSERT_TRUE(Until([&] { return panel->IsCloudMaskShow(); }));
  panel->SetCloudFinshHideCallBack([&] { ++told; });
  panel->HiedCloudMaskImmediately();
  Advance(1.6);
  // After 1.6 seconds the clouds are gone and touches pass, but the callback is still to come. It
  // follows within two more seconds, and once.
  EXPECT_FALSE(told || panel->IsCloudMaskShow() || HoldsThePlayerBack());
  Advance(2);
  EXPECT_EQ(told, 1);

  panel->ClearCloudLoading();
  EXPECT_FALSE(AssetManager::Instance().WillLoadAsset("Particles/gather"));
  panel->ShowCloudMaskImmediately();
  panel->HiedCloudMaskImmediately();  // before they have loaded
  Advance(1);
  // A hide that comes before the effects have loaded must hold, or the clouds would appear late
  // with nobody to remove them.
  EXPECT_FALSE(panel->IsCloudMaskShow() || HoldsThePlayerBack());

  panel->ShowCloudMask();
  ASSERT_TRUE(Until([&] { return panel->IsCloudMaskShow(); }));
  panel->ClearCloudLoading();  // their mode ends behind them
  Frames(1);
  EXPECT_FALSE(panel->IsCloudMaskShow() || HoldsThePlayerBack());
}

TEST_F(Loading, ListsThePlayersOfAutoChess) {
  auto& match = AutoChessManager::Ins().cacheData;
  match.UpdatePlayerInfo({.guid = 7, .nickname = "Marlin"});
  // The match hands out its own record, so the change made below is seen by the panel on the next
  // frame.
  const auto player = match.GetPlayerData(7);
  player->loadingProgress = msg::AutoChessLoadingProgress{.progress = 0.995};
  panel->ShowFightLoading("", msg::RoomType::AutoChess);
  Frames(2);
  // Progress is rounded down: 0.995 shows as 99%, so that 100% appears only when a player is
  // really done.
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"Marlin", "99%"}));
  player->loadingProgress = msg::AutoChessLoadingProgress{.progress = 1};
  Frames(1);
  EXPECT_THAT(Texts(), Contains("100%"));
}

TEST_F(Loading, BlackComesAndGoesByItself) {
  const Handle<FadeInEffect> fade = FadeInEffect::Create(FadeInEffect::GetDefaultAnchorTransform());
  fade->ConfigAndPlay(1, 0, FadeInOutType::FadeOut, EaseMethod::Linear, true);
  panel->ShowBlackFadeOut(0.2f);
  Advance(0.5);
  // Halfway through one second, a linear fade leaves about half of the black.
  EXPECT_NEAR(fade->node.Get<Image>()->Color().a, 0.5f, 0.1f);
  EXPECT_TRUE(Find("blackFadeOut"));
  Advance(1);
  // The handle turns empty once the effect has removed itself, so this asks for both to be
  // destroyed and not merely invisible.
  EXPECT_FALSE(fade || Find("blackFadeOut"));
}
