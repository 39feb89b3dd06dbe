/*
 * Plays one greeting for a group of heroes. GetAsNewMembers takes the first hero for whom
 * GreetingOf finds a sound, and a time kept in Root spaces the greetings across calls.
 */
#include "features/heroes/formation/NewMemberGreeting.h"

#include "base/AnyOf.h"
#include "base/Clock.h"
#include "base/Text.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "framework/audio/AudioTool.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHeroFashionBlo.h"

static std::string AnySound(std::string_view sounds) {
  const auto all = text::Split(sounds, ",", text::Empty::Drop);
  return all.empty() ? "" : std::string(AnyOf(all));
}

static std::string GreetingOf(int heroId) {
  const auto hero = Role().GetHeroData(heroId);
  // The fashion's sounds come first, but for an owned hero; otherwise, or if the fashion has none,
  // the hero's own row decides.
  const auto* fashion = hero && hero->isHave ? TableHeroFashionBlo::GetTableFashion(hero->GetFashionId()) : nullptr;
  const std::string ofFashion = AnySound(FieldOr(fashion, &TableHeroFashion::formationOnSound, ""));
  return ofFashion.empty() ? AnySound(FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::formationOnSound, ""))
                           : ofFashion;
}

void GreetAsNewMembers(const std::vector<int>& heroIds) {
  constexpr double secondsOfSilence = 3;
  for (const int heroId : heroIds) {
    const std::string sound = GreetingOf(heroId);
    if (sound.empty()) continue;
    const Date now = Date::FromUnix(TheClock().UnixMilliseconds());
    // Returns instead of trying the next hero, and leaves the time alone: 1.5 seconds after a
    // greeting nobody speaks, at 3 seconds the sound plays.
    if ((now - Root().lastPlayFormationOnTime).TotalSeconds() < secondsOfSilence) return;
    Root().lastPlayFormationOnTime = now;
    return AudioTool::Instance().LoadAndPlayAudioEffect(sound);
  }
}
