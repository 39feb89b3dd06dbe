#pragma once
#include "data/heroes/URHeroShowData.h"
#include "protocol/hero.h"

// How far an ultra-rare hero has come, and what its next step gives.
struct URHeroIntensifyInfo {
  int64_t heroGuid = 0;
  int heroID = 0, star = 0, phase = 0;
  std::vector<URHeroPropData> heroProps{};

  static URHeroIntensifyInfo Of(int heroId, const msg::URHeroIntensifyUnitItem& state,
                                const std::vector<msg::Ref<msg::PropValue>>& gains);
  int GainOf(int property) const;
};
