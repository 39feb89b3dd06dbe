/*
 * Keeps the state of a festival pass: levels with three reward lanes, and tasks, built from the
 * tables and then overlaid with what the server sends. Enter has to call InitData first, because
 * SetStates and SetTasks only update entries that exist, and SetProgress goes on from the states
 * already set. One level can be a loop that pays again for each further share of experience;
 * loopGetTimes counts the shares taken in each lane. The remaining methods turn this state into
 * what is shown.
 */
#include "features/passes/festival_pass/FestivalPass.h"

#include "queries/SVPassBlo.h"
#include "tables/TableTextBlo.h"

void FestivalPass::InitData(int passId) {
  levels.clear();
  tasks.clear();
  // Cleared before the lookup, so that an unknown pass leaves an empty one and nothing of the pass
  // before.
  loopRewardLevel = loopLevelExp = buyMaxLevel = sessionId = 0;
  const auto* session = SVPassBlo::GetSessionConf(passId);
  if (!session) return;
  sessionId = session->sessionId;
  const auto rows = SVPassBlo::GetLevelConfs(sessionId);
  for (size_t i = 0; i < rows.size(); ++i) {
    const auto& row = *rows[i];
    // A level's needExp is the needExperience of the row after it, and the last row uses its own.
    // Rows with 0, 100 and 150 give 100, 150 and 150.
    levels.push_back(
        {.row = &row,
         .needExp = rows[std::min(i + 1, rows.size() - 1)]->needExperience,
         .rewards = {CommonMethod::ParseItemBase(row.levelReward), CommonMethod::ParseItemBase(row.diamondLevelReward),
                     CommonMethod::ParseItemBase(row.moneyLevelReward)}});
    if (row.LoopReward == 1) {
      loopRewardLevel = row.passLevel;
      loopLevelExp = row.needExperience;
    } else {
      // The loop level is left out, so this ends as the highest ordinary level.
      buyMaxLevel = std::max(buyMaxLevel, int{row.passLevel});
    }
  }
  for (const auto* row : SVPassBlo::GetTaskConfs(sessionId)) {
    tasks.push_back({.taskId = row->id,
                     .target = row->needTimes,
                     .title = std::string(row->descr),
                     .jumpId = row->targetId,
                     .picture = row->texture,
                     .points = T("BattlePassExp", row->exp)});
  }
}

void FestivalPass::Enter(const msg::SCEnterFestivalPass& reply) {
  // The lanes are free, currency and rmb, in the same order as the rewards and states. Both arrays
  // must be set before SetProgress, which reads them.
  unlocked = {true, reply.currencyUnlock, reply.rmbUnlock};
  loopGetTimes = {reply.freeLoopRewardNum, reply.currencyLoopRewardNum, reply.rmbLoopRewardNum};
  InitData(reply.festivalPassId);
  SetStates(reply.levelItems);
  SetProgress(reply.currLevel, reply.currExp);
  SetTasks(reply.taskItems);
}

void FestivalPass::SetStates(const Levels& items) {
  for (const auto& item : items) {
    // An item whose level is not in the tables is passed over.
    Level* level = Find(levels, [&](const Level& each) { return each.row->passLevel == item->level; });
    if (level)
      level->states = {StepRewards(item->freeState), StepRewards(item->currencyState), StepRewards(item->rmbState)};
  }
}

void FestivalPass::SetProgress(int level, int exp) {
  curLevel = level;
  curLevelExp = exp;
  for (Level& each : levels) {
    for (int lane = 0; lane < LaneCount; ++lane) {
      RewardState& state = each.states[lane];
      if (IsAtLoop() && each.row->passLevel == loopRewardLevel) {
        // The loop level is judged anew each time and can go back to Locked: with 3 shares reached
        // and 2 taken it is Ready, with all 3 taken it is Locked.
        const bool isReady = unlocked[lane] && LoopShares(exp) > loopGetTimes[lane];
        state = isReady ? RewardState::Ready : RewardState::Locked;
      } else if (each.row->passLevel <= level && state == RewardState::Locked && unlocked[lane]) {
        // Only a Locked reward moves on, so one that was taken is not offered again.
        state = RewardState::Ready;
      }
    }
  }
}

