/*
 * Sets the reward on a card's face before the card is shown or turned, so the face is ready when
 * it comes into view, and hides the icon when there is none.
 */
#include "features/festivals/summer/SummerActivityFlipCard.h"

static Class<SummerActivityFlipCard> summerActivityFlipCardEntry{"SummerActivityFlipCard"};

void SummerActivityFlipCard::ShowReward(const Reward& reward) {
  rewardIcon.SetActive(bool(reward));
  if (reward) rewardIcon->Refresh(*reward, reward->num, false);
}

void SummerActivityFlipCard::SetFlippedState(const Reward& reward) {
  ShowReward(reward);
  card->Show(true);
}

void SummerActivityFlipCard::PlayFlipAnimation(const Reward& reward) {
  ShowReward(reward);
  card->TurnOver();
}
