/*
 * Shows the name, price and stock of one resource and marks whether the stock is enough. The two
 * SetCost overloads differ in where the stock comes from, the union's store or the player's items,
 * and both end in Show.
 */
#include "features/union/manor/BuildLevelUpCostCell.h"

#include "data/items/ItemLooks.h"
#include "data/player/StaticData.h"
#include "data/union/UnionData.h"
#include "engine/templates/Class.h"

static Class<BuildLevelUpCostCell> buildLevelUpCostCellEntry{"BuildLevelUpCostCell"};

void BuildLevelUpCostCell::SetCost(int resId, int64_t cost) {
  Show(UnionData::GetUnionResName(resId), cost,
       Data<UnionData>().GetUnionRes(static_cast<msg::UnionCurrencyType>(resId)));
  // Only costs from the union's store set the icon; the overload for items leaves it as it is.
  icon = UnionData::GetCurrencyIconName(resId);
}

bool BuildLevelUpCostCell::SetCost(const msg::ItemBase& cost) {
  return Show(CommonMethod::GetCommonName(cost.id, cost.type), cost.num, Root().GetItemCountById(cost.id, cost.type));
}

bool BuildLevelUpCostCell::Show(const std::string& name, int64_t cost, int64_t have) {
  resName = name;
  costNum = cost;
  haveNum = have;
  // An exact match is enough: 500 needed and 500 in store shows the mark.
  tipImage.SetActive(have >= cost);
  return have >= cost;
}
