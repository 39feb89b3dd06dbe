/*
 * Runs the victory's star display as two routines side by side: one stamps the earned stars, the
 * other fills the condition rows and ends with the first-pass prize.
 */
#include "battle/results/settlement/StarCdtPanel.h"

#include "battle/results/PopIn.h"
#include "engine/templates/Class.h"

static Class<StarCdtPanel> starCdtPanelEntry{"StarCdtPanel"};

void StarCdtPanel::SetData(const RaidStarContion& starContion) {
  PopIn(node);
  Run(LightStars(starContion.FinishCount()));
  Run(ShowRows(starContion));
}

// The first ones, whichever conditions were met.
Routine StarCdtPanel::LightStars(int count) {
  // With a count of 2 and three images, images 0 and 1 are stamped, 0.15 seconds apart.
  for (int i = 0; i < std::min(count, startImage.Count()); ++i) {
    if (Node* lit = startImage[i].FindDeep("lit")) StampIn(*lit);
    co_await Seconds(0.15f);
  }
}

// Takes its own copy, because the routine goes on after SetData has returned and the caller's
// object may be gone by then.
Routine StarCdtPanel::ShowRows(RaidStarContion starContion) {
  for (int i = 0; i < std::min<int>(starConditionItem.Count(), starContion.conditionDesc.size()); ++i) {
    const bool isMet = starContion.GetOpenState(i);
    starConditionItem[i].SetData(isMet, starContion.GetDescString(i));
    starConditionItem[i].SetFirstRewardShow(isMet, starContion.GetStarConditionIsFirstOpen(i),
                                            starContion.starConditionReward);
    co_await Seconds(0.2f);
  }
  if (!starContion.isFirstPass || starContion.firstPassReward.empty()) co_return;
  passReward.Show(starContion.firstPassReward, [](CommonIcon& icon, const auto& item) { icon.SetMain(*item); });
  PopIn(*passRewardItem);
}
