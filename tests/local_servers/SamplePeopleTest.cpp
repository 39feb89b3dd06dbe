/*
 * Plays the people, unions, shops, ladders and tasks of the local server together with the
 * client's modules, across restarts and days. Restart saves the server's state, serves the player
 * again and logs in with fresh modules, so what a test finds afterwards has gone through the save.
 * The tests call it before their first request, since SetUp does not log in. World steps let other
 * people act after time has passed, and frames let the client catch up. Results are read from
 * replies, from the server's shared state and from client data.
 */
#include <gmock/gmock.h>

#include "base/Clock.h"
#include "base/Find.h"
#include "data/union/UnionData.h"
#include "engine/device/Paths.h"
#include "features/friends/FriendData.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/state/AutoChessSearch.h"
#include "local_servers/state/Ladders.h"
#include "local_servers/state/Tasks.h"
#include "local_servers/state/Union.h"
#include "local_servers/state/World.h"
#include "protocol/battle.h"
#include "protocol/chat.h"
#include "protocol/contacts.h"
#include "protocol/daily.h"
#include "protocol/ladder_war.h"
#include "protocol/player_shop.h"
#include "protocol/team.h"
#include "protocol/titles.h"
#include "protocol/union_sea_fight.h"
#include "SampleTest.h"
#include "startup/LoginLife.h"

// Friends, unions and tasks of the local game, for somebody who plays for days.
namespace {
using enum msg::TaskState;

struct SamplePeople : SampleTest {
  void SetUp() override {
    SampleTest::SetUp();
    // Gives the save a folder, which Restart needs when it writes.
    server.file.folder = ThePaths().persistent + "/players";
  }
  void LogIn() {
    // Clears what the client's modules know before the login, so later reads can't be answered by
    // leftovers of the session before. The frames afterwards give them time to take in the
    // replies.
    LogicModuleManager::ResetAllModules();
    Tell(msg::CSPlayerLogin{});
    Frames(3);
  }
  // The order matters: the state is written before the server is set up anew, or the changes made
  // so far would be lost. Serving a newcomer does not discard the save, as the tests that restart
  // twice with true rely on.
  void Restart(bool isNewcomer = false) {
    server.file.Write();
    SampleReplies::Serve(server, 1002, "Nell", isNewcomer);
    LogIn();
  }
  // Adds to the base's version one step of the world, however many hours pass, and two frames for
  // the client to hear of it.
  void PassHours(double hours) {
    SampleTest::PassHours(hours);
    sample::WorldOf(server).Step();
    Frames(2);
  }
  sample::TaskBook& Book() { return sample::TasksOf(server); }

  // Shared by the two methods below, so the points that are read belong to the ladder that is
  // fought on.
  static constexpr int ladder = 1;
  int LadderPoints() { return server.Shared<sample::LadderStandings>().In(ladder).integral; }
  // Begins a fight and leaves it running. How it ends is up to the test.
  void FightOnTheLadder() {
    sample::StartFight(
        server,
        {.foes = sample::Rivals(0), .roomType = msg::RoomType::LadderArena, .isUnasked = true, .which = ladder});
  }

  // Takes the task, does all that it asks for, and hands it in.
  void Do(int taskId) {
    // A task may already be under way, and then it must not be accepted again.
    if (Book().TaskOf(taskId).state == TASK_ACCEPTABLE)
      ASSERT_TRUE(Told(msg::CSTaskInfoUpdate{.taskId = taskId, .toState = TASK_DOING}));
    // A copy, because the requests in the loop may change the task in the book while its goals are
    // gone through.
    const auto goals = Book().TaskOf(taskId).goals;
    for (const auto& goal : goals) {
      asked.push_back(goal->targetType);
      ASSERT_TRUE(Told(msg::CSFinishTaskTarget{taskId, goal->targetId}));
    }
    ASSERT_TRUE(Told(msg::CSTaskInfoUpdate{.taskId = taskId, .toState = TASK_FINISHED}));
  }
  // Grows with each task that Do plays, in order, so a test can tell which kind of goal came
  // first.
  std::vector<int> asked;  // TargetTypes
};
}

