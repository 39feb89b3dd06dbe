// For people to look at: PICTURES=/tmp ./test battle 'PanelPictures.*'
#include "battle/BattleViewManager.h"
#include "battle/panels/BattlePanelNormal.h"
#include "battle/panels/controls/BattleControlPanel.h"
#include "battle/panels/skill_buttons/SkillRunnerPanel.h"
#include "engine/drawing/Display.h"
#include "kit/game/InBattle.h"

namespace {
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
  AskForFight({.foes = sample::Monsters(2), .seed = 3});
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Entrance));
  Film("entrance", 1, 0.35);

  auto& panel = dynamic_cast<BattlePanelNormal&>(*BattleViewManager::Instance().battlePanel);
  ASSERT_TRUE(Until([&] { return panel.skillRunnerPanel->IsShow(); }, 30));
  Film("choice", 1, 1);
  panel.ShowConfigPanel();
  Film("settings", 1, 0.3);
  panel.HideConfigPanel();
  Press("BattlePanel/hpBarSwitch");
  Press("BattlePanel/autoButton");
  Film("fight", 8, 0.9);
  ASSERT_TRUE(UntilBattleIs(BattleStateEnum::Entrance, 300));
  Film("boss", 12, 0.65);
  panel.ShowBossDetailInfoPanel();
  Frames(5);
  Draw("details");
  panel.HideBossDetailInfoPanel();
  ASSERT_TRUE(Until([&] { return !panel.controlPanel->IsShow(); }, 300));
  Film("final", 8, 0.3);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
}
}