void FestivalPass::SetTasks(const std::vector<msg::Ref<msg::FestivalPassTaskItem>>& items) {
  for (const auto& item : items) {
    auto* task = Find(tasks, &CommonTaskItemData::taskId, int{item->id});
    if (!task) continue;
    task->state = item->state;
    task->progress = item->progress;
  }
}

void FestivalPass::NoteLoopTaken(int exp) {
  for (int lane = 0; lane < LaneCount; ++lane) {
    // Counts all shares reached so far as taken, but only in open lanes; a closed lane keeps its
    // old count. The states themselves follow with the next SetProgress.
    if (unlocked[lane]) loopGetTimes[lane] = LoopShares(exp);
  }
}

int FestivalPass::ShownExp() const {
  // At the loop the shares already filled are taken off: 250 points with 2 shares of 100 show as
  // 50.
  return IsAtLoop() ? curLevelExp - LoopShares(curLevelExp) * loopLevelExp : curLevelExp;
}

int FestivalPass::TargetExp() const {
  const Level* level = Find(levels, [this](const Level& each) { return each.row->passLevel == curLevel; });
  // Without an entry for the present level the target is 0, and Track then shows no progress.
  return level ? level->needExp : 0;
}

// The last level shows all shares that have not been claimed, and never less than one.
ItemList FestivalPass::RewardsOf(const Level& level, int lane) const {
  if (!IsAtLoop() || level.row->passLevel != loopRewardLevel) return level.rewards[lane];
  const int64_t shares = std::max(LoopShares(curLevelExp) - loopGetTimes[lane], 1);
  ItemList items;
  for (const auto& item : level.rewards[lane]) {
    // A copy, so that the level's own rewards keep the amount of a single share.
    msg::ItemBase all = *item;
    // Two open shares of 10 pieces show 20. The product is formed in 64 bits and held at
    // INT32_MAX, so that it fits back into an int.
    all.num = static_cast<int>(std::min<int64_t>(shares * item->num, INT32_MAX));
    items.push_back(all);
  }
  return items;
}

std::vector<TrackLevel> FestivalPass::Track() const {
  std::vector<TrackLevel> track;
  // The part of the way to the next level, given to the level after the present one: 30 of 120
  // makes 0.25. A target of 0 gives 0 without dividing.
  const float part = TargetExp() > 0 ? static_cast<float>(ShownExp()) / static_cast<float>(TargetExp()) : 0;
  for (const Level& level : levels) {
    const int number = level.row->passLevel;
    TrackLevel shown{.level = number,
                     .title = std::string(level.row->levelTitle),
                     .isImportant = level.row->isImportant == 1,
                     .reached = number <= curLevel       ? 1
                                : number == curLevel + 1 ? part
                                                         : 0};
    for (int lane = 0; lane < LaneCount; ++lane) shown.lanes.push_back({RewardsOf(level, lane), level.states[lane]});
    track.push_back(std::move(shown));
  }
  return track;
}

std::vector<CommonTaskItemData> FestivalPass::Tasks() const {
  auto sorted = tasks;
  // Works on a copy and is stable, so tasks of equal rank stay in the order of the tables.
  std::ranges::stable_sort(sorted, {}, [](const CommonTaskItemData& task) { return ReadyFirst(task.state); });
  return sorted;
}

bool FestivalPass::IsAnyTaskReady() const {
  return std::ranges::any_of(tasks, [](const CommonTaskItemData& task) { return task.state == StepRewards.ready; });
}

// What the levels above the present one, up to and including toLevel, give in the open lanes.
// Equal items are joined: 5 and 3 of the same type and id become one entry of 8.
ItemList FestivalPass::RewardsUpTo(int toLevel) const {
  ItemList sum;
  for (const Level& level : levels) {
    if (level.row->passLevel <= curLevel || level.row->passLevel > toLevel) continue;
    for (int lane = 0; lane < LaneCount; ++lane) {
      if (!unlocked[lane] || level.states[lane] == RewardState::Taken) continue;
      for (const auto& item : level.rewards[lane]) {
        const auto known = Find(sum, &msg::ItemBase::type, item->type, &msg::ItemBase::id, item->id);
        if (known) {
          known->num += item->num;
        } else {
          // A new item and not the level's own, since later matches add to its num and would
          // otherwise change the level's reward.
          sum.push_back(msg::ItemBase{.id = item->id, .type = item->type, .num = item->num});
        }
      }
    }
  }
  return sum;
}
