/*
 * Shows how far reputation has come in the current scene and places the reward chests along the
 * bar by the reputation each one needs. Refresh works it all out anew from ReputationManager; a
 * click on a chest then either claims its reward or shows its tip. Without info the text reads 0/0
 * and no chest is shown.
 */
#include "features/tasks/pages/crusade/TasksPageReputationUI.h"

#include "common/PageShortcuts.h"
#include "features/tasks/ReputationManager.h"
#include "ui/shared_pages/ExplainType.h"
#include "ui/tweens/TweenOf.h"

static Class<TasksPageReputationUI> tasksPageReputationUIEntry{"TasksPageReputationUI"};

void TasksPageReputationUI::Refresh() {
  const auto info = ReputationManager::Instance().GetReputationInfoOfCurrentScene();
  // Reputation above the maximum is cut to it, so 1200 of 1000 reads 1000/1000.
  const int most = info ? int{info->maxReputation} : 0, shown = info ? std::min(int{info->reputation}, most) : 0;
  // A maximum below 1 gives 0 and avoids a division by zero; 250 of 1000 gives 0.25.
  const auto partOf = [most](int value) {
    return most < 1 ? 0 : Clamp01(static_cast<float>(value) / static_cast<float>(most));
  };
  reputationProgressText = fmt::format("{}/{}", shown, most);
  reputationProgressBar = partOf(shown);

  const auto rewards =
      info ? ReputationManager::GetReputationRewardListOfCurrentScene() : Rows<TableReputationReward>();
  const Vec3 from = PlaceOf(*itemMinPos, false), to = PlaceOf(*itemMaxPos, false);
  rewardItem.Show(rewards, [&](TasksPageReputationRewardItem& item, const TableReputationReward* reward) {
    item.SetData(*reward);
    item.clicked = {this, &TasksPageReputationUI::OnRewardButtonClick};
    // The same scale as the bar: a chest for 500 of 1000 stands halfway between the two end nodes.
    SetPlace(item.node, false, Mix(from, to, partOf(reward->reputation)));
  });
}

void TasksPageReputationUI::SetItemTipEnable(const TasksPageReputationRewardItem* item) {
  // Each shown chest is set, so at most the given one keeps its tip, and nullptr hides them all.
  for (const auto& each : rewardItem.Shown()) each->SetTipEnable(each.Get() == item);
}

void TasksPageReputationUI::OnRewardButtonClick(TasksPageReputationRewardItem& item) {
  if (!ReputationManager::Instance().GetReputationInfoOfCurrentScene()) return;
  // A reward that can't be claimed yet only shows its tip, and nothing is sent.
  if (!ReputationManager::Instance().CanGetReputationReward(item.Reward()->id)) return SetItemTipEnable(&item);
  HideRewardTips();
  ReputationManager::SendGetReputationReward(item.Reward()->id);
}

void TasksPageReputationUI::OnExplainButtonClick() { CommonMethod::OpenExplainPage(ExplainType::Reputation); }
