#include <set>

#include "local_servers/fights/Fights.h"
#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/carnival.h"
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
  std::set<int> won{}, wonNew{}, heroTasks{}, signedDays{};
  int level = 1, exp = 0;
  bool hasPass = false;
  std::vector<int> bought{};
  std::map<int, std::array<bool, 2>> claimed{};
  std::map<int, int> tasks{{1, 0}, {2, 0}, {3, 0}, {11, 0}, {12, 0}};
  bool isAnswered = false;
  int began = Deeds::Today();

  static bool IsOfToday(int task) { return task < 10; }
  Deeds::Task Task(const Deeds& deeds, const TableCelebrationPersonPassTask& row) const {
    return deeds.TaskOf(tasks.at(row.taskId), row.targetId, row.taskTarget1,
                        IsOfToday(row.taskId) ? Deeds::Today() : began);
  }
  void Gain(int points) {
    exp += points;
    while (level < 10 && exp >= Needed(tableCelebrationPersonPassLevDao.GetById(level)).upLevelExp)
      exp -= tableCelebrationPersonPassLevDao.GetById(level++)->upLevelExp;
  }
};

template <class Stage, class Dao>
static std::vector<msg::Ref<Stage>> Stages(const Dao& dao, const std::set<int>& won) {
  std::vector<msg::Ref<Stage>> stages;
  for (const auto* row : dao) {
    Stage stage{.stageId = row->stageId, .isPass = won.contains(row->stageId)};
    if constexpr (requires { stage.startTime; }) stage.startTime = InHours(48);
    stages.push_back(std::move(stage));
  }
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

static void Pass(GameServer& server, Season& season) {
  auto& me = PlayerOf(server);
  const auto& deeds = server.Shared<Deeds>();
  server.EachDay([&] {
    for (auto& [id, state] : season.tasks)
      if (Season::IsOfToday(id)) state = Deeds::Open;
  });
  const auto records = [&] {
    std::vector<msg::Ref<msg::CelebrationPersonPassReward>> all;
    for (const auto& [level, lanes] : season.claimed)
      all.push_back(msg::CelebrationPersonPassReward{level, lanes[0], lanes[1]});
    return all;
  };
  server.Answer([&, records](const msg::CSEnterCelebrationPersonPass&) {
    return msg::SCEnterCelebrationPersonPass{season.level, season.exp, season.hasPass, records(), season.bought};
  });
  server.Answer([&, records](const msg::CSGetCelebrationPersonPassReward& asked) {
    for (const auto* row : tableCelebrationPersonPassLevDao) {
      if (row->level > season.level || (asked.lev != 0 && asked.lev != row->level)) continue;
      const std::string_view rewards[] = {row->reward, row->passReward};
      for (int lane = 0; lane < 2; ++lane) {
        const bool isAsked = asked.lev == 0 || asked.isHigh == lane;
        if (!isAsked || (lane == 1 && !season.hasPass) || std::exchange(season.claimed[row->level][lane], true))
          continue;
        me.Give(CommonMethod::ParseItemBase(rewards[lane]));
      }
    }
    return msg::SCGetCelebrationPersonPassReward{records()};
  });
  server.Answer([&](const msg::CSBuyCelebrationPersonPass& asked) {
    me.Give(CommonMethod::ParseItemBase(Needed(tableCelebrationPersonPassPayDao.GetById(asked.id)).reward));
    season.hasPass = true;
    season.bought.push_back(asked.id);
    return msg::SCBuyCelebrationPersonPass{season.level, season.exp, 1, season.bought};
  });
  server.Answer([&](const msg::CSBuyCelebrationPersonPassLev& asked) {
    const auto* pack = tableCelebrationPersonPassPayDao.GetById(asked.id);
    if (!pack || season.level >= 10) throw Refusal{"These levels are not for sale."};
    if (pack->isBuyRMB == 0) me.Take(CommonMethod::ParseItemBase(pack->buyCost));
    season.level = std::min(season.level + pack->passLev, 10);
    return msg::SCBuyCelebrationPersonPassLev{season.level, season.exp};
  });
  server.Answer([&](const msg::CSEnterCelebrationPersonTask&) {
    const auto group = [&](int type, std::string name, bool isOfToday) {
      msg::CelebrationPersonTaskGroup tasks{.taskGroupType = type, .taskGroupName = std::move(name)};
      for (const auto& [id, state] : season.tasks) {
        if (Season::IsOfToday(id) != isOfToday) continue;
        const auto task = season.Task(deeds, Needed(tableCelebrationPersonPassTaskDao.GetById(id)));
        tasks.tasks.push_back(msg::CelebrationPersonTask{id, task.state, task.reached});
      }
      return tasks;
    };
    return msg::SCEnterCelebrationPersonTask{bonus, {group(1, "Today", true), group(2, "This week", false)}};
  });
  server.Answer([&](const msg::CSGetCelebrationPersonPassTaskReward& asked) {
    const auto* row = &Needed(tableCelebrationPersonPassTaskDao.GetById(asked.taskId));
    if (season.Task(deeds, *row).state != Deeds::Done) throw Refusal{"That is not done yet."};
    season.tasks[asked.taskId] = Deeds::Paid;
    me.Give(CommonMethod::ParseItemBase(row->taskReward));
    season.Gain(static_cast<int>(std::lround(static_cast<float>(row->addExp) * (1 + bonus))));
    return msg::SCGetCelebrationPersonPassTaskReward{season.level, season.exp, asked.taskId};
  });
}

static void Days(GameServer& server, Season& season) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSEnterYearDailySignIn&) {
    return msg::SCEnterYearDailySignIn{3, {season.signedDays.begin(), season.signedDays.end()}};
  });
  server.Answer([&](const msg::CSYearDailySignIn& asked) {
    const auto* row = tableYearDailySignInDao.GetById(asked.curDay);
    if (!row || asked.curDay > 3 || !season.signedDays.insert(asked.curDay).second) throw Refusal{"Not on that day."};
    me.Give(CommonMethod::ParseItemBase(row->rewards));
    return msg::SCYearDailySignIn{asked.curDay, {season.signedDays.begin(), season.signedDays.end()}};
  });
  server.Answer([&](const msg::CSEnterYearFunActivity&) {
    return msg::SCEnterYearFunActivity{.type = 2, .questionId = 1, .isOver = season.isAnswered};
  });
  server.Answer([&](const msg::CSYearFunActivityQA& asked) {
    const auto* row = tableYearFunActivityQADao.GetById(asked.questionId);
    const bool isRight = row && row->answerValue.substr(size_t(2 * asked.answerIndex), 1) == "1";
    if (isRight && !std::exchange(season.isAnswered, true)) me.Give(CommonMethod::ParseItemBase(row->yesReward));
    return msg::SCYearFunActivityQA{asked.questionId, isRight};
  });
}

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& season = server.Keep(Past(server, Season{.won = {1},
                                                 .signedDays = {1},
                                                 .level = 3,
                                                 .exp = 40,
                                                 .claimed = {{1, {true}}},
                                                 .tasks = {{1, 1}, {2, 0}, {3, 2}, {11, 1}, {12, 0}}}),
                             ForHours(220));
  server.Answer([&](const msg::CSEnterCelebrationPerson&) {
    msg::SCEnterCelebrationPerson told{.seasonId = 1, .startTime = InHours(-48), .endTime = server.EndOf(season)};
    for (int type = Activity::TRAIL; type <= Activity::NEW_TRAIL; ++type)
      told.activitys.push_back(msg::CelebrationPersonActivity{type, InHours(-48), server.EndOf(season)});
    return told;
  });
  server.Answer([&](const msg::CSEnterCelebrationPersonTrail&) {
    return msg::SCEnterCelebrationPersonTrail{
        Stages<msg::CelebrationPersonTrailStage>(tableCelebrationPersonTrialStageDao, season.won)};
  });
  server.Answer([&](const msg::CSCelebrationPersonTrailFight& asked) {
    Fight<msg::SCCelebrationPersonTrailSettle>(server, season.won, tableCelebrationPersonTrialStageDao, asked.stageId,
                                               OwnSide(server));
    return msg::SCCelebrationPersonTrailFight{};
  });
  server.Answer([&](const msg::CSEnterCelebrationPersonNewTrail&) {
    return msg::SCEnterCelebrationPersonNewTrail{
        Stages<msg::CelebrationPersonNewTrailStage>(tableCelebrationPersonNewTrialStageDao, season.wonNew)};
  });
  server.Answer([&](const msg::CSCelebrationPersonNewTrailFight& asked) {
    const auto* row = tableCelebrationPersonNewTrialStageDao.GetById(asked.stageId);
    Fight<msg::SCCelebrationPersonNewTrailSettle>(server, season.wonNew, tableCelebrationPersonNewTrialStageDao,
                                                  asked.stageId, SideOfMode(server, row ? row->formationId : 0));
    return msg::SCCelebrationPersonNewTrailFight{};
  });
  server.Answer([&](const msg::CSEnterCelebrationPersonHeroTask&) {
    msg::SCEnterCelebrationPersonHeroTask told;
    for (const auto* row : tableCelebrationPersonHeroTaskDao)
      told.tasks.push_back(msg::CelebrationHeroTask{row->id, season.heroTasks.contains(row->id) ? 2 : 0});
    return told;
  });
  server.Answer([&](const msg::CSGetCelebrationPersonHeroTask& asked) {
    const auto* row = tableCelebrationPersonHeroTaskDao.GetById(asked.id);
    if (!row || !season.heroTasks.insert(asked.id).second) throw Refusal{"There is nothing left of that."};
    me.Give(CommonMethod::ParseItemBase(row->rewards));
    return msg::SCGetCelebrationPersonHeroTask{asked.id};
  });
  Pass(server, season);
  Days(server, season);
}};
}
