#include <map>

#include "local_servers/SampleDeeds.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/SampleRows.h"
#include "protocol/passes.h"
#include "protocol/system.h"
#include "queries/SVPassBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableFestivalBattlePassLevel.h"
#include "tables/TableFestivalBattlePassTask.h"

namespace sample::festival_pass {
struct Pass {
  int level = 1, exp = 0;
  bool hasDiamonds = false, hasMoney = false;
  std::map<int, std::array<bool, 3>> claimed{};
  std::map<int, int> taskStates{};
  int began = Deeds::Today();

  int State(int of, int lane) const {
    const bool isOpen = lane == 0 || (lane == 1 ? hasDiamonds : hasMoney);
    const auto taken = claimed.find(of);
    if (taken != claimed.end() && taken->second[lane]) return 2;
    return isOpen && of <= level ? 1 : 0;
  }
  auto Levels() const {
    std::vector<msg::Ref<msg::FestivalPassLevelItem>> items;
    for (const auto* row : tableFestivalBattlePassLevelDao) {
      const int of = row->passLevel;
      if (row->LoopReward != 1)
        items.push_back(msg::FestivalPassLevelItem{row->id, of, State(of, 0), State(of, 1), State(of, 2)});
    }
    return items;
  }
  Deeds::Task Task(const Deeds& deeds, const TableFestivalBattlePassTask& row) const {
    const auto state = taskStates.find(row.id);
    const bool isPaid = state != taskStates.end() && state->second == Deeds::Paid;
    return deeds.TaskOf(isPaid ? Deeds::Paid : Deeds::Open, row.targetId, row.needTimes, began);
  }
  auto Tasks(const Deeds& deeds) const {
    std::vector<msg::Ref<msg::FestivalPassTaskItem>> items;
    for (const auto* row : tableFestivalBattlePassTaskDao) {
      const auto task = Task(deeds, *row);
      items.push_back(msg::FestivalPassTaskItem{row->id, task.reached, task.state});
    }
    return items;
  }
  Things Claim(int of) {
    Things all;
    for (const auto* row : tableFestivalBattlePassLevelDao) {
      const std::string_view rewards[] = {row->levelReward, row->diamondLevelReward, row->moneyLevelReward};
      for (int lane = 0; lane < 3 && row->passLevel == of; ++lane) {
        if (State(of, lane) != 1) continue;
        claimed[of][lane] = true;
        std::ranges::copy(CommonMethod::ParseItemBase(rewards[lane]), std::back_inserter(all));
      }
    }
    return all;
  }
};

static SampleReplies entry{[](GameServer& server) {
  auto& me = PlayerOf(server);
  auto& pass =
      server.Keep(Past(server, Pass{.level = 4, .exp = 30, .claimed = {{1, {true}}}, .taskStates = {{4, Deeds::Paid}}}),
                  ForHours(220));
  const auto& deeds = server.Shared<Deeds>();
  server.Answer([&](const msg::CSEnterFestivalPass&) {
    return msg::SCEnterFestivalPass{.festivalPassId = 1,
                                    .currLevel = pass.level,
                                    .currExp = pass.exp,
                                    .currencyUnlock = pass.hasDiamonds,
                                    .rmbUnlock = pass.hasMoney,
                                    .levelItems = pass.Levels(),
                                    .taskItems = pass.Tasks(deeds),
                                    .endTime = server.EndOf(pass)};
  });
  server.Answer([&](const msg::CSFestivalPassLevelReward& asked) {
    const auto rewards = pass.Claim(asked.level);
    if (rewards.empty()) throw Refusal{"That level has nothing for you."};
    return msg::SCFestivalPassLevelReward{me.Give(rewards), pass.Levels(), pass.exp};
  });
  server.Answer([&](const msg::CSFestivalPassLevelRewardOneKey&) {
    Things all;
    for (int level = 1; level <= pass.level; ++level) std::ranges::copy(pass.Claim(level), std::back_inserter(all));
    return msg::SCFestivalPassLevelRewardOneKey{me.Give(all), pass.Levels()};
  });
  server.Answer([&](const msg::CSFestivalPassBuyPass& asked) {
    const bool isMoney = asked.festivalPassType == msg::FestivalPassType::RMB;
    if (!isMoney)
      me.Take(Money(msg::ItemBaseType::DIAMOND, Needed(SVPassBlo::GetPayConf(1, asked.festivalPassType)).price));
    (isMoney ? pass.hasMoney : pass.hasDiamonds) = true;
    return msg::SCFestivalPassBuyPass{pass.level, pass.exp, asked.festivalPassType, true, pass.Levels()};
  });
  server.Answer([&](const msg::CSFestivalPassBuyLevel& asked) {
    if (asked.toLevel <= pass.level || asked.toLevel > 12) throw Refusal{"These levels are not for sale."};
    auto price = CommonMethod::ParseItemBaseOne(TableConfig::PayLevelSpend);
    price.num *= asked.toLevel - pass.level;
    me.Take(price);
    pass.level = asked.toLevel;
    server.PushAfterReply(
        msg::SCRedPoingList{{msg::RedPointInfo{.type = msg::RedPointType::FESTIVAL_PASS_LEVEL, .num = 1}}});
    return msg::SCFestivalPassBuyLevel{pass.level, pass.exp, pass.Levels()};
  });
  server.Answer([&](const msg::CSFestivalPassTaskReward& asked) {
    const auto& task = Needed(tableFestivalBattlePassTaskDao.GetById(asked.taskId));
    if (pass.Task(deeds, task).state != Deeds::Done) throw Refusal{"That is not done yet."};
    pass.taskStates[asked.taskId] = Deeds::Paid;
    pass.exp += task.exp;
    for (; pass.exp >= 100 && pass.level < 12; pass.exp -= 100) ++pass.level;
    return msg::SCFestivalPassTaskReward{pass.level, pass.exp, pass.Tasks(deeds)};
  });
}};
}
