/*
 * Plays a series of trainings as rounds of cards for the formation. TrainingResultEffect stores
 * the results and starts PlayCardEffect, which calls Deal for each round; skipping stops that and
 * deals the final results at once. Both run under playing, which is stopped before a new start, so
 * two routines do not work on the same cards.
 */
#include "features/training/TrainResultCards.h"

#include "features/training/RoleTrainDataManager.h"
#include "tables/TableTextBlo.h"
#include "ui/effects/UIEffectManager.h"

static Class<RoleCard> roleCardEntry{"RoleCard"};
static Class<TrainResultCards> trainResultCardsEntry{"TrainResultCards"};

void RoleCard::SetCardData(const HeroData& hero, int oldLevel, int level) {
  roleIcon = hero.GetHeroIcon();
  promotionAttribute.SetActive(false);
  complete.SetActive(level >= progress.Count());
  upArrow.SetActive(oldLevel < level);
  downArrow.SetActive(oldLevel > level);
  for (int i = 0; i < progress.Count(); ++i) progress[i].SetActive(i < level);
}

void RoleCard::SetNotInvolvedCard(const HeroData& hero, int level) {
  SetCardData(hero, 0, 0);
  // Comes after SetCardData, which hides this text; the zeros passed there clear the arrows and
  // the progress.
  promotionAttribute.SetActive(true);
  promotionAttribute = T(level >= progress.Count() ? "Train_Completed" : "Train_NotInvolved");
}

int TrainResultCards::Rounds() const {
  int rounds = 0;
  // Heroes may have trained a different number of times, so the longest series sets the rounds.
  for (const auto& result : playCardResults) rounds = std::max(rounds, static_cast<int>(result->results.size()));
  return rounds;
}

void TrainResultCards::TrainingResultEffect(Results results) {
  node.SetActive(true);
  playCardResults = std::move(results);
  // Nulls go first, since Rounds reads through each pointer.
  std::erase(playCardResults, nullptr);
  playing.Stop();
  playing = Run(PlayCardEffect());
}

void TrainResultCards::ShowButtons(bool isLast) {
  skip.SetActive(!isLast);
  closeTrainResult.SetActive(isLast);
}

Routine TrainResultCards::PlayCardEffect() {
  constexpr float secondsToRead = 1.5f;
  const int rounds = Rounds();
  for (int round = 0; round < rounds; ++round) {
    ShowButtons(round == rounds - 1);
    co_await Deal(round);
    co_await Seconds(secondsToRead);
  }
  // With no rounds the loop does not run, and this still offers the button to close.
  ShowButtons(true);
}

Routine TrainResultCards::Deal(int round) {
  constexpr float secondsApart = 0.1f;
  roleCard.Show(RoleTrainDataManager::Instance().OnFormationHeros, [&](RoleCard& card, const auto& hero) {
    const auto result = Find(playCardResults, &msg::HeroTrainResult::heroGuid, hero->heroGuid);
    // For Last, each hero's own final result is taken: levels 1 and 3 give place 1, shown as a
    // rise from 1 to 3. In a third round that hero has no entry and gets the card of those not
    // involved.
    const int place = result && round == Last ? static_cast<int>(result->results.size()) - 1 : round;
    const int* level = result ? At(result->results, place) : nullptr;
    const int* before = result ? At(result->results, place - 1) : nullptr;
    const int reached = result && !result->results.empty() ? result->results.back() : 0;
    if (level) {
      card.SetCardData(*hero, before ? *before : 0, *level);
    } else {
      card.SetNotInvolvedCard(*hero, reached);
    }
    // Filled while hidden, then revealed one after another below.
    card.node.SetActive(false);
  });
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_TrainingCardLight);
  for (const auto& card : roleCard.Shown()) {
    card->node.SetActive(true);
    co_await Seconds(secondsApart);
  }
}

void TrainResultCards::SkipPlayCardEfect() {
  playing.Stop();
  // Deal leaves the buttons alone, so they are switched here.
  ShowButtons(true);
  playing = Run(Deal(Last));
}
