#include <set>

#include "base/Cells.h"
#include "base/Find.h"
#include "local_servers/fights/Fights.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Memberships.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/Rows.h"
#include "protocol/carnival.h"
#include "protocol/system.h"
#include "protocol/year_activity.h"
#include "tables/ItemStrings.h"
#include "tables/TableCelebrationPersonHeroTask.h"
#include "tables/TableCelebrationPersonNewTrialStage.h"
#include "tables/TableCelebrationPersonPassLev.h"
#include "tables/TableCelebrationPersonPassPay.h"
#include "tables/TableCelebrationPersonPassTask.h"
#include "tables/TableCelebrationPersonTrialStage.h"
#include "tables/TableYearDailySignIn.h"
#include "tables/TableYearFunActivityQA.h"

namespace sample::person_carnival {
using Activity = msg::CelebrationPersonActivityType;
constexpr float bonus = 0.2f;  // on the points of tasks

struct Season {
  static constexpr int days = 9, lastLevel = 10;
  std::set<int> won{}, wonNew{}, heroTasks{}, signedDays{};
  int level = 1, exp = 0;
  bool hasPass = false;
  std::vector<int> bought{};
  std::map<int, std::array<bool, 2>> claimed{};
  std::map<int, int> tasks{};  // their states, where they are no longer open
  bool isAnswered = false;
  int began = Deeds::Today();

