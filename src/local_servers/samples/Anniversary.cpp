/*
 * Runs a sample voyage of three chapters with seven stages apiece. One Voyage holds the progress,
 * and the handlers share it by reference. A fight request goes through Attack, which either pays
 * out a finished stage at once or starts a battle whose end calls Clear. Clear finishes the stage,
 * opens the next one and moves the tasks forward. A gift chosen at a friendly island is held for
 * its chapter and strengthens the player's side in later battles there. A daily reset brings back
 * purchases, stage resets and sweeps.
 */
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "protocol/player.h"
#include "protocol/scene.h"
#include "protocol/year_activity.h"

namespace sample::anniversary {
using Stands = msg::YeatStageState;
using Kind = msg::YearStageType;

// What friendly islands give for the fights of their chapter.
constexpr struct {
  // The client is shown the three texts, while might and toughness are the factors that WithGifts
  // multiplies in. The two must be changed together. The sword's factors cancel out as a product:
  // 1.1 * (1 / 1.1) is 1.
  const char *icon, *name, *more;
  double might, toughness;
} gifts[] = {{"sword", "Attack", "10%", 1.1, 1 / 1.1},
             {"shield", "Defence", "10%", 1, 1.1},
             {"heart", "Health", "15%", 1, 1.15}};

constexpr int sweeps = 2;  // of a stage, each day and once it is reset

struct Voyage {
  // Keyed by chapter and sorted by place, so place n sits at index n - 1. Clear depends on this to
  // find the next stage.
  std::map<int, std::vector<msg::StageInfo>> chapters;
  std::map<int, std::vector<msg::Ref<msg::YearBuff>>> held;  // by chapter
  std::vector<msg::YearTaskInfo> tasks;
  // Runs from 0 to 3 within a day and also sets the price of the next purchase.
  int purchases = 0;
};

// The argument counts the finished stages of the first chapter. With 2, places 1 and 2 are
// finished, place 3 is active and the rest are shut. The other chapters start with their first
// place active.
static Voyage NewVoyage(int cleared) {
  Voyage voyage;
  for (int chapter = 1; chapter <= 3; ++chapter) {
    auto& stages = voyage.chapters[chapter];
    for (int place = 1; place <= 7; ++place) {
      const int next = chapter == 1 ? cleared + 1 : 1;
      // The id carries both chapter and place: 204 is the fourth place of chapter 2. StageOf and
      // Attack take it apart again with / 100 and % 100, so a chapter can't have more than 99
      // places.
      msg::StageInfo stage{.id = chapter * 100 + place,
                           .chapter = chapter,
                           .stage = place,
                           .act = 10 + 5 * place,
                           .rewards = Rewards(chapter + place, 2),
                           .type = place == 7   ? Kind::BOSS
                                   : place == 4 ? Kind::BUFF
                                                : Kind::NORMAL,
                           .state = place < next    ? Stands::FINISH
                                    : place == next ? Stands::ACTIVE
                                                    : Stands::NOACTIVE,
                           .repeat = place != 4,
                           .remainAttackTimes = place == 1 ? sweeps : 0,
                           .resetCost = {Money(msg::ItemBaseType::DIAMOND, 30)},
                           .maxResetTimes = 2};
      stage.rewards.push_back(Money(msg::ItemBaseType::YEAR_COIN, 10 + 10 * place));
      // True for places 2 and 5, which get a chest.
      if (place % 3 == 2) stage.boxRewards = Rewards(place, 3);
      if (stage.type == Kind::BOSS) stage.hp = "100%";
      // Ids count from 1, so WithGifts has to subtract one to get back to the entry in gifts. The
      // test of the type in the loop condition keeps the list empty for other stages.
      for (int id = 1; stage.type == Kind::BUFF && id <= std::ssize(gifts); ++id) {
        const auto& gift = gifts[id - 1];
        stage.buffList.push_back(msg::YearBuff{id, gift.icon, gift.name, gift.more});
      }
      stages.push_back(stage);
    }
  }
  // Clear addresses these tasks by index, so their order must stay: stages cleared, furthest place
  // in a chapter, islands visited.
  voyage.tasks = {
      {"First anchor", cleared, 2, cleared < 2 ? msg::YearTaskState::UNDONE : msg::YearTaskState::DONE, Rewards(1, 2),
       1, "Clear two stages"},
      {"Far from home", cleared, 7, msg::YearTaskState::UNDONE, Rewards(2, 2), 2, "Clear a whole chapter"},
      {"Friend of the islands", 0, 1, msg::YearTaskState::UNDONE, Rewards(3, 2), 3, "Visit a friendly island"}};
  return voyage;
}

// Gives 3 when DayOf is 1, and 0 from day 4 on, as max cuts off negative numbers.
static int DaysUntilLastChapter(const GameServer& server, const Voyage& voyage) {
  constexpr int opensOn = 4;
  return std::max(0, opensOn - server.DayOf(voyage));
}

// Returns a reference into the kept voyage, so changes made through it last. An id that isn't
// found ends in a Refusal, which spares the callers a check.
static msg::StageInfo& StageOf(Voyage& voyage, int id) {
  auto& stages = voyage.chapters[id / 100];
  const auto found = std::ranges::find(stages, id, [](const auto& stage) { return int{stage.id}; });
  if (found == stages.end()) throw Refusal{"There is no such stage."};
  return *found;
}

// Progress can only rise, and a task that is done or paid stays as it is. The test for equality is
// enough because the callers go up by one or pass a number no greater than the target.
static void Reach(msg::YearTaskInfo& task, int number) {
  if (task.yearTaskState != msg::YearTaskState::UNDONE) return;
  task.currNum = std::max<int>(task.currNum, number);
  if (task.currNum == task.allNum) task.yearTaskState = msg::YearTaskState::DONE;
}

// Serves both cases of success: the first one finishes an active stage, and later ones use up a
// sweep. Callers needn't tell them apart.
static void Clear(Voyage& voyage, int id) {
  auto& stage = StageOf(voyage, id);
  if (stage.state == Stands::ACTIVE) {
    stage.state = Stands::FINISH;
    auto& stages = voyage.chapters[id / 100];
    Reach(voyage.tasks[0], voyage.tasks[0].currNum + 1);
    Reach(voyage.tasks[1], stage.stage);
    if (stage.type == Kind::BUFF) Reach(voyage.tasks[2], 1);
    // Places count from 1 and indexes from 0, so the place of this stage is the index of the next:
    // after place 3, stages[3] is place 4. The last place, 7, fails the test and opens nothing.
    if (int{stage.stage} < std::ssize(stages)) stages[static_cast<size_t>(int{stage.stage})].state = Stands::ACTIVE;
  } else {
    stage.remainAttackTimes = std::max(0, stage.remainAttackTimes - 1);
  }
}

// The side comes by value, so the factors change this copy and not the caller's. Several gifts
// would multiply with one another.
static Side WithGifts(Side own, const std::vector<msg::Ref<msg::YearBuff>>& held) {
  for (const auto& buff : held) {
    const auto& gift = gifts[buff->buffId - 1];
    for (Fighter& fighter : own.waves[0]) fighter.might *= gift.might, fighter.toughness *= gift.toughness;
  }
  return own;
}

// A stage that was cleared before is settled without a battle.
template <class Reply>
static Reply Attack(GameServer& server, Voyage& voyage, int id) {
  const auto& stage = StageOf(voyage, id);
  if (stage.chapter == 3 && DaysUntilLastChapter(server, voyage) > 0) throw Refusal{"The way there isn't open yet."};
  if (stage.state == Stands::NOACTIVE) throw Refusal{"Other stages come first."};
  PlayerOf(server).Take(Money(msg::ItemBaseType::YEAR_ACT, stage.act));
  // The sweep pays the stage's rewards directly. As the stage is finished already, Clear just
  // takes one from the sweeps.
  if (stage.state == Stands::FINISH) {
    if (stage.remainAttackTimes < 1) throw Refusal{"No sweeps are left."};
    PlayerOf(server).Give(stage.rewards);
    Clear(voyage, id);
    return {.skip = true};
  }
  // This runs when the battle ends, which can be after Attack has returned. It therefore copies
  // the id and looks the stage up again instead of holding on to the local reference.
  const auto ended = [&server, &voyage, id](const Referee& fight) {
    const auto settled = Settle(server, fight, StageOf(voyage, id).rewards);
    // Side 0 is the player's. A lost battle leaves the stage active, so it can be tried again.
    if (fight.Winner() == 0) Clear(voyage, id);
    server.Push(msg::SCSceneBattleResult{.dropItems = settled.dropItems, .raidSettleInfo = settled});
  };
  constexpr int kraken = 190011;
  // Depends on the place alone: 101 and 301 both give level 13, and the boss at place 7 has level
  // 19.
  const int level = 12 + id % 100;
  const Side foes = stage.type == Kind::BOSS ? Beast(kraken, level) : BandOf(Waters::AmberSea, id, level);
  StartFight(server, {.foes = foes, .ended = ended, .own = WithGifts(OwnSide(server), voyage.held[id / 100])});
  return {};
}

static void ServeChapters(GameServer& server, Voyage& voyage) {
  server.Show([&](const msg::CSYearGetMainInfo&) {
    const int days = DaysUntilLastChapter(server, voyage);
    // The first number is 2 while the last chapter is shut and 3 afterwards. It comes from the
    // same count of days that Attack checks, so what is shown agrees with what is allowed.
    return msg::SCYearGetMainInfo{
        days > 0 ? 2 : 3,
        {msg::ChapterInfo{1, 0, "38%"}, msg::ChapterInfo{2, 0, "71%"}, msg::ChapterInfo{3, days, "64%"}}};
  });
  server.Answer([&](const msg::CSYearGetChapterInfo& asked) {
    msg::SCYearGetChapterInfo told{.buffList = voyage.held[asked.id], .todayBuyActTimes = voyage.purchases};
    for (const auto& stage : voyage.chapters[asked.id]) told.stageInfo.push_back(stage);
    // These prices must match the 20 << purchases that CSYearBuyAct charges.
    for (const int price : {20, 40, 80}) told.buyActCost.push_back(Money(msg::ItemBaseType::DIAMOND, price));
    return told;
  });
  server.Answer(
      [&](const msg::CSYearNorMalFight& asked) { return Attack<msg::SCYearNorMalFight>(server, voyage, asked.id); });
  server.Answer(
      [&](const msg::CSYearBossFight& asked) { return Attack<msg::SCYearBossFight>(server, voyage, asked.id); });
}

static void ServeStages(GameServer& server, Voyage& voyage) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSYearChooseBuff& asked) {
    const auto& stage = StageOf(voyage, asked.id);
    // No check of the days is needed for chapter 3: its island becomes active only after the
    // fights before it, and Attack holds those back.
    if (stage.state != Stands::ACTIVE) throw Refusal{"You have been here."};
    const auto chosen = std::ranges::find(stage.buffList, asked.buffId, [](const auto& buff) { return buff->buffId; });
    // Stages without gifts have an empty list, so they are refused here too.
    if (chosen == stage.buffList.end()) throw Refusal{"They don't have that."};
    me.Take(Money(msg::ItemBaseType::YEAR_ACT, stage.act));
    me.Give(stage.rewards);
    voyage.held[stage.chapter].push_back(*chosen);
    Clear(voyage, asked.id);
    return msg::SCYearChooseBuff{};
  });
  server.Answer([&](const msg::CSYearGetBoxReward& asked) {
    auto& stage = StageOf(voyage, asked.id);
    if (stage.openBox || stage.state != Stands::FINISH) throw Refusal{"This chest stays shut."};
    stage.openBox = true;
    return msg::SCYearGetBoxReward{me.Give(stage.boxRewards)};
  });
  server.Answer([&](const msg::CSYearBuyAct&) {
    if (voyage.purchases == 3) throw Refusal{"That's all for today."};
    // The price doubles with each purchase: 20, 40, then 80. The count goes up only after paying,
    // since it still sets the price here.
    me.Take(Money(msg::ItemBaseType::DIAMOND, 20 << voyage.purchases));
    me.Give(Money(msg::ItemBaseType::YEAR_ACT, 100));
    return msg::SCYearBuyAct{++voyage.purchases};
  });
  server.Answer([&](const msg::CSYearResetStage& asked) {
    auto& stage = StageOf(voyage, asked.id);
    if (stage.curResetTimes >= stage.maxResetTimes) throw Refusal{"That's all for today."};
    me.Take(stage.resetCost);
    stage.curResetTimes = stage.curResetTimes + 1;
    // Sets the number instead of adding to it, so sweeps that were left over don't pile up.
    stage.remainAttackTimes = sweeps;
    return msg::SCYearResetStage{sweeps};
  });
}

