/*
 * Checks the team's messages and rules without a world around them: a test pushes server messages,
 * calls the team functions and reads what was sent, shown or raised. Told sets the team record and
 * then clears the sent messages, so a later Last() sees just what the step under test has caused.
 * Most rules depend on who leads and who follows, which Own and Theirs arrange.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "data/settings/GameSettingData.h"
#include "engine/device/Vibration.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/team/Events.h"
#include "features/team/TeamMsg.h"
#include "features/team/TeamStateManager.h"
#include "features/team/TeamTools.h"
#include "framework/events/EventManager.h"
#include "kit/FindShown.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/HeardEvents.h"
#include "kit/game/Paged.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Team.h"
#include "protocol/chat.h"
#include "queries/TableTeamTargetBlo.h"

namespace {
using enum FllowType;
using testing::Contains;
using testing::HasSubstr;

struct Teams : Paged {
  TeamMsg& messages = Data<TeamMsg>();
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    Advance(10);  // nobody may be called right after the start
  }
  msg::Ref<msg::Team> Own() const { return sample::TeamLedBy(Me().playerId); }
  // Another one leads, and the player follows or does not.
  msg::Ref<msg::Team> Theirs(msg::TeamMemberState state) const {
    const auto team = Own();
    std::swap(team->members[0], team->members[1]);
    team->members[0]->state = msg::TeamMemberState::NOT_FOLLOW;
    team->members[1]->state = state;
    return team;
  }
  void Told(const msg::Ref<msg::Team>& team) {
    Push(msg::SCTeamInfo{team});
    // Drops what was sent so far, so that an empty Last() means the next step sent nothing.
    server.Forget();
  }
  void Answer(const char* button) {
    // The frames before the press let the box appear, those after it let the answer go out.
    Frames(3);
    Press(button);
    Frames(3);
  }
};

TEST_F(Teams, FollowOnlyWhereThereIsSomebodyToFollow) {
  using enum msg::TeamMemberState;
  // Gives the result field of the request that was sent, or 0 if none was; 1 asks to follow and 2
  // to stop.
  const auto asked = [&](const msg::Ref<msg::Team>& team, FllowType type) {
    Told(team);
    TeamMsg::CSFollowingTeam(type);
    Frames(1);
    const auto* sent = server.Last<msg::CSFollowingTeam>();
    return sent ? int{sent->result} : 0;
  };
  const auto alone = Own();
  for (const auto& member : alone->members) member->state = NOT_FOLLOW;
  EXPECT_EQ(asked(nullptr, Fllow), 0);
  EXPECT_EQ(asked(alone, UnFllow), 0) << "nobody follows the leader";
  // The same request as above, but here one member follows, so the leader has somebody to release
  // and 2 is sent.
  EXPECT_EQ(asked(Own(), UnFllow), 2);
  EXPECT_EQ(asked(Theirs(NOT_FOLLOW), UnFllow), 2);
  EXPECT_EQ(asked(Theirs(NOT_FOLLOW), Fllow), 1);

  Told(Theirs(FOLLOWING));
  TeamTools::ChangeFollowingState(true);
  Frames(1);
  EXPECT_FALSE(server.Last<msg::CSFollowingTeam>()) << "does so already";
  // The leader counts without following anybody: leader and player make 2, while the other two do
  // not follow.
  EXPECT_EQ(TeamTools::GetMemberCountInFight(), 2);  // of four
  TeamTools::ChangeFollowingState(false);
  Frames(1);
  EXPECT_EQ(server.Last<msg::CSFollowingTeam>()->result, 2);
}

TEST_F(Teams, AreCalledAtMostEveryNineSeconds) {
  Told(Own());
  const auto calls = [&] {
    server.Forget();
    messages.CSSummonFollowing();
    Frames(1);
    return server.Last<msg::CSSummonFollowing>() != nullptr;
  };
  EXPECT_TRUE(calls());
  // The refused call at 8 seconds must not start the wait again. Otherwise the call at 10 seconds
  // would come only 2 seconds after it and be refused as well.
  Advance(8);
  EXPECT_FALSE(calls());
  Advance(2);
  EXPECT_TRUE(calls());
}

TEST_F(Teams, TellWhyTheyEndAndHumAtNewApplicants) {
  HeardEvents heard;
  std::vector<int> reasons;
  // The reasons are gathered in one list and compared at the end, so their order and number count
  // as well as their values. The messages differ in whether SCLeaveTeam carries a team and in who
  // leads when it comes.
  EventManager::AddEventListener(CommonEvent::ON_TEAM_Null,
                                 Callback<void(int)>([&](int reason) { reasons.push_back(reason); }));
  const auto theirs = Theirs(msg::TeamMemberState::NOT_FOLLOW);
  Told(Own());
  Push(msg::SCLeaveTeam{{}, Own()});  // another one has left the player's team
  Push(msg::SCLeaveTeam{});
  Told(theirs);
  Push(msg::SCLeaveTeam{{}, theirs});
  Push(msg::SCLeaveTeam{});
  Told(theirs);
  Push(msg::SCDissolveTeam{.result = 1});
  EXPECT_EQ(reasons, (std::vector{1, 4, 2, 3}));

  GameSettings().teamApplyVibration = true;
  // The counter runs on, so only the difference matters. The second record brings the applicant
  // and hums; the third repeats the same one and must stay silent, which gives before + 1.
  const int before = The<Vibration>().asked;
  const auto team = Own();
  Told(team);
  team->applies = {sample::Teammate(9)};
  Told(team);
  Told(team);
  EXPECT_EQ(The<Vibration>().asked, before + 1);
}

TEST_F(Teams, TakeTagsOutOfNamesBeforeAnybodyReadsThem) {
  const auto team = Theirs(msg::TeamMemberState::NOT_FOLLOW);
  team->members[0]->playerName = "<size=99>Bo</size>";
  Told(team);
  EXPECT_THAT(std::string(Data<TeamData>().CurrentTeam()->members[0]->playerName), testing::Not(HasSubstr("<")));
  // The message is pushed without any name, so the "Bo" on screen has to come from the stored
  // record.
  Push(msg::SCSummonFollowing{});
  EXPECT_THAT(Texts(), Contains(HasSubstr("Bo")));
}

TEST_F(Teams, InvitePlayersWhoAnswerInTime) {
  const auto invited = [&] {
    server.Forget();
    Push(msg::SCReceiveTeamInvited{.inviterId = 7, .inviterName = "Nell", .teamId = 3});
    Frames(2);
  };
  invited();
  EXPECT_THAT(Texts(), Contains(HasSubstr("Nell")));
  Answer("Btns/BtnOK");
  EXPECT_EQ(server.Last<msg::CSReplyInviteTeam>()->result, 1);
  EXPECT_EQ(server.Last<msg::CSReplyInviteTeam>()->playerId, 7);
  // The flag stays up after a yes; TeamTest shows that it makes the next team record count as
  // joining.
  EXPECT_TRUE(messages.tempSCReplyInviteTeamFlag);

  invited();
  // Nobody presses a button for 10 seconds. The earlier yes was forgotten in invited(), so the 2
  // can only belong to this invitation.
  Advance(10);
  EXPECT_EQ(server.Last<msg::CSReplyInviteTeam>()->result, 2) << "silence is a no";
}

TEST_F(Teams, CallForCompanyWithALinkToTheLeader) {
  Told(Own());
  TeamTools::BroadCast(ChatType::Chanel_Union);
  Frames(1);
  const auto* sent = server.Last<msg::CSSendChannelChat>();
  ASSERT_TRUE(sent);
  // The part behind the "&" is the leader's player id, here the player's own.
  EXPECT_THAT(std::string(sent->msg->content),
              HasSubstr(fmt::format("<link=\"3&{}\"><color=#FF0000>[Come along]</color></link>", Me().playerId)));
  server.Forget();
  // A second call right after the first is held back and sends nothing.
  TeamTools::BroadCast(ChatType::Chanel_Union);
  Frames(1);
  EXPECT_FALSE(server.Last<msg::CSSendChannelChat>());
}

TEST_F(Teams, FightAsTheKindOfTargetDemands) {
  GivenRows(tableTeamTargetDao, {{.targetId = 1, .targetType = 1, .targetCheckType = 0, .needMemberNum = 3},
                                 {.targetId = 2, .targetType = 2, .targetCheckType = 1, .needMemberNum = 5},
                                 {.targetId = 3, .targetType = 3, .targetCheckType = 1, .needMemberNum = 2}});
  int entered = 0;
  // Reports whether the callback ran within the call itself; a later one would go unnoticed.
  const auto enter = [&](int type) {
    const int before = entered;
    TeamTools::CheckTargetTypeBeforeEnterFight(type, "", [&] { ++entered; });
    return entered > before;
  };
  const auto team = Own();  // four, of whom one follows
  Told(team);
  EXPECT_FALSE(enter(1));
  // With leader and one follower 2 were ready, short of the 3 that type 1 needs. This second
  // follower makes 3. Type 2 needs 5 and a team of four cannot reach that, while type 3 is content
  // with 2.
  team->members[2]->state = msg::TeamMemberState::FOLLOWING;
  Told(team);
  EXPECT_TRUE(enter(1));
  EXPECT_FALSE(enter(2)) << "too few";
  EXPECT_TRUE(enter(3));
}

TEST_F(Teams, LookForMembersUntilToldOtherwise) {
  auto& state = TeamStateManager::Instance();
  // AutoMatch is one switch for both ways: it sends 1 to begin and 2 to end, depending on the
  // state that the last answer left behind.
  const auto flag = [&] {
    server.Forget();
    TeamStateManager::AutoMatch();
    Frames(2);
    return int{server.Last<msg::CSAutoMatch>()->flag};
  };
  // Echoing flag and target confirms each request; the expected sequence 1, 2, 1 rests on these
  // answers.
  server.Answer([](const msg::CSAutoMatch& asked) { return msg::SCAutoMatch{asked.flag, asked.targetId}; });
  Data<TeamData>().CurrentTargetId = 11;
  EXPECT_EQ(flag(), 1);
  EXPECT_TRUE(state.IsMatching(11));
  EXPECT_EQ(flag(), 2);
  EXPECT_EQ(flag(), 1);
  TeamTools::TeamStopMatch();  // a battle begins
  Frames(2);
  EXPECT_FALSE(state.IsMatching());
  // A 1 here proves that stopping has really reset the switch; had the search still counted as
  // running, 2 would be sent.
  EXPECT_EQ(flag(), 1);
  Push(msg::SCDissolveTeam{.result = 1});
  EXPECT_FALSE(state.IsMatching());
}
}
