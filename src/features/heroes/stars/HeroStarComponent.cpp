#include "features/heroes/stars/HeroStarComponent.h"

#include "engine/templates/Class.h"

static Class<HeroStarComponent> heroStarComponentEntry{"HeroStarComponent"};

void HeroStarComponent::SetStar(int count, int maxStarCount) {
  for (int i = 0; i < starOffObjs.Count(); ++i) starOffObjs[i].SetActive(i < maxStarCount);
  for (int i = 0; i < starOnObjs.Count(); ++i) starOnObjs[i].SetActive(i < count);
}
