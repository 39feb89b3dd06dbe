/*
 * Lists the score rewards of the secret place. DoOpen shows the best score from the state at hand
 * and asks for the rewards, and the list is filled when the reply comes.
 */
#include "features/challenges/secret_place/SecretPointRewardPage.h"

#include "features/challenges/SecretPlaceFight.h"

// Other pages open it by this string, which differs from the name of the class.
static PageClass<SecretPointRewardPage> secretPointRewardPageEntry{"SecretAchievementPage"};

void SecretPointRewardPage::DoOpen() {
  QXPage::DoOpen();
  On(&SecretPointRewardPage::SCGetSecretPlaceScoreRewardInfo);
  scoreTxt = T("equipScore", SecretPlaceFight::Instance().historyMaxScore);
  SecretPlaceFight::CSGetSecretPlaceScoreRewardInfo();
}

// The last one comes first.
void SecretPointRewardPage::SCGetSecretPlaceScoreRewardInfo(const msg::SCGetSecretPlaceScoreRewardInfo& reply) {
  using enum RewardState;
  itemPrefab.Show(reply.rewardInfos | std::views::reverse, [](ScoreRewardItem& item, const auto& info) {
    // A reward that was taken stays Taken, even if canGet is set as well.
    const auto state = info->hasGet ? Taken : info->canGet ? Ready : Locked;
    item.Show(info->score, info->rewards, state,
              [id = int{info->id}] { SecretPlaceFight::CSGetSecretPlaceReward(id); });
  });
}

void SecretPointRewardPage::Sample() { SecretPlaceFight::GetSecretPlaceFightInfo(); }
