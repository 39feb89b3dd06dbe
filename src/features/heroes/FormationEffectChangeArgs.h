#pragma once
#include "base/Callback.h"
#include "protocol/Enumerations.h"

class HeroData;

// For the page on which the glow of a hero is chosen.
struct FormationEffectChangeArgs {
  std::shared_ptr<HeroData> heroData{};
  int HeroEffectType = 0;  // a value of the protocol's enumeration
  Callback<void(int)> onClickSaveBtn{};
};
