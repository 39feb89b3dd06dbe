/*
 * Lights one row of star objects by a count and another by a maximum, and sets the sprite of the
 * bright ones by promotion level.
 */
#include "features/heroes/stars/HeroStarComponent.h"

#include "base/Find.h"
#include "engine/templates/Class.h"

static Class<HeroStarComponent> heroStarComponentEntry{"HeroStarComponent"};

void HeroStarComponent::SetStar(int count, int maxStarCount) {
  // SetStar(3, 5) turns on indexes 0 to 4 here and 0 to 2 below.
  for (int i = 0; i < starOffObjs.Count(); ++i) starOffObjs[i].SetActive(i < maxStarCount);
  for (int i = 0; i < starOnObjs.Count(); ++i) starOnObjs[i].node.SetActive(i < count);
}

void HeroStarComponent::SetGrade(int promotionLevel) {
  static constexpr std::array<std::string_view, 4> looks{"UI_icon_shengxing", "UI_xing1", "UI_xing2", "UI_xing3"};
  const auto* look = At(looks, promotionLevel);
  for (int i = 0; look && i < starOnObjs.Count(); ++i) starOnObjs[i].SetSpriteName(*look);
}
