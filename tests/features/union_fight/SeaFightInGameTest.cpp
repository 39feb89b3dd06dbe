/*
 * Plays entering, losing and regaining a sea fight in the whole game, with a server whose answers
 * a test can replace.
 */
#include "data/player/StaticData.h"
#include "features/town/buttons/TownAction.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "kit/game/InGame.h"
#include "protocol/union_sea_fight.h"
#include "render/cameras/CameraController.h"
#include "scene/SceneManager.h"

namespace {
struct SeaFightInGame : InGame {
  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();

  // The fight can be entered only after applying and joining, once the login data says "Ready".
  // Pass(0.1) inside the waits moves the game's time on with each look.
  void SetUp() override {
    InGame::SetUp();
    Tell(msg::CSUSFUnionApply{});
    Tell(msg::CSUSFPlayerJoin{});
    ASSERT_TRUE(Wait([] { return Root().login.seaFightFlag == "Ready"; }));
    TownAction::Press("seaFightBtn");
    ASSERT_TRUE(Wait([&] { return Pass(0.1), fight.IsFighting(); }));
  }
  // Returns when the client has left the fight, so a later wait for fighting can't be met by the
  // old one.
  void LoseTheLine() {
    game.Reset();
    ASSERT_TRUE(WaitFor("The connection was lost."));
    Confirm();
    ASSERT_TRUE(Wait([&] { return !fight.IsEnterUnionFight; }));
  }
  static bool IsInTown() {
    const auto& scene = SceneManager::Instance().currentScene;
    return scene && scene->HasEntered();
  }
};

TEST_F(SeaFightInGame, TheTownsSignLeadsIntoItAndALostLineComesBack) {
  LoseTheLine();
  ASSERT_TRUE(Wait([&] { return Pass(0.1), fight.IsFighting(); }));
  EXPECT_TRUE(fight.SelfPlayer);
}

TEST_F(SeaFightInGame, WhoComesBackTooLateIsInTheTownAndSeesIt) {
  // Set before the line is lost, so the attempt to come back already gets the empty answer.
  game.Answer([](const msg::CSUSFPlayerEnter&) { return msg::SCUSFPlayerEnter{}; });
  LoseTheLine();
  ASSERT_TRUE(Wait([this] { return Pass(0.1), game.Last<msg::CSUSFPlayerEnter>() && IsInTown(); }));
  Pass(1);
  EXPECT_EQ(CameraController::Instance()->CameraModel(), ControlCameraModel::Default);
}

TEST_F(SeaFightInGame, WhoIsNotLetInAfterARecordingIsInTheTown) {
  fight.WatchReplay();
  // Here entering fails with a refusal instead of an empty answer; both must end in the town.
  game.Answer([](const msg::CSUSFPlayerEnter&) -> msg::SCUSFPlayerEnter { throw Refusal{"It is over."}; });
  fight.ReturnFromReplay();
  EXPECT_TRUE(Wait([this] { return Pass(0.1), IsInTown(); }));
}
}
