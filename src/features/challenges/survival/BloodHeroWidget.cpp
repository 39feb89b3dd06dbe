/*
 * Fills the hero cells shared by the pages of the mode: icon and health in any case, level and
 * power where the cell has nodes for them. The player's own heroes also get a mask with the reason
 * why they cannot be chosen.
 */
#include "features/challenges/survival/BloodHeroWidget.h"

#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "features/challenges/survival/BloodParty.h"
#include "features/challenges/survival/BloodSettings.h"

static Class<BloodHeroWidget> bloodHeroWidgetEntry{"BloodHeroWidget"};
static Class<BloodOwnHeroWidget> bloodOwnHeroWidgetEntry{"BloodOwnHeroWidget"};

void BloodHeroWidget::SetHero(int heroId, float health) {
  icon->SetData(heroId, msg::ItemBaseType::HERO, CommonIcon::NoCount, {.isClickDesc = false});
  hp = health;
}

void BloodHeroWidget::SetHero(const BloodFormationHeroData& hero) {
  SetHero(hero.heroId, hero.hp);
  SetPower(hero.power);
  const auto data = Role().GetHeroData(hero.heroId);
  if (lv) lv->SetText(data ? fmt::format("Lv.{}", data->level) : "");
}

void BloodHeroWidget::SetPower(int64_t value) {
  if (power) power->SetMain(value);
}

void BloodOwnHeroWidget::Show(const BloodFormationHeroData& hero, Marks marks) {
  SetHero(hero);
  // Fighting goes before fallen: a hero who is both is marked as fighting. With Marks::Fallen the
  // party plays no part, and only a health of 0 or less raises the mask.
  const bool isBusy = marks == Marks::FallenAndFighting && hero.willFight;
  mask.SetActive(isBusy || hero.hp <= 0);
  maskText = blood::TextOf(isBusy ? BloodSetting::FightsMask : BloodSetting::FallenMask);
  maskText->SetColor(blood::ColorOf(isBusy ? BloodSetting::FightsColor : BloodSetting::FallenColor));
}

template ClassInfo& ClassInfo::Of<BloodHeroWidget>();
template ClassInfo& ClassInfo::Of<BloodOwnHeroWidget>();
