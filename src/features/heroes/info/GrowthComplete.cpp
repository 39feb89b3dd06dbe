/*
 * Shows old and new values side by side after a growth step. The old ones must be taken with
 * ValuesOf before the hero changes, since Show reads the new ones from the hero itself.
 */
#include "features/heroes/info/GrowthComplete.h"

#include "base/Clock.h"
#include "data/heroes/HeroData.h"

static Class<GrowthComplete> growthCompleteEntry{"GrowthComplete"};

GrowthComplete::Values GrowthComplete::ValuesOf(const HeroData& hero, std::span<const int> properties) {
  Values values;
  for (const int property : properties) values.emplace_back(property, hero.GetPropertyNum(property));
  return values;
}

void GrowthComplete::Show(const HeroData& hero, const Values& before, float secondsToRead) {
  closableAt = TheClock().time + secondsToRead;
  node.SetActive(true);
  prop.Show(before, [&](HeroPropertyRow& row, const auto& old) {
    const auto& [property, value] = old;
    row.Show(property, value, HeroPropertyRow::Written(property, hero.GetPropertyNum(property)));
  });
}

void GrowthComplete::Close() {
  // Opened at 10 with secondsToRead 2, it ignores presses until 12.
  if (TheClock().time >= closableAt) node.SetActive(false);
}
