/*
 * Checks what a scene sets for its figures and its sea: lights passed on through shader globals,
 * simple shadows, fog tiles around a ship, and the pictures made for sharing. Lights are read back
 * from the shader globals, which outlive the component that set them, so the tests also look at
 * the values after it is gone. GivenFog builds a sea with a ship whose reported points are
 * gathered in told.
 */
#include "engine/device/Files.h"
#include "engine/device/Picture.h"
#include "engine/drawing/Display.h"
#include "engine/looks/Light.h"
#include "engine/looks/Shader.h"
#include "features/welfare/invitation/ShareQRCode.h"
#include "kit/game/Paged.h"
#include "protocol/mysterious_sea.h"
#include "render/capture/ScreenShotTool.h"
#include "render/fog/FogGridManager.h"
#include "render/lighting/CustomSceneLight.h"
#include "render/lighting/SceneCharactorLight.h"
#include "render/lighting/SceneSHLight.h"
#include "render/lighting/ShadowManager.h"
#include "ui/pages/QXPage.h"

namespace {
struct WholeScreenPage : QXPage {};
// The static object enters the page under its name, and OpenPage finds it by that name.
PageClass<WholeScreenPage> wholeScreenEntry{"WholeScreenPage", FullPage};

struct SceneLooks : Paged {
  static float Global(const char* name) { return TheShaderGlobals().Number(name); }
  FogGridManager& GivenFog() {
    Node& sea = MakeNode("sea");
    // The template is there before the manager is added, and inactive, so that it does not show as
    // a tile itself.
    MakeNode("tileTemplate", &sea).SetActive(false);
    auto& fog = sea.Add<FogGridManager>();
    ship = MakeNode("ship");
    fog.SetPlayer(ship, 4, [&](int x, int y) { told.emplace_back(x, y); });
    return fog;
  }
  Handle<Node> ship;
  std::vector<std::pair<int, int>> told;  // what the ship has revealed
};
}

TEST_F(SceneLooks, AFullPageHasItsFiguresInItsOwnLight) {
  Node& scene = MakeNode("scene");
  scene.Add<SceneCharactorLight>();
  scene.Add<SceneSHLight>();
  OpenPage("WholeScreenPage");
  Frames(3);
  EXPECT_EQ(Global("EnableGlobalCharactorColor"), 0);
  EXPECT_EQ(Global("_LightSHSwitch"), 0);
  DestroyNow(scene.Get<SceneCharactorLight>());
  SceneSHLight::EnableSHLight(true);
  // The pushed state, with the light on, has to come back over the disabling between push and pop.
  SceneSHLight::PushCurrentState();
  SceneSHLight::DisableSHLight(false);
  SceneSHLight::PopCurrentState();
  Frames(1);
  EXPECT_EQ(Global("_LightSHSwitch"), 2);
}

TEST_F(SceneLooks, TheMixedLightComesBack) {
  // Nothing but the node's name marks this light as the mixed one.
  auto& light = MakeNode("Sun_MIX").Add<Light>();
  SceneCharactorLight::DisableCurrentSceneMixedLight();
  EXPECT_FALSE(light.Enabled());
  SceneCharactorLight::EnableCurrentSceneMixedLight();
  EXPECT_TRUE(light.Enabled());
}

TEST_F(SceneLooks, TheCustomLightOfTheHighestPriorityShines) {
  auto& low = MakeNode("low").Add<CustomSceneLight>();
  auto& high = MakeNode("high").Add<CustomSceneLight>();
  low.look = {._CustomGILerpValue = 0.5f, ._CharacterShadowStrength = 1};
  high.priority = 5;
  high.look = {
      ._EnableCharacterCustomNoShadowMainLight = true, ._MainLightEulerAngleLimit = 30, ._CharacterShadowStrength = 2};
  high.node.SetEuler({80, 0, 0});
  Frames(2);
  // The light is tilted by 80 degrees but limited to 30, and sin 30 is 0.5; without the limit it
  // would be about 0.98.
  EXPECT_NEAR(TheShaderGlobals().Vector("_CustomMainLightDir").y, 0.5f, 1e-4);
  high.SetEnabled(false);
  // The next in priority takes over at once. It sets no main light of its own, so the direction
  // switch must go back to 0.
  EXPECT_EQ(Global("_CharacterShadowStrength"), 1);
  EXPECT_EQ(Global("_UseCustomMainLightDir"), 0);
  low.SetEnabled(false);
  EXPECT_EQ(Global("_CustomGILerpValue"), 0) << "the next scene's figures would keep the tint";
}

