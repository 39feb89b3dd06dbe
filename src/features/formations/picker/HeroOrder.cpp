/*
 * Lists are taken by value, reordered and handed back, so a caller who passes a copy keeps their
 * own order. The remembered choices are plain numbers stored as text, under the player's id
 * followed by the key.
 */
#include "features/formations/picker/HeroOrder.h"

#include "base/Numbers.h"
#include "base/Parse.h"
#include "data/player/PlayerData.h"
#include "framework/storage/DataSave.h"

static double KeyOf(RuleEnum rule, const HeroData& hero) {
  switch (rule) {
    case RuleEnum::defaultRule: return hero.heroQuality;
    case RuleEnum::powerRule: return hero.GetFightPower();
    case RuleEnum::starRule: return hero.star;
    case RuleEnum::rankRule: return hero.level;
  }
  return 0;
}

Heroes HeroOrder::By(RuleEnum rule, Heroes heroes) {
  if (rule < RuleEnum::defaultRule || rule > RuleEnum::rankRule) return heroes;  // remembered by another version
  // The key is negated so that the greatest comes first while cardOrderId still rises: levels 30
  // and 50 become -30 and -50, and 50 leads.
  SortBy(heroes, [=](const auto& hero) { return std::pair(-KeyOf(rule, *hero), hero->cardOrderId); });
  return heroes;
}

Heroes HeroOrder::ByQuality(Heroes heroes) {
  SortBy(heroes, [](const auto& hero) { return -hero->heroQuality; });
  return heroes;
}

Heroes HeroOrder::WithFirst(int heroId, Heroes heroes) {
  std::ranges::stable_partition(heroes, [=](const auto& hero) { return hero->heroId == heroId; });
  return heroes;
}

// Nothing stored, or text that is no number, counts as 0, which is defaultRule when read as a
// rule.
int HeroOrder::Choice(std::string_view key) {
  const std::string stored = DataSave::Instance().GetValue(fmt::format("{}{}", Me().playerId, key), "0");
  return text::Parse<int>(stored).value_or(0);
}
void HeroOrder::SetChoice(std::string_view key, int value) {
  DataSave::Instance().SetValue(fmt::format("{}{}", Me().playerId, key), std::to_string(value));
}
