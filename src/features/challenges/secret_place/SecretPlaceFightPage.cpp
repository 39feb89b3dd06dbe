/*
 * Runs the main page of the secret place. Opening it asks the server for the groups, and two
 * events bring the results back: one fills the cards and picks a group, the other shows the day's
 * score and moves the bar. The chosen group is kept in SecretPlaceFight and not in the page, so it
 * can be found again when the cards are refilled.
 */
#include "features/challenges/secret_place/SecretPlaceFightPage.h"

#include "common/PageShortcuts.h"
#include "features/challenges/Events.h"
#include "features/challenges/SecretPlaceFight.h"
#include "framework/effects/CommonEffectManager.h"
#include "ui/kit/Dress.h"
#include "ui/shared_pages/ExplainType.h"

using enum CommonEffectResId;

static PageClass<SecretPlaceFightPage> secretPlaceFightPageEntry{"SecretPlaceFightPage"};

void SecretPlaceFightPage::OnCreate() {
  QXPage::OnCreate();
  percentValueSlider->whenFull = {this, &SecretPlaceFightPage::OnBarFull};
}

void SecretPlaceFightPage::DoOpen() {
  QXPage::DoOpen();
  // Both handlers are in place before the request goes out, so that its results find the page
  // listening.
  On(CommonEvent::SECRET_RESE_GROUP_INFO, &SecretPlaceFightPage::OnResetSecretGroupInfo);
  On(CommonEvent::SECRET_SCORE_CHANGE, &SecretPlaceFightPage::OnSecretTodayScoreChange);
  detialPanel.SetActive(false);
  percentDetialPanel.SetActive(false);
  rankRewardLockPanel.SetActive(false);
  // Once the activity is over nothing is requested: the player gets a tip, and the page closes a
  // tenth of a second later.
  if (!SecretPlaceFight::Instance().IsOver()) return SecretPlaceFight::GetSecretPlaceFightInfo();
  Tip(T("SecretActivityEndTip"));
  CallLater(0.1f, {this, &SecretPlaceFightPage::Close});
}

void SecretPlaceFightPage::OnResetSecretGroupInfo() {
  const auto& groups = SecretPlaceFight::Instance().levelInfo;
  levelUpItem.Show(groups, [this](SecretLevelUpItem& card, const SecretGroupInfo& group) {
    card.InitItem(group, {this, &SecretPlaceFightPage::OnSelectGroup});
  });
  detialPanel.SetActive(!groups.empty());
  // The cards must be filled first, because Choose calls the callback that InitItem has stored.
  // With no groups the index is -1 and no card is chosen.
  if (const auto card = At(levelUpItem.Shown(), GroupToSelect())) card->Choose();
  auto& effects = CommonEffectManager::Instance();
  clouds = effects.PlayEffectImmediate(SecretPlaceFight_Clound, cloudRoot);
  water = effects.PlayEffectImmediate(SecretPlaceFight_Water, hailiangRoot);
  box = effects.PlayEffectImmediate(SecretPlaceFight_Box, boxRoot);
}

// The one that the player looked at last, else the easiest.
int SecretPlaceFightPage::GroupToSelect() const {
  const auto& place = SecretPlaceFight::Instance();
  if (At(place.levelInfo, place.curSelectGroupIndex)) return place.curSelectGroupIndex;
  // The list is searched from its end, so among equal levels the later group wins: levels 30, 20,
  // 20 give index 2. For an empty list the result points at nothing, which is why the next line
  // tests for that before it reads the index.
  const auto easiest =
      std::ranges::min_element(place.levelInfo | std::views::reverse, {}, &SecretGroupInfo::RecGroupLv);
  return place.levelInfo.empty() ? -1 : easiest->index;
}

void SecretPlaceFightPage::OnSelectGroup(int index) {
  auto& place = SecretPlaceFight::Instance();
  auto* group = At(place.levelInfo, index);
  if (!group) return;
  // The choice is stored before the panel is refreshed, so code that reads the shared state
  // already sees the new group.
  place.curSelectConditionId = group->info->conditionId;
  place.curSelectGroupIndex = index;
  detialPanel->RefreshGroupDetial(*group);
}

void SecretPlaceFightPage::OnSecretTodayScoreChange(int, int curPercent) {
  const auto& place = SecretPlaceFight::Instance();
  const bool isOpen = place.IsRankRewardOpen();
  dailyPoints = text::Format(dress::Caption("{0}điểm"), place.todayScore);
  scoreOpen.SetActive(isOpen);
  scoreUnlock.SetActive(!isOpen);
  jiantou.SetActive(isOpen && place.todayScore > 0);
  // The bar runs in any case, even while the rank rewards are closed.
  percentValueSlider->Fill(curPercent);
}

void SecretPlaceFightPage::OnBarFull() {
  arrow = CommonEffectManager::Instance().PlayEffectImmediate(SecretPlaceFight_Rank_JianTou, jiantouEffectRoot);
  // The mark is cleared only when the bar has finished its run, not when the score arrives.
  SecretPlaceFight::Instance().isFighted = false;
}

void SecretPlaceFightPage::OpenDesPage() { CommonMethod::OpenExplainPage(ExplainType::SecretPlaceFight); }

void SecretPlaceFightPage::OpenRankRewardPanel() {
  const auto& place = SecretPlaceFight::Instance();
  if (!place.IsRankRewardOpen()) return Tip(T("SecretRankRewardOpenTip"));
  // A score of 0 opens the lock panel, a score from 1 up the one with the rewards.
  if (place.todayScore >= 1) {
    percentDetialPanel->Open();
  } else {
    rankRewardLockPanel->Open();
  }
}
