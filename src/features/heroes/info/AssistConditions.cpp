/*
 * Turns a text of unlock conditions into sentences to read and one verdict on whether the hero
 * meets them.
 */
#include "features/heroes/info/AssistConditions.h"

#include "base/Cells.h"
#include "data/heroes/HeroData.h"
#include "tables/TableTextBlo.h"

AssistConditions AssistConditions::Of(std::string_view unlockCondition, const HeroData& hero) {
  static constexpr std::pair<std::string_view, int HeroData::*> kinds[] = {
      {"info_level", &HeroData::level},
      {"Starlevel", &HeroData::star},
      {"break", &HeroData::breachLevel},
      {"InteractionRate", &HeroData::intimacyLevel}};
  AssistConditions all;
  for (const auto entry : text::Split(unlockCondition, ";", text::Empty::Drop)) {
    const auto numbers = Numbers(entry, ":");
    // The first number counts the kinds from one: "2:5" takes kinds[1] and asks for star >= 5. An
    // entry without exactly two numbers adds no words and leaves areMet alone.
    const auto* kind = numbers.size() == 2 ? At(kinds, numbers[0] - 1) : nullptr;
    if (!kind) continue;
    all.words.push_back(T("UnlockConditionDes", T(kind->first), numbers[1]));
    all.areMet = all.areMet && hero.*kind->second >= numbers[1];
  }
  return all;
}
