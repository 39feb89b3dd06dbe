/*
 * Checks two progress bars: one plays a gain of experience across levels, the other shows its
 * share by moving masks. Both are driven by simulated frames, so a check can look at the middle of
 * a movement as well as at its end. What a level costs comes from rows given by the test, and the
 * masks move along a fill 200 wide.
 */
#include "features/tasks/pages/dispatch/LevelUpProgressUiWidget.h"
#include "kit/GivenRows.h"
#include "kit/Play.h"
#include "tables/TableHeroLevel.h"
#include "ui/progress/ProgressBarByMask.h"

namespace {
struct ProgressWidgets : Play {};

TEST_F(ProgressWidgets, ExperienceEndsOnItsLevelHoweverFewTheFrames) {
  GivenRows(tableHeroLevelDao, {{.id = 1, .level = 1, .exp = 100},
                                {.id = 2, .level = 2, .exp = 100},
                                {.id = 3, .level = 3, .exp = 100},
                                {.id = 4, .level = 4, .exp = 400}});
  Node& node = MakeNode("bar");
  Node& notice = MakeNode("up", &MakeNode("levelUpNoticeObjList", &node));
  auto& bar = node.Add<HeroLevelUpProgressUiWidget>();
  struct Case {
    int gain;
    double frameSeconds;
    int level, value;
  };
  // Each case starts at 50 in level 1. 50 + 80 = 130 pays the 100 of level 1 and leaves 30 in
  // level 2; 50 + 350 = 400 pays three levels and leaves 100. 9000 is more than the table holds,
  // so it stops at the full 400 of the last level. Frames of 3 seconds must not lose a level.
  for (const auto& [gain, frameSeconds, level, value] :
       {Case{80, 0.1, 2, 30}, {20, 0.1, 1, 70}, {350, 3, 4, 100}, {9000, 0.1, 4, 400}}) {
    bar.ShowLevelUpEffect(1, 50, gain);
    while (bar.GetValueTweener().Enabled()) Frames(1, frameSeconds);
    EXPECT_EQ(std::pair(bar.CurrentLevel(), bar.CurrentValue()), std::pair(level, value)) << gain;
    // The gain of 20 comes after one that raised the level, so the notice must also be put away
    // again.
    EXPECT_EQ(notice.Active(), level > 1) << gain;
  }
  EXPECT_EQ(bar.CurrentProgress(), 1);
}

TEST_F(ProgressWidgets, OneMaskLeadsAndTheOtherFollowsAtTheEnd) {
  Node& node = MakeNode("bar");
  node.Add<Rect>();
  const auto part = [&](const char* name) -> Rect& { return MakeNode(name, &node).Add<Image>().Rect(); };
  part("fill").SetSize({200, 10});
  Rect &rising = part("di"), &falling = part("processDi"), &cut = part("cutMaxHpBar");
  auto& bar = node.Add<ProgressBarByMaskCutMaxHp>();
  const auto places = [&] { return Vec2{rising.Anchored().x, falling.Anchored().x}; };

  // With true the masks jump instead of moving; they stand at 200 times the progress.
  bar.SetProgress(1, true);
  Frames(2);
  bar.SetProgress(0.5f);
  Frames(3);
  // On the way down the falling mask leads while the rising one waits at 200; on the way up they
  // change roles.
  EXPECT_EQ(places().x, 200);
  EXPECT_TRUE(places().y > 100 && places().y < 200);
  Advance(0.4);
  EXPECT_EQ(places(), (Vec2{100, 100}));

  bar.SetProgress(1);
  Frames(3);
  EXPECT_GT(places().x, 100);
  EXPECT_EQ(places().y, 100);
  bar.SetProgress(0.25f, true);  // in the middle of that
  Frames(2);
  EXPECT_EQ(places(), (Vec2{50, 50}));

  // The cut is measured from the far end: 200 * (1 - 0.25) = 150.
  bar.SetCutMaxHpProgress(0.25f);
  EXPECT_EQ(cut.Anchored().x, 150);
  bar.SetCutMaxHpProgress(0);
  EXPECT_FALSE(cut.node.Active());
}
}
