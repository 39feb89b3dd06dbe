/*
 * Opens the team's pages on a sample team, taps and drags on them, and checks the requests they
 * send and what they show when server messages arrive. Each test starts with a team led by the
 * player, pushed in SetUp; tests that need another leader, no team or other targets push or fill
 * that in themselves. Server answers are often silenced and pushed by hand, so that the moment
 * between request and answer can be looked at.
 */
#include <gmock/gmock.h>

#include "data/player/PlayerData.h"
#include "data/player/PlayerRoleData.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/team/members/STDotAnimation.h"
#include "features/team/targets/ScrollElastic.h"
#include "features/team/targets/TargetTab.h"
#include "features/team/vote/TeamVotePage.h"
#include "kit/game/GivenSamples.h"
#include "kit/game/Paged.h"
#include "kit/game/TapAndRead.h"
#include "kit/GivenRows.h"
#include "local_servers/state/Team.h"
#include "tables/TableConfig.h"
#include "tables/TableTeamTarget.h"
#include "ui/pages/PageManager.h"

namespace {
using testing::Contains;

struct TeamPages : Paged {
  TeamData& team = Data<TeamData>();
  void SetUp() override {
    Paged::SetUp();
    GivenSamples();
    Told(sample::TeamLedBy(Me().playerId));
  }
  // Unlike a fresh start, this keeps the messages sent so far; a test that wants to see only later
  // ones calls server.Forget() itself.
  void Told(const msg::Ref<msg::Team>& record) { Push(msg::SCTeamInfo{record}); }
  void Open(const char* page, Any param = {}) {
    OpenPage(page, std::move(param));
    // Gives the page a few frames to build before anything on it is looked up.
    Frames(6);
  }
};

// All four agree, or one refuses and is asked again.
TEST_F(TeamPages, AVoteEndsWithTheLastAnswer) {
  std::vector<bool> results;
  const TeamVotePageParams leader{
      .type = TeamVotePageType::Leader, .typeId = 1, .targetName = "Crabs", .result = [&](bool agreed) {
        results.push_back(agreed);
      }};
  // A reference into the current record, so no new team may be told while vote() is still in use.
  const auto& members = team.CurrentTeam()->members;
  // Keeps the server silent, so the only answers in this vote are those pushed below.
  server.Ignore<msg::CSTeamReadyVote>();
  // Answers are dealt out from member 1 on, because member 0 is the leader who asks. {true, false}
  // means that member 1 agrees, member 2 refuses and member 3 has not answered.
  const auto vote = [&](std::initializer_list<bool> answers) {
    size_t who = 1;
    for (const bool answer : answers) Push(msg::SCTeamResReadyVote{members[who++]->playerId, answer});
    Frames(4);
  };
  Open("TeamVotePage", leader);
  vote({true, false});
  EXPECT_FALSE(FindShown("reVoteBtn")->Get<Button>()->Interactable());
  // Now all three have answered and one refused: the vote can be repeated, but it has no result
  // yet. In the round before, member 3 was still missing and the button stayed locked.
  vote({true, false, true});
  ASSERT_TRUE(FindShown("reVoteBtn")->Get<Button>()->Interactable());
  EXPECT_TRUE(results.empty());
  server.Forget();
  Tap("reVoteBtn");
  EXPECT_TRUE(server.Last<msg::CSTeamReadyVote>());
  vote({true, true, true});
  EXPECT_EQ(results, std::vector{true});

  // The second page is closed before anybody answers, which has to stop the vote on the server and
  // report false.
  Open("TeamVotePage", leader);
  Tap("closeBtn");
  EXPECT_TRUE(server.Last<msg::CSTeamStopReadyVote>());
  EXPECT_EQ(results, (std::vector{true, false}));
}

TEST_F(TeamPages, AVoteEndsWithoutWhoLeftBeforeAnswering) {
  std::vector<bool> results;
  Open("TeamVotePage",
       TeamVotePageParams{.type = TeamVotePageType::Leader, .result = [&](bool agreed) { results.push_back(agreed); }});
  const auto left = sample::TeamLedBy(Me().playerId);
  // Members 1 and 2 agree while member 3 is still awaited. Taking that last entry out of the
  // record leaves nobody to wait for, so the new record alone must complete the vote with true.
  for (const int who : {1, 2}) Push(msg::SCTeamResReadyVote{left->members[who]->playerId, true});
  EXPECT_TRUE(results.empty());
  left->members.pop_back();
  Told(left);
  EXPECT_EQ(results, std::vector{true});
}

TEST_F(TeamPages, ANewVoteTakesThePlaceOfTheLast) {
  const auto theirs = sample::TeamLedBy(Me().playerId);
  std::swap(theirs->members[0], theirs->members[1]);
  Told(theirs);
  // The page is not closed between the rounds. In the second one the button must be free again,
  // although the player's yes to the first had locked it.
  for (const char* name : {"Crabs", "Lobsters"}) {
    Push(msg::SCTeamReadyVote{1, name, 2});
    Frames(4);
    EXPECT_THAT(Texts(), Contains(name));
    ASSERT_TRUE(FindShown("acceptBtn")->Get<Button>()->Interactable());
    Push(msg::SCTeamResReadyVote{Me().playerId, true});
    Frames(1);
    EXPECT_FALSE(FindShown("acceptBtn")->Get<Button>()->Interactable());
  }
}

// Entries are found by their player, wherever they stand and if they are there at all.
TEST_F(TeamPages, AVoteShowsEverybodysOwnEntries) {
  const auto record = sample::TeamLedBy(Me().playerId);
  // A single entry, for the third member. Matched by position in the list it would land on the
  // first; matched by player id it gives "3/10" in third place and nothing for the others.
  record->teamRaidInfos = {msg::TeamRaidInfo{record->members[2]->playerId, 3, 10}};
  Told(record);
  Open("TeamVotePage", TeamVotePageParams{.type = TeamVotePageType::Leader});
  std::vector<std::string> entries;
  for (const auto* label : FindShown("TeamVotePage")->GetAllBelow<Text>()) {
    if (label->node.Name() == "enterTimes") entries.push_back(label->GetText());
  }
  EXPECT_THAT(entries, testing::ElementsAre("", "", "3/10", ""));
}

TEST_F(TeamPages, TargetsOutOfReachKeepTheirNames) {
  // Taken while the target is still in reach, to be compared once level 9 has put it out of reach.
  const std::string name = team.GetTargetName(20);
  Me().level = 9;
  // The list is built from the player's level, so it has to be parsed again after the level has
  // changed.
  team.ParseTeamTarget();
  const auto shown = TargetTab::FilterTarget(team.TargetTabList());
  EXPECT_FALSE(Find(shown, &TargetTabData::targetId, 20));
  EXPECT_EQ(team.GetTargetName(20), name);
  // Without this the comparison above would also hold for two empty names.
  EXPECT_NE(name, "");
}

TEST_F(TeamPages, APressOnTheOwnFigureChangesTheHero) {
  Open("TeamPage");
  // Pressed by its place on the screen and not through a button's name, so the figure itself has
  // to lead to the page.
  Press(CenterOf(*FindShown("modelButton/model")));
  Frames(3);
  EXPECT_TRUE(PageManager::Instance().IsOpen("OrganizeTeamPage"));
}

TEST_F(TeamPages, TheLeaderChangesTheTargetOnceTheSearchHasEnded) {
  Open("TeamPage");
  Push(msg::SCAutoMatch{1, 11});
  // The request to end the search stays unanswered until the test pushes the answer itself. That
  // holds open the moment in which the new target must wait.
  server.Ignore<msg::CSAutoMatch>();
  Tap("changeTargetBtn");
  Advance(1);
  auto& wheel = *FindShown("targetLevelLeft")->Get<ScrollElastic>();
  const int before = wheel.Chosen();
  const Vec2 middle = CenterOf(wheel.node);
  // Dragging up by 90 turns the wheel to higher levels; the pause after it lets the wheel settle
  // before it is read.
  Drag(middle, middle + Vec2(0, 90));
  Advance(2);
  EXPECT_GT(wheel.Chosen(), before);
  server.Forget();
  Tap("ctConfirmBtn");
  EXPECT_EQ(server.Last<msg::CSAutoMatch>()->flag, 2);
  // Confirming while a search runs sends only the flag 2 at first. The change of target follows
  // once the server has said that the search is over.
  EXPECT_FALSE(server.Last<msg::CSChangeTeamTarget>());
  Push(msg::SCAutoMatch{2, 11});
  Frames(6);
  ASSERT_TRUE(server.Last<msg::CSChangeTeamTarget>());
  EXPECT_EQ(server.Last<msg::CSChangeTeamTarget>()->target->levelLow, wheel.Chosen());
  EXPECT_FALSE(FindShown("ctConfirmBtn"));
}

TEST_F(TeamPages, OnlyLevelsThatTheWheelsShowAreSent) {
  const auto record = sample::TeamLedBy(Me().playerId);
  record->target = msg::TeamTarget{.targetId = 20, .levelLow = 1, .levelHigh = 1000};  // from level 10 on
  Open("TeamPage");
  // Told after the page is open, so the open page has to take over the new target. Its range of 1
  // to 1000 is cut to what the wheels offer: 10 at the low end, the player's highest level at the
  // high end.
  Told(record);
  Tap("changeTargetBtn");
  Tap("ctConfirmBtn");
  const auto* change = server.Last<msg::CSChangeTeamTarget>();
  ASSERT_TRUE(change);
  EXPECT_EQ(change->target->levelLow, 10);
  EXPECT_EQ(change->target->levelHigh, TableConfig::playerMaxLevel);
}

TEST_F(TeamPages, ALongColumnOfTargetsShowsTheOneThatIsLookedFor) {
  std::vector<std::string> rows;
  // Twenty rows with ids 10 to 200, more than the column can show at once. Halving id groups
  // neighbours, for example 2 and 3 both get type 101.
  for (int id = 1; id <= 20; ++id) {
    const TableTeamTarget row{.targetId = id * 10,
                              .targetNameIndex = "Coast",
                              .targetType = 100 + id / 2,
                              .targetSubNameIndex = "Bay",
                              .levelLow = 1,
                              .levelHigh = 100,
                              .isShow = 1};
    rows.push_back(LineOf(tableTeamTargetDao.Shape(), &row));
  }
  GivenRows(tableTeamTargetDao, rows);
  // The player is without a team while looking for one.
  Told(nullptr);
  Open("UISwiftTeam", 10);
  Advance(1);
  EXPECT_TRUE(FindShown("downArrow"));
  PageManager::Instance().ClosePage("UISwiftTeam");
  // The page has to scroll to the target it was opened with. At the end of the column nothing lies
  // below, so the arrow disappears.
  Open("UISwiftTeam", 200);  // the second of the last group
  Advance(1);
  EXPECT_FALSE(FindShown("downArrow"));
  EXPECT_EQ(team.CurrentTargetId, 200);
}

TEST_F(TeamPages, AHeroComesInTheEquipmentOfAnother) {
  Open("OrganizeTeamPage");
  server.Forget();
  Tap("equipBtn");
  Tap("sourceEquip/button");
  const auto* change = server.Last<msg::CSChangeTeamHeroEquipment>();
  ASSERT_TRUE(change) << "at once, for the hero who comes already";
  const int lender = change->equipmentHeroId;
  EXPECT_GT(lender, 0);
  PageManager::Instance().ClosePage("EquipmentSchemePage");
  Frames(6);

  server.Forget();
  // Looks for a hero other than the one on display: labels that are not names, or that repeat the
  // shown name, are passed over. The entry to press is three levels above its label, and one press
  // is enough.
  for (const auto* label : FindShown("scrollView")->GetAllBelow<Text>()) {
    if (label->node.Name() != "heroName" ||
        label->GetText() == FindShown("OrganizeTeamPage/heroName")->Get<Text>()->GetText())
      continue;
    Press(*label->node.Parent()->Parent()->Parent());
    break;
  }
  Frames(6);
  Tap("confirmBtn");
  EXPECT_TRUE(server.Last<msg::CSChangeTeamHero>());
  EXPECT_FALSE(FindShown("OrganizeTeamPage"));
}

TEST_F(TeamPages, CloseWithTheTeam) {
  Open("TeamPage");
  Tap("applyListBtn");
  ASSERT_TRUE(FindShown("TeamApplyListPage"));
  Push(msg::SCDissolveTeam{.result = 1});
  Frames(4);
  EXPECT_FALSE(FindShown("TeamApplyListPage"));
  EXPECT_FALSE(FindShown("TeamPage"));
}

TEST_F(TeamPages, LeaveTheWindowsOfAnotherPageAsTheTeamEnds) {
  // The team's page lies beneath another page with a window of its own. The end of the team must
  // leave that window alone, yet the team's page may not come back once the others are closed.
  Open("OrganizeTeamPage");
  Open("AchievementPage");
  Open("ChannelSettingPage");
  Push(msg::SCDissolveTeam{.result = 1});
  Frames(4);
  EXPECT_TRUE(FindShown("ChannelSettingPage"));
  ClosePage("ChannelSettingPage");
  ClosePage("AchievementPage");
  Frames(4);
  EXPECT_FALSE(FindShown("OrganizeTeamPage"));
}

TEST_F(TeamPages, MayEndWhileTheLeaderIsAskedWhetherToLeave) {
  Open("TeamPage");
  Tap("exitBtn");
  ASSERT_TRUE(FindShown("Btns/BtnOK"));
  // The question is still open when the team ends. Its button can be pressed all the same, but
  // there is nothing left to leave, so no request may go out.
  Push(msg::SCDissolveTeam{.result = 1});
  Frames(4);
  Tap("Btns/BtnOK");
  EXPECT_FALSE(server.Last<msg::CSLeaveTeam>());
}

TEST_F(TeamPages, DotsLightOneAfterTheOther) {
  auto& dots = MakeNode("dots", &PageManager::Instance().node).Add<STDotAnimation>();
  Frames(1);
  dots.StartAnimation();
  const auto lit = [&] {
    return std::ranges::count_if(dots.node.GetAllBelow<Image>(), [](const Image* dot) { return dot->Enabled(); });
  };
  std::vector<int64_t> counts;
  for (int second = 0; second < 8; ++second) {
    // Slightly more than a second, so that each reading falls just after a change. Over eight
    // readings the surplus adds up to 0.4 seconds, still short of one step. After five dots the
    // row starts again with one.
    Advance(1.05);
    counts.push_back(lit());
  }
  EXPECT_EQ(counts, (std::vector<int64_t>{1, 2, 3, 4, 5, 1, 2, 3}));
}
}
