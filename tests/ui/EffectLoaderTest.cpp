/*
 * Checks that an EffectLoader holds on to the asset of its current effect and lets go of the
 * others, and that CurrencyNumText shortens and colours amounts. IsHeld asks the AssetManager, so
 * an asset counts from the moment it is wanted.
 */
#include "assets/AssetManager.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableUIEffect.h"
#include "ui/effects/EffectLoader.h"
#include "ui/texts/CurrencyNumText.h"

namespace {
struct EffectLoading : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenRows(tableUIEffectDao, {{.effectId = 1, .resourceUrl = "spark"}, {.effectId = 2, .resourceUrl = "glow"}});
    loader = MakeNode("Anchor", Find("/GameMain/Canvas")).Add<EffectLoader>();
    // Loading starts only when a test asks for it, and two idle frames must leave the loader at
    // rest.
    loader->loadOnStart = false;
  }
  static bool IsHeld(const char* name) {
    return AssetManager::Instance().WillLoadAsset(std::string("Particles/") + name);
  }
  Handle<EffectLoader> loader;
};

TEST_F(EffectLoading, ASwitchWhileItLoadsShowsTheNewEffectAndKeepsNothingOfTheOld) {
  Frames(2);
  EXPECT_FALSE(loader->IsLoading());
  loader->SwitchEffect(1, true);
  loader->Show();
  // The switch comes while spark is still on its way, so spark must be dropped and glow alone
  // appear.
  loader->SwitchEffect(2, true);
  ASSERT_TRUE(Until([&] { return loader->Effect(); }));
  EXPECT_TRUE(IsHeld("glow") && !IsHeld("spark"));
  const Node* shown = loader->Effect();
  loader->Hide();
  loader->Show();
  // Hiding and showing again keeps the node and does not load a second one.
  EXPECT_EQ(loader->Effect(), shown);

  loader->SwitchEffect("Particles/spark", false);
  loader->Show();
  ASSERT_TRUE(Until([&] { return loader->Effect(); }));
  loader->SwitchEffect(2, true);
  loader->Show();
  Destroy(&loader->node);  // while it loads
  Advance(0.5);
  EXPECT_FALSE(IsHeld("glow") || IsHeld("spark"));
}

TEST_F(EffectLoading, AmountsAreShortAndHaveTheColourOfTheirSize) {
  GivenTables();
  auto& label = MakeNode("Price", Find("/GameMain/Canvas")).Add<CurrencyNumText>();
  const Text& text = *label.node.Get<Text>();
  // Up to 100'000 the amount is written out. Above it thousands are cut off, not rounded, so
  // 12'345'678 becomes 12345K, and no larger unit follows K. The colour changes already at 100'000
  // itself.
  const std::tuple<int64_t, const char*, float> cases[] = {{-5, "-5", 1.f},
                                                           {99'999, "99999", 1.f},
                                                           {100'000, "100000", 0.61176f},
                                                           {100'001, "100K", 0.61176f},
                                                           {12'345'678, "12345K", 0.921568f},
                                                           {12'345'678'900'000, "12345678900K", 1.f}};
  for (const auto& [amount, words, red] : cases) {
    label.SetNum(amount);
    EXPECT_EQ(text.GetText(), words);
    EXPECT_FLOAT_EQ(text.Color().r, red);
  }
}
}
