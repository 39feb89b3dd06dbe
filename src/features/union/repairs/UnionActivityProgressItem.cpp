/*
 * Drives one reward chest through its three states: not reached, ready to fetch, and fetched.
 * SetItem stores the mark and rewards, SetState compares the common count with the mark, and
 * SetGetState takes over the server's answer after a claim.
 */
#include "features/union/repairs/UnionActivityProgressItem.h"

#include "features/town/widgets/ViewTheRewardParams.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pages/PageManager.h"

static Class<UnionActivityProgressItem> unionActivityProgressItemEntry{"UnionActivityProgressItem"};

void UnionActivityProgressItem::SetItem(const msg::UnionRepairRewardItem& item, int currRepairNum,
                                        Callback<void(int)> onClick) {
  targetNum = item.targetNum;
  target = targetNum;
  list = item.rewards;
  click = std::move(onClick);
  isGet = item.isGet == 1;
  SetState(currRepairNum);
}

void UnionActivityProgressItem::SetState(int currRepairNum) {
  const bool isReached = currRepairNum >= targetNum;
  isCanGet = isReached && !isGet;
  reachGetted.SetActive(isGet);
  reachNotGet.SetActive(isCanGet);
  // A fetched chest shows this node as well as reachGetted.
  notReached.SetActive(!isReached || isGet);
  SetNoticeEnable(isCanGet);
}

void UnionActivityProgressItem::SetGetState(const msg::UnionRepairRewardItem& item) {
  isGet = item.isGet == 1;
  // Passing the chest's own mark makes it count as reached, so isGet alone decides the look.
  SetState(targetNum);
}

void UnionActivityProgressItem::SetNoticeEnable(bool enable) {
  noticeEffectAnchor.SetActive(enable);
  // Rewound only when starting from rest, so a repeated SetState doesn't make a running swing
  // jump.
  if (enable && !rotationTweener->Enabled()) rotationTweener->ResetToBeginning();
  rotationTweener->SetEnabled(enable);
  // The exchange runs only when enabling, so the effect is requested once and later calls just
  // show or hide its anchor.
  if (!enable || std::exchange(_noticeEffectRequested, true)) return;
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Baoxiang_Tishi, noticeEffectAnchor);
}

void UnionActivityProgressItem::Click() {
  if (isCanGet) {
    click(targetNum);
  } else {
    OpenPage("ViewTheReward", ViewTheRewardParams{.items = list, .normalPanel = true});
  }
}
