/*
 * Plays effects from two table rows, at once or through numbered queues, and follows their status
 * while time is advanced. Loading takes time, so most tests wait for an effect to begin before
 * they act, or act on purpose while it still loads. The last test asks the asset manager whether
 * the templates are released after each way of ending.
 */
#include "assets/AssetManager.h"
#include "framework/events/EventManager.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "tables/TableUIEffect.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/effects/UIEffectValidManager.h"
#include "ui/Events.h"

namespace {
using Effects = UIEffectManager;
using enum UIEffectStatus;
constexpr int spark = 1, glow = 2;

struct UIEffectTest : Paged {
  void SetUp() override {
    Paged::SetUp();
    // The durations decide the waits below: spark ends by itself after 2 seconds, while glow goes
    // on until something ends it.
    GivenRows(tableUIEffectDao, {{.effectId = spark, .resourceUrl = "spark", .duration = 2, .posX = 5},
                                 {.effectId = glow, .resourceUrl = "glow", .duration = 1, .isLoop = 1}});
  }
  bool Begins(const Effects::Effect& effect) {
    // Gives up after 0.4 seconds, so a false result means that the effect was held back for that
    // long.
    return Until([&] { return effect->GetUIEffectStatus() == Playing; }, 0.4);
  }
  static bool IsAnyHeld() {
    auto& assets = AssetManager::Instance();
    return assets.WillLoadAsset("Particles/spark") || assets.WillLoadAsset("Particles/glow");
  }
};

TEST_F(UIEffectTest, AQueuedEffectMakesWayAfterItsForcedTimeAndPlaysOn) {
  // The forced time of 0.5 frees the queue long before spark's own 2 seconds are over.
  const auto first = Effects::PlayEffectQueue(spark, nullptr, {}, 7, 0.5f);
  // No row has the id 99. The effect still waits for its turn, then turns to Error and lets the
  // next one pass.
  const auto rowless = Effects::PlayEffectQueue(99, nullptr, {}, 7);
  const auto last = Effects::PlayEffectQueue(glow, nullptr, {}, 7);
  ASSERT_TRUE(Begins(first));
  Advance(0.4);
  EXPECT_EQ(rowless->GetUIEffectStatus(), None);
  Advance(0.6);
  EXPECT_EQ(rowless->GetUIEffectStatus(), Error);
  EXPECT_EQ(first->GetUIEffectStatus(), Playing);
  EXPECT_EQ(last->GetUIEffectStatus(), Playing);
  Advance(2);
  EXPECT_EQ(first->GetUIEffectStatus(), End);
  EXPECT_EQ(last->GetUIEffectStatus(), Playing);
  // A looping effect counts as complete once its duration of 1 has passed, though it is still
  // playing.
  EXPECT_TRUE(last->IsComplete());
}

TEST_F(UIEffectTest, APageHoldsBackTheOrdinaryQueuesOnly) {
  // Without this the manager would not hear the events that follow.
  UIEffectValidManager::Instance().Listen();
  EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect);
  const auto held = Effects::PlayEffectQueue(spark);
  // The same effect begins in this queue while the one in the default queue waits, so the hold
  // goes by queue and not by effect.
  EXPECT_TRUE(Begins(Effects::PlayEffectQueue(spark, nullptr, {}, UIEffectQueueId::CHARACTOR_STAR)));
  EXPECT_FALSE(Begins(held));
  EventManager::TriggerEvent(CommonEvent::On_Show_AllPlayingUIEffect);
  EXPECT_TRUE(Begins(held));

  EventManager::TriggerEvent(CommonEvent::On_Hide_AllPlayingUIEffect);
  // Clear also lifts the hold, since the next effect begins with no event to show them again.
  Effects::Clear();
  EXPECT_TRUE(Begins(Effects::PlayEffectQueue(spark)));
}

TEST_F(UIEffectTest, CellsOfOneNameKeepTheirEffectsApart) {
  Node& list = MakeNode("list");
  Node &upper = MakeNode("cell", &list), &lower = MakeNode("cell", &list);
  // Both cells have the same name and parent, so only the node itself tells their effects apart.
  // Clearing by name would end the wrong one as well.
  const auto kept = Effects::PlayEffectImmediate(spark, &lower), cleared = Effects::PlayEffectImmediate(spark, &upper);
  ASSERT_TRUE(Begins(kept));
  Effects::ClearUIEffectByResId(spark, &upper);
  Frames(2);
  EXPECT_EQ(cleared->GetUIEffectStatus(), End);
  EXPECT_TRUE(upper.Children().empty());
  EXPECT_EQ(kept->ResObj()->Parent(), &lower);
  EXPECT_EQ(kept->ResObj()->LocalPosition().x, 5);
}

TEST_F(UIEffectTest, APageThatClosedMeanwhileIsNotToldOfItsEffect) {
  bool isTold = false;
  Node& page = MakeNode("page");
  const auto effect = Effects::PlayEffectImmediate(spark, &page, [&](Node&) { isTold = true; });
  // The page goes while its effect still loads. The new page has the same name but is another
  // node, so the effect begins without calling back.
  DestroyNow(&page);
  MakeNode("page");  // opened again
  EXPECT_TRUE(Begins(effect));
  EXPECT_FALSE(isTold);
}

TEST_F(UIEffectTest, HoweverAnEffectEndsItsTemplateIsGivenBack) {
  Effects::PlayEffectImmediate(spark);
  Frames(1);
  Effects::Clear();  // while it loads
  EXPECT_FALSE(IsAnyHeld());

  Node& page = MakeNode("page");
  const auto looping = Effects::PlayEffectImmediate(glow, &page);
  ASSERT_TRUE(Begins(looping));
  // A looping effect does not end by itself, so its End can only come from the page that is
  // destroyed.
  Destroy(&page);
  Frames(1);
  EXPECT_EQ(looping->GetUIEffectStatus(), End);
  EXPECT_FALSE(IsAnyHeld());

  for (int frame = 0; frame < 70; ++frame) {  // some end while others load
    Effects::PlayEffectImmediate(spark);
    Frames(1);
  }
  // Longer than spark's 2 seconds, so that the effects begun last have ended too.
  Advance(2.5);
  EXPECT_FALSE(IsAnyHeld());

  // Here everything is cleared from inside the effect's own callback, while the manager is still
  // busy starting it.
  Effects::PlayEffectQueue(spark, nullptr, [](Node&) { Effects::Clear(); });
  Advance(0.5);
  EXPECT_FALSE(IsAnyHeld());
}
}
