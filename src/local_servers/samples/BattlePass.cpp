#include <set>

#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Memberships.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/RedDots.h"
#include "protocol/passes.h"
#include "protocol/system.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableNavigationPassActive.h"
#include "tables/TableNavigationPassLevel.h"
#include "tables/TableNavigationPassTask.h"

namespace sample::battle_pass {
struct Pass {
  int level = 1, exp = 0, type = 0, active = 0, weekExp = 0, bought = 0;
  std::set<int> low{}, high{}, chests{}, tasks{};  // what was claimed
  int weekBegan = Deeds::Today();

  int LowState(int of) const { return of > level ? 0 : low.contains(of) ? 2 : 1; }
  int HighState(int of) const { return of > level || type == 0 ? 0 : high.contains(of) ? 2 : 1; }
  const TableNavigationPassLevel* Row(int of) const {
    for (const auto* row : tableNavigationPassLevelDao)
      if (row->level == of) return row;
    return nullptr;
  }
  void Gain(int points) {
    exp += points;
    for (const auto* row = Row(level); row && row->upLevelExp > 0 && exp >= row->upLevelExp; row = Row(level)) {
      exp -= row->upLevelExp;
      ++level;
    }
  }
  int PointsTo(int wanted) const {
    int missing = -exp;
    for (const auto* row = Row(level); row && row->level < wanted; row = Row(row->level + 1))
      missing += row->upLevelExp;
    return missing;
  }
  Things Claim(int of) {
    Things all;
    const auto* row = Row(of);
    const auto add = [&](int state, std::string_view reward, std::set<int>& claimed) {
      if (!row || state != 1) return;
      claimed.insert(of);
      std::ranges::copy(CommonMethod::ParseItemBase(reward), std::back_inserter(all));
    };
    add(LowState(of), row ? row->lowAward : "", low);
    add(HighState(of), row ? row->highAward : "", high);
    return all;
  }
  Things ClaimAll() {
    Things all;
    for (int of = 1; of <= level; ++of) std::ranges::copy(Claim(of), std::back_inserter(all));
    return all;
  }
  auto Levels() const {
    std::vector<msg::Ref<msg::NavigationPassLevelItem>> items;
    for (const auto* row : tableNavigationPassLevelDao)
      items.push_back(msg::NavigationPassLevelItem{row->id, row->level, LowState(row->level), HighState(row->level)});
    return items;
  }
  auto Chests() const {
    std::vector<msg::Ref<msg::NavigationPassActiveItem>> items;
    for (const auto* row : tableNavigationPassActiveDao)
      items.push_back(msg::NavigationPassActiveItem{row->id, chests.contains(row->id) ? 2 : active >= row->needExp});
    return items;
  }
  // Nobody claims what a week's task brings.
  void Follow(const Deeds& deeds) {
    for (const auto* row : tableNavigationPassTaskDao) {
      if (IsOfToday(*row) || Task(deeds, *row).state != Deeds::Done) continue;
      tasks.insert(row->id);
      const int points = std::clamp<int>(TableConfig::npWeekTaskExpLimit - weekExp, 0, row->exp);
      weekExp += points;
      Gain(points);
    }
  }
  static bool IsOfToday(const TableNavigationPassTask& row) { return row.type == 0; }
  Deeds::Task Task(const Deeds& deeds, const TableNavigationPassTask& row) const {
    return deeds.TaskOf(tasks.contains(row.id) ? Deeds::Paid : Deeds::Open, row.targetId, row.needTimes,
                        IsOfToday(row) ? Deeds::Today() : weekBegan);
  }
  auto Tasks(const Deeds& deeds) const {
    std::vector<msg::Ref<msg::NavigationPassTaskItem>> items;
    for (const auto* row : tableNavigationPassTaskDao) {
      const auto task = Task(deeds, *row);
      items.push_back(msg::NavigationPassTaskItem{.id = row->id,
                                                  .taskType = row->taskType,
                                                  .progress = task.reached,
                                                  .state = task.state,
                                                  .playerExp = row->playerExp});
    }
    return items;
  }
  void BeginTheDay() {
    active = 0;
    chests.clear();
    const bool isNewWeek = Deeds::Today() - weekBegan >= 7;
    if (isNewWeek) weekBegan = Deeds::Today(), weekExp = 0;
    std::erase_if(tasks, [&](int id) {
      const auto* row = tableNavigationPassTaskDao.GetById(id);
      return !row || isNewWeek || IsOfToday(*row);
    });
  }
};

constexpr int levelsForSale = 10;

static void ServeLevels(GameServer& server, Pass& pass) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSGetLevelReward& asked) {
    const auto rewards = pass.Claim(asked.level);
    if (rewards.empty()) throw Refusal{"That level has nothing for you."};
    return msg::SCGetLevelReward{me.Give(rewards), pass.Levels()};
  });
  server.Answer([&](const msg::CSGetLevelRewardOneKey&) {
    return msg::SCGetLevelRewardOneKey{me.Give(pass.ClaimAll()), pass.Levels()};
  });
  server.Answer([&](const msg::CSBuyPass& asked) {
    enum { Captains = 1, Admirals };
    if (asked.type <= pass.type || asked.type > Admirals) throw Refusal{"You hold that pass already."};
    NotePayment(server, asked.type == Captains ? TableConfig::NavigationPassType1Cost
                        : pass.type == 0       ? TableConfig::NavigationPassType2DiscountCost
                                               : TableConfig::NavigationPassType2CompCost);
    pass.type = asked.type;
    const Things pack =
        pass.type == Admirals ? CommonMethod::ParseItemBase(TableConfig::NavigationPassPackItems) : Things();
    return msg::SCBuyPass{pass.level, pass.exp, pass.type, pass.Levels(), me.Give(pack)};
  });
  server.Answer([&](const msg::CSBuyLevel& asked) {
    const int count = asked.buyNum - pass.level;
    if (count <= 0 || count > levelsForSale - pass.bought) throw Refusal{"These levels are not for sale."};
    me.Take(Money(msg::ItemBaseType::DIAMOND,
                  pass.PointsTo(asked.buyNum) / std::max(TableConfig::NavigationPassExpExchange, 1)));
    pass.bought += count;
    pass.level = asked.buyNum;
    pass.exp = 0;
    return msg::SCBuyLevel{pass.level, pass.exp, pass.Levels(), levelsForSale - pass.bought};
  });
}

