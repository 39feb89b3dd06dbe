/*
 * Feeds team records to TeamData through the server and checks what follows from them: the state,
 * the events, the formation, the red point, who walks behind whom and which targets are on offer.
 * The records come from TeamOf, where the first id is the leader and the player is 1. Steps within
 * a test depend on their order, since what is raised or started depends on the record before.
 */
#include "data/activities/RoadToStrongData.h"
#include "data/formations/FormationData.h"
#include "data/red_points/RedPointTips.h"
#include "features/team/Events.h"
#include "features/team/TeamData.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"
#include "framework/time/ServerTimerTool.h"
#include "kit/game/GivenObjects.h"
#include "kit/game/GivenPlayer.h"
#include "kit/game/HeardEvents.h"
#include "kit/GivenRows.h"
#include "protocol/activity.h"
#include "scene/objects/GamePlayerManager.h"
#include "startup/LoginLife.h"
#include "tables/TableConfig.h"
#include "tables/TableRedPointRelation.h"
#include "tables/TableTeamTarget.h"
#include "tables/TableText.h"

using namespace CommonEvent;
using enum TeamStateType;
using Events = std::vector<int>;

namespace {
// TeamOf lists that begin with 1 make the player the leader; a 1 further back makes the player a
// follower.
constexpr int64_t me = 1;

// Member n brings hero 100 + n to position n.
msg::Team TeamOf(std::initializer_list<int> players) {
  msg::Team team{.teamId = 7, .formationId = 1};
  for (const int id : players) {
    // empty() is read while the member is still being built, before it is added. So the first one
    // stands as NOT_FOLLOW, as the leader, and those after it as FOLLOWING.
    team.members.push_back(msg::TeamMember{
        .playerId = id,
        .state = team.members.empty() ? msg::TeamMemberState::NOT_FOLLOW : msg::TeamMemberState::FOLLOWING,
        .heroInfo = msg::TeamHero{.heroId = 100 + id, .teamPos = id}});
  }
  return team;
}
}

struct TeamTest : Online {
  HeardEvents heard;
  TeamData& team = Data<TeamData>();

  void SetUp() override {
    Online::SetUp();
    GivenRows(tableTextDao,
              {{"LeaderToOther", "{0} leads"}, {"ToBeLeader", "You lead"}, {"Leader_Dissolve_Team", "Over"}});
    // The player owns heroes 101 to 105, the same numbers that TeamOf gives to members 1 to 5, so
    // a clash with another member's hero can be tested.
    GivenPlayer({.playerId = me, .heroes = {101, 102, 103, 104, 105}});
    // Take() is compared with exact lists, so these four events are the ones that the expectations
    // speak of.
    heard.Hear(ON_TEAM_LEADER_CHANGE, ON_JOIN_TEAM, ON_UPDATE_TEAM_INFO);
    heard.Hear(ON_UPDATE_AUTO_MATCH);
  }
  // A null record stands for having no team.
  void Told(msg::Ref<msg::Team> record) {
    server.Push(msg::SCTeamInfo{.team = record});
    Frames(1);
  }
};

TEST_F(TeamTest, EachRecordSwitchesTheStateAndTellsWhatChanged) {
  // Each step is judged against the one before. The third passes the lead from 1 to 2, which
  // raises the leader event and ends with the search event too. A record without members counts
  // the same as null, and a team that appears out of nothing raises no joining event.
  const struct {
    msg::Ref<msg::Team> record;
    TeamStateType state;
    Events events;
  } steps[] = {
      {TeamOf({1}), OneManState, {ON_UPDATE_TEAM_INFO}},
      {TeamOf({1, 2, 3, 4}), NormalState, {ON_UPDATE_TEAM_INFO}},
      {TeamOf({2, 1, 3, 4, 5}), NormalState, {ON_TEAM_LEADER_CHANGE, ON_UPDATE_AUTO_MATCH, ON_UPDATE_TEAM_INFO}},
      {TeamOf({}), NoneState, {ON_UPDATE_AUTO_MATCH, ON_UPDATE_TEAM_INFO}},
      {TeamOf({1, 2}), NormalState, {ON_UPDATE_TEAM_INFO}},
      {nullptr, NoneState, {ON_UPDATE_AUTO_MATCH, ON_UPDATE_TEAM_INFO}},
  };
  for (const auto& step : steps) {
    Told(step.record);
    EXPECT_EQ(TeamStateManager::Instance().GetCurrentStateType(), step.state);
    EXPECT_EQ(heard.Take(), step.events);
    // There is a formation exactly as long as there is a team.
    EXPECT_EQ(bool(team.Formation()), step.state != NoneState);
  }

  // The raised flag marks the next record as the player's joining. It is used up by that record:
  // the second, identical one brings only the update.
  Data<TeamMsg>().tempSCReplyInviteTeamFlag = true;
  Told(TeamOf({2, 1}));
  Told(TeamOf({2, 1}));
  EXPECT_EQ(heard.Take(), (Events{ON_JOIN_TEAM, ON_UPDATE_TEAM_INFO, ON_UPDATE_TEAM_INFO}));
}

