/*
 * Copies quality, name and stars from a hero into the heading; the star limit goes along with the
 * star count.
 */
#include "features/heroes/info/HeroTitle.h"

#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"

static Class<HeroTitle> heroTitleEntry{"HeroTitle"};

void HeroTitle::SetMain(const HeroData& hero) {
  heroQuality = std::string(CommonMethod::HeroQualityToString(hero.heroQuality));
  heroName = hero.GetHeroName();
  stars->SetStar(hero.star, hero.GetMaxStarLevel());
  stars->SetGrade(hero.promotionLevel);
}
