/*
 * Shows a reputation reward as a chest with a tip, a check mark and a notice while it can be
 * claimed. SetData asks ReputationManager for the state and sets each part from it; a click is
 * only passed on through the callback.
 */
#include "features/tasks/pages/crusade/TasksPageReputationRewardItem.h"

#include "base/Parse.h"
#include "data/common/Qualities.h"
#include "data/items/ItemLooks.h"
#include "features/tasks/ReputationManager.h"
#include "protocol/common.h"
#include "queries/TableItemBlo.h"
#include "queries/TableTitleBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"

static Class<TasksPageReputationRewardItem> tasksPageReputationRewardItemEntry{"TasksPageReputationRewardItem"};

void TasksPageReputationRewardItem::SetData(const TableReputationReward& reward) {
  const auto& reputation = ReputationManager::Instance();
  const bool canClaim = reputation.CanGetReputationReward(reward.id);
  _reputationReward = &reward;
  tipTitleText = std::string(reward.name);
  // A description in the table goes before a generated one.
  tipContentText = reward.desc.empty() ? GenerateTipContent(reward) : std::string(reward.desc);
  SetTipEnable(false);
  buttonScale->SetEnabled(canClaim);
  notGetRewardObj->SetActive(!canClaim);
  checkMark->SetActive(reputation.IsGotReputationReward(reward.id));
  SetNoticeEnable(canClaim);
}

void TasksPageReputationRewardItem::SetNoticeEnable(bool enable) {
  // A chest that already wobbles is left alone, so that a refresh does not make it jump. Switching
  // off always resets it, so that it comes to rest in its first position.
  if (rotationTweener->Enabled() != enable || !enable) {
    rotationTweener->ResetToBeginning();
    rotationTweener->SetEnabled(enable);
  }
  noticeEffectAnchor->SetActive(enable);
  // The effect is asked for once per item, the first time the notice is on; after that only its
  // anchor is switched. With enable false the flag is not touched.
  if (!enable || std::exchange(_noticeEffectRequested, true)) return;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Baoxiang_Tishi, noticeEffectAnchor);
}

void TasksPageReputationRewardItem::OnButtonClick() {
  if (_reputationReward) clicked(*this);
}

std::string TasksPageReputationRewardItem::GenerateTipContent(const TableReputationReward& reward) {
  // The values are those of reward.type: 1, 2 and 3. Another type gets an empty tip.
  enum Kind { FastSweep = 1, Items, Title };
  if (reward.type == FastSweep) return T("text_reputation_reward_content_fast_daily");
  if (reward.type == Title) {
    // Content that is no number is looked up as -1, and a title that is not found gives an empty
    // text.
    const auto* title = TableTitleBlo::GetTitleItem(text::Parse<int>(reward.content).value_or(-1));
    return title ? T("text_reputation_reward_content_title", title->titleName) : "";
  }
  std::string words;
  if (reward.type != Items) return words;
  for (const auto& item : CommonMethod::ParseItemBase(reward.content)) {
    const auto* row = TableItemBlo::GetTableItem(item->id);
    // An item without a table row is left out, and the others are still named.
    if (!row) continue;
    words += fmt::format("<color=#{}>{}</color>", CommonMethod::ParseItemQualityColor(row->quality),
                         CommonMethod::GetItemBaseName(item->id, item->type));
  }
  return words;
}
