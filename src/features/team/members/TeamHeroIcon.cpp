/*
 * Puts a hero's picture, quality frame and corner text on an icon, or hides the icon when there is
 * no picture.
 */
#include "features/team/members/TeamHeroIcon.h"

#include "data/common/Qualities.h"
#include "queries/TableHeroBlo.h"
#include "ui/icons/CommonIcon.h"

void ShowTeamHero(CommonIcon& icon, const msg::Ref<msg::TeamHero>& hero, const std::string& corner) {
  const std::string picture(hero ? TableHeroBlo::GetHeroIcon(hero->heroId, hero->fashionId) : "");
  icon.node.SetActive(!picture.empty());
  // Without a hero the picture is empty, so past this line hero is set and can be read.
  if (picture.empty()) return;
  const int quality = TableHeroBlo::GetHeroQuality(hero->heroId);
  icon.SetData(picture, TextureType::HERO2D, std::string(CommonMethod::GetHeroQualityFrameName(quality)), corner);
}
