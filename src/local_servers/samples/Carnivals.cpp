/*
 * Serves two limited events: fourteen days of tasks with points, and seven days with gifts of
 * their own. Weeks and Week hold what has been claimed, and the request handlers and red dots
 * share the kept objects through references. Progress is read afresh from Deeds, the heroes and
 * the player's info, apart from the task states that Weeks stores. A claim checks progress,
 * records itself and then gives the goods, so that asking again is refused. Three tracks for
 * chapters, levels and power hang on Weeks as well.
 */
#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Activities.h"
#include "local_servers/state/Copies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/Rows.h"
#include "protocol/carnival.h"
#include "protocol/open_server.h"
#include "protocol/player.h"
#include "protocol/system.h"
#include "queries/TableCarnivalTaskBlo.h"
#include "queries/TableOpenCelebrationBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableCarnivalGroupReward.h"

// What a server gives in its first weeks.
namespace sample::carnivals {
using Task = msg::OpenCelebrationTask;

struct Weeks {
  static constexpr int length = 14;

  int exp = 0;
  std::map<int, int> tasks{};  // their states, where they are no longer open
  std::set<int> rewards{};
  // Steps claimed on the three tracks share this set, which works because no number occurs on two
  // tracks: chapters use 2 to 10, levels 20 to 60, and powers start at 10'000.
  std::set<int64_t> goals{};
  int began = Deeds::Today();

  Deeds::Task Task(GameServer& server, const TableCarnivalTask& row) const;
};

struct Week {
  static constexpr int length = 7;

  std::set<int> logins{}, payments{}, tasks{};  // that were paid
  std::map<int, int> gifts{};
  bool hasHero = false;
};

// Day 1 is the opening date itself, hence the - 1; day 3 lies two dates later.
static int DateOf(GameServer& server, const Week& week, int day) {
  return Deeds::DayAt(server.BeganOf(week)) + day - 1;
}

// How far the player is with a task of the week.
static int Reached(GameServer& server, const Week& week, const TableOpenCelebrationTask& task) {
  enum { Level = 1, Recruits };
  if (task.taskType == Level) return PlayerOf(server).info.level;
  const int way = task.taskType == Recruits ? Deeds::Recruit : Deeds::FightInArena;
  return server.Shared<Deeds>().Count(way, DateOf(server, week, 1));
}

static Task StateOf(GameServer& server, const Week& week, const TableOpenCelebrationTask& row) {
  enum { Doing = 1, Done, Paid };
  // Capping at the target makes the equality below a test for done: 7 of 5 becomes 5 of 5. Paid is
  // tested first, so a claimed task stays paid whatever the progress.
  const int reached = std::min<int>(Reached(server, week, row), row.taskTarget1);
  const int state = week.tasks.contains(row.taskId) ? Paid : reached == row.taskTarget1 ? Done : Doing;
  return {row.taskId, state, reached, row.taskTarget1};
}

Deeds::Task Weeks::Task(GameServer& server, const TableCarnivalTask& row) const {
  enum Type { OldLogs = 1, Recruits, Stars, Outings = 5 };
  const auto known = tasks.find(row.taskId);
  const int state = known == tasks.end() ? Deeds::Open : known->second;
  // Stars are counted on the heroes as they are now rather than through Deeds. With taskTarget1 =
  // 3 and taskTarget2 = 5, three heroes of five stars or more are needed. The comparison goes in
  // as the state, so this relies on Open being 0 and Done being 1. A stored state other than Open
  // skips this branch.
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

// --- two weeks of tasks

static msg::CarnivalTaskGroup GroupOf(GameServer& server, const Weeks& weeks, int day) {
  msg::CarnivalTaskGroup group{.taskGroupId = day};
  for (const auto* row : tableCarnivalTaskDao) {
    // The hundreds of a task's id are its day: 101 belongs to day 1, 202 to day 2.
    if (row->taskId / 100 != day) continue;
    const auto task = weeks.Task(server, *row);
    group.tsaks.push_back(msg::CarnivalTask{row->taskId, task.state, task.reached, row->taskTarget1});
  }
  return group;
}

static msg::SCEnterCarnival Told(GameServer& server, const Weeks& weeks) {
  msg::SCEnterCarnival told{
      .carnivalExp = weeks.exp, .startTime = server.BeganOf(weeks), .endTime = server.EndOf(weeks)};
  for (const auto* row : tableCarnivalGroupRewardDao)
    told.rewards.push_back(msg::CarnivalExpReward{row->id, weeks.rewards.contains(row->id)});
  for (int day = 1; day <= std::min(server.DayOf(weeks), Weeks::length); ++day)
    told.taskGroups.push_back(GroupOf(server, weeks, day));
  return told;
}

static void ServeWeeks(GameServer& server, Weeks& weeks) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSEnterCarnival&) { return Told(server, weeks); });
  const auto tell = [&] {
    server.Push(Told(server, weeks));
    return Steps();
  };
  server.Shared<Activities>().Open(msg::ActivityType::QXCarnivalReward, tell, msg::SortType::NEW_WELFARE);
  server.Answer([&](const msg::CSGetCarnivalTaskReward& asked) {
    const auto* row = TableCarnivalTaskBlo::GetCarnivalTask(asked.taskId);
    // A task of a later day is refused even if its target is already met, as when 301 is asked for
    // on day 2.
    const bool isOpen = row && row->taskId / 100 <= server.DayOf(weeks);
    if (!isOpen || weeks.Task(server, *row).state != Deeds::Done) throw Refusal{"That is not done yet."};
    // Storing Paid before giving makes a second request fail the test above, since Task looks up
    // the stored state first.
    weeks.tasks[asked.taskId] = Deeds::Paid;
    weeks.exp += row->carnivalExp;
    me.Give(CommonMethod::ParseItemBase(row->taskReward));
    return msg::SCGetCarnivalTaskReward{msg::CarnivalTask{asked.taskId, 2, row->taskTarget1, row->taskTarget1},
                                        weeks.exp};
  });
  server.Answer([&](const msg::CSGetCarnivalExpReward& asked) {
    const auto* row = tableCarnivalGroupRewardDao.GetById(asked.id);
    // The insert stands last so that it runs when the other tests have passed; a claim made too
    // early leaves no mark. Its false on a repeat refuses the second claim.
    if (!row || row->carnivalExp > weeks.exp || !weeks.rewards.insert(asked.id).second) throw Refusal{"Not yet."};
    me.Give(CommonMethod::ParseItemBase(row->reward));
    return msg::SCGetCarnivalExpReward{msg::CarnivalExpReward{asked.id, 1}};
  });
}