TEST_F(TeamTest, ALostLineLeavesNoTeamUntilTheServerTellsOfOne) {
  LogicModuleManager::InitializeAllModules();
  // The second round shows that a reset leaves the modules able to take in a team again.
  for (int i = 0; i < 2; ++i) {
    Told(TeamOf({1, 2}));
    EXPECT_EQ(TeamStateManager::Instance().GetCurrentStateType(), NormalState);
    LogicModuleManager::ResetAllModules();
    EXPECT_EQ(TeamStateManager::Instance().GetCurrentStateType(), NoneState);
  }
  LogicModuleManager::UnInitializeAllModules();
}

TEST_F(TeamTest, ANewTeamWithoutMembersIsNoTeam) {
  team.CreateTeam(TeamOf({}));
  EXPECT_FALSE(team.CurrentTeam());
  EXPECT_FALSE(team.Formation());
}

TEST_F(TeamTest, MembersBringTheirHeroesAndOnlyTheLeaderSeesApplications) {
  // The red point needs its row in the table before Init() reads it.
  GivenRows(tableRedPointRelationDao, {{9, -1, "APPLY_TEAM"}});
  RedPoints().Init();
  auto record = TeamOf({1, 4});
  record.applies = {msg::TeamMember{.playerId = 9}};
  Told(record);
  // Member 4 brings hero 104 to position 4, so the slot belongs to that player and not to the one
  // who looks.
  const auto slot = team.Formation()->GetHeroByBattlePos(4);
  EXPECT_EQ(slot->GetHeroId(), 104);
  EXPECT_EQ(slot->playerId, 4);
  EXPECT_EQ(team.Formation()->GetBattleHeroCount(), 2);
  // 104 is brought by somebody else and clashes; 101 is the player's own entry and does not.
  EXPECT_TRUE(team.HasSameHero(me, 104));
  EXPECT_FALSE(team.HasSameHero(me, 101));
  EXPECT_TRUE(CommonMethod::ReadRedPointState(msg::RedPointType::APPLY_TEAM));

  // Member 4 leads now. The application is still in the record, but the red point has to go out
  // because the player no longer leads.
  std::swap(record.members[0], record.members[1]);
  Told(record);
  EXPECT_FALSE(CommonMethod::ReadRedPointState(msg::RedPointType::APPLY_TEAM));

  LoginData::EndSession();
  EXPECT_FALSE(team.IsOneTeam(4));
}

