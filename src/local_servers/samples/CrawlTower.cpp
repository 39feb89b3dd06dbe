/*
 * Keeps the climb of a tower whose chapters are fought one after the other, with a run that can
 * start over and a record that stays. Fights and the quick pass both end in Win, which pays, moves
 * the run and the record and advances the weekly tasks. The handlers share one Climb, which the
 * entry at the end gets from server.Keep and passes on by reference, so it has to outlive them and
 * the running fights. Pass rewards hang on the record, not on the current run.
 */
#include "base/Find.h"
#include "features/challenges/tower/CrawlTowerWeekTaskState.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Rows.h"
#include "protocol/challenges.h"
#include "queries/TableCrawlTowerBlo.h"
#include "tables/ItemStrings.h"

namespace sample::crawl_tower {

struct Climb {
  // The last chapter won in this run, the best one ever, the new beginnings left today and the
  // victories of this week. A reset takes won back to 0 and leaves highest alone, so won may lie
  // below it.
  int won = 0, highest = 0, resets = 2, victories = 0;
  std::map<int, int> tasks{{1, WeekTask_STATE_BEGIN}, {2, WeekTask_STATE_BEGIN}, {3, WeekTask_STATE_BEGIN}};
  msg::SCEnterCrawlTowerPass pass{};
  auto Saved() { return std::tie(won, highest, tasks, pass, resets, victories); }
};

static std::vector<msg::Ref<msg::CrawlTowerTaskItem>> Tasks(const Climb& climb) {
  std::vector<msg::Ref<msg::CrawlTowerTaskItem>> tasks;
  for (const auto& [id, state] : climb.tasks) tasks.push_back(msg::CrawlTowerTaskItem{id, state > 0, state});
  return tasks;
}

// Compares with the record, so it has to be asked before Win raises highest; afterwards the same
// chapter is no longer new.
static bool IsNew(const Climb& climb, int chapter) { return chapter > climb.highest; }

// What a victory brings.
static void Win(Climb& climb, Player& me, int chapterId) {
  const auto& chapter = Needed(TableCrawlTowerBlo::GetTowerChapter(chapterId));
  me.Give(CommonMethod::ParseItemBase(chapter.reward));
  if (IsNew(climb, chapterId)) me.Give(CommonMethod::ParseItemBase(chapter.firstReward));
  climb.won = chapterId;
  climb.highest = std::max(climb.highest, chapterId);
  ++climb.victories;
  // The first victory of the week completes task 1 and the fifth completes task 2. Testing for
  // equality is enough because victories grows by one per call, and a task that is past BEGIN is
  // left as it is.
  for (const auto& [task, victories] : {std::pair{1, 1}, {2, 5}})
    if (climb.victories == victories && climb.tasks[task] == WeekTask_STATE_BEGIN)
      climb.tasks[task] = WeekTask_STATE_REWARD;
}

static void Fight(GameServer& server, Climb& climb, int chapterId) {
  // With 6 won, 7 is the one chapter that may be fought, also when the record is already 9.
  if (chapterId != climb.won + 1) throw Refusal{"That chapter is not the next one"};
  const auto ended = [&server, &climb, chapterId](const Referee& fight) {
    // Both are settled before Win runs. isNew tells whether the chapter lies above the record, for
    // a lost fight too.
    const bool isWon = fight.Winner() == 0, isNew = IsNew(climb, chapterId);
    if (isWon) Win(climb, PlayerOf(server), chapterId);
    server.Push(msg::SCCrawlTowerFightSettle{chapterId, isWon, isNew});
  };
  constexpr int oldCaptain = 190046, thief = 190023;
  constexpr int keepers[] = {Crab, SeaWolf, oldCaptain, thief, Brigand};  // as the chapters tell, again and again
  const int level = LevelOfCrew(Needed(TableCrawlTowerBlo::GetTowerChapter(chapterId)).recFightPower);
  // The five keepers repeat: chapter 7 gives (7 - 1) % 5 = 1, the SeaWolf, and chapter 11 begins
  // again with the Crab.
  StartFight(server, {.foes = Band(keepers[(chapterId - 1) % std::size(keepers)], level),
                      .ended = ended,
                      .own = SideOfMode(server, msg::CommonFormationType::CRAWL_TOWER_FORMATION),
                      .ground = Rampart,
                      .roomType = msg::RoomType::CrawlTower});
}

static Things PayStep(Climb& climb, Player& me, int rewardId) {
  const auto* step = Find(TableCrawlTowerBlo::GetPassRewardConfs(), &TableCrawlTowerPassReward::rewardId, rewardId);
  if (!step || step->target > climb.highest) throw Refusal{"You have not climbed that high"};
  Things paid;
  // Each list of claims is looked at on its own. Whoever took a step's free reward and buys the
  // pass later can ask for the same step again: the free part is skipped and the pass part paid.
  const auto pay = [&](std::vector<int>& claimed, std::string_view reward) {
    if (std::ranges::count(claimed, rewardId) > 0) return;
    claimed.push_back(rewardId);
    for (const auto& thing : me.Give(CommonMethod::ParseItemBase(reward))) paid.push_back(thing);
  };
  pay(climb.pass.rewards, step->reward);
  if (climb.pass.isBuyPass > 0) pay(climb.pass.passRewards, step->passReward);
  if (paid.empty()) throw Refusal{"You have that already"};
  return paid;
}

static void ServeChapters(GameServer& server, Climb& climb) {
  server.Show([&](const msg::CSEnterCrawlTower&) {
    return msg::SCEnterCrawlTower{.taskItems = Tasks(climb),
                                  .curChapterId = climb.won,
                                  .restTimes = climb.resets,
                                  .isFirstPass = IsNew(climb, climb.won + 1)};
  });
  server.Answer([&](const msg::CSResetCrawlTower&) {
    if (climb.resets-- < 1) throw Refusal{"There is no new beginning left"};
    // The record stays, so the chapters up to it can be passed again without a fight.
    climb.won = 0;
    return msg::SCResetCrawlTower{climb.won, climb.resets};
  });
  // Wins every chapter from the next one up to the record, without fighting. With 6 won and a
  // record of 9 that is 7, 8 and 9: three rewards and three victories for the weekly tasks, but no
  // first reward, as none of them is new.
  server.Answer([&](const msg::CSPassCrawlTower&) {
    if (climb.won >= climb.highest) throw Refusal{"From here on you have to fight"};
    const int from = climb.won + 1;
    while (climb.won < climb.highest) Win(climb, PlayerOf(server), climb.won + 1);
    // Win looks after tasks 1 and 2 only; this one is completed by passing.
    if (climb.tasks[3] == WeekTask_STATE_BEGIN) climb.tasks[3] = WeekTask_STATE_REWARD;
    return msg::SCPassCrawlTower{from, climb.won, Tasks(climb)};
  });
  server.Answer([&](const msg::CSStartCrawlTower& asked) {
    Fight(server, climb, asked.chapterId);
    return msg::SCStartCrawlTower{climb.won};
  });
}

static void ServeRewards(GameServer& server, Climb& climb) {
  server.Answer([&](const msg::CSGetCrawlTowerTask& asked) {
    const auto task = climb.tasks.find(asked.taskId);
    // Refuses a task that is still running as well as one already paid, since both differ from
    // REWARD.
    if (task == climb.tasks.end() || task->second != WeekTask_STATE_REWARD) throw Refusal{"It is not done yet"};
    task->second = WeekTask_STATE_DONE;
    PlayerOf(server).Give(CommonMethod::ParseItemBase(TableCrawlTowerBlo::GetTowerWeekTask(asked.taskId)->reward));
    return msg::SCGetCrawlTowerTask{msg::CrawlTowerTaskItem{asked.taskId, 1, WeekTask_STATE_DONE}};
  });
  server.Answer([&](const msg::CSEnterCrawlTowerPass&) {
    // Win does not touch the pass, so the record is copied into it just before it is sent.
    climb.pass.maxChapter = climb.highest;
    return climb.pass;
  });
  server.Answer([&](const msg::CSBuyCrawlTowerPass&) {
    if (climb.pass.isBuyPass > 0) throw Refusal{"You have it already"};
    PlayerOf(server).Take(Money(msg::ItemBaseType::DIAMOND, 300));
    climb.pass.isBuyPass = 1;
    return msg::SCBuyCrawlTowerPass{};
  });
  server.Answer([&](const msg::CSGetCrawlTowerPassReward& asked) {
    const auto paid = PayStep(climb, PlayerOf(server), asked.rewardId);
    return msg::SCGetCrawlTowerPassReward{climb.pass.rewards, climb.pass.passRewards, paid};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& climb = server.Keep(
      "crawl tower",
      Past(server, Climb{.won = 6,
                         .highest = 9,
                         .tasks = {{1, WeekTask_STATE_REWARD}, {2, WeekTask_STATE_BEGIN}, {3, WeekTask_STATE_BEGIN}},
                         .pass = {.rewards = {1}}}));
  // Fresh Climb objects supply the starting values here and in the weekly reset, so those stand in
  // one place.
  server.EachDay([&] { climb.resets = Climb().resets; });
  // The two go together: if victories stayed at 7, say, the count would not come by 1 and 5 again
  // and the new tasks would stay undone.
  server.EachWeek([&] { climb.tasks = Climb().tasks, climb.victories = 0; });
  ServeChapters(server, climb);
  ServeRewards(server, climb);
}};
}