// --- what is reached in them: chapters, levels and power

struct Track {
  // 64 bits, because the last power step of 5'000'000'000 does not fit in 32.
  std::vector<int64_t> steps;
  int64_t reached;
  int rewards;  // which they are
};
static Track Chapters(GameServer& server) { return {{2, 4, 6, 8, 10}, FinishedChapter(server), 0}; }
static Track Levels(GameServer& server) { return {{20, 30, 40, 50, 60}, PlayerOf(server).info.level, 1}; }
static Track Powers(GameServer& server) {
  return {{10'000, 100'000, 1'000'000, 5'000'000'000}, PlayerOf(server).info.fightPower, 2};
}

// The step plus the track's offset picks the prize: chapter 4 gives 4, level 20 gives 21, power
// 10'000 gives 10'002. Goals and Pay both come here, so list and payment ask for the same prize.
static Things PrizeOf(const Track& track, int64_t step) { return Rewards(static_cast<int>(step) + track.rewards, 2); }

static auto Goals(const Weeks& weeks, const Track& track) {
  std::vector<msg::Ref<msg::OpenServerRewardData>> goals;
  for (const int64_t step : track.steps)
    goals.push_back(msg::OpenServerRewardData{step, PrizeOf(track, step), weeks.goals.contains(step)});
  return goals;
}

static Things Pay(GameServer& server, Weeks& weeks, const Track& track, int64_t step) {
  // The step comes from the request, so it must be one of the track's own: at level 35, 30 passes,
  // while 25 and 40 are refused.
  const bool isReached = std::ranges::count(track.steps, step) > 0 && step <= track.reached;
  if (!isReached || !weeks.goals.insert(step).second) throw Refusal{"There is nothing to claim."};
  return PlayerOf(server).Give(PrizeOf(track, step));
}

static void ServeTracks(GameServer& server, Weeks& weeks) {
  server.Answer([&](const msg::CSGetOpenServerChapterRewardInfo&) {
    const Track track = Chapters(server);
    return msg::SCGetOpenServerChapterRewardInfo{Goals(weeks, track), static_cast<int>(track.reached),
                                                 server.BeganOf(weeks), server.EndOf(weeks)};
  });
  server.Show([&](const msg::CSGetOpenServerLevelRewardInfo&) {
    return msg::SCGetOpenServerLevelRewardInfo{Goals(weeks, Levels(server)), server.BeganOf(weeks),
                                               server.EndOf(weeks)};
  });
  server.Show([&](const msg::CSGetOpenServerPowerRewardInfo&) {
    return msg::SCGetOpenServerPowerRewardInfo{Goals(weeks, Powers(server)), server.BeganOf(weeks),
                                               server.EndOf(weeks)};
  });
  server.Answer([&](const msg::CSGetOpenServerChapterReward& asked) {
    return msg::SCGetOpenServerChapterReward{Pay(server, weeks, Chapters(server), asked.chapter), asked.chapter};
  });
  server.Answer([&](const msg::CSGetOpenServerLevelReward& asked) {
    return msg::SCGetOpenServerLevelReward{Pay(server, weeks, Levels(server), asked.level), asked.level};
  });
  server.Answer([&](const msg::CSGetOpenServerPowerReward& asked) {
    return msg::SCGetOpenServerPowerReward{Pay(server, weeks, Powers(server), asked.power), asked.power};
  });
}

static void LightDots(GameServer& server, Weeks& weeks) {
  using enum msg::RedPointType;
  auto& dots = server.Shared<RedDots>().of;
  const auto light = [&](int type, Track (*trackOf)(GameServer&)) {
    // trackOf is copied because it is a parameter of light and gone when the dot is counted later.
    // At level 35 with 20 claimed, the level dot shows 1, for step 30.
    dots[type] = [&, trackOf] {
      const Track track = trackOf(server);
      return static_cast<int>(std::ranges::count_if(
          track.steps, [&](int64_t step) { return step <= track.reached && !weeks.goals.contains(step); }));
    };
  };
  light(QX_ACTIVITY_CHAPTER_REWARD_NEW, Chapters);
  light(QX_ACTIVITY_LEVEL_REWARD_NEW, Levels);
  light(QX_ACTIVITY_POWER_REWARD_NEW, Powers);
  const auto rewards = [&] {
    return static_cast<int>(std::ranges::count_if(tableCarnivalGroupRewardDao, [&](const auto* row) {
      return row->carnivalExp <= weeks.exp && !weeks.rewards.contains(row->id);
    }));
  };
  const auto tasks = [&] {
    return static_cast<int>(std::ranges::count_if(tableCarnivalTaskDao, [&](const auto* row) {
      return row->taskId / 100 <= server.DayOf(weeks) && weeks.Task(server, *row).state == Deeds::Done;
    }));
  };
  dots[QX_ACTIVITY_CARNIVAL_NEW] = rewards;
  dots[QX_ACTIVITY_CARNIVAL_TASK] = dots[QX_ACTIVITY_CARNIVAL_TASK_NEW] = tasks;
  // Copies of both counters go into this lambda, since the locals end with LightDots.
  dots[QX_ACTIVITY_CARNIVAL] = [=] { return rewards() + tasks(); };
}

// --- seven days, each with its own gifts

static int Finished(GameServer& server, const Week& week) {
  // States above 1 are Done and Paid, so claiming a reward does not lower the count.
  return static_cast<int>(std::ranges::count_if(
      tableOpenCelebrationTaskDao, [&](const auto* row) { return StateOf(server, week, *row).taskState > 1; }));
}

// The tasks are the same each day.
static int TasksToPay(GameServer& server, const Week& week) {
  // Paid tasks are part of Finished, so the difference is what can still be claimed: 5 finished
  // and 3 paid leave 2.
  return Finished(server, week) - static_cast<int>(week.tasks.size());
}

// Count runs from a date onwards, so one day is the difference of two counts: 30 since day 3 less
// 10 since day 4 leaves 20 paid on day 3.
static int PaidOn(GameServer& server, const Week& week, int day) {
  const auto& deeds = server.Shared<Deeds>();
  const int date = DateOf(server, week, day);
  return deeds.Count(Deeds::PayMoney, date) - deeds.Count(Deeds::PayMoney, date + 1);
}

static void ShowDays(GameServer& server, Week& week) {
  const auto& carnival = Needed(First(tableOpenCelebrationDao));
  server.AtLogin([&] { server.Push(msg::SCPushOpenCelebration{1, server.BeganOf(week), server.EndOf(week)}); });
  server.Shared<RedDots>().of[msg::RedPointType::OPEN_CELEBRATION] = [&] {
    // Days past the seventh add no login gift. On day 4 with one claimed, three wait; on day 9
    // with seven claimed, none.
    const int logins = std::min(server.DayOf(week), Week::length) - static_cast<int>(week.logins.size());
    return logins + TasksToPay(server, week);
  };
  server.Show([&](const msg::CSEnterOpenCelebration&) {
    const int today = server.DayOf(week);
    msg::SCEnterOpenCelebration told{.day = today,
                                     .endTime = server.EndOf(week),
                                     .isGetEndReward = week.hasHero,
                                     .curFinishTask = Finished(server, week),
                                     .rewardFinishTask = carnival.endRewardTarget};
    for (int day = 1; day <= Week::length; ++day) {
      // A task to be paid lights the days up to today together, since the tasks are shared; a
      // login gift lights its own day.
      const bool isWaiting = !week.logins.contains(day) || TasksToPay(server, week) > 0;
      told.redPoints.push_back(msg::OpenCelebrationRedPoint{day, day <= today && isWaiting});
    }
    return told;
  });
  server.Answer([&](const msg::CSEnterOpenCelebrationDaily& asked) {
    msg::SCEnterOpenCelebrationDaily told{.isGetDailyLoginReward = week.logins.contains(asked.day),
                                          .isGetDailyPayReward = week.payments.contains(asked.day),
                                          .dailyPayNum = PaidOn(server, week, asked.day),
                                          .buyGiftTimes = week.gifts[asked.day]};
    // The thousands of a task's id are its group, so 1003 falls into group 1 and 2003 into group
    // 2.
    for (int group = 1; group <= 2; ++group) {
      msg::OpenCelebrationTaskGroup tasks{.groupId = group};
      for (const auto* row : tableOpenCelebrationTaskDao)
        if (row->taskId / 1000 == group) tasks.tsaks.push_back(StateOf(server, week, *row));
      told.groups.push_back(std::move(tasks));
    }
    return told;
  });
}

static void PayDays(GameServer& server, Week& week) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGetDailyLoginReward& asked) {
    const auto* row = TableOpenCelebrationBlo::GetOpenCelebrationDailyById(asked.day);
    // Days that have passed can still be claimed; days to come, unknown ones and repeats are
    // refused.
    if (!row || asked.day > server.DayOf(week) || !week.logins.insert(asked.day).second) throw Refusal{"Not today."};
    return msg::SCGetDailyLoginReward{me.Give(CommonMethod::ParseItemBase(row->dailyLoginReward))};
  });
  server.Answer([&](const msg::CSGetOpenCelebrationDailyPayReward& asked) {
    const auto* row = TableOpenCelebrationBlo::GetOpenCelebrationDailyById(asked.day);
    const bool isReached = row && PaidOn(server, week, asked.day) >= row->dailyPayNum;
    if (!isReached || !week.payments.insert(asked.day).second) throw Refusal{"There is nothing to claim."};
    return msg::SCGetDailyPayReward{me.Give(CommonMethod::ParseItemBase(row->dailyPayReward))};
  });
  server.Answer([&](const msg::CSBuyOpenCelebrationGift& asked) {
    // The price is looked up for the next purchase, so the first asks for 1. When the table has no
    // row for it, the gift is sold out; the price rows thus set the limit for the day.
    const auto prices =
        TableOpenCelebrationBlo::GetOpenCelebrationDailyGiftPriceByTwoIndex(asked.day, week.gifts[asked.day] + 1);
    if (prices.empty()) throw Refusal{"It is sold out."};
    me.Take(CommonMethod::ParseItemBase(prices.front()->giftPrice));
    ++week.gifts[asked.day];
    const auto* gift = &Needed(TableOpenCelebrationBlo::GetOpenCelebrationDailyGiftById(asked.day));
    return msg::SCBuyOpenCelebrationGift{{}, me.Give(CommonMethod::ParseItemBase(gift->giftReward))};
  });
}

