/*
 * Tests how shaders are found by name through a bundle configuration, in advance or on demand, and
 * how the variants are warmed up. The fixture supplies a configuration with one shader to preload,
 * one to load when asked for and some that can't be had, and waits until the first is there. The
 * last test drives two developer tools that change the global shader settings.
 */
#include "engine/looks/ShaderVariants.h"
#include "engine/widgets/Button.h"
#include "render/models/Modelled.h"
#include "render/tools/ShaderLoadHelper.h"

namespace {
struct ShaderLoadTest : Modelled {
  ShaderLoadTest() {
    // Names and paths are paired by position: "Late" has "shaders/late", "Lost" has
    // "shaders/lost", and "Pathless" is left without a path.
    GivenFile("renderingconfig/shaderbundleconfig.asset",
              R"(config +ShaderAssetsBundleConfig shaderNames=["Late", "Lost", "Pathless"])"
              R"( shaderInBundlePaths=["shaders/late", "shaders/lost"] variantsInBundlePaths=["renderingconfig/all"])"
              R"( preLoadShaders=["shaders/first", "shaders/lost"])");
    GivenFile("shaders/first.shader", R"(first +Shader fullName="Early")");
    GivenFile("shaders/late.shader", R"(late +Shader fullName="Late")");
    GivenFile("renderingconfig/all.asset", "all +ShaderVariants");
    // Marked before InitConfig, which starts the preloading. "shaders/lost" stands in both lists,
    // so the preload and a later request for "Lost" both wait in vain.
    TheAssetSources().missing.insert("shaders/lost");
    ShaderLoadHelper::InitConfig();
    Until([] { return ShaderLoadHelper::FindPreLoadShader("Early") != nullptr; });
  }
};

TEST_F(ShaderLoadTest, PreloadedShadersAreThereAndListedOnesComeWhenAskedFor) {
  EXPECT_TRUE(ShaderLoadHelper::FindPreLoadShader("Early"));
  EXPECT_FALSE(ShaderLoadHelper::FindPreLoadShader("Pathless"));
  // With false the search just looks and starts no load, which is why the bundle isn't held
  // either. The next call, without it, sets the load going.
  EXPECT_FALSE(ShaderLoadHelper::FindPreLoadShader("Late", false) || IsHeld("shaders/late"));
  ShaderLoadHelper::FindPreLoadShader("Late");
  EXPECT_TRUE(Until([] { return ShaderLoadHelper::FindPreLoadShader("Late", false) != nullptr; }));
  ShaderLoadHelper::UnInit();
  EXPECT_FALSE(ShaderLoadHelper::FindPreLoadShader("Early"));
}

TEST_F(ShaderLoadTest, AnUnlistedNameIsAnsweredAtOnceAndALostShaderNever) {
  std::vector<std::string> found;
  for (const auto name : {"Hidden/GaussianBlur", "Nowhere", "Lost", "Late"}) {
    ShaderLoadHelper::AutoFind(
        name, [&](const std::shared_ptr<Shader>& shader) { found.push_back(shader ? shader->FullName() : "none"); });
  }
  Ticks(3);
  // Four names were asked for and three answers came. An unknown name is answered with null, but
  // for "Lost" the callback isn't called at all, so a caller can't count on an answer.
  EXPECT_THAT(found, testing::ElementsAre("Hidden/GaussianBlur", "none", "Late"));
}

TEST_F(ShaderLoadTest, TheWarmUpWaitsThreeSecondsForAShaderThatNeverComes) {
  // A lost preload can't hold up the warm-up for good. At 0.25 seconds a tick, ten ticks make 2.5
  // seconds and fourteen 3.5, on either side of the limit of three.
  Ticks(10);
  const auto variants = AssetManager::Instance().GetAsset<ShaderVariants>("renderingconfig/all");
  EXPECT_FALSE(variants->IsWarm());
  Ticks(4);
  EXPECT_TRUE(variants->IsWarm());
}

TEST_F(ShaderLoadTest, ADevelopersButtonsSwitchDetailAndKeywords) {
  Node& tools = Written("tools +ShaderLODViewer +ShaderController");
  // Set before the tools' first tick to show that their appearing doesn't change the detail; a
  // button has to be clicked for that.
  TheShaderGlobals().maxDetail = 300;
  Ticks(1);
  EXPECT_EQ(TheShaderGlobals().maxDetail, 300);
  tools.FindDeep("150")->Get<Button>()->Click();
  tools.FindDeep("MESH")->Get<Button>()->Click();
  Ticks(1);
  EXPECT_THAT(Texts(), testing::IsSupersetOf({"当前Shader LOD ：150", "BILLBOARD", "SCALE_ON"}));
  EXPECT_TRUE(TheShaderGlobals().HasKeyword("MESH"));
  // The button is still found under the node name "MESH". A second click turns that keyword off
  // and BILLBOARD on, so the two exclude each other.
  tools.FindDeep("MESH")->Get<Button>()->Click();
  EXPECT_TRUE(TheShaderGlobals().HasKeyword("BILLBOARD") && !TheShaderGlobals().HasKeyword("MESH"));
}
}
