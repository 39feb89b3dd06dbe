/*
 * Gives an icon the hero's own picture and the frame name that belongs to their heroQuality.
 */
#include "features/war_chess/pages/heroes/WCHeroIcon.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "ui/icons/CommonIcon.h"

void war_chess::ShowHero(CommonIcon& icon, const HeroData& hero) {
  icon.SetData(std::string(hero.GetHeroIcon()), TextureType::HERO2D,
               std::string(CommonMethod::GetHeroQualityFrameName(hero.heroQuality)), "");
}