TEST_F(SamplePeople, WhoeverIsBlockedOrDearStaysSo) {
  Restart();
  const int64_t blocked = sample::Other(2).playerId, dear = sample::Other(0).playerId;  // one leads a chat group
  Told(msg::CSAddBlackList{blocked});
  Told(msg::CSSendGifts{.playerId = dear, .goodsId = 229001});
  // Taken after the gift, so the comparison below shows that the raised degree survives the
  // restart.
  const int degree = FriendData::GetContacter(dear)->FriendlyDegree();
  Restart();
  // These are the client's own data. The modules were reset, so the answer must have come back
  // from the server.
  EXPECT_TRUE(FriendData::IsInBlackList(blocked));
  EXPECT_FALSE(FriendData::IsFriend(blocked));
  EXPECT_EQ(FriendData::GetContacter(dear)->FriendlyDegree(), degree);
  Told(msg::CSRemoveBlackList{blocked});
  EXPECT_FALSE(FriendData::IsInBlackList(blocked));
}

TEST_F(SamplePeople, AUnionOfOnesOwnFindsMembersAndGrows) {
  Restart(true);
  Captain().Give(sample::Money(msg::ItemBaseType::DIAMOND, 500));
  ASSERT_TRUE(Told(msg::CSCreateUnion{.unionName = "Seal"}));
  auto& own = server.Shared<sample::Union>();
  EXPECT_EQ(own.members[0]->allContribution, 0);
  // Nobody applies to a union that was just founded. Applicants come when time passes and the
  // world takes a step.
  EXPECT_TRUE(Told(msg::CSGetUnionApply{})->applyInfos.empty());
  sample::WorldOf(server).Enter();
  Advance(61);
  sample::WorldOf(server).Step();
  const auto applicants = Told(msg::CSGetUnionApply{})->applyInfos;
  ASSERT_EQ(applicants.size(), 3u);
  std::vector<int64_t> ids;
  for (const auto& applicant : applicants) ids.push_back(applicant->id);
  Told(msg::CSOperateUnionApply{.operateApplyType = 1, .applyId = ids});
  // The founder and the three who were accepted.
  EXPECT_EQ(own.info.curMember, 4);
  // Looks at the applications after each day, as a player would, and leaves them unanswered.
  for (int day = 0; day < 10; ++day) PassHours(24), Told(msg::CSGetUnionApply{});
  EXPECT_GE(own.info.unionExp, 600) << "enough for a larger hall";
  EXPECT_FALSE(own.applicants.empty()) << "word gets around";
}

TEST_F(SamplePeople, TheListOfUnionsCountsThePlayerToo) {
  constexpr int64_t hospitable = 103;
  const auto listed = [&] {
    const auto all = Told(msg::CSGetUnionList{})->infos;
    return int{Find(all, &msg::UnionBaseInfo::unionId, hospitable)->curMember};
  };
  Restart(true);
  const int before = listed();
  // The second round begins where the first ended, so a count that isn't taken back on leaving
  // would show.
  for (int time = 0; time < 2; ++time) {
    ASSERT_TRUE(Told(msg::CSApplyUnion{{hospitable}}));
    EXPECT_EQ(listed(), before + 1);
    EXPECT_EQ(server.Shared<sample::Union>().info.curMember, before + 1);
    Told(msg::CSLeaveUnion{});
    EXPECT_EQ(listed(), before);
  }
}

TEST_F(SamplePeople, AUnionThatWasAskedAnswersAlsoAfterTheNextStart) {
  constexpr int64_t asked = 102;
  Restart(true);
  ASSERT_TRUE(Told(msg::CSApplyUnion{{asked}}));
  Restart(true);
  // The application was made before the restart and must still be marked as pending.
  EXPECT_EQ(Find(Told(msg::CSGetUnionList{})->infos, &msg::UnionBaseInfo::unionId, asked)->isApply, 1);
  sample::WorldOf(server).Enter();
  Advance(61);
  sample::WorldOf(server).Step();
  Frames(2);
  // Read from the client, which has to hear of the acceptance without asking. The frames before
  // give it the chance.
  EXPECT_EQ(Data<UnionData>().unionId, asked);
  EXPECT_EQ(Find(Told(msg::CSGetUnionList{})->infos, &msg::UnionBaseInfo::unionId, asked)->isApply, 0);
}

