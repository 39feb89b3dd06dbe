/*
 * Moves the rank bar and fills the two panels that can open over the secret place page. The bar is
 * driven by a tween: each step sets the slider, and the end of the run calls whenFull. Both panels
 * read their scores from SecretPlaceFight each time they open.
 */
#include "features/challenges/secret_place/SecretRankPanels.h"

#include "features/challenges/SecretPlaceFight.h"
#include "queries/SecretPlaceFightBlo.h"
#include "tables/TableTextBlo.h"

static Class<SecretRankBar> secretRankBarEntry{"SecretRankBar"};
static Class<SecretPercentDetialPanel> secretPercentDetialPanelEntry{"SecretPercentDetialPanel"};
static Class<SecretLockDetialPanel> secretLockDetialPanelEntry{"SecretLockDetialPanel"};

void SecretRankBar::OnCreate() {
  tweenValue->onUpdate.Add({this, &SecretRankBar::ShowValue});
  tweenValue->AddOnFinished({this, &SecretRankBar::Finish});
}

void SecretRankBar::Fill(int rankPercent) {
  slider->SetMax(100);
  tweenValue->from = 0.f;
  // A smaller percent is a better rank and gives a longer bar: 30 runs from 0 to 70. So whenFull
  // means that the run has ended, not that the slider stands at 100.
  tweenValue->to = 100 - static_cast<float>(rankPercent);
  tweenValue->ResetToBeginning();
  tweenValue->PlayForward();
}

void SecretPercentDetialPanel::Open() {
  const auto& place = SecretPlaceFight::Instance();
  node.SetActive(true);
  curScore = place.todayScore;
  historyMaxScore = place.historyMaxScore;
  // A percent that no reward covers gives an empty list.
  rewardRoot = SecretPlaceFightBlo::GetRewardByPercent(place.rankPercent).value_or(ItemList());
  percentSlider->Fill(place.rankPercent);
}

void SecretLockDetialPanel::Open() {
  const auto& place = SecretPlaceFight::Instance();
  node.SetActive(true);
  curMaxScore = place.todayScore;
  historyMaxScore = place.historyMaxScore;
  lockTitle = T("SecretNotFightWeek");
}

template ClassInfo& ClassInfo::Of<SecretRankBar>();
template ClassInfo& ClassInfo::Of<SecretPercentDetialPanel>();
template ClassInfo& ClassInfo::Of<SecretLockDetialPanel>();
