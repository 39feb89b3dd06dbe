/*
 * Runs a pass with levels, three lanes of rewards and daily tasks. Finished tasks give experience,
 * experience raises the level, and each level pays once in every lane that is open. Beyond the
 * last level, experience piles up and pays again for each full share of it. Claiming changes the
 * pass and only returns the rewards, so the caller has to hand them over. What is still unclaimed
 * when the pass ends is sent to the player.
 */
#include <map>

#include "base/Find.h"
#include "local_servers/SampleReplies.h"
#include "local_servers/state/Deeds.h"
#include "local_servers/state/Memberships.h"
#include "local_servers/state/Ranking.h"
#include "local_servers/state/RedDots.h"
#include "local_servers/state/Rows.h"
#include "protocol/passes.h"
#include "protocol/system.h"
#include "queries/SVPassBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "tables/TableFestivalBattlePassLevel.h"
#include "tables/TableFestivalBattlePassTask.h"

namespace sample::festival_pass {
using Level = TableFestivalBattlePassLevel;

struct Pass {
  // exp is what is left towards the next level, not the sum of all experience.
  int level = 1, exp = 0;
  bool hasDiamonds = false, hasMoney = false;
  // By level, with one mark for each lane: free, diamonds and money, in the order that IsOpen
  // uses.
  std::map<int, std::array<bool, 3>> claimed{};
  // Only paid tasks are stored; the other states are worked out from the deeds each time.
  std::map<int, int> taskStates{};
  int day = Deeds::Today();     // whose tasks these are
  std::array<int, 3> shares{};  // beyond the last level, that were claimed

  // The row with LoopReward 1 stands for the rewards beyond the end, so it is no level to be
  // reached. Without other rows the result is 0.
  static int LastLevel() {
    int last = 0;
    for (const Level* row : tableFestivalBattlePassLevelDao)
      if (row->LoopReward != 1) last = std::max<int>(last, row->passLevel);
    return last;
  }
  bool IsOpen(int lane) const { return lane == 0 || (lane == 1 ? hasDiamonds : hasMoney); }
  int Shares() const {
    const Level* beyond = Find(tableFestivalBattlePassLevelDao, &Level::LoopReward, 1);
    // Counts full shares only, and only at the last level. If a share needs 100, then 250
    // experience makes two. The test for more than zero also guards the division.
    return beyond && beyond->needExperience > 0 && level == LastLevel() ? exp / beyond->needExperience : 0;
  }
  void Gain(int points) {
    exp += points;
    // One gain can raise several levels. If the next two need 100 each, 30 and a gain of 180 lead
    // two levels up and leave 10. At the last level nothing more is subtracted, which is what
    // Shares counts on.
    for (const int last = LastLevel(); level < last;) {
      const Level* next = Find(tableFestivalBattlePassLevelDao, &Level::passLevel, level + 1);
      if (!next || exp < next->needExperience) return;
      exp -= next->needExperience;
      ++level;
    }
  }

  // Gives 2 for claimed, 1 for ready to claim and 0 for closed. Claimed is tested first, so it
  // holds whatever the lane and level say.
  int State(int of, int lane) const {
    const auto taken = claimed.find(of);
    if (taken != claimed.end() && taken->second[lane]) return 2;
    return IsOpen(lane) && of <= level ? 1 : 0;
  }
  auto Levels() const {
    std::vector<msg::Ref<msg::FestivalPassLevelItem>> items;
    for (const Level* row : tableFestivalBattlePassLevelDao) {
      const int of = row->passLevel;
      if (row->LoopReward != 1)
        items.push_back(msg::FestivalPassLevelItem{row->id, of, State(of, 0), State(of, 1), State(of, 2)});
    }
    return items;
  }
  // How often a lane of a level pays now. Beyond the last level it does for each share of experience.
  int Take(const Level& row, int lane) {
    // Pays the shares reached since the last claim and remembers the new total: with five reached
    // and two claimed it pays three. A closed lane remembers nothing, so its shares are still due
    // once it opens.
    if (row.LoopReward == 1) return IsOpen(lane) ? Shares() - std::exchange(shares[lane], Shares()) : 0;
    // The assignment marks the lane as claimed and its value, true, counts as one payment.
    return State(row.passLevel, lane) == 1 ? claimed[row.passLevel][lane] = true : 0;
  }
  Things Claim(int of) {
    Things all;
    const Level* row = Find(tableFestivalBattlePassLevelDao, &Level::passLevel, of);
    if (!row) return all;
    // The order has to match the lanes, as the same index picks the reward here and the lane in
    // Take.
    const std::string_view rewards[] = {row->levelReward, row->diamondLevelReward, row->moneyLevelReward};
    for (int lane = 0; lane < 3; ++lane) {
      const int times = Take(*row, lane);
      for (const auto& reward : CommonMethod::ParseItemBase(times > 0 ? rewards[lane] : "")) {
        // Three shares of a reward of 20 pay 60; an ordinary level multiplies by one.
        reward->num *= times;
        all.push_back(reward);
      }
    }
    return all;
  }
  // Goes through the row beyond the last level as well, so the shares are claimed along with the
  // levels.
  Things ClaimAll() {
    Things all;
    for (const Level* row : tableFestivalBattlePassLevelDao)
      std::ranges::copy(Claim(row->passLevel), std::back_inserter(all));
    return all;
  }