static void PayTasksOfDays(GameServer& server, Week& week) {
  auto& me = PlayerOf(server);
  const auto& carnival = Needed(First(tableOpenCelebrationDao));
  server.Answer([&](const msg::CSGetOpenCelebrationTaskReward& asked) {
    const auto& row = Needed(TableOpenCelebrationBlo::GetOpenCelebrationTaskById(asked.TaskId));
    // 2 is Done in StateOf: 1 is still doing, 3 has been paid.
    if (StateOf(server, week, row).taskState != 2) throw Refusal{"That is not done yet."};
    week.tasks.insert(asked.TaskId);
    return msg::SCGetOpenCelebrationTaskReward{me.Give(CommonMethod::ParseItemBase(row.TaskReward))};
  });
  server.Answer([&](const msg::CSGetOpenCelebrationEndReward&) {
    // exchange marks the reward as taken and returns the old flag. It runs only once enough tasks
    // are finished, so an early request does not use up the claim.
    if (Finished(server, week) < carnival.endRewardTarget || std::exchange(week.hasHero, true))
      throw Refusal{"There is more to do first."};
    return msg::SCGetOpenCelebrationEndReward{me.Give(CommonMethod::ParseItemBase(carnival.endReward))};
  });
}

static SampleReplies entry{[](GameServer& server) {
  const Weeks begun{.exp = 70, .tasks = {{101, Deeds::Done}, {103, Deeds::Paid}, {202, Deeds::Done}}, .rewards = {1}};
  // The reference matters: a local copy would die with this function while the handlers still
  // refer to it.
  auto& weeks = server.Keep(Past(server, begun), ForDays(Weeks::length, Past(server, 2)));
  ServeWeeks(server, weeks);
  ServeTracks(server, weeks);
  LightDots(server, weeks);

  auto& week = server.Keep(Past(server, Week{.logins = {1}}), ForDays(Week::length, Past(server, 2)));
  ShowDays(server, week);
  PayDays(server, week);
  PayTasksOfDays(server, week);
}};
}
