/*
 * Plays whole team sessions in town: taps on pages send requests, the stepped local world answers
 * for the other players, and the checks read the outcome from TeamData, the scene and the pages.
 * Answers come with time, so results are awaited through Soon, which moves the world as it polls.
 * Within a test the steps build on each other: a team has to exist before it can be called,
 * walked, taken to another scene or led into a fight.
 */
#include <gmock/gmock.h>

#include "battle/BattleViewManager.h"
#include "engine/text/Text.h"
#include "features/team/targets/TargetItem.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "kit/game/InGame.h"
#include "kit/game/TapAndRead.h"
#include "local_servers/state/World.h"
#include "network/Talk.h"
#include "protocol/raid.h"
#include "protocol/scene.h"
#include "protocol/team.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/SceneManager.h"
#include "story/Events.h"
#include "ui/pages/PageManager.h"

namespace {
struct TeamInTown : InGame {
  void SetUp() override {
    ASSERT_NO_FATAL_FAILURE(InGame::SetUp());
    ASSERT_TRUE(Soon([] { return FindShown("TownLeftBar(Clone)/toggles/1"); }));
    Advance(2);
  }
  // The others answer by the server's clock.
  bool Soon(const std::function<bool()>& test, double limit = 15) {
    // The comma runs Step() for its effect and hands back test() alone, so each poll moves the
    // world once before it looks. Polling with plain Until would leave the world standing between
    // two looks.
    return Until([&] { return sample::WorldOf(game).Step(), test(); }, limit);
  }
  // Gives null while that player's object is not in the scene, so callers check it before they ask
  // for a position or state.
  static GameObj* Walker(int which) { return GamePlayerManager::Instance().FindObject(sample::Other(which).playerId); }
  // No team counts as 0 members, which lets the tests wait for joining and for leaving with the
  // same number.
  static size_t Members() {
    const auto& current = Data<TeamData>().CurrentTeam();
    return current ? current->members.size() : 0;
  }
};

TEST_F(TeamInTown, IsFoundFilledAndLedThroughTheWorldIntoAFight) {
  Tap("TownLeftBar(Clone)/toggles/1");
  Tap("createTeam");
  ASSERT_EQ(Members(), 1u);
  Tap("hasTeam/teamPage");
  Tap("teamMembers/1/addFriendsObj");
  Tap("nearbyBtn");
  Tap("neightborListUI/button");
  Tap("neightborListUI/button");  // the first one has no button any more
  // The player and the two who were invited make 3; they accept in their own time, hence the wait.
  EXPECT_TRUE(Soon([] { return Members() >= 3; }));
  PageManager::Instance().ClosePage("UINeightbor");
  PageManager::Instance().ClosePage("TeamInvitationPage");
  Advance(0.5);
  Advance(6);  // nobody may be called right after the start
  Tap("callFollowBtn");
  EXPECT_TRUE(Soon([] { return TeamTools::AllMemberFollowing(); }));
  EXPECT_THAT(Texts(), testing::Contains(testing::HasSubstr("Where are we bound?"))) << "the team's small chat";
  PageManager::Instance().ClosePage("TeamPage");
  Advance(1);

  // They walk in a line behind the player.
  Player& host = *GamePlayerManager::Instance().PlayerObj;
  // A straight walk of 18 along z leaves room for a line to form. Walker 5 is measured against the
  // player but walker 6 against walker 5, so the second check holds for a chain and not just for a
  // crowd around the player.
  const Vec3 goal = host.Position() + Vec3(0, 0, 18);
  host.AutoPathTo(TInt3(goal), [] {});
  Advance(9);
  ASSERT_TRUE(Walker(5) && Walker(6));
  EXPECT_LT(Walker(5)->GroundDistanceTo(host.Position()), 4);
  EXPECT_LT(Walker(6)->GroundDistanceTo(Walker(5)->Position()), 4);

  // And come along into another scene.
  Ask(msg::CSTransferScene{.sceneMapId = 2001, .lineId = 1});
  // The scene may be null during the change, and the walkers have to be found again in the new
  // one. The condition therefore asks for scene, object and follow state together.
  ASSERT_TRUE(Soon(
      [] {
        const auto& scene = SceneManager::Instance().currentScene;
        return scene && scene->SceneID == 2001 && Walker(5) && Walker(5)->InState(MoveState_Follow);
      },
      30));

  Advance(1);
  // The request to fight sits in the callback, so it is sent only if the check lets the team pass.
  TeamTools::CheckTargetTypeBeforeEnterFight(1, "Salt and amber",
                                             [] { Ask(msg::CSRaidEnterFight{.sweepEpisode = 101}); });
  EXPECT_TRUE(Soon([] { return BattleViewManager::enabled(); }, 20));
}

TEST_F(TeamInTown, IsOfferedToWhoeverIsTalkingJustNow) {
  const auto leader = sample::Other(3);
  game.Push(msg::SCReceiveTeamInvited{leader.playerId, leader.nickName, 103});
  ASSERT_TRUE(Soon([] { return FindShown("TeamRequestMessageBoxWindow") != nullptr; }));
  // The event comes while the invitation is already on screen; the box has to survive it and still
  // take the tap below.
  EventManager::TriggerEvent(CommonEvent::On_DialogHideTownPage);
  Advance(1);
  Tap("TeamRequestMessageBoxWindow/Btns/BtnOK");
  const auto* answer = game.Last<msg::CSReplyInviteTeam>();
  EXPECT_TRUE(answer && answer->result == std::to_underlying(TeamMsg::ApplyResult::Accept));
}

TEST_F(TeamInTown, SeesTheWayToItsTarget) {
  constexpr int wildCoast = 40, tasksTogether = 20;
  Tap("TownLeftBar(Clone)/toggles/1");
  Tap("createTeam");
  for (const int target : {wildCoast, tasksTogether}) {
    TeamMsg::CSChangeTeamTarget(Data<TeamData>().CurrentTeam()->teamId, target, 10, 60);
    // The aim changes with the server's answer, so going on at once could still lead to the target
    // before.
    ASSERT_TRUE(Soon([=] { return Data<TeamData>().AimedTargetId() == target; }));
    // Another page is opened before the team page, so the button must clear both away to end on
    // TownPage with the player walking.
    OpenPage("UITaskPage");
    Advance(1);
    OpenPage("TeamPage");
    Advance(1);
    Tap("goTargetBtn");
    EXPECT_EQ(PageManager::Instance().CurrentPage()->Name(), "TownPage");
    EXPECT_TRUE(AutoPathManager::IsPlayerInAutoPathState());
  }
  EXPECT_TRUE(Soon([] { return FindShown("TasksPage/teamTab/acceptButton") != nullptr; }, 30)) << "not those for one";
}

TEST_F(TeamInTown, IsJoinedByTheSearchFollowedAndLeft) {
  Tap("TownLeftBar(Clone)/toggles/1");
  Tap("swiftTeam");
  // The tab is found by its label: from the text up to its TargetItem, then down to the head that
  // takes the press.
  for (const auto* label : FindShown("targetTab")->GetAllBelow<Text>()) {
    if (label->GetText() == "Daily tasks") Press(*label->node.GetAbove<TargetItem>()->node.FindDeep("head"));
  }
  Advance(0.5);
  Tap("UISwiftTeam/autoMatchBtn");
  ASSERT_TRUE(Soon([] { return Members() == 4; }));
  EXPECT_FALSE(FindShown("UISwiftTeam"));
  ASSERT_TRUE(Soon([] { return FindShown("TeamRequestMessageBoxWindow") != nullptr; })) << "the leader calls";
  Tap("Btns/BtnOK");
  ASSERT_TRUE(Soon([] { return TeamTools::PlayerIsFollowing(); }));
  Player& host = *GamePlayerManager::Instance().PlayerObj;
  EXPECT_TRUE(host.InState(MoveState_Follow));

  // Writes a state into the last member, feeds the record back through UpdateTeam and tries to
  // steer; the result says whether the player moves. It relies on the player being the last entry,
  // as the one who joined last.
  const auto moves = [&](msg::TeamMemberState state) {
    const auto told = Data<TeamData>().CurrentTeam();
    told->members.back()->state = state;
    Data<TeamData>().UpdateTeam(told);
    host.Steer({0, 1});
    return host.InState(MoveState_Move);
  };
  EXPECT_FALSE(moves(msg::TeamMemberState::BACKING)) << "on the way back to the leader";
  EXPECT_TRUE(moves(msg::TeamMemberState::NOT_FOLLOW));
  // Restores the state that the check after the change of scene expects.
  moves(msg::TeamMemberState::FOLLOWING);

  // The leader goes elsewhere: the server takes the player along.
  sample::WorldOf(game).GoTo(2001);
  // The position is read after GoTo(2001), so the message carries the place the world holds for
  // the player by then.
  game.Push(msg::SCScenePreEnter{.sceneMapId = 2001, .pos = sample::WorldOf(game).Self().pos});
  ASSERT_TRUE(Soon(
      [] {
        // The town bar is awaited too, because the steps below tap through it to reach the team
        // page.
        const auto& scene = SceneManager::Instance().currentScene;
        return scene && scene->SceneID == 2001 && GamePlayerManager::Instance().PlayerObj &&
               FindShown("TownLeftBar(Clone)");
      },
      30));
  EXPECT_TRUE(TeamTools::PlayerIsFollowing());
  Advance(2);
  game.Push(msg::SCTeamReadyVote{1, "A ship for the captain", 2});
  ASSERT_TRUE(Soon([] { return FindShown("TeamVotePage") != nullptr; }, 20)) << "and would fight";
  Tap("refuseBtn");
  Press("closeBtn");
  Advance(1);
  Tap("hasTeam/teamPage");
  Tap("exitBtn");
  EXPECT_TRUE(Soon([] { return Members() == 0; }));
  EXPECT_FALSE(FindShown("TeamPage"));
}
}
