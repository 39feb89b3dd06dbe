/*
 * Fills one side of the attack preview with a hero's face, type icon, name, level and health.
 * SetItem goes through Show first, because Show blanks the two numbers that SetItem then writes.
 */
#include "features/war_chess/operation/WarChessPkHero.h"

#include "base/Numbers.h"
#include "engine/templates/Class.h"
#include "features/war_chess/units/WCUnitHero.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableWarChessBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

template ClassInfo& ClassInfo::Of<WarChessPkHero>();
static Class<WarChessPkHero> warChessPkHeroEntry{"WarChessPkHero"};

void WarChessPkHero::SetItem(const WCUnitHero& hero, double atkValue, double defValue) {
  Show(hero);
  damageText = std::to_string(ToInt<int64_t>(atkValue));
  guardText = std::to_string(ToInt<int64_t>(defValue));
}

void WarChessPkHero::Show(const WCUnitHero& hero) {
  const auto* row = TableWarChessBlo::GetWarChessHero(hero.heroId);
  const auto* type = row ? TableWarChessBlo::GetWarChessActorType(row->heroType) : nullptr;
  // Both table lookups come before the first widget is touched, so a hero without a row or type
  // does not leave a half-changed face.
  if (!type) return;
  ShowFace(*heroIcon, TableHeroBlo::GetHeroIcon(hero.heroId, 0));
  jopSprite = type->typeIcon;
  nameText = std::string(TableHeroBlo::GetHeroName(hero.heroId));
  lvText = T("lv", hero.level);
  hpSlider = hero.hpPercent();
  damageText = "";
  guardText = "";
}
