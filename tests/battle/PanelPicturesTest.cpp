// For people to look at: PICTURES=/tmp ./test battle 'PanelPictures.*'
#include "battle/BattleViewManager.h"
#include "battle/panels/BattlePanelNormal.h"
#include "battle/panels/skill_buttons/SkillRunnerPanel.h"
#include "battle/units/BattleHero.h"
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
  Film("entrance", 4, 0.7);

  auto& panel = dynamic_cast<BattlePanelNormal&>(*BattleViewManager::Instance().battlePanel);
  ASSERT_TRUE(Until([&] { return panel.skillRunnerPanel->IsShow(); }, 30));
  Film("choice", 1, 1);
  panel.ShowConfigPanel();
  Film("settings", 1, 0.3);
  panel.HideConfigPanel();
  Press("BattlePanel/hpBarSwitch");
  Press("BattlePanel/autoButton");
  Film("fight", 24, 0.7);
  ASSERT_TRUE(PlayToResult());
  ASSERT_TRUE(LeaveResult());
}
}
