/*
 * Keeps the server's last word on the pass and derives from it what the page shows: the state of
 * each reward, the progress towards the next level and the packs on offer. Progress and claims
 * change the kept reply in place, so Track and Offers give new results when they are called again.
 * The level table is looked up by level as its id.
 */
#include "features/festivals/person/pass/PersonCarnivalPass.h"

#include "base/Find.h"
#include "tables/TableCelebrationPersonPassLev.h"
#include "tables/TableCelebrationPersonPassPay.h"

using Record = msg::CelebrationPersonPassReward;

// The number of rows stands for the highest level, which holds as long as levels run from 1
// without gaps.
int PersonCarnivalPass::TopLevel() { return static_cast<int>(std::ranges::distance(tableCelebrationPersonPassLevDao)); }

void PersonCarnivalPass::SetProgress(int level, int exp) {
  info.curLev = level;
  info.curExp = exp;
}

ItemList PersonCarnivalPass::Claimed(const msg::SCGetCelebrationPersonPassReward& reply) {
  ItemList items;
  const auto take = [&](std::string_view reward) {
    std::ranges::copy(CommonMethod::ParseItemBase(reward), std::back_inserter(items));
  };
  for (const auto& changed : reply.rewards) {
    const auto* row = tableCelebrationPersonPassLevDao.GetById(changed->lev);
    if (!row) continue;
    auto kept = Find(info.rewards, &Record::lev, int{changed->lev});
    if (!kept) kept = info.rewards.emplace_back(Record{.lev = changed->lev});
    // Compared before the flags are overwritten, so only what changed is handed out: with the
    // ordinary reward already taken, a reply that has both flags set adds just the pass reward,
    // and the same reply again adds nothing.
    if (changed->isGetOrdinary != kept->isGetOrdinary) take(row->reward);
    if (changed->isGetHigh != kept->isGetHigh) take(row->passReward);
    kept->isGetOrdinary = changed->isGetOrdinary;
    kept->isGetHigh = changed->isGetHigh;
  }
  return items;
}

bool PersonCarnivalPass::IsMaxLevel() const { return info.curLev >= TopLevel(); }

int PersonCarnivalPass::TargetExp() const {
  const auto* next = tableCelebrationPersonPassLevDao.GetById(info.curLev + 1);
  // There is no next row at the top level, so its own row serves as the target; without either row
  // the target is 0.
  if (!next) next = tableCelebrationPersonPassLevDao.GetById(info.curLev);
  return FieldOr(next, &TableCelebrationPersonPassLev::upLevelExp, 0);
}

int PersonCarnivalPass::ShownExp() const {
  return IsMaxLevel() ? std::min(int{info.curExp}, TargetExp()) : int{info.curExp};
}

RewardState PersonCarnivalPass::StateOf(int level, Lane lane) const {
  if (info.curLev < level) return RewardState::Locked;
  const auto record = Find(info.rewards, &Record::lev, level);
  // No record for a reached level means that nothing was taken. Whether the high pass is bought
  // plays no part here; Track passes that on as a separate flag.
  const bool isTaken = record && (lane == High ? record->isGetHigh : record->isGetOrdinary) == 1;
  return isTaken ? RewardState::Taken : RewardState::Ready;
}

std::vector<TrackLevel> PersonCarnivalPass::Track() const {
  std::vector<TrackLevel> levels;
  for (const auto* row : tableCelebrationPersonPassLevDao) {
    // A target of 0 is kept out of the division. At level 3 with 40 of 100 experience, levels 1 to
    // 3 are filled, level 4 gets 0.4 and later ones 0.
    const float way = TargetExp() > 0 ? Clamp01(static_cast<float>(info.curExp) / static_cast<float>(TargetExp())) : 0;
    levels.push_back(
        {.level = row->level,
         .title = fmt::format("Lv.{}", row->level),
         .lanes = {{CommonMethod::ParseItemBase(row->reward), StateOf(row->level, Ordinary)},
                   {CommonMethod::ParseItemBase(row->passReward), StateOf(row->level, High), !HasHighPass()}},
         .isImportant = row->isSpecialReward == 1,
         .reached = row->level <= info.curLev       ? 1
                    : row->level == info.curLev + 1 ? way
                                                    : 0});
  }
  return levels;
}

// Who has the pass may be offered what only buyers of an earlier one get.
std::vector<int> PersonCarnivalPass::Offers() const {
  std::vector<int> ids;
  for (const auto* row : tableCelebrationPersonPassPayDao) {
    if (row->paymentType != "CelebrationPersonPass") continue;
    // Without the pass, first purchases are offered. With it, a row needs isFirstBuy 0 and its
    // secendBuyPreId among the ids already bought.
    const bool isOffered = HasHighPass()
                               ? row->isFirstBuy == 0 && std::ranges::count(info.haveBuyIds, row->secendBuyPreId)
                               : row->isFirstBuy == 1;
    if (isOffered) ids.push_back(row->id);
  }
  return ids;
}
