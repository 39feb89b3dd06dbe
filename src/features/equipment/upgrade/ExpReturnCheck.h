#pragma once
#include <string>
#include <vector>

#include "base/Callback.h"

class HeroData;

// Before a hero's level is taken back: what stands against it is asked one after the other.
namespace ExpReturnCheck {
void StartCheck(const HeroData& hero, Callback<void()> finalAction);  // only if all answers are yes
std::vector<std::string> QuestionsOf(const HeroData& hero);
}
