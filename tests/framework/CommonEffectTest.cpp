/*
 * Checks how effects are loaded, attached to an anchor, timed and cleaned up. An effect's resource
 * hangs under a holder node below the anchor, and notices recorded as strings show which effects
 * played and ended. Played at once, effects overlap; in a queue one waits for the one before. The
 * resource is shared, so it stays loaded while an effect still uses it.
 */
#include "assets/AssetManager.h"
#include "engine/layout/Groups.h"
#include "framework/audio/AudioTool.h"
#include "framework/audio/CommonAudioManager.h"
#include "framework/effects/CommonEffectManager.h"
#include "kit/game/GivenAssets.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "tables/TableCommonEffect.h"

namespace {
constexpr auto flash = CommonEffectResId::AC_Hero_Star_Up, loop = CommonEffectResId::AC_Ship_Fire;

struct Effects : Play {
  CommonEffectManager& effects = CommonEffectManager::Instance();
  Node* anchor = nullptr;
  std::vector<std::string> told;
  void SetUp() override {
    GivenAssets();
    // The 1|2|3 in the first row is the local position expected of Flash.
    GivenRows(tableCommonEffectDao, {"5027|Flash|1|0|1|2|3|0||1|1|1", "5007|Fire|0.5|1|0|0|0|0||1|1|1"});
    anchor = &MakeNode("anchor");
  }
  CommonEffect::Notice Note(std::string what) {
    return [=, this] { told.push_back(what); };
  }
};
using Told = std::vector<std::string>;
}

TEST_F(Effects, PlayForTheirTime) {
  const auto effect = effects.PlayEffectImmediate(flash, anchor, Note("play"), Note("end"));
  Advance(0.5);
  ASSERT_TRUE(effect->GetResObj());
  EXPECT_EQ(effect->GetResObj()->Parent()->Parent(), anchor);
  EXPECT_EQ(effect->GetResObj()->LocalPosition(), Vec3(1, 2, 3));
  Advance(1);
  EXPECT_EQ(told, (Told{"play", "end"}));
  EXPECT_TRUE(anchor->Children().empty());
  EXPECT_FALSE(AssetManager::Instance().WillLoadAsset("Particles/Flash"));
}

TEST_F(Effects, MoveNothingInAColumn) {
  Node& column = MakeNode("column");
  column.Add<ColumnLayout>();
  const auto& rect = *MakeNode("text", &column).rect;
  Frames(1);
  const Vec2 place = rect.Anchored();
  for (const bool isDirect : {false, true}) {
    // In both modes the nodes that the effect adds must count for nothing in the layout: the
    // column's preferred height and the text's place stay as they were.
    effects.PlayEffectImmediate(flash, &column, {}, {}, isDirect);
    Advance(0.5);
    EXPECT_EQ(column.Children().size(), isDirect ? 4u : 2u);
    EXPECT_EQ(PreferredSize(*column.rect, Axis::Vertical), rect.Size().y);
    EXPECT_EQ(rect.Anchored(), place);
  }
}

TEST_F(Effects, WaitForEachOtherInAQueue) {
  effects.PlayEffectQueue(loop, anchor, Note("loop"));
  const auto second = effects.PlayEffectQueue(flash, anchor, Note("flash"), Note("flash ended"));
  effects.PlayEffectQueue(flash, anchor, Note("last"));
  Advance(0.4);
  EXPECT_EQ(told, Told{"loop"});
  Advance(0.5);
  EXPECT_EQ(told, (Told{"loop", "flash"}));
  // Disabling the queue lets the running effect finish but keeps the next from starting, so "last"
  // is never told.
  effects.DisableCommonEffectQueue(0);
  Advance(3);
  EXPECT_EQ(told, (Told{"loop", "flash", "flash ended"}));
  EXPECT_EQ(anchor->Children().size(), 2u);  // the looping one, and the holder of the last
  effects.Clear();
  Frames(1);
  EXPECT_TRUE(anchor->Children().empty());
}

TEST_F(Effects, EndWithTheirAnchorAndShareTheirResource) {
  const auto lost = effects.PlayEffectImmediate(loop, anchor, {}, Note("ended"));
  const auto kept = effects.PlayEffectImmediate(loop, nullptr);
  Frames(3);
  // The effect is over with its anchor, without its end notice. The other one, which has no
  // anchor, holds the shared resource until it is cleared.
  DestroyNow(anchor);
  Frames(2);
  EXPECT_TRUE(lost->IsOver());
  EXPECT_FALSE(kept->IsOver());
  EXPECT_TRUE(told.empty());
  EXPECT_TRUE(AssetManager::Instance().IsAssetLoaded("Particles/Fire"));
  kept->Clear();
  EXPECT_FALSE(AssetManager::Instance().WillLoadAsset("Particles/Fire"));
}

TEST_F(Effects, FailQuietlyWithoutARow) {
  const auto effect = effects.PlayEffectImmediate(CommonEffectResId::None, anchor, Note("play"));
  Frames(3);
  // No row was given for this id, and the holder must go too.
  EXPECT_EQ(effect->GetCommonEffectStatus(), CommonEffectStatus::Error);
  EXPECT_TRUE(anchor->Children().empty());
}
