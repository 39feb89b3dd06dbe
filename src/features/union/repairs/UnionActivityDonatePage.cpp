/*
 * Runs the repair page on server replies: DoOpen subscribes and asks, and ShowRepairs fills the
 * two cards and, on the first reply, the bar with its chests. A card's click leads through HandIn
 * to Submit, which asks for the page data again and moves the bar and chests from its own reply. A
 * chest's click leads to Claim. The chests are shared through rewardPool, keyed by their marks.
 */
#include "features/union/repairs/UnionActivityDonatePage.h"

#include "features/rewards/ShowReceived.h"
#include "features/union/manor/UnionManor.h"
#include "scene/SceneUnion.h"
#include "tables/TableUnionRepairType.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<UnionActivityDonatePage> unionActivityDonatePageEntry{"UnionActivityDonatePage"};

void UnionActivityDonatePage::DoOpen() {
  QXPage::DoOpen();
  // An empty pool is the sign for ShowRepairs to build the bar, so a page opened again gets fresh
  // chests.
  rewardPool.clear();
  On(&UnionActivityDonatePage::ShowRepairs);
  Enter();
}

void UnionActivityDonatePage::ShowRepairs(const msg::SCEnterUnionRepair& reply) {
  if (reply.repairItems.empty()) return;
  if (rewardPool.empty()) BuildBar(reply);
  // A repair the reply doesn't list counts as 0 hand-ins.
  const auto timesOf = [&](int repairId) {
    const auto found = Find(reply.repairItems, &msg::UnionRepairItem::repairId, repairId);
    return found ? found->repairTimes : 0;
  };
  const auto types = tableUnionRepairTypeDao.CacheList();
  if (types.size() < 2) return;
  const Callback<void(int)> submit{this, &UnionActivityDonatePage::HandIn};
  // Rows are taken by position but counts by the ids 1 and 2, so the table must keep these two
  // rows first and in this order.
  normalItem->SetItem(*types[0], submit, timesOf(1));
  highItem->SetItem(*types[1], submit, timesOf(2));
  SetNPCState(normalItem->IsCanSubmit() || highItem->IsCanSubmit());
}

void UnionActivityDonatePage::BuildBar(const msg::SCEnterUnionRepair& reply) {
  auto rewards = reply.rewardItems;
  // Highest mark first, so that the first entry gives the length of the whole bar.
  std::ranges::sort(rewards, std::greater(), [](const auto& each) { return each->targetNum; });
  maxRepairNum = rewards.empty() ? 0 : rewards[0]->targetNum;
  SetRepairSlider(reply.curRepairNum);
  const Vec2 from = itemMinPos->rect->Anchored(), to = itemMaxPos->rect->Anchored();
  progressItem.Show(rewards, [&](UnionActivityProgressItem& chest, const auto& reward) {
    chest.SetItem(*reward, reply.curRepairNum, {this, &UnionActivityDonatePage::SendRepairReward});
    rewardPool[reward->targetNum] = chest;
    // A chest sits at its share of the highest mark: with marks 50, 100 and 200 the shares are
    // 0.25, 0.5 and 1, the last at itemMaxPos.
    const float share = maxRepairNum < 1 ? 0 : static_cast<float>(reward->targetNum) / static_cast<float>(maxRepairNum);
    chest.node.rect->SetAnchored(Lerp(from, to, share));
  });
}

// Needs maxRepairNum, which BuildBar sets beforehand. 150 of 200 gives the text 150/200 and the
// slider 0.75; a maximum below 1 gives 0 instead of a division by zero.
void UnionActivityDonatePage::SetRepairSlider(int cur) {
  progressLab = fmt::format("{}/{}", cur, maxRepairNum);
  slider = maxRepairNum < 1 ? 0 : static_cast<float>(cur) / static_cast<float>(maxRepairNum);
}

void UnionActivityDonatePage::SetNPCState(bool canSubmit) {
  // There is nothing to update when no union scene is at hand.
  if (SceneUnion* manor = UnionManor::GetUnionScene()) manor->SetRepairNPCState(canSubmit);
}

Routine UnionActivityDonatePage::Submit(int typeId) {
  const auto reply = co_await Ask(msg::CSBuyUnionRepair{.repairId = typeId});
  if (!reply) co_return;
  // The answer to this goes to ShowRepairs, which refreshes prices and counts; the pool is filled
  // by then, so the chests stay.
  Enter();
  SetRepairSlider(reply->curRepairNum);
  for (const auto& [target, chest] : rewardPool) chest->SetState(reply->curRepairNum);
  const auto* row = tableUnionRepairTypeDao.GetById(typeId);
  if (!row) co_return;
  ShowGain("Union_DinnerContribution", row->unionContribution);
  ShowGain("UADonate_repairNum", row->repairNum);
}

void UnionActivityDonatePage::ShowGain(const std::string& what, int count) {
  constexpr float seconds = 0.5f;
  // The words are captured by value because the queue may call this after ShowGain has returned.
  const auto write = [words = T("task_finished_reward", T(what), count)](Node& effect) {
    auto* label = effect.GetBelow<Text>(true);
    if (!label) return;
    label->SetText(words);
    // The width is measured after the text is set, and used for both sides.
    if (effect.rect) effect.rect->SetSize(Vec2::one * label->PreferredWidth());
  };
  UIEffectManager::PlayEffectQueue(UIEffectResId::EffectId_TaskRewardWord, nullptr, write,
                                   UIEffectQueueId::CHARACTOR_STAR, seconds);
}

Routine UnionActivityDonatePage::Claim(int targetNum) {
  const auto reply = co_await Ask(msg::CSGetUnionRepairReward{.targetNum = targetNum});
  if (!reply || !reply->rewardItems) co_return;
  // The chest is found by the mark in the reply, not by the one asked for; the rewards are shown
  // even if no chest matches.
  const auto chest = rewardPool.find(reply->rewardItems->targetNum);
  if (chest != rewardPool.end()) chest->second->SetGetState(*reply->rewardItems);
  ShowReceived(reply->rewardItems->rewards);
}