static void ServeTasks(GameServer& server, Pass& pass) {
  auto& me = PlayerOf(server);
  const auto& deeds = server.Shared<Deeds>();
  server.Answer([&](const msg::CSGetTaskReward& asked) {
    for (const auto* row : tableNavigationPassTaskDao) {
      if (row->taskType != asked.taskType || pass.Task(deeds, *row).state != Deeds::Done) continue;
      pass.tasks.insert(row->id);
      pass.Gain(row->exp);
      pass.active += row->active;
      if (row->playerExp > 0) me.Give(Money(msg::ItemBaseType::EXP, row->playerExp));
    }
    return msg::SCGetTaskReward{pass.level,    pass.exp,          pass.active, pass.Chests(),
                                pass.Levels(), pass.Tasks(deeds), pass.weekExp};
  });
  server.Answer([&](const msg::CSGetActiveReward& asked) {
    const auto* row = tableNavigationPassActiveDao.GetById(asked.id);
    if (!row || pass.active < row->needExp || !pass.chests.insert(asked.id).second) throw Refusal{"It stays shut."};
    return msg::SCGetActiveReward{me.Give(CommonMethod::ParseItemBase(row->award)), pass.Chests()};
  });
}

static void LightDots(GameServer& server, Pass& pass) {
  auto& dots = server.Shared<RedDots>().of;
  dots[msg::RedPointType::NAVIGATION_PASS_DAILY_TASK] = [&] {
    pass.Follow(server.Shared<Deeds>());
    const auto tasks = pass.Tasks(server.Shared<Deeds>());
    return static_cast<int>(All(tasks, &msg::NavigationPassTaskItem::state, int{Deeds::Done}).size() +
                            All(pass.Chests(), &msg::NavigationPassActiveItem::state, 1).size());
  };
  dots[msg::RedPointType::NAVIGATION_PASS_LEVEL_REWARD] = [&] {
    return static_cast<int>(Pass(pass).ClaimAll().size());
  };
}

static SampleReplies entry{[](GameServer& server) {
  const Pass begun{.level = 6, .exp = 40, .active = 50, .weekExp = 150, .low = {1, 2, 3}, .chests = {1}, .tasks = {1}};
  auto& pass = server.Keep(Past(server, begun), ForDays(20));
  server.WhenOver(pass, [&] { SendRest(server, "The sea pass", pass.ClaimAll()); });
  server.EachDay([&] {
    if (server.DayOf(pass) == 1) pass.weekBegan = Deeds::Today();
    pass.BeginTheDay();
  });
  server.Answer([&](const msg::CSEnterNavigationPass&) {
    const auto& deeds = server.Shared<Deeds>();
    pass.Follow(deeds);
    return msg::SCEnterNavigationPass{.currLevel = pass.level,
                                      .currExp = pass.exp,
                                      .currType = pass.type,
                                      .currActive = pass.active,
                                      .activeItems = pass.Chests(),
                                      .levelItems = pass.Levels(),
                                      .taskItems = pass.Tasks(deeds),
                                      .endTime = server.EndOf(pass),
                                      .weekTaskExpProcess = pass.weekExp,
                                      .remainBuyLevel = levelsForSale - pass.bought,
                                      .openShop = 1};
  });
  ServeLevels(server, pass);
  ServeTasks(server, pass);
  LightDots(server, pass);
}};
}
