#include "features/welfare/find_back/ResFindBackItem.h"

#include "data/common/Currencies.h"
#include "tables/ItemStrings.h"
#include "tables/TableTextBlo.h"

static Class<ResFindBackItem> resFindBackItemEntry{"ResFindBackItem"};

static void ShowCoin(GroupSpriteKit& icon, const ItemList& price) {
  icon.node.SetActive(!price.empty());
  if (!price.empty()) icon.SetSpriteName(CommonMethod::GetCoinUIIcon(price[0]->type, price[0]->id));
}

static std::string PriceText(const ItemList& price) {
  return price.empty() ? T("freeTxt") : fmt::to_string(+price[0]->num);
}

void ResFindBackItem::SetItem(const msg::SinglePlayDetail& detail) {
  playId = detail.playId;
  title = detail.moduleName;
  findCountTxt = fmt::to_string(+detail.canGetBackTimes);
  reawrdParent = detail.rewards;
  noBack.SetActive(!detail.isBacked);
  backed.SetActive(detail.isBacked);
  if (detail.isBacked) return SetBackIcon(detail);
  btnPartTxt = T("partFind", detail.partPercent);
  costCoin1 = PriceText(detail.partBackCost);
  costCoin2 = PriceText(detail.allBackCost);
  ShowCoin(*costCoin1Kit, detail.partBackCost);
  ShowCoin(*costCoin2Kit, detail.allBackCost);
}

void ResFindBackItem::SetBackIcon(const msg::SinglePlayDetail& detail) {
  ShowCoin(*backedIcon, detail.isAllBack ? detail.allBackCost : detail.partBackCost);
}