  static bool IsOfToday(int task) { return task < 10; }
  Deeds::Task Task(const Deeds& deeds, const TableCelebrationPersonPassTask& row) const {
    const auto state = tasks.find(row.taskId);
    return deeds.TaskOf(state == tasks.end() ? Deeds::Open : state->second, row.targetId, row.taskTarget1,
                        IsOfToday(row.taskId) ? Deeds::Today() : began);
  }
  void Gain(int points) {
    exp += points;
    while (level < lastLevel && exp >= Needed(tableCelebrationPersonPassLevDao.GetById(level)).upLevelExp)
      exp -= tableCelebrationPersonPassLevDao.GetById(level++)->upLevelExp;
  }
};

template <class Stage, class Dao>
static std::vector<msg::Ref<Stage>> Stages(const Dao& dao, const std::set<int>& won) {
  std::vector<msg::Ref<Stage>> stages;
  for (const auto* row : dao) stages.push_back(Stage{.stageId = row->stageId, .isPass = won.contains(row->stageId)});
  return stages;
}

// The first victory over a stage pays.
template <class Settlement, class Dao>
static void Fight(GameServer& server, std::set<int>& won, const Dao& dao, int stageId, Side own) {
  const auto* row = dao.GetById(stageId);
  if (!row) throw Refusal{"There is no such fight."};
  const auto ended = [&server, &won, row, stageId](const Referee& fight) {
    const bool isWon = fight.Winner() == 0, isFirst = isWon && won.insert(stageId).second;
    if (isFirst) PlayerOf(server).Give(CommonMethod::ParseItemBase(row->rewards));
    server.Push(Settlement{.stageId = stageId, .isWin = isWon, .isFisrPass = isFirst});
  };
  StartFight(server,
             {.foes = BandOf(Waters{row->enemy}, stageId, 15 + stageId), .ended = ended, .own = std::move(own)});
}

static std::vector<msg::Ref<msg::CelebrationPersonPassReward>> Claimed(const Season& season) {
  std::vector<msg::Ref<msg::CelebrationPersonPassReward>> all;
  for (const auto& [level, lanes] : season.claimed)
    all.push_back(msg::CelebrationPersonPassReward{level, lanes[0], lanes[1]});
  return all;
}

// What can be claimed of the pass, level by level, in both of its lanes.
static auto Waiting(const Season& season) {
  std::vector<std::pair<const TableCelebrationPersonPassLev*, int>> all;
  for (const auto* row : tableCelebrationPersonPassLevDao) {
    if (row->level > season.level) continue;
    const auto claimed = season.claimed.find(row->level);
    for (int lane = 0; lane <= season.hasPass; ++lane)
      if (claimed == season.claimed.end() || !claimed->second[lane]) all.emplace_back(row, lane);
  }
  return all;
}

static Things RewardOf(const TableCelebrationPersonPassLev& row, int lane) {
  return CommonMethod::ParseItemBase(lane == 0 ? row.reward : row.passReward);
}

static void ServePass(GameServer& server, Season& season) {
  server.Show([&](const msg::CSEnterCelebrationPersonPass&) {
    return msg::SCEnterCelebrationPersonPass{season.level, season.exp, season.hasPass, Claimed(season), season.bought};
  });
  server.Answer([&](const msg::CSGetCelebrationPersonPassReward& asked) {
    bool isPaid = asked.lev == 0;  // whoever takes all takes what there is
    for (const auto& [row, lane] : Waiting(season)) {
      if (asked.lev != 0 && (asked.lev != row->level || asked.isHigh != lane)) continue;
      season.claimed[row->level][lane] = isPaid = true;
      PlayerOf(server).Give(RewardOf(*row, lane));
    }
    if (!isPaid) throw Refusal{"That level has nothing for you."};
    return msg::SCGetCelebrationPersonPassReward{Claimed(season)};
  });
}

static void TakePrice(GameServer& server, const TableCelebrationPersonPassPay& offer) {
  if (offer.isBuyRMB == 1) return NotePayment(server, offer.price);
  PlayerOf(server).Take(CommonMethod::ParseItemBase(offer.buyCost));
}

static void SellPass(GameServer& server, Season& season) {
  server.Answer([&](const msg::CSBuyCelebrationPersonPass& asked) {
    const auto& offer = Needed(tableCelebrationPersonPassPayDao.GetById(asked.id));
    if (std::ranges::count(season.bought, +asked.id) > 0) throw Refusal{"You have it already."};
    TakePrice(server, offer);
    PlayerOf(server).Give(CommonMethod::ParseItemBase(offer.reward));
    season.hasPass = true;
    season.bought.push_back(asked.id);
    return msg::SCBuyCelebrationPersonPass{season.level, season.exp, 1, season.bought};
  });
  server.Answer([&](const msg::CSBuyCelebrationPersonPassLev& asked) {
    const auto* pack = tableCelebrationPersonPassPayDao.GetById(asked.id);
    if (!pack || season.level >= Season::lastLevel) throw Refusal{"These levels are not for sale."};
    TakePrice(server, *pack);
    season.level = std::min(season.level + pack->passLev, Season::lastLevel);
    return msg::SCBuyCelebrationPersonPassLev{season.level, season.exp};
  });
}

static msg::CelebrationPersonTaskGroup Group(const Season& season, const Deeds& deeds, bool isOfToday) {
  msg::CelebrationPersonTaskGroup group{.taskGroupType = isOfToday ? 1 : 2,
                                        .taskGroupName = isOfToday ? "Today" : "This week"};
  for (const auto* row : tableCelebrationPersonPassTaskDao) {
    if (Season::IsOfToday(row->taskId) != isOfToday) continue;
    const auto task = season.Task(deeds, *row);
    group.tasks.push_back(msg::CelebrationPersonTask{row->taskId, task.state, task.reached});
  }
  return group;
}

static void ServeTasks(GameServer& server, Season& season) {
  const auto& deeds = server.Shared<Deeds>();
  server.EachDay([&] {
    if (server.DayOf(season) == 1) season.began = Deeds::Today();
    std::erase_if(season.tasks, [](const auto& task) { return Season::IsOfToday(task.first); });
  });
  server.Show([&](const msg::CSEnterCelebrationPersonTask&) {
    return msg::SCEnterCelebrationPersonTask{bonus, {Group(season, deeds, true), Group(season, deeds, false)}};
  });
  server.Answer([&](const msg::CSGetCelebrationPersonPassTaskReward& asked) {
    const auto* row = &Needed(tableCelebrationPersonPassTaskDao.GetById(asked.taskId));
    if (season.Task(deeds, *row).state != Deeds::Done) throw Refusal{"That is not done yet."};
    season.tasks[asked.taskId] = Deeds::Paid;
    PlayerOf(server).Give(CommonMethod::ParseItemBase(row->taskReward));
    season.Gain(static_cast<int>(std::lround(static_cast<float>(row->addExp) * (1 + bonus))));
    return msg::SCGetCelebrationPersonPassTaskReward{season.level, season.exp, asked.taskId};
  });
}

// Somebody signs in each day, and is asked something.
static void ServeDays(GameServer& server, Season& season) {
  auto& me = PlayerOf(server);
  server.EachDay([&] { season.isAnswered = false; });
  server.Show([&](const msg::CSEnterYearDailySignIn&) {
    return msg::SCEnterYearDailySignIn{server.DayOf(season), {season.signedDays.begin(), season.signedDays.end()}};
  });
  server.Answer([&](const msg::CSYearDailySignIn& asked) {
    const auto* row = tableYearDailySignInDao.GetById(asked.curDay);
    if (!row || asked.curDay > server.DayOf(season) || !season.signedDays.insert(asked.curDay).second)
      throw Refusal{"Not on that day."};
    me.Give(CommonMethod::ParseItemBase(row->rewards));
    return msg::SCYearDailySignIn{asked.curDay, {season.signedDays.begin(), season.signedDays.end()}};
  });
  server.Show([&](const msg::CSEnterYearFunActivity&) {
    const int questions = std::max(static_cast<int>(std::ranges::distance(tableYearFunActivityQADao)), 1);
    return msg::SCEnterYearFunActivity{
        .type = 2, .questionId = 1 + server.DayOf(season) % questions, .isOver = season.isAnswered};
  });
  server.Answer([&](const msg::CSYearFunActivityQA& asked) {
    const auto& row = Needed(tableYearFunActivityQADao.GetById(asked.questionId));
    const auto answers = Numbers(row.answerValue, ";");
    const int* answer = At(answers, asked.answerIndex);
    if (!answer) throw Refusal{"That is no answer."};
    const bool isRight = *answer == 1;
    if (isRight && !std::exchange(season.isAnswered, true)) me.Give(CommonMethod::ParseItemBase(row.yesReward));
    return msg::SCYearFunActivityQA{asked.questionId, isRight};
  });
}

static void ServeTrials(GameServer& server, Season& season) {
  server.Show([&](const msg::CSEnterCelebrationPersonTrail&) {
    return msg::SCEnterCelebrationPersonTrail{
        Stages<msg::CelebrationPersonTrailStage>(tableCelebrationPersonTrialStageDao, season.won)};
  });
  server.Answer([&](const msg::CSCelebrationPersonTrailFight& asked) {
    Fight<msg::SCCelebrationPersonTrailSettle>(server, season.won, tableCelebrationPersonTrialStageDao, asked.stageId,
                                               OwnSide(server));
    return msg::SCCelebrationPersonTrailFight{};
  });
  server.Show([&](const msg::CSEnterCelebrationPersonNewTrail&) {
    return msg::SCEnterCelebrationPersonNewTrail{
        Stages<msg::CelebrationPersonNewTrailStage>(tableCelebrationPersonNewTrialStageDao, season.wonNew)};
  });
  server.Answer([&](const msg::CSCelebrationPersonNewTrailFight& asked) {
    const auto* row = tableCelebrationPersonNewTrialStageDao.GetById(asked.stageId);
    Fight<msg::SCCelebrationPersonNewTrailSettle>(server, season.wonNew, tableCelebrationPersonNewTrialStageDao,
                                                  asked.stageId, SideOfMode(server, row ? row->formationId : 0));
    return msg::SCCelebrationPersonNewTrailFight{};
  });
}

// Each star that the season's hero reaches is worth a present.
static Deeds::State StateOf(const Player& me, const Season& season, const TableCelebrationPersonHeroTask& row) {
  if (season.heroTasks.contains(row.id)) return Deeds::Paid;
  const auto hero = Find(me.heroes, &msg::Hero::heroId, row.heroId);
  return hero && hero->star >= row.valNum ? Deeds::Done : Deeds::Open;
}

static void ServeHeroTasks(GameServer& server, Season& season) {
  auto& me = PlayerOf(server);
  server.Show([&](const msg::CSEnterCelebrationPersonHeroTask&) {
    msg::SCEnterCelebrationPersonHeroTask told;
    for (const auto* row : tableCelebrationPersonHeroTaskDao)
      told.tasks.push_back(msg::CelebrationHeroTask{row->id, StateOf(me, season, *row)});
    return told;
  });
  server.Answer([&](const msg::CSGetCelebrationPersonHeroTask& asked) {
    const auto* row = tableCelebrationPersonHeroTaskDao.GetById(asked.id);
    if (!row || StateOf(me, season, *row) != Deeds::Done) throw Refusal{"There is nothing to claim."};
    season.heroTasks.insert(asked.id);
    me.Give(CommonMethod::ParseItemBase(row->rewards));
    return msg::SCGetCelebrationPersonHeroTask{asked.id};
  });
}

static void LightDots(GameServer& server, const Season& season) {
  using enum msg::RedPointType;
  auto& dots = server.Shared<RedDots>().of;
  const auto isDone = [&](const auto* row) { return season.Task(server.Shared<Deeds>(), *row).state == Deeds::Done; };
  const auto isReached = [&](const auto* row) { return StateOf(PlayerOf(server), season, *row) == Deeds::Done; };
  dots[CELEBRATION_PERSON_TASK] = [=] {
    return static_cast<int>(std::ranges::count_if(tableCelebrationPersonPassTaskDao, isDone));
  };
  dots[CELEBRATION_PERSON_HERO_TASK] = [=] {
    return static_cast<int>(std::ranges::count_if(tableCelebrationPersonHeroTaskDao, isReached));
  };
  dots[YEAR_ACTIVITY_SIGNIN] = [&] {
    return static_cast<int>(std::ranges::count_if(tableYearDailySignInDao, [&](const auto* row) {
      return row->dayNum <= server.DayOf(season) && !season.signedDays.contains(row->dayNum);
    }));
  };
  dots[CELEBRATION_PERSON_PASS_REWARD] = [&] { return static_cast<int>(Waiting(season).size()); };
}

static SampleReplies entry{[](GameServer& server) {
  const Season begun{.won = {1},
                     .signedDays = {1},
                     .level = 3,
                     .exp = 40,
                     .claimed = {{1, {true}}},
                     .tasks = {{1, Deeds::Done}, {3, Deeds::Paid}, {11, Deeds::Done}}};
  auto& season = server.Keep(Past(server, begun), ForDays(Season::days, Past(server, 2)));
  server.WhenOver(season, [&] {
    Things rest;
    for (const auto& [row, lane] : Waiting(season)) std::ranges::copy(RewardOf(*row, lane), std::back_inserter(rest));
    SendRest(server, "The carnival's pass", rest);
  });
  server.Show([&](const msg::CSEnterCelebrationPerson&) {
    const int64_t began = server.BeganOf(season), end = server.EndOf(season);
    msg::SCEnterCelebrationPerson told{.seasonId = 1, .startTime = began, .endTime = end};
    for (int type = Activity::TRAIL; type <= Activity::NEW_TRAIL; ++type)
      told.activitys.push_back(msg::CelebrationPersonActivity{type, began, end});
    return told;
  });
  ServeTrials(server, season);
  ServeHeroTasks(server, season);
  ServePass(server, season);
  SellPass(server, season);
  ServeTasks(server, season);
  ServeDays(server, season);
  LightDots(server, season);
}};
}
