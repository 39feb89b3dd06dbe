// For people to look at: PICTURES=/tmp ./test battle 'PanelPictures.*'
#include "battle/BattleViewManager.h"
#include "battle/panels/BattlePanelNormal.h"
#include "battle/panels/controls/BattleControlPanel.h"
#include "battle/panels/skill_buttons/SkillRunnerPanel.h"
#include "data/player/PlayerData.h"
#include "engine/drawing/Display.h"
#include "kit/game/InBattle.h"

namespace {
// Saves numbered pictures of fights into the folder named by PICTURES. Film lets time pass before
// each picture, so the first one is already a step into the scene. Draw needs the variable to be
// set, which is why each test skips itself without it before anything else.
struct PanelPictures : Paged {
  void Draw(const std::string& name) { ASSERT_TRUE(SavePicture(fmt::format("{}/{}.png", getenv("PICTURES"), name))); }
  void Film(const char* name, int pictures, double apart) {
    for (int i = 0; i < pictures; ++i) {
      Advance(apart);
      Draw(fmt::format("{}{:02}", name, i));
    }
  }
};

TEST_F(PanelPictures, AFightFromItsEntranceOn) {
  if (!getenv("PICTURES")) GTEST_SKIP();
  ASSERT_TRUE(Display::Open(Display::Kind::Picture));
  GivenScene(InScene::field, Ground::Drawn);
  AskForFight({.foes = sample::Band(sample::Brigand, 25, 2), .seed = 3});
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Entrance));
  Film("entrance", 1, 0.35);

  auto& panel = dynamic_cast<BattlePanelNormal&>(*BattleViewManager::Instance().battlePanel);
  // The skill buttons show when it is the player's turn to choose.
  ASSERT_TRUE(Until([&] { return panel.skillRunnerPanel->IsShow(); }, 30));
  Film("choice", 1, 1);
  panel.ShowConfigPanel();
  Film("settings", 1, 0.3);
  panel.HideConfigPanel();
  Press("BattlePanel/hpBarSwitch");
  Press("BattlePanel/autoButton");
  Film("fight", 8, 0.9);
  // The battle enters this state a second time when the second wave comes on, and that is the wave
  // with the boss.
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Entrance, 300));
  Film("boss", 12, 0.65);
  panel.ShowBossDetailInfoPanel();
  Frames(5);
  Draw("details");
  panel.HideBossDetailInfoPanel();
  // The controls give way while a final skill plays, so their hiding marks the moment to film.
  ASSERT_TRUE(Until([&] { return !panel.controlPanel->IsShow(); }, 300));
  Film("final", 8, 0.3);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
}

// With a crew that reaches far back.
TEST_F(PanelPictures, EachGroundAndWhoIsMetThere) {
  if (!getenv("PICTURES")) GTEST_SKIP();
  ASSERT_TRUE(Display::Open(Display::Kind::Picture));
  GivenScene(InScene::field, Ground::Drawn);
  sample::Side crew{Me().playerId, "Captain", {{}}};
  // Walks through the array of places in step with the heroes: 111001 stands at 1, 112001 at 3 and
  // 113001 at 11. Another hero needs another place in the array.
  int place = 0;
  for (const int hero : {111001, 112001, 112002, 112003, 113001})
    crew.waves[0].push_back({.heroId = hero, .place = std::array{1, 3, 5, 8, 11}[place++], .guid = hero, .anger = 100});
  for (int waters = 0; waters < 6; ++waters) {
    AskForFight({.foes = sample::BandOf(sample::Waters{waters}, 2), .own = crew, .seed = 3});
    ASSERT_TRUE(UntilBattleIs(BattleStateEnum::HeroAttackWait));
    TheBattle().OnAutoButtonClick(1);
    // Twelve pictures for each of the six waters, from ground0_00 to ground5_11.
    Film(fmt::format("ground{}_", waters).c_str(), 12, 1.3);
    ASSERT_TRUE(PlayToResult());
    ASSERT_TRUE(LeaveResult());
  }
}
}
