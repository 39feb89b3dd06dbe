#include "queries/HeroExtPackage.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "data/common/Qualities.h"
#include "protocol/common.h"
#include "tables/TableAutoChessExtraHeroPack.h"
#include "tables/TableAutoChessHero.h"

HeroExtPackage::HeroExtPackage(const TableAutoChessExtraHeroPack& row)
    : packageId(row.packetId),
      packageName(row.packageName),
      packageIcon(row.packageIcon),
      packageBg(row.packagebg),
      coinItemBase(msg::ItemBase{.type = msg::ItemBaseType::COIN3}) {
  for (const int heroId : Numbers(row.heroIds)) {
    const int rare = FieldOr(tableAutoChessHeroDao.GetById(heroId), &TableAutoChessHero::rare, 0);
    heros.push_back({.heroId = heroId,
                     .frameName = CommonMethod::GetChessHeroFrame(rare),
                     .itemBase = msg::ItemBase{.id = heroId, .type = msg::ItemBaseType::HERO, .num = 1}});
  }
}
