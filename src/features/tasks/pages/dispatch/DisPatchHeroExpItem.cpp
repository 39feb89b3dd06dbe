/*
 * Shows a hero's rise in experience, reckoned back from the present state.
 */
#include "features/tasks/pages/dispatch/DisPatchHeroExpItem.h"

#include "data/common/Levels.h"
#include "data/heroes/HeroData.h"

static Class<DisPatchHeroExpItem> disPatchHeroExpItemEntry{"DisPatchHeroExpItem"};

void DisPatchHeroExpItem::SetData(const HeroData& hero, int64_t addExp) {
  heroIconTexture = hero.GetHeroIcon();
  // The hero already holds the gain, so the start is the total less addExp: 500 with a gain of 120
  // starts at 380. A gain of 600 starts at 0 and shows 500.
  const int64_t total = CommonMethod::ConvertToTotalHeroLevelExp(hero.level, hero.levelExp);
  const int64_t start = std::max<int64_t>(total - addExp, 0);
  const auto before = CommonMethod::ConvertFromTotalHeroLevelExp(start, hero.level);
  heroExpWidget->ShowLevelUpEffect(before.level, ToInt(static_cast<double>(before.exp)),
                                   ToInt(static_cast<double>(total - start)), hero.level);
}
