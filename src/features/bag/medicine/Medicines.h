#pragma once
#include "data/heroes/HeroData.h"

// Medicines work on one hero: for good, and then each hero can take only so many, or for a while.
namespace medicines {
Heroes Takers();                                      // the player's heroes, the best first
std::optional<int> LimitOf(int itemId);               // how often a hero can take it; none where it wears off
int TakenBy(const HeroData& hero, int itemId);        // for good
bool WorksOn(const HeroData& hero, int itemId);       // at this moment
std::string UseOf(const HeroData& hero, int itemId);  // "2/5"
std::string_view AddedBy(int itemId);                 // to properties, in percent: "2,2;3,1"
std::string_view AddedForGood(int itemId);            // likewise, by what is no medicine
}