static void ServeTasks(GameServer& server, Voyage& voyage) {
  auto& me = PlayerOf(server);
  // Builds the list anew at each call, so a reply made after a claim shows the new state. The
  // handlers copy this lambda because it is local to the function.
  const auto tasks = [&] {
    std::vector<msg::Ref<msg::YearTaskInfo>> all;
    for (const auto& task : voyage.tasks) all.push_back(task);
    return all;
  };
  server.Show([tasks](const msg::CSYearTaskInfo&) { return msg::SCYearTaskInfo{tasks()}; });
  server.Answer([&, tasks](const msg::CSYearGetTaskReward& asked) {
    const auto task = std::ranges::find(voyage.tasks, asked.taskId, [](const auto& each) { return each.taskId; });
    if (task == voyage.tasks.end() || task->yearTaskState != msg::YearTaskState::DONE) throw Refusal{"Not yet."};
    // Marked before the reply is put together, so the list in it shows the task as paid and a
    // second request is refused.
    task->yearTaskState = msg::YearTaskState::RECEIVE;
    return msg::SCYearGetTaskReward{me.Give(task->rewards), tasks()};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& voyage = server.Keep(NewVoyage(Past(server, 2)), ForHours(7 * 24));
  // A map's merge takes over only the keys that are missing, so chapters with progress stay
  // untouched.
  voyage.chapters.merge(NewVoyage(0).chapters);  // it may have begun when there were fewer
  server.EachDay([&] {
    voyage.purchases = 0;
    // Unfinished stages get sweeps as well, but Attack looks at the number only once a stage is
    // finished. Islands can't be repeated and get none.
    for (auto& stage : voyage.chapters | std::views::values | std::views::join) {
      stage.curResetTimes = 0;
      stage.remainAttackTimes = stage.repeat ? sweeps : 0;
    }
  });
  server.AtLogin([&] { server.Push(msg::SCKVInfo{{msg::KeyValueEntry{msg::KeyValueEnum::YearActivity, "1"}}}); });
  ServeChapters(server, voyage);
  ServeStages(server, voyage);
  ServeTasks(server, voyage);
}};
}
