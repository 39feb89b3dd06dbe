// The whole client, on the real ground.
#include <gmock/gmock.h>

#include "battle/BattleViewManager.h"
#include "battle/flow/BattleViewCtrl.h"
#include "battle/tutorial/BattleGuideCtrl.h"
#include "engine/drawing/Display.h"
#include "kit/FindShown.h"
#include "kit/game/InGame.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/World.h"
#include "protocol/raid.h"
#include "scene/JoyStickManager.h"
#include "scene/objects/GameMonsterManager.h"
#include "scene/SceneManager.h"
#include "startup/loading/LoadingPanel.h"

namespace {
// Runs the whole client from the map or the field into a fight and out again, working it through
// the buttons on the screen. The tests wait for a battle state or a shown node before they press
// anything, because loading takes a varying number of frames. Two of them break the connection in
// mid-fight and expect the same battle to go on after the reconnect.
struct FirstFightTest : InGame {
  static bool IsIn(BattleStateEnum state) { return CurrentBattle() && CurrentBattle()->GetCurrentStateType() == state; }
  // True only once the battle is gone and the field has finished entering. The scene pointer is
  // tested first because it may be empty between two scenes.
  static bool IsInTheField() {
    const auto& scene = SceneManager::Instance().currentScene;
    return !CurrentBattle() && scene && scene->SceneID == field && scene->HasEntered();
  }
  static constexpr int field = 2001, shoreCrab = 200103;
};

// To look at the lessons: PICTURES=/tmp ./test battle 'FirstFightTest.TheFirst*'
TEST_F(FirstFightTest, TheFirstRunMapTeachesUntilTheNewcomerHasTheCommand) {
  using enum BattleGuideStep;
  if (getenv("PICTURES")) ASSERT_TRUE(Display::Open(Display::Kind::Picture));
  game.Push(msg::SCPreEnterRunMapRaid{});
  ASSERT_TRUE(Until([] { return FindShown("MainSceneCopy1/root"); }, 60));
  Advance(1);
  Press("MainSceneCopy1/autoPathBtn");
  ASSERT_TRUE(Until([] { return IsIn(BattleStateEnum::HeroAttack); }, 60));
  ASSERT_TRUE(BattleViewManager::Instance().guideCtrl->IsFirstBattle()) << "the boss comes second";

  std::vector<BattleGuideStep> lessons;
  // The condition does the work itself: each call that finds a lesson notes it, waits, presses and
  // returns false to be called again. It returns true only when no lesson is on and the guide type
  // is None; a pause between two lessons keeps the type and so keeps the wait going.
  ASSERT_TRUE(Until(
      [&] {
        const auto& guide = *BattleViewManager::Instance().guideCtrl;
        if (!guide.IsTeaching()) return guide.GetBattleGuideType() == BattleGuideType::None;
        lessons.push_back(guide.CurrentStep());
        Advance(0.4);
        KeepPicture(fmt::format("lesson-{}", lessons.size()));
        const bool casts =
            lessons.back() == GUIDE_INTRODUCE_SKILL_CAST_1 || lessons.back() == GUIDE_INTRODUCE_SKILL_CAST_2;
        // The two casting lessons want the skill button itself; for the others a press in the
        // middle of the panel is enough.
        Press(CenterOf(*Handle(FindShown(casts ? "guideSkill1" : "BattlePanel"))));
        return false;
      },
      120));
  // A lesson still on at the next call is noted again, so repeats and further steps are allowed
  // here, and the order is not checked.
  EXPECT_THAT(lessons, testing::IsSupersetOf({GUIDE_INTRODUCE_SOUL_NUM, GUIDE_INTRODUCE_SKILL_CAST_1,
                                              GUIDE_INTRODUCE_SKILL_CAST_2, GUIDE_INTRODUCE_SEQUENTIAL}));
  // The lessons must not leave the clock slowed or stopped behind them.
  EXPECT_EQ(TheClock().scale, 1);
  Press("BattlePanel/autoButton");
  ASSERT_TRUE(Until([] { return IsIn(BattleStateEnum::Result); }, 200));
}

TEST_F(FirstFightTest, SurvivesALostConnectionAndEndsOnTheField) {
  if (getenv("PICTURES")) ASSERT_TRUE(Display::Open(Display::Kind::Picture));
  // The server moves the player first; the client then learns of the field by asking for its
  // scene.
  sample::WorldOf(game).GoTo(field);
  SceneManager::RequestBack2PreScene();
  ASSERT_TRUE(Until(IsInTheField));
  Frames(5);
  JoyStickManager::NotifyClickObj(*GameMonsterManager::Instance().FindRandomMonsterInRange(shoreCrab, {55, 0, 45}, 20));
  ASSERT_TRUE(Until([] { return IsIn(BattleStateEnum::HeroAttack); }, 60));
  Advance(0.8);
  KeepPicture("first-fight");

  // The x4 button is offered only while the battle plays itself, so the auto button comes first,
  // with a few frames for the other to appear.
  Press("BattlePanel/autoButton");
  Frames(3);
  Press("BattlePanel/x4Button");
  // Kept from before the break, to prove that the client rejoins this fight and is not given a new
  // one.
  const int64_t fightUid = CurrentBattle()->fightUid;
  game.Reset();
  ASSERT_TRUE(WaitFor("The connection was lost."));
  Confirm();
  ASSERT_TRUE(Wait([] { return IsIn(BattleStateEnum::Reconnect); }));
  ASSERT_TRUE(Until([] { return IsIn(BattleStateEnum::HeroAttack); }, 30));
  EXPECT_EQ(CurrentBattle()->fightUid, fightUid);
  EXPECT_GT(CurrentBattle()->fightBeginTime, 0) << "or it could never be skipped";
  // The speed was chosen before the connection broke and has to outlast the reconnect.
  EXPECT_EQ(CurrentBattle()->GetFightSpeedType(), FightSpeedType::X4);
  Advance(1);
  EXPECT_FALSE(LoadingPanel::Instance()->isShowingLoadingUI());
  KeepPicture("first-fight-rejoined");

  CurrentBattle()->OnAutoButtonClick(15);
  Advance(1);
  // The question this opens is never answered. The fight is played to its end beneath it, and the
  // check in the field below expects it to be gone.
  Press("BattlePanel/skipButton");
  Frames(1);
  EXPECT_TRUE(Shows("skip to the end"));
  ASSERT_TRUE(Until([&] { return Shows("Continue"); }, 120));
  Advance(0.5);
  KeepPicture("first-fight-won");
  ASSERT_TRUE(Until(IsInTheField)) << "in the field the result goes by itself";
  Advance(1);
  KeepPicture("first-fight-over");
  EXPECT_FALSE(Shows("skip to the end")) << "a question about a fight goes with it";
  EXPECT_EQ(TheClock().scale, 1);
}

TEST_F(FirstFightTest, WhoHasLostTheLineInALevelIsLedOutOfIt) {
  game.Push(msg::SCPreEnterRunMapRaid{});
  ASSERT_TRUE(Until([] { return FindShown("MainSceneCopy1/root"); }, 60));
  Advance(1);
  Press("MainSceneCopy1/autoPathBtn");
  ASSERT_TRUE(Until([] { return IsIn(BattleStateEnum::HeroAttack); }, 60));
  // This map's first fight comes with lessons that wait for presses; ending them here lets the
  // fight run without any.
  BattleViewManager::Instance().guideCtrl->GuideOver();
  game.Reset();
  ASSERT_TRUE(WaitFor("The connection was lost."));
  Confirm();
  ASSERT_TRUE(Wait([] { return IsIn(BattleStateEnum::Reconnect); }));
  ASSERT_TRUE(Until([] { return IsIn(BattleStateEnum::HeroAttack); }, 30));
  CurrentBattle()->OnAutoButtonClick(15);
  ASSERT_TRUE(Until([] { return FindShown("winButNoSettleBtn"); }, 200));
  Advance(1);
  // Unlike in the field, the result of a level stays until this button is pressed, and the way out
  // leads to the town and not back into the map.
  Press("winButNoSettleBtn");
  EXPECT_TRUE(Until([] { return FindShown("TownPage"); }, 60));
  EXPECT_FALSE(FindShown("MainSceneCopy1"));
}
}
