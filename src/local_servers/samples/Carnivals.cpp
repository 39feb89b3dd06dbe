#include "base/Find.h"
#include "local_servers/SampleActivities.h"
#include "local_servers/SampleArena.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/carnival.h"
#include "protocol/open_server.h"
#include "protocol/player.h"
#include "queries/TableCarnivalTaskBlo.h"
#include "queries/TableOpenCelebrationBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableCarnivalGroupReward.h"

// What a server gives in its first weeks.
namespace sample::carnivals {
using Task = msg::OpenCelebrationTask;

struct Weeks {
  int exp = 0;
  std::map<int, int> tasks{{101, 0}, {102, 0}, {103, 0}, {201, 0}, {202, 0}, {301, 0}};
  std::set<int> rewards{};
  std::set<int64_t> goals{};
  int began = Deeds::Today();

  Deeds::Task Task(GameServer& server, const TableCarnivalTask& row) const;
};

struct Days {
  int today = 3;
  std::set<int> logins{1}, payments, tasks;  // that were paid
  std::map<int, int> gifts;
  bool hasHero = false;
};

// How far the player is with a task of the days.
static int Reached(GameServer& server, const TableOpenCelebrationTask& task) {
  enum { Level = 1, Recruits, ArenaVictories, VictoriesInARow };
  const Player& me = PlayerOf(server);
  if (task.taskType == Level) return me.info.level;
  if (task.taskType == Recruits) return static_cast<int>(me.heroes.size() - std::size(crew));
  int all = 0, inARow = 0, most = 0;
  for (const auto& fight : server.Shared<FightLog>().fights) {
    if (fight.type != FightLog::arena) continue;
    inARow = fight.attacker->isWin ? inARow + 1 : 0;
    all += fight.attacker->isWin;
    most = std::max(most, inARow);
  }
  return task.taskType == ArenaVictories ? all : most;
}

static Task StateOf(GameServer& server, const Days& days, const TableOpenCelebrationTask& row) {
  enum { Doing = 1, Done, Paid };
  const int reached = std::min<int>(Reached(server, row), row.taskTarget1);
  const int state = days.tasks.contains(row.taskId) ? Paid : reached == row.taskTarget1 ? Done : Doing;
  return {row.taskId, state, reached, row.taskTarget1};
}

Deeds::Task Weeks::Task(GameServer& server, const TableCarnivalTask& row) const {
  enum Type { OldLogs = 1, Recruits, Stars, Outings = 5 };
  const int state = tasks.at(row.taskId);
  if (state == Deeds::Open && row.taskType == Stars) {
    const auto shines = [&](const auto& hero) { return hero->star >= row.taskTarget2; };
    const int count = static_cast<int>(std::ranges::count_if(PlayerOf(server).heroes, shines));
    return {count >= row.taskTarget1, std::min<int>(count, row.taskTarget1)};
  }
  const int way = row.taskType == OldLogs    ? Deeds::ReadOldLog
                  : row.taskType == Recruits ? Deeds::Recruit
                                             : Deeds::GoOnOuting;
  return server.Shared<Deeds>().TaskOf(state, way, row.taskTarget1, began);
}

static auto Goals(const Weeks& weeks, int track, std::vector<int64_t> steps) {
  std::vector<msg::Ref<msg::OpenServerRewardData>> goals;
  for (const int64_t step : steps)
    goals.push_back(
        msg::OpenServerRewardData{step, Rewards(static_cast<int>(step) + track, 2), weeks.goals.contains(step)});
  return goals;
}

static void OfWeeks(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& weeks = server.Keep(
      Past(server,
           Weeks{.exp = 70, .tasks = {{101, 1}, {102, 0}, {103, 2}, {201, 0}, {202, 1}, {301, 0}}, .rewards = {1}}),
      ForHours(280));
  const auto tell = [&] {
    msg::SCEnterCarnival told{.carnivalExp = weeks.exp, .startTime = InHours(-50), .endTime = server.EndOf(weeks)};
    for (const auto* row : tableCarnivalGroupRewardDao)
      told.rewards.push_back(msg::CarnivalExpReward{row->id, weeks.rewards.contains(row->id)});
    for (int day = 1; day <= 3; ++day) {
      msg::CarnivalTaskGroup group{.taskGroupId = day};
      for (const auto& [id, state] : weeks.tasks) {
        if (id / 100 != day) continue;
        const auto& row = Needed(TableCarnivalTaskBlo::GetCarnivalTask(id));
        const auto task = weeks.Task(server, row);
        group.tsaks.push_back(msg::CarnivalTask{id, task.state, task.reached, row.taskTarget1});
      }
      told.taskGroups.push_back(std::move(group));
    }
    return told;
  };
  server.Answer([=](const msg::CSEnterCarnival&) { return tell(); });
  auto& activities = server.Shared<Activities>();
  activities.Open(msg::ActivityType::QXCarnivalReward, {}, msg::SortType::NEW_WELFARE);
  activities.toldToo[msg::ActivityType::QXCarnivalReward] = [=, &server] { server.Push(tell()); };
  server.Answer([&](const msg::CSGetCarnivalTaskReward& asked) {
    const auto* row = TableCarnivalTaskBlo::GetCarnivalTask(asked.taskId);
    if (!row || weeks.Task(server, *row).state != Deeds::Done) throw Refusal{"That is not done yet."};
    weeks.tasks[asked.taskId] = Deeds::Paid;
    weeks.exp += row->carnivalExp;
    me.Give(CommonMethod::ParseItemBase(row->taskReward));
    return msg::SCGetCarnivalTaskReward{msg::CarnivalTask{asked.taskId, 2, row->taskTarget1, row->taskTarget1},
                                        weeks.exp};
  });
  server.Answer([&](const msg::CSGetCarnivalExpReward& asked) {
    const auto* row = tableCarnivalGroupRewardDao.GetById(asked.id);
    if (!row || row->carnivalExp > weeks.exp || !weeks.rewards.insert(asked.id).second) throw Refusal{"Not yet."};
    me.Give(CommonMethod::ParseItemBase(row->reward));
    return msg::SCGetCarnivalExpReward{msg::CarnivalExpReward{asked.id, 1}};
  });

  const auto pay = [&](int64_t goal) {
    if (!weeks.goals.insert(goal).second) throw Refusal{"You have had that."};
    return me.Give(Rewards(static_cast<int>(goal), 2));
  };
  server.Answer([&](const msg::CSGetOpenServerChapterRewardInfo&) {
    return msg::SCGetOpenServerChapterRewardInfo{Goals(weeks, 0, {2, 4, 6, 8, 10}), 6, InHours(-50),
                                                 server.EndOf(weeks)};
  });
  server.Answer([&](const msg::CSGetOpenServerLevelRewardInfo&) {
    return msg::SCGetOpenServerLevelRewardInfo{Goals(weeks, 1, {20, 30, 40, 50, 60}), InHours(-50),
                                               server.EndOf(weeks)};
  });
  server.Answer([&](const msg::CSGetOpenServerPowerRewardInfo&) {
    return msg::SCGetOpenServerPowerRewardInfo{Goals(weeks, 2, {10'000, 100'000, 1'000'000, 5'000'000'000}),
                                               InHours(-50), server.EndOf(weeks)};
  });
  server.Answer([=](const msg::CSGetOpenServerChapterReward& asked) {
    return msg::SCGetOpenServerChapterReward{pay(asked.chapter), asked.chapter};
  });
  server.Answer([=](const msg::CSGetOpenServerLevelReward& asked) {
    return msg::SCGetOpenServerLevelReward{pay(asked.level), asked.level};
  });
  server.Answer([=](const msg::CSGetOpenServerPowerReward& asked) {
    return msg::SCGetOpenServerPowerReward{pay(asked.power), asked.power};
  });
}

static void OfDays(GameServer& server) {
  auto& me = PlayerOf(server);
  auto& days = server.Keep(Days(), ForHours(120));
  const auto& carnival = Needed(First(tableOpenCelebrationDao));
  const auto finished = [&] {
    return static_cast<int>(std::ranges::count_if(
        tableOpenCelebrationTaskDao, [&](const auto* row) { return StateOf(server, days, *row).taskState > 1; }));
  };
  server.AtLogin([&] { server.Push(msg::SCPushOpenCelebration{1, InHours(-50), server.EndOf(days)}); });
  server.Answer([&, finished](const msg::CSEnterOpenCelebration&) {
    msg::SCEnterOpenCelebration told{.day = days.today,
                                     .endTime = server.EndOf(days),
                                     .isGetEndReward = days.hasHero,
                                     .curFinishTask = finished(),
                                     .rewardFinishTask = carnival.endRewardTarget};
    for (int day = 1; day <= 7; ++day)
      told.redPoints.push_back(msg::OpenCelebrationRedPoint{day, day <= days.today && !days.logins.contains(day)});
    return told;
  });
  server.Answer([&](const msg::CSEnterOpenCelebrationDaily& asked) {
    msg::SCEnterOpenCelebrationDaily told{.isGetDailyLoginReward = days.logins.contains(asked.day),
                                          .isGetDailyPayReward = days.payments.contains(asked.day),
                                          .dailyPayNum = asked.day < days.today ? 80 : 30,
                                          .buyGiftTimes = days.gifts[asked.day]};
    for (int group = 1; group <= 2; ++group) {
      msg::OpenCelebrationTaskGroup tasks{.groupId = group};
      for (const auto* row : tableOpenCelebrationTaskDao)
        if (row->taskId / 1000 == group) tasks.tsaks.push_back(StateOf(server, days, *row));
      told.groups.push_back(std::move(tasks));
    }
    return told;
  });
  server.Answer([&](const msg::CSGetDailyLoginReward& asked) {
    const auto* row = TableOpenCelebrationBlo::GetOpenCelebrationDailyById(asked.day);
    if (!row || asked.day > days.today || !days.logins.insert(asked.day).second) throw Refusal{"Not today."};
    return msg::SCGetDailyLoginReward{me.Give(CommonMethod::ParseItemBase(row->dailyLoginReward))};
  });
  server.Answer([&](const msg::CSGetOpenCelebrationDailyPayReward& asked) {
    const auto* row = TableOpenCelebrationBlo::GetOpenCelebrationDailyById(asked.day);
    if (!row || !days.payments.insert(asked.day).second) throw Refusal{"You have had that."};
    return msg::SCGetDailyPayReward{me.Give(CommonMethod::ParseItemBase(row->dailyPayReward))};
  });
  server.Answer([&](const msg::CSBuyOpenCelebrationGift& asked) {
    const auto prices =
        TableOpenCelebrationBlo::GetOpenCelebrationDailyGiftPriceByTwoIndex(asked.day, days.gifts[asked.day] + 1);
    if (prices.empty()) throw Refusal{"It is sold out."};
    me.Take(CommonMethod::ParseItemBase(prices.front()->giftPrice));
    ++days.gifts[asked.day];
    const auto* gift = &Needed(TableOpenCelebrationBlo::GetOpenCelebrationDailyGiftById(asked.day));
    return msg::SCBuyOpenCelebrationGift{{}, me.Give(CommonMethod::ParseItemBase(gift->giftReward))};
  });
  server.Answer([&](const msg::CSGetOpenCelebrationTaskReward& asked) {
    const auto& row = Needed(TableOpenCelebrationBlo::GetOpenCelebrationTaskById(asked.TaskId));
    if (StateOf(server, days, row).taskState != 2) throw Refusal{"That is not done yet."};
    days.tasks.insert(asked.TaskId);
    return msg::SCGetOpenCelebrationTaskReward{me.Give(CommonMethod::ParseItemBase(row.TaskReward))};
  });
  server.Answer([&, finished](const msg::CSGetOpenCelebrationEndReward&) {
    if (finished() < carnival.endRewardTarget || std::exchange(days.hasHero, true))
      throw Refusal{"There is more to do first."};
    return msg::SCGetOpenCelebrationEndReward{me.Give(CommonMethod::ParseItemBase(carnival.endReward))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  OfWeeks(server);
  OfDays(server);
}};
}