  Deeds::Task Task(const Deeds& deeds, const TableFestivalBattlePassTask& row) const {
    const auto state = taskStates.find(row.id);
    // A paid task is passed on as paid and anything else as open, and TaskOf then judges the deeds
    // for the day of the pass.
    const bool isPaid = state != taskStates.end() && state->second == Deeds::Paid;
    return deeds.TaskOf(isPaid ? Deeds::Paid : Deeds::Open, row.targetId, row.needTimes, day);
  }
  auto Tasks(const Deeds& deeds) const {
    std::vector<msg::Ref<msg::FestivalPassTaskItem>> items;
    for (const auto* row : tableFestivalBattlePassTaskDao) {
      const auto task = Task(deeds, *row);
      items.push_back(msg::FestivalPassTaskItem{row->id, task.reached, task.state});
    }
    return items;
  }
};

static void ServeLevels(GameServer& server, Pass& pass) {
  auto& me = PlayerOf(server);
  server.Answer([&](const msg::CSFestivalPassLevelReward& asked) {
    // The lanes are marked as claimed at this point, so the same rewards must reach the player
    // below. Nothing was marked if the list is empty because the level is unknown, closed or
    // already claimed.
    const auto rewards = pass.Claim(asked.level);
    if (rewards.empty()) throw Refusal{"That level has nothing for you."};
    return msg::SCFestivalPassLevelReward{me.Give(rewards), pass.Levels(), pass.exp};
  });
  server.Answer([&](const msg::CSFestivalPassLevelRewardOneKey&) {
    return msg::SCFestivalPassLevelRewardOneKey{me.Give(pass.ClaimAll()), pass.Levels()};
  });
  server.Answer([&](const msg::CSFestivalPassBuyPass& asked) {
    const bool isMoney = asked.festivalPassType == msg::FestivalPassType::RMB;
    const int price = Needed(SVPassBlo::GetPayConf(1, asked.festivalPassType)).price;
    // exchange opens the lane and returns what it was before, so a second purchase is refused
    // before anything is charged.
    if (std::exchange(isMoney ? pass.hasMoney : pass.hasDiamonds, true)) throw Refusal{"That lane is yours already."};
    if (isMoney) {
      NotePayment(server, price);
    } else {
      me.Take(Money(msg::ItemBaseType::DIAMOND, price));
    }
    return msg::SCFestivalPassBuyPass{pass.level, pass.exp, asked.festivalPassType, true, pass.Levels()};
  });
  server.Answer([&](const msg::CSFestivalPassBuyLevel& asked) {
    // Only levels above the present one can be bought, up to the last ordinary one.
    if (asked.toLevel <= pass.level || asked.toLevel > Pass::LastLevel())
      throw Refusal{"These levels are not for sale."};
    auto price = CommonMethod::ParseItemBaseOne(TableConfig::PayLevelSpend);
    // The price is for one level, so going from 4 to 7 costs three times as much. The experience
    // stays as it is.
    price.num *= asked.toLevel - pass.level;
    me.Take(price);
    pass.level = asked.toLevel;
    return msg::SCFestivalPassBuyLevel{pass.level, pass.exp, pass.Levels()};
  });
}

static void ServeTasks(GameServer& server, Pass& pass) {
  const auto& deeds = server.Shared<Deeds>();
  server.EachDay([&] {
    // The marks and the day change together, because the marks belong to the tasks of that day.
    pass.taskStates.clear();
    pass.day = Deeds::Today();
  });
  server.Answer([&](const msg::CSFestivalPassTaskReward& asked) {
    const auto& task = Needed(tableFestivalBattlePassTaskDao.GetById(asked.taskId));
    if (pass.Task(deeds, task).state != Deeds::Done) throw Refusal{"That is not done yet."};
    // Marked before the reply is built, so that its task list already shows this one as paid.
    pass.taskStates[asked.taskId] = Deeds::Paid;
    pass.Gain(task.exp);
    return msg::SCFestivalPassTaskReward{pass.level, pass.exp, pass.Tasks(deeds)};
  });
}

static void LightDots(GameServer& server, const Pass& pass) {
  auto& dots = server.Shared<RedDots>().of;
  dots[msg::RedPointType::FESTIVAL_PASS_TASK] = [&] {
    const auto tasks = pass.Tasks(server.Shared<Deeds>());
    return static_cast<int>(All(tasks, &msg::FestivalPassTaskItem::state, int{Deeds::Done}).size());
  };
  // Claims on a copy, because ClaimAll would otherwise use up the rewards just by counting them.
  // The number is that of reward items, not of levels.
  dots[msg::RedPointType::FESTIVAL_PASS_LEVEL] = [&] { return static_cast<int>(Pass(pass).ClaimAll().size()); };
}

static SampleReplies entry{[](GameServer& server) {
  // Only the free lane of level 1 is claimed. The free lane of levels 2 to 4 is therefore ready,
  // and the paid lanes are closed.
  const Pass begun{.level = 4, .exp = 30, .claimed = {{1, {true}}}, .taskStates = {{4, Deeds::Paid}}};
  auto& pass = server.Keep(Past(server, begun), ForDays(9));
  // ClaimAll runs when the pass ends, so it covers just the lanes that are open by then.
  server.WhenOver(pass, [&] { SendRest(server, "The festival pass", pass.ClaimAll()); });
  server.Show([&](const msg::CSEnterFestivalPass&) {
    return msg::SCEnterFestivalPass{.festivalPassId = 1,
                                    .currLevel = pass.level,
                                    .currExp = pass.exp,
                                    .currencyUnlock = pass.hasDiamonds,
                                    .rmbUnlock = pass.hasMoney,
                                    .levelItems = pass.Levels(),
                                    .taskItems = pass.Tasks(server.Shared<Deeds>()),
                                    .endTime = server.EndOf(pass),
                                    .freeLoopRewardNum = pass.shares[0],
                                    .currencyLoopRewardNum = pass.shares[1],
                                    .rmbLoopRewardNum = pass.shares[2]};
  });
  ServeLevels(server, pass);
  ServeTasks(server, pass);
  LightDots(server, pass);
}};
}
