/*
 * Queues the effect that presents the hero and closes the page three seconds after opening,
 * without waiting for the effect to end.
 */
#include "features/bag/debris/HeroDebrisGetPage.h"

#include "features/heroes/CharacterJoinOrLeave.h"
#include "ui/effects/UIEffectManager.h"

static PageClass<HeroDebrisGetPage> heroDebrisGetPageEntry{"HeroDebrisGetPage", PopUp};

void HeroDebrisGetPage::DoOpen() {
  QXPage::DoOpen();
  // The hero's id is copied into the callback, which may run after DoOpen has returned.
  UIEffectManager::PlayEffectQueue(
      UIEffectResId::EffectId_HeroGet, root,
      [heroId = Param<int>()](Node& effect) {
        if (auto* banner = effect.Get<CharacterJoinOrLeave>()) banner->SetData(heroId, true);
      },
      UIEffectQueueId::CHARACTOR_STAR);
  Run(CloseSoon());
}

Routine HeroDebrisGetPage::CloseSoon() {
  co_await Seconds(3);
  Close();
}
