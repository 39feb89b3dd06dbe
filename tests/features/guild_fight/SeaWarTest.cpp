/*
 * Runs a guild war against the sample sea fight and keeps drawings of the sea, the map and the
 * fortress pages. SetUp enters the fight and waits until its state is Ready; the test then sails,
 * opens pages and draws in turn, with no comparison of its own.
 */
#include "features/guild_fight/UnionFightBattleCtrl.h"
#include "features/guild_fight/views/UnionFightPlayerBehaviour.h"
#include "features/guild_fight/views/fortresses/PointInfoUI.h"
#include "kit/game/InScene.h"
#include "local_servers/SampleSeaFight.h"
#include "render/cameras/CameraController.h"

namespace {
// The player's war, on the drawn sea.
struct SeaWar : Paged {
  void SetUp() override {
    Paged::SetUp();
    GivenScene(1001, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
    fight.SendEnterUnionFight();
    ASSERT_TRUE(Until([&] { return fight.GetCurrentStateType() == UFState::Ready; }, 30));
  }
  // Makes ten steps of the fight per second with three frames after each: Pass(9) gives 90 steps
  // and 270 frames. A part of a step counts as a whole one, so 0.25 would give 3.
  void Pass(float seconds) {
    for (int i = 0; i < seconds * 10; ++i) {
      sample::SeaFightOf(server).Step();
      Frames(3);
    }
  }
  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();
};

TEST_F(SeaWar, ShowsFleetsThatSailAndFight) {
  Pass(9);
  fight.SendPlayerMove(2807, false);
  Pass(6);
  Draw("sea_war_sails");
  OpenPage("UFBigMapPage");
  Frames(10);
  Draw("sea_war_map");
  PageManager::Instance().ClosePage("UFBigMapPage", true);
  Pass(14);
  OpenPage("PointInfoUI", PointInfoUIParam{fight.unitManager->GetItem<UnionFightFortress>(fight.SelfPlayer->currentFortressUid)});
  Frames(10);
  Draw("sea_war_fortress");
  PageManager::Instance().ClosePage("PointInfoUI", true);
  OpenPage("UFFortressPromotionPage", 2803);
  Frames(10);
  Draw("sea_war_promotion");
  PageManager::Instance().ClosePage("UFFortressPromotionPage", true);
  Pass(1);
  Draw("sea_war_later");
  Pass(25);
  Draw("sea_war_later2");
  fight.SendQuitUnionFight();
  Frames(10);
}
}