TEST_F(SceneLooks, AFigureGetsOneSimpleShadow) {
  Node& figure = MakeNode("figure");
  EXPECT_TRUE(ShadowManager::Instance().LoadSimpleShadow(figure));
  EXPECT_FALSE(ShadowManager::Instance().LoadSimpleShadow(figure));
  DestroyNow(&figure);
}

TEST_F(SceneLooks, AShipRevealsTheSeaAndTheWindowFollows) {
  auto& fog = GivenFog();
  Advance(1.5);
  EXPECT_THAT(told, testing::ElementsAre(std::pair(0, 1)));
  fog.ParseIdsIntoCmdList({msg::MSeaVisualGrid{.x = 1, .y = 1, .playerId = 77}, msg::MSeaVisualGrid{.x = 0, .y = 1}},
                          true);
  const auto value = [&](int x, int y) { return fog.GetGrid(x, y)->data.CurrentValue; };
  // Each cleared point adds 4, 1, 8 and 2 to the tiles around it. Tile (1, 1) gets 4 from the
  // point (1, 1) and 8 from (0, 1), which is 12; tile (1, 0) gets 1 and 2, which is 3; the two
  // tiles at x = 0 are touched by (0, 1) alone.
  EXPECT_EQ((std::array{value(0, 1), value(1, 1), value(0, 0), value(1, 0)}), (std::array{4, 12, 1, 3}));

  ship->SetPosition({200, 0, 0});
  Frames(10);
  EXPECT_FALSE(fog.GetGrid(1, 1));
  EXPECT_TRUE(fog.GetGrid(24, -4));
  ship->SetPosition({});
  Frames(10);
  // The tile was dropped when the ship went away. Its value comes back because the cleared points
  // are kept apart from the tiles.
  EXPECT_EQ(value(1, 1), 12);
  // One child is the template and the other 81 are tiles, so none are left over from the trip.
  EXPECT_EQ(fog.node.Children().size(), 82u);
}

TEST_F(SceneLooks, APointBetweenClearedLanesIsToldToo) {
  // The neighbours on both sides are already clear, but the ship's own point (0, 1) is not among
  // them and must still be reported.
  GivenFog().ParseIdsIntoCmdList({msg::MSeaVisualGrid{.x = -1, .y = 1}, msg::MSeaVisualGrid{.x = 1, .y = 1}}, true);
  Advance(1.5);
  EXPECT_THAT(told, testing::ElementsAre(std::pair(0, 1))) << "or it would be under fog again for the others";
}

TEST_F(SceneLooks, ALateAnswerDoesNotCompleteTheNextShare) {
  auto& tool = ScreenShotTool::Instance();
  std::vector<ShareResult> results;
  const ShareArg arg{[&](const ShareResultInfo& info) { results.push_back(info.shareResult); }, ShareType::RECRUITE,
                     Area{10, 10, 30, 20}};
  ExpectError("Time out");
  tool.ShareIamge(arg);
  // Past the time limit: the first share ends as failed, and the success called in below belongs
  // to it and not to the second share.
  Advance(3.1);
  tool.ShareIamge(arg);
  tool.ScreenShotCallback("share_friend_success");
  Frames(2);
  EXPECT_THAT(results, testing::ElementsAre(ShareResult::ShareFailed));

  // Until this flag is set the second share has no picture to send, so an answer before it cannot
  // be its own.
  ShareQRCode::isReceivedCodeInfo = true;
  Frames(2);
  // The flag is static and would carry over into later tests.
  ShareQRCode::isReceivedCodeInfo = false;
  // The width is that of the Area, 30, and not of the screen.
  EXPECT_EQ(ReadPicture(ReadFile(ScreenShotTool::FilePath()).value())->width, 30);
  tool.ScreenShotCallback("share_cancel");
  Frames(1);
  EXPECT_THAT(results, testing::ElementsAre(ShareResult::ShareFailed, ShareResult::ShareCancel));
}

TEST_F(SceneLooks, AQrCodeHasItsFinderInsideItsMargin) {
  const auto code = ScreenShotTool::GenerateQRImage("ahoy", 100, 100, 2);  // 21 modules and the margin, 4 pixels each
  // The margin of two modules covers pixels 0 to 7 and is white. The finder's dark edge fills 8 to
  // 11, and pixel 13 lies in the light ring inside it.
  EXPECT_EQ(code->At(7, 7).r, 255);
  EXPECT_EQ(code->At(8, 8).r, 0);
  EXPECT_EQ(code->At(13, 13).r, 255);
}