TEST_F(SamplePeople, WhoWatchesAWareIsCountedAlsoAfterTheNextStart) {
  constexpr int ruby = 230101;
  Restart();
  const auto offers = [&] { return Told(msg::CSGetPlayerShopItemList{.itemId = ruby})->itemList; };
  // Takes a ware that is not watched yet, since watching one twice could not raise its count by
  // one.
  const int64_t order = Find(offers(), &msg::PlayerShopItem::isAttention, false)->orderId;
  const auto watchers = [&] { return +Find(offers(), &msg::PlayerShopItem::orderId, order)->attentionCount; };
  const int before = watchers();
  ASSERT_TRUE(Told(msg::CSAttentionItem{.commodityId = order}));
  Restart();
  EXPECT_EQ(watchers(), before + 1);
  ASSERT_TRUE(Told(msg::CSCancleAttentionItem{.commodityId = order}));
  EXPECT_EQ(watchers(), before);
}

TEST_F(SamplePeople, NobodySailsOnBothSides) {
  Restart();
  std::vector<int64_t> ids;
  // The applicants are taken into the union first, which brings more people onto the player's side
  // who must not also sail on the other.
  for (const auto& applicant : Told(msg::CSGetUnionApply{})->applyInfos) ids.push_back(applicant->id);
  ASSERT_TRUE(Told(msg::CSOperateUnionApply{.operateApplyType = 1, .applyId = ids}));
  std::set<int64_t> met;
  for (const auto& ship : Told(msg::CSUSFPlayerEnter{})->info->unitInfos)
    if (ship->playerInfo) EXPECT_TRUE(met.insert(ship->playerInfo->displayInfo->playerId).second);
  // Makes sure that enough ships with players were compared for the check above to mean something.
  EXPECT_GT(met.size(), 4u);
}

TEST_F(SamplePeople, WhoWasInvitedIsNotOfferedAgain) {
  Restart();
  const auto offered = [&] { return Told(msg::CSCheckNearPlayers{})->players.front()->playerId; };
  const int64_t first = offered();
  ASSERT_TRUE(Told(msg::CSInviteTeamMember{first}));
  EXPECT_NE(offered(), first);
  // Leaving the team ends the invitation, so the same player is offered first again.
  Told(msg::CSLeaveTeam{});
  EXPECT_EQ(offered(), first);
}

TEST_F(SamplePeople, TheStorysFirstFightTeachesHowToFightAndItsEndLeadsOn) {
  Restart(true);
  constexpr int tasks = 8, more = 2;
  const auto isOpen = [](const auto& task) { return task.second.type == msg::TaskType::MAIN_LINE; };
  // Finishes eight tasks for the chapter and two beyond it. The open task is searched for anew in
  // each turn, because handing one in changes the book.
  for (int i = 0; i < tasks + more; ++i) {
    const auto next = std::ranges::find_if(Book().tasks, isOpen);
    ASSERT_NE(next, Book().tasks.end()) << "after " << i;
    // A fatal failure inside Do ends just Do. Without this wrapper the loop would go on with an
    // unfinished task.
    ASSERT_NO_FATAL_FAILURE(Do(next->first));
    // Holds the schedule to 100 exactly from the eighth task on, where i is 7, and below that
    // before.
    EXPECT_EQ(Book().Progress().chapterSchedule == 100, i >= tasks - 1);
  }
  using enum msg::TargetType;
  // Both point to the first goal of their kind in the order played, so comparing them compares
  // which came earlier.
  const auto raid = std::ranges::find(asked, PASS_RAID_FIRST), fight = std::ranges::find(asked, KILL_MONSTER);
  EXPECT_LT(raid, fight);
  const auto last = std::ranges::find_if(Book().tasks, isOpen);
  ASSERT_NE(last, Book().tasks.end());
  EXPECT_THAT(std::string(last->second.getType), testing::StartsWith("2,100109,")) << "to the clerk with the errands";
}

