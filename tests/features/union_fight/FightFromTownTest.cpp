/*
 * Plays the sea fight as a whole, starting in the town scene: once from signing up to the result
 * page, once as a recording that is watched and left. The sample server's fight moves only when
 * stepped, so Pass steps it alongside the frames, while the replay needs just the clock. Pictures
 * are kept at the main stations. The first test is one long chain in which every page must be
 * closed before the next tap can reach the town or the fight below.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "data/settings/GameSettingData.h"
#include "features/team/TeamData.h"
#include "features/union_fight/pages/players/UFBattleInfoPage.h"
#include "features/union_fight/replays/ReadZipFileToReplayManager.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "features/union_fight/views/cells/UFBattleInfinityCell.h"
#include "features/union_fight/views/cells/UFResultInfinityCellNew.h"
#include "kit/game/InScene.h"
#include "kit/game/Pictured.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/SeaFight.h"
#include "tables/TableConfig.h"

namespace {
using testing::Contains;

// What lies over the fight, from the sign in the town to its end.
struct FightFromTown : Paged {
  void SetUp() override {
    Paged::SetUp();
    // The PICTURES environment variable, if set to anything, asks for drawn ground; otherwise the
    // ground is flat.
    GivenScene(InScene::town, getenv("PICTURES") ? Ground::Drawn : Ground::Flat);
  }
  void Pass(float seconds) {
    // One round is a server step and two frames of 0.1 seconds, thus 0.2 seconds: Pass(9) makes 45
    // rounds.
    for (int i = 0; i < seconds * 5; ++i) {
      sample::SeaFightOf(server).Step();
      Frames(2, 0.1);
    }
  }
  bool IsOpen(std::string_view page) { return PageManager::Instance().IsOpen(page); }
  void Leave(const std::string& page) {
    ClosePage(page);
    Advance(0.3);
  }
  UnionFightBattleCtrl& fight = UnionFightBattleCtrl::Instance();
};

TEST_F(FightFromTown, LeadFromSigningUpToTheResult) {
  Tap("seaFightBtn", 1);
  Tap("UFSignUpPage/unionSign");
  Leave("UFSignUpPage");
  Tap("seaFightBtn", 1);
  Tap("UFSignUpPage/personSign");
  KeepPicture("sea_signed_up");
  Leave("UFSignUpPage");
  // A team holding just the player is enough to bar the way into the fight, so it is dissolved
  // again before the next try.
  Data<TeamData>().CreateTeam(msg::Team{.teamId = 1, .members = {msg::TeamMember{.playerId = Me().playerId}}});
  Tap("seaFightBtn");
  EXPECT_THAT(Texts(), Contains(T("uf_cannotAtTeam")));
  Data<TeamData>().DissolveTeam();
  // Refuses whatever is asked during one attempt to enter. With the refusal lifted, the next tap
  // must still get in, so a failed entry may leave nothing behind that blocks it.
  server.instead = [](const Message& request) { return GameServer::Refuse(request, "Not now."); };
  Tap("seaFightBtn", 1);
  server.instead = nullptr;
  Tap("seaFightBtn");
  ASSERT_TRUE(Until([&] { return fight.GetCurrentStateType() == UFState::Ready; }, 30));
  ASSERT_TRUE(IsOpen("UFRunMapPage"));
  Advance(1);
  KeepPicture("sea_ready");
  EXPECT_TRUE(FindShown("preTimeLab"));
  EXPECT_FALSE(FindShown("botBtn"));

  Pass(9);
  ASSERT_TRUE(fight.IsFighting());
  ASSERT_TRUE(Until([] { return FindShown("botBtn"); }, 20));
  Tap("botBtn");
  EXPECT_TRUE(fight.SelfPlayer->IsBot);
  Pass(20);
  KeepPicture("sea_fights");
  Tap("battleInfoBtn", 1);
  EXPECT_EQ(FindShown("UFBattleInfoPage")->GetAllBelow<UFBattleInfinityCell>().size(), 8u);
  KeepPicture("sea_captains");
  Tap("blueHeader/kill");
  Leave("UFBattleInfoPage");
  Tap("explainBtn");
  KeepPicture("sea_help");
  Leave("UFHelpPage");
  Tap("settingBtn");
  Tap("ufHideUfUISwitcher", 1);
  Leave("UFSettingPage");
  EXPECT_FALSE(FindShown("chatModule"));
  // Hiding the interface took the chat away as well, so it is brought back for the pages that
  // follow.
  GameSettings().ufHideUI = false;

  // Fights on for at most 50 times 5 = 250 seconds, and stops as soon as the result page is open.
  for (int i = 0; i < 50 && !IsOpen("UFResultPageNew"); ++i) Pass(5);
  ASSERT_TRUE(IsOpen("UFResultPageNew"));
  Advance(1);
  KeepPicture("sea_result");
  EXPECT_EQ(FindShown("UFResultPageNew")->GetAllBelow<UFResultInfinityCellNew>().size(), 8u);
  Tap("UFResultPageNew/closeBtn", 2);
  EXPECT_FALSE(fight.IsEnterUnionFight);
  EXPECT_FALSE(IsOpen("UFRunMapPage"));
}

TEST_F(FightFromTown, ARecordedFightIsWatchedFasterAndLeft) {
  OpenPage("UFReplayPage");
  Advance(0.5);
  Tap("UFReplayPage/card", 1);
  Tap("BtnOK", 1);
  ASSERT_TRUE(Until([&] { return fight.isReplay && IsOpen("UFRunMapPage"); }, 60));
  Advance(10);
  KeepPicture("sea_replay");
  // Three speeds go round in a circle. The fourth tap is there to end at x2, so that the later
  // check for a clock scale of 2 cannot be met by normal speed.
  for (const auto* speed : {"x2", "x4", "x1", "x2"}) {
    Tap("speedBtn", 0.1);
    EXPECT_THAT(Texts(), Contains(speed));
  }
  Tap("standingsBtn", 1);
  ASSERT_TRUE(IsOpen("UFPlaybackResultPage"));
  KeepPicture("sea_standings");
  Tap("UFPlaybackResultPage/closeBtn");
  EXPECT_TRUE(fight.isReplay) << "it goes on";
  EXPECT_EQ(TheClock().scale, 2) << "as fast as before";
  // Quitting a replay stays on this side: no request goes out, but the clock must return to 1, or
  // the town would run at double speed.
  fight.SendQuitUnionFight();
  Advance(1);
  EXPECT_FALSE(server.Last<msg::CSUSFPlayerQuit>()) << "the server knows nothing of it";
  EXPECT_EQ(TheClock().scale, 1);
}
}
