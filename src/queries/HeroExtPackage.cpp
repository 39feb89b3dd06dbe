/*
 * Builds a package of heroes from its table row and later lays the server's state over it. The
 * constructor creates one entry for each hero id in the row, with the frame and item for its icon.
 * RefreshServerData then finds these entries by hero id to mark the owned and the lent ones, so it
 * adds no heroes.
 */
#include "queries/HeroExtPackage.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "data/common/Qualities.h"
#include "protocol/auto_chess.h"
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
    // A hero without a table row still gets an entry, framed as rarity 0.
    const int rare = FieldOr(tableAutoChessHeroDao.GetById(heroId), &TableAutoChessHero::rare, 0);
    heros.push_back({.heroId = heroId,
                     .frameName = CommonMethod::GetChessHeroFrame(rare),
                     .itemBase = msg::ItemBase{.id = heroId, .type = msg::ItemBaseType::HERO, .num = 1}});
  }
}

// What the player has is theirs for good.
void HeroExtPackage::RefreshServerData(const msg::AutochessExtraPackInfo& serverData, std::span<const int> gettedHeros,
                                       std::span<const msg::Ref<msg::AutochessTryUseHeroInfo>> tryUseHeros) {
  coinItemBase = serverData.cost;
  isGetted = serverData.isActived;
  isUsed = serverData.isUse;
  const auto with = [this](int heroId, auto change) {
    const auto hero = std::ranges::find(heros, heroId, &PackageHero::heroId);
    // The server's lists may name heroes outside this package; those are passed over.
    if (hero != heros.end()) change(*hero);
  };
  for (const int heroId : gettedHeros) with(heroId, [](PackageHero& hero) { hero.isGetted = true; });
  for (const auto& lent : tryUseHeros) {
    // An entry of the list can be null and must be skipped before its heroId is read.
    if (!lent) continue;
    with(lent->heroId, [&](PackageHero& hero) {
      hero.IsTryUsing = true;
      hero.tryUseEndTime = lent->endTime;
    });
  }
}
