/*
 * Gives a hero's growth per property from one of two sources, chosen by quality.
 */
#include "queries/TableHeroStarGrowthBlo.h"

#include "protocol/Enumerations.h"
#include "queries/TableHeroBlo.h"
#include "queries/URHeroIntensifyBlo.h"

std::map<int, double> TableHeroStarGrowthBlo::GetGrowth(int heroId, int quality, int star) {
  using enum msg::HeroPropEnum;
  // Ultrarare heroes get their numbers from URHeroIntensifyBlo, so the star growth table is not
  // read for them.
  if (quality == msg::HeroQuality::ultrarare) return URHeroIntensifyBlo::GetHeroProp(heroId, star);
  const auto* row = TableHeroBlo::GetTableHeroStarGrowthByHeroIdAndStarNum(heroId, star);
  if (!row) return {};
  // Just these four properties are filled in, and the table's hp goes under maxHp.
  return {{atk, row->atk}, {maxHp, row->hp}, {def, row->def}, {speed, row->speed}};
}
