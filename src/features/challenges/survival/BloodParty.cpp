/*
 * Keeps the party of up to five in step with the heroes of the run. Membership is recorded twice,
 * as a pointer in a place and as willFight on the hero, and Put changes both together. The other
 * methods read the flags, so changing a place directly would leave them wrong.
 */
#include "features/challenges/survival/BloodParty.h"

#include "base/Find.h"
#include "base/Numbers.h"

static float HealthOf(const BloodParty::Members& heroes) {
  float health = 0;
  for (const auto& hero : heroes) health += hero->hp;
  return health;
}

void BloodParty::SetHeroes(Members heroes) {
  ourAllHeros = std::move(heroes);
  willFightHeroDatas = {};
}

void BloodParty::Put(int place, Hero hero) {
  if (place < 0 || place >= std::ssize(willFightHeroDatas)) return;
  Hero& own = willFightHeroDatas[static_cast<size_t>(place)];
  // The old hero is released before the new one is marked; the other way round, putting a hero
  // into their own place would leave them unmarked.
  if (own) own->willFight = false;
  own = std::move(hero);
  if (own) own->willFight = true;
}

void BloodParty::CloseRanks() {
  // Gathered by flag before the places are cleared. If A, B, C is the run's order and the places
  // hold none, C, A, they become A, C.
  const Members fighters = GetOurWillFightHeros();
  willFightHeroDatas = {};
  for (size_t i = 0; i < std::min(fighters.size(), willFightHeroDatas.size()); ++i) willFightHeroDatas[i] = fighters[i];
}

// The first pass may empty places behind it, which the second one fills.
bool BloodParty::AIChangeHero() {
  const bool hasChanged = SubAIChangeHero();
  // The second pass stands first so that it runs even when the first changed something.
  return SubAIChangeHero() || hasChanged;
}

bool BloodParty::SubAIChangeHero() {
  bool hasChanged = false;
  for (int place = 0; place < std::ssize(willFightHeroDatas); ++place) {
    const Hero& own = willFightHeroDatas[static_cast<size_t>(place)];
    if (own && own->hp > 0) continue;
    // The fallen are only sent away here; their place stays empty until a later pass.
    const Hero next = own ? nullptr : WeakestReserve();
    if (!own && !next) break;
    // Put marks the reserve as fighting, so the next place gets someone else.
    Put(place, next);
    hasChanged = true;
  }
  return hasChanged;
}

BloodParty::Hero BloodParty::WeakestReserve() const {
  const auto reserves = All(ourAllHeros, [](const auto& hero) { return !hero.willFight && hero.hp > 0; });
  const auto weakest = std::ranges::min_element(reserves, {}, [](const Hero& hero) { return hero->power; });
  return weakest == reserves.end() ? nullptr : *weakest;
}

BloodParty::Members BloodParty::GetOurWillFightHeros() const {
  return All(ourAllHeros, &BloodFormationHeroData::willFight, true);
}

BloodParty::Members BloodParty::InOrderOfChoice() const {
  Members heroes = ourAllHeros;
  SortBy(heroes, [](const Hero& hero) {
    const int group = hero->willFight ? 0 : hero->hp > 0 ? 1 : 2;
    // Power sorts only the fallen, weakest first: 300 and 100 become 100 and 300. In the other
    // groups it is left out of the key.
    return std::pair(group, group == 2 ? hero->power : 0);
  });
  return heroes;
}

float BloodParty::AllWillFightHeroHp() const { return HealthOf(GetOurWillFightHeros()); }
float BloodParty::AllHeroHp() const { return HealthOf(ourAllHeros); }
