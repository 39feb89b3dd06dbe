/*
 * Shows the page for a star just gained: first the old count, then the title effect, then the new
 * star with its own effect.
 */
#include "features/heroes/stars/HeroSurpassComplete.h"

#include "data/heroes/HeroData.h"
#include "ui/effects/UIEffectManager.h"

static Class<HeroSurpassComplete> heroSurpassCompleteEntry{"HeroSurpassComplete"};

static constexpr float secondsToTitle = 0.2f, secondsToStar = 0.5f, secondsOfStar = 1;

void HeroSurpassComplete::OpenCompletePage(const HeroData& hero, const Values& before) {
  Show(hero, before, secondsToTitle + secondsToStar + secondsOfStar);
  Run(PlayStar(hero.star, hero.GetMaxStarLevel()));
}

Routine HeroSurpassComplete::PlayStar(int star, int maxStar) {
  // The hero already carries the new star, so one less is shown until 0.7 seconds have passed, of
  // the 1.7 handed to Show.
  stars->SetStar(star - 1, maxStar);
  co_await Seconds(secondsToTitle);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_ShengJi_ShengXing_3, title);
  co_await Seconds(secondsToStar);
  stars->SetStar(star, maxStar);
  UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_Promote_Star, newStar);
}
