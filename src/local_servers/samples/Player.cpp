#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Tasks.h"
#include "protocol/common.h"
#include "protocol/hero.h"
#include "protocol/integral_arena.h"
#include "protocol/login.h"
#include "protocol/recharge.h"
#include "tables/TableConfig.h"
#include "tables/TablePlayerLevelExp.h"

namespace sample::player {
static void ServeNames(GameServer& server) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSPlayerRename& asked) {
    me.Take(Item(TableConfig::renameCardItemId));
    me.info.nickName = asked.name;
    me.Sync();
    return msg::SCPlayerRename{asked.name};
  });
  auto& next = server.KeepForNow(size_t{0});
  server.Show([&](const msg::CSGetRandomName&) {
    static constexpr const char* names[] = {"Tidewalker", "Saltbeard", "Gullfeather", "Stormeye"};
    return msg::SCGetRandomName{names[next++ % std::size(names)]};
  });
}

static void ServeLevels(GameServer& server) {
  auto& me = PlayerOf(server);
  if (IsNew(server))  // to be broken
    me.info.exp =
        FieldOr(tablePlayerLevelExpDao.GetById(me.info.level), &TablePlayerLevelExp::upGradeExp, 0) + Past(server, 400);
  server.Answer([&](const msg::CSBreachPlayerLevel&) {
    const auto* row = tablePlayerLevelExpDao.GetById(me.info.level);
    if (!row || row->upGradeExp < 0) throw Refusal{"There is no higher level."};
    if (me.info.exp < row->upGradeExp) throw Refusal{"You need more experience first."};
    const auto isHigh = [=](const auto& hero) { return hero->level >= row->needHeroLevel; };
    if (std::ranges::count_if(me.heroes, isHigh) < row->needHeroNum) throw Refusal{"Your heroes have to rise first."};
    me.info.exp -= row->upGradeExp;
    ++me.info.level;
    me.Sync();
    return msg::SCBreachPlayerLevel{};
  });
}

// The captain may rise once the crew is high enough, and does it on a page that nobody looks at by themselves. So tasks
// beside the story lead there from its second chapter on: the first asks for the crew, the next one for the captain.
struct Step {
  int taskId;
  const char *name, *words;
  std::string goal;
  bool isDone;
};

static std::vector<Step> Steps(const Player& me, const TablePlayerLevelExp& row) {
  const auto isHigh = [&](const auto& hero) { return hero->level >= row.needHeroLevel; };
  const auto high = std::ranges::count_if(me.heroes, isHigh);
  return {{2005, "A crew to be proud of", "Nobody rises alone, says Harbour master Ilo.",
           fmt::format("Bring {0} heroes to level {1} ({2}/{0})", row.needHeroNum, row.needHeroLevel,
                       std::min<int64_t>(high, row.needHeroNum)),
           high >= row.needHeroNum},
          {2006, "A greater captain", "Your crew is ready for a greater captain.",
           fmt::format("Rise to level {}", row.level + 1), me.info.level > row.level}};
}

static msg::TaskInfo TaskOf(const Step& step) {
  constexpr int master = 100101;
  auto goal = Goal(msg::TargetType::CHAT_WITH_NPC, "", master, 0, {"0", "0", "1", "1"});  // he knows the way
  msg::TaskInfo task =
      ErrandTask(step.taskId, msg::TaskType::SIDE_LINE, master, step.name, step.words, std::move(goal));
  task.giveUpType = 1;
  return task;
}

static void LeadOn(GameServer& server) {
  const auto* row = Find(tablePlayerLevelExpDao, &TablePlayerLevelExp::needBreach, 1);
  if (!row) return;
  const Player& me = PlayerOf(server);
  TaskBook& book = TasksOf(server);
  const auto steps = Steps(me, *row);
  const Step* next = Find(steps, [&](const Step& step) { return !book.handedIn.contains(step.taskId); });
  if (!next) return;
  if (!book.tasks.contains(next->taskId)) {
    if (book.Progress().chapterId == 1 || me.info.level != row->level) return;
    book.tasks[next->taskId] = TaskOf(*next);
  }
  msg::TaskInfo& task = book.tasks.at(next->taskId);
  msg::TaskTarget& goal = *task.goals[0];
  const bool isNews = next->isDone || goal.targetDesc != next->goal;
  if (task.state != msg::TaskState::TASK_DOING || !isNews) return;
  goal.targetDesc = next->goal;
  if (next->isDone) book.Finish(task, goal);
  server.Push(msg::SCTaskInfoUpdate{.taskInfo = {task}});
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  ServeNames(server);
  ServeLevels(server);
  server.AfterDeeds([&] { LeadOn(server); });
  using Entry = msg::KeyValueEntry;
  auto& flag = server.Keep("flag", 4);
  server.AtLogin(
      [&] { server.Push(msg::SCKVInfo{{Entry{.key = msg::KeyValueEnum::FLAG, .value = std::to_string(flag)}}}); });
  server.Reply(msg::SCKVInfo{{Entry{.key = msg::KeyValueEnum::NotifyUrl}}});
  server.Answer([&](const msg::CSChangeFlag& asked) { return msg::SCChangeFlag{flag = asked.flagId}; });
  server.Reply(msg::SCGetVipLevel{me.info.vipLevel});

  auto& isOpened = server.Keep("gift code", false);
  server.Answer([&](const msg::CSRewardCode& asked) {
    if (!text::SameIgnoringCase(asked.code, "AHOY")) throw Refusal{"This code is not valid. Try \"AHOY\"."};
    if (std::exchange(isOpened, true)) throw Refusal{"You have used this code."};
    return msg::SCRewardCode{me.Give(Rewards(5, 4))};
  });
}};
}