TEST_F(TeamTest, FollowersWalkBehindTheNextOneWhoIsThere) {
  // Player 3 has no object here, so 4 has to follow 2 instead.
  Player &second = GivenOtherPlayer(2), &fourth = GivenOtherPlayer(4);
  // In the middle of a jump the follow state is not entered; its parameters are kept for the
  // landing, which is why the cache is checked below and not the state.
  fourth.AddState(MoveState_TransferJumpMove);
  Told(TeamOf({1, 2, 3, 4}));
  EXPECT_TRUE(second.InState(MoveState_Follow));
  EXPECT_FALSE(fourth.InState(MoveState_Follow));
  ASSERT_TRUE(fourth.followCacheAfterTransferJump);
  EXPECT_EQ(fourth.followCacheAfterTransferJump->Guid, 2);
  EXPECT_TRUE(fourth.followCacheAfterTransferJump->SendServer);
  Told(TeamOf({1, 2, 3}));
  EXPECT_FALSE(fourth.followCacheAfterTransferJump) << "who leaves in the air follows nobody on the ground";

  fourth.StopState(MoveState_TransferJumpMove);
  // With 2 gone from the team, 2 stops following and 4, on the ground again, follows at once.
  Told(TeamOf({1, 4}));
  EXPECT_FALSE(second.InState(MoveState_Follow));
  EXPECT_TRUE(fourth.InState(MoveState_Follow));
  fourth.AddState(MoveState_TransferJumpMove);
  EXPECT_TRUE(fourth.followCacheAfterTransferJump) << "who follows goes on with it after a jump";
  fourth.StopState(MoveState_TransferJumpMove);
  // Takes up following again from what the jump has kept, so that the end of the team has
  // something to stop.
  fourth.AddState(MoveState_Follow, fourth.followCacheAfterTransferJump);

  server.Push(msg::SCDissolveTeam{.result = 1});
  Frames(1);
  EXPECT_FALSE(fourth.InState(MoveState_Follow));
}

TEST_F(TeamTest, TargetsAreGroupedByTypeAndOneGroupComesWithItsActivity) {
  GivenRows(
      tableTeamTargetDao,
      {{.targetId = 1, .targetNameIndex = "Any", .isShow = 1},
       {.targetId = 10, .targetNameIndex = "Story", .targetType = 1, .levelLow = 1, .isShow = 1},
       {.targetId = 11, .targetType = 1, .targetSubNameIndex = "One", .levelLow = 5, .levelHigh = -1, .isShow = 1},
       {.targetId = 12, .targetType = 1, .levelLow = 9},
       {.targetId = 20, .targetNameIndex = "Road", .targetType = 8, .isShow = 1}});
  // Row 11 has only a sub name; "Story" comes from row 10, which shares its type. Row 12 is not
  // shown and so has no name.
  EXPECT_EQ(team.GetTargetName(11), "Story One");
  EXPECT_EQ(team.GetTargetName(12), "");
  EXPECT_EQ(team.LastTeamCreateTargetId(), 11);
  EXPECT_EQ(team.GetFirstTarget()->highLevel, TableConfig::playerMaxLevel);
  // Types 0 and 1 make two tabs. Type 8 is shown in its row but stays out until its activity runs.
  EXPECT_EQ(team.TargetTabList().size(), 2u);

  EXPECT_FALSE(team.GetTargetData(12));
  // At level 8 both 10 (from 1) and 11 (from 5) would do, and the higher start wins; 12 begins at
  // 9.
  EXPECT_EQ(team.GetTargetDataByTypeAndLv(TeamTargetType::MainCopy, 8)->targetId, 11);
  // The index counts from 0 through the rows of the type, hidden ones included: 2 is row 12. Index
  // 3 lies past the end and gives the first, row 10.
  EXPECT_EQ(team.GetTargetDataByType(TeamTargetType::MainCopy, 2)->targetId, 12);
  EXPECT_EQ(team.GetTargetDataByType(TeamTargetType::MainCopy, 3)->targetId, 10);

  // The half that is closed still counts for the end.
  const int64_t now = ServerTimerTool::CurrentUTCJavaTime();
  // The times are in milliseconds: the challenge ends after 1 second, the whole after 2. At 1.5
  // seconds the challenge is over but target 20 remains; at 2.5 it is gone. The list has to be
  // parsed again each time, as it does not follow the clock by itself.
  server.Push(msg::SCRequestNauticaladventure{
      .adventureEndTime = now + 2000, .challengeIsOpen = true, .challengeEndTime = now + 1000});
  Advance(1.5);
  EXPECT_FALSE(Data<RoadToStrongData>().isDominateOpen());
  team.ParseTeamTarget();
  EXPECT_TRUE(team.GetTargetDataRef(20));
  EXPECT_TRUE(team.GetTargetDataRef(11));
  Advance(1);
  team.ParseTeamTarget();
  EXPECT_FALSE(team.GetTargetDataRef(20));
}
