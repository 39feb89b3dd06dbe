/*
 * Shows the score rewards of the limit challenge and lets the player claim them. On being enabled
 * the panel subscribes to the change event and fills its list from LimitChallengeData; a claim
 * goes back to that same object by reward id, and the list is built anew when the event fires.
 */
#include "features/challenges/limit/UIBF2RewardsPanel.h"

#include "base/Numbers.h"
#include "features/challenges/Events.h"
#include "framework/events/EventManager.h"
#include "tables/TableTextBlo.h"

static Class<UIBF2RewardsItem> uiBF2RewardsItemEntry{"UIBF2RewardsItem"};
static Class<UIBF2RewardsPanel> uiBF2RewardsPanelEntry{"UIBF2RewardsPanel"};

void UIBF2RewardsItem::SetData(const BF2Reward& reward) {
  const int points = LimitChallengeData::Instance().integral;
  id = reward.id;
  scoreTxt = T("BF2_Score", reward.score);
  icons = reward.items;
  // The three exclude one another, as each waits for a different state.
  getImg.SetActive(reward.state == BF2Reward::Claimed);
  getBtn.SetActive(reward.state == BF2Reward::CanGet);
  progressSlider.SetActive(reward.state == BF2Reward::NotReached);
  progressSlider = static_cast<float>(Ratio(points, reward.score));
  // The points are not capped here: 150 points towards a score of 120 read as 150/120.
  progressTxt = fmt::format("{}/{}", points, reward.score);
}

void UIBF2RewardsItem::OnClickGet() { LimitChallengeData::Instance().CSGetTimelimitReward(id); }

void UIBF2RewardsPanel::OnEnable() {
  On(CommonEvent::ON_BF_REWARDS_INFO_CHANGE, &UIBF2RewardsPanel::Refersh);
  Refersh();
  // Set here and not in Refersh, so that a change of the rewards does not ask for a new scroll
  // position.
  content->SetPosition(Axis::Vertical, 1);
}

void UIBF2RewardsPanel::Refersh() {
  itemPrefab.Show(LimitChallengeData::Instance().GetBF2Rewards(),
                  [](UIBF2RewardsItem& item, const BF2Reward& reward) { item.SetData(reward); });
}

template ClassInfo& ClassInfo::Of<UIBF2RewardsItem>();
template ClassInfo& ClassInfo::Of<UIBF2RewardsPanel>();
