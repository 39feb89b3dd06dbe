/*
 * Combines hero config with fashions and with the player's own heroes and items. Icon and model
 * lookups need only the tables, while the ultimate check and the fragment list read live player
 * data, so their answers change as the player progresses.
 */
#include "queries/TableHeroBlo.h"

#include "base/Numbers.h"
#include "data/heroes/HeroData.h"
#include "data/player/PlayerRoleData.h"
#include "data/player/StaticData.h"
#include "protocol/Enumerations.h"
#include "queries/TableHeroFashionBlo.h"
#include "tables/TableTextBlo.h"

std::string TableHeroBlo::GetHeroDesc(int heroId) {
  return TableTextBlo::TransferText(FieldOr(GetTableHero(heroId), &TableHero::heroDesc, {}));
}

std::string_view TableHeroBlo::GetHeroIcon(int heroId, int fashionId) {
  // A fashion that is found decides the icon on its own; whether it belongs to heroId is not
  // checked.
  const auto* fashion = TableHeroFashionBlo::GetTableFashion(fashionId);
  return fashion ? fashion->icon : GetHeroDefaultIcon(heroId);
}

int TableHeroBlo::GetHeroModelId(int heroId, int fashionId) {
  const auto* fashion = TableHeroFashionBlo::GetTableFashion(fashionId);
  return fashion ? fashion->modelId : GetHeroDefaultModelId(heroId);
}

bool TableHeroBlo::IsOpenRealUltimate(int heroId) {
  // A hero without player data counts as promotion level 0, which ends in false below.
  const int reached = FieldOr(Role().GetHeroData(heroId), &HeroData::promotionLevel, 0);
  if (reached <= 0) return false;
  // Only the row of the reached level counts. If level 3 opens the ultimate and the player is at
  // 4, the row for 4 must carry the flag as well.
  const auto* row = Find(tableHeroPromoteDao.GetByOneIndex(heroId), &TableHeroPromote::promotionLevel, reached);
  return FieldOr(row, &TableHeroPromote::openSuperUltimate, 0) > 0;
}

std::vector<PushDemandItemData> TableHeroBlo::GetPushDemandItems() {
  std::vector<PushDemandItemData> demands;
  for (const auto& hero : Role().GetAllHaveHerosDatas()) {
    const TableHero* row = hero->heroData;
    // Heroes without a config row or with a fragItemId of 0 have no fragments to ask for.
    if (!row || row->fragItemId == 0) continue;
    const int have = ToInt(Root().GetItemCountById(row->fragItemId, msg::ItemBaseType::ITEM));
    // Having exactly enough is no longer a demand: 50 of 50 is skipped, while 49 of 50 is listed.
    if (have >= row->fragNeedNum) continue;
    demands.push_back({.itemId = row->fragItemId,
                       .itemName = std::string(row->heroName),
                       .have = have,
                       .need = row->fragNeedNum,
                       .count = fmt::format("{}/{}", have, row->fragNeedNum),
                       .heroId = row->heroId});
  }
  return demands;
}