TEST_F(SamplePeople, AMatchThatEndsWithTheClientIsLost) {
  const auto points = [&] { return std::pair(LadderPoints(), server.Shared<sample::AutoChessSearch>().score); };
  Restart();
  const auto before = points();
  FightOnTheLadder();
  // Stands in for a running match by setting the state directly, beside the real fight on the
  // ladder.
  server.Shared<sample::AutoChessSearch>().isPlaying = true;
  Restart();
  const auto after = points();
  EXPECT_LT(after.first, before.first);
  EXPECT_LT(after.second, before.second);
  // A second restart without a new match must not take points again.
  Restart();
  EXPECT_EQ(points(), after) << "once";
}

TEST_F(SamplePeople, OnlyTheFightThatCostsSomethingToLeaveDoesSo) {
  Restart();
  const int before = LadderPoints();
  FightOnTheLadder();
  // Starting this one settles the ladder fight as left. It names no ladder itself, so walking out
  // of it afterwards costs nothing.
  sample::StartFight(server, {.foes = sample::Rivals(0), .isUnasked = true});
  const int after = LadderPoints();
  EXPECT_LT(after, before) << "whoever begins another fight has left the one before";
  Told(msg::CSFightPlayerExit{});
  EXPECT_EQ(LadderPoints(), after);
}

TEST_F(SamplePeople, ABoutThatWasLeftCountsInItsOwnLadderWarOnly) {
  constexpr int ownMatch = 401;
  Restart();
  // With 0 days the restart falls into the same ladder war and the first bout counts as finished.
  // With 4 days another war has begun, whose first bout must be untouched.
  for (const int days : {0, 4}) {
    ASSERT_TRUE(Told(msg::CSConfirmReady{}));
    PassHours(24 * days);
    Restart();
    const auto first = Told(msg::CSOnceLadderCompetitionData{ownMatch})->competitionDatas.at(0);
    EXPECT_EQ(first->state == msg::CompetitionState::FINISH, days == 0);
  }
}

// Smith Garda's.
TEST_F(SamplePeople, AWishThatWasFulfilledIsPaidForTheNextDay) {
  constexpr int wish = 2003, order = 214011;
  Restart();
  const auto& cells = Captain().bags[msg::BagType::CUSTOM_ITEM_BAG];
  // Empty cells of the bag are null and have to be passed over before the id is read. The request
  // wants the cell's index, which is the distance from the beginning.
  const auto place = std::ranges::find_if(cells, [](const auto& stack) { return stack && stack->itemId == order; });
  ASSERT_TRUE(Told(msg::CSTaskHandOverBagItem{wish, Book().TaskOf(wish).goals[0]->targetId,
                                              msg::BagType::CUSTOM_ITEM_BAG, static_cast<int>(place - cells.begin())}));
  // The wish is handed over today, but its payment is asked for after a day has passed.
  PassHours(24);
  const auto paid = Told(msg::CSTaskInfoUpdate{.taskId = wish, .toState = TASK_FINISHED});
  ASSERT_TRUE(paid);
  EXPECT_FALSE(paid->getResources.empty());
}

TEST_F(SamplePeople, ANoteOfTheBoardIsATask) {
  Restart();
  // The note on the board and the task it puts into the book have ids of their own. Accepting uses
  // the first, playing the second.
  constexpr int wetPowder = 1, task = 3201;
  const auto note = [&] {
    return Find(Told(msg::CSGetDailyTaskList{})->personTaskList, &msg::DailyTaskInfo::taskId, wetPowder);
  };
  // Kept from before the acceptance, so the payment is measured against what the board promised.
  const auto promised = note()->rewards;
  ASSERT_TRUE(Told(msg::CSAcceptDailyTask{wetPowder}));
  EXPECT_EQ(note()->taskState, msg::DailyTaskState::HAS_ACCEPTED);
  EXPECT_FALSE(Told(msg::CSAcceptDailyTask{wetPowder}));
  const int64_t before = Captain().Count(*promised[0]);
  Do(task);
  EXPECT_EQ(Captain().Count(*promised[0]), before + promised[0]->num);
  EXPECT_EQ(note()->taskState, msg::DailyTaskState::HAS_FINISHED);
  PassHours(24);
  // The next day the same note can be taken again.
  EXPECT_EQ(note()->taskState, msg::DailyTaskState::CAN_ACCEPT);
}
