#pragma once
#include "data/heroes/HeroData.h"

// The orders of the picker's lists, the greatest first. Players choose one by its place here.
enum class RuleEnum { defaultRule, powerRule, starRule, rankRule };

namespace HeroOrder {
Heroes By(RuleEnum rule, Heroes heroes);  // equals by their place in the collection
Heroes ByQuality(Heroes heroes);
Heroes WithFirst(int heroId, Heroes heroes);

// What a player last chose, remembered on this device for each of them.
int Choice(std::string_view key);
void SetChoice(std::string_view key, int value);
inline constexpr const char *campKey = "#ArraySortHeroTypeId", *ruleKey = "#ArraySortRuleId",
                            *ultimateRuleKey = "#ArraySortRuleIdUltimateChallenge";
}
