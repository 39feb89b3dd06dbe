/*
 * Fills the row of one hero with figures that roll up and bars that grow beside them. The bars
 * show the hero's share of the best damage and treatment, which the caller works out over all its
 * rows.
 */
#include "battle/results/screens/FightHeroDemageItem.h"

#include "data/player/Me.h"
#include "data/player/PlayerRoleData.h"
#include "protocol/battle.h"
#include "queries/TableHeroBlo.h"
#include "ui/texts/LabelNumRoll.h"

// Seconds for both the rolling numbers and the bars, so that they finish together.
static constexpr float timeRoll = 2;

void FightHeroDemageItem::SetData(const msg::HeroDamageInfo& heroData, double bestDamage, double bestTreat) {
  const auto own = Role().GetHeroData(heroData.heroId);
  icon->InitItem(heroData.heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, false);
  heroName = std::string(TableHeroBlo::GetHeroName(heroData.heroId));
  // The level in the player's own data goes first; the one in the message is the fallback.
  level = fmt::format("lv{}", own ? own->level : heroData.level);
  treatRoot.SetActive(heroData.treat > 0);

  const auto roll = [](Text& label, double target) {
    // The step comes from the current frame: at 0.02 seconds a target of 1000 rises by 10 a step,
    // so 100 steps take 2 seconds.
    LabelNumRoll::Of(label).SetRoll1(0, target, TheClock().delta * target / timeRoll);
  };
  roll(*damage, heroData.damage);
  roll(*treatNum, heroData.treat);
  roll(*survivalRound, heroData.survivalRound);
  // A best of 0 would mean dividing by zero, so the bar stays empty instead.
  Run(FillBars(bestDamage > 0 ? heroData.damage / bestDamage : 0, bestTreat > 0 ? heroData.treat / bestTreat : 0));
}

Routine FightHeroDemageItem::FillBars(float damagePart, float treatPart) {
  // The min lands on exactly 1, which lets the test below compare for equality after the full bar
  // is drawn.
  for (float done = 0;; done = std::min(1.f, done + TheClock().delta / timeRoll)) {
    damageSlider = damagePart * done;
    cureSlider = treatPart * done;
    if (done == 1) co_return;
    co_await NextFrame();
  }
}
