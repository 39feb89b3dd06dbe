/*
 * Places a chest on the points bar and shows whether it can be claimed. A click only asks the
 * server; the chest changes when UpdateMarkState is called.
 */
#include "features/daily_voyage/ActiveRewardMark.h"

#include "base/Numbers.h"
#include "network/Talk.h"
#include "protocol/daily.h"
#include "tables/TableDailyActiveReward.h"

static Class<ActiveRewardMark> activeRewardMarkEntry{"ActiveRewardMark"};

void ActiveRewardMark::SetItem(int curActive, const TableDailyActiveReward& chest, int maxActive, bool isReceived) {
  this->curActive = curActive;
  needActive = chest.needActive;
  rewardId = chest.rewardId;
  hasReceived = isReceived;
  needValueText = needActive;
  // A chest at 30 points on a bar of 120 sits at 0.25 of its width.
  const float at = Clamp01(Ratio(needActive, maxActive));
  node.rect->SetAnchors({at, 0.5f}, {at, 0.5f});
  node.rect->SetAnchored({});
  ShowState();
}

void ActiveRewardMark::ShowState() {
  openedBox.SetActive(IsClaimable());
  closedBox.SetActive(!IsClaimable());
  tweener->SetEnabled(IsClaimable());
}

void ActiveRewardMark::GetActiveReward() {
  // The button also reacts while the chest is closed, so the condition is tested here.
  if (IsClaimable()) Ask(msg::CSGetDailyActiveReward{.rewardId = rewardId});
}

void ActiveRewardMark::UpdateMarkState() {
  hasReceived = true;
  ShowState();
  // Back to the start of the movement, or the chest would stay wherever the bobbing stopped.
  tweener->Sample(0, false);
}
