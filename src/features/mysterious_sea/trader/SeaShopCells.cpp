/*
 * Fills the trader's cells: a good with price and discount, a thing to carry with its tick, and
 * the larger panel that shows either of them. Both OpenSeaShopItemInfo overloads set what is
 * theirs alone, then hand over to LoadUI, which stores the action for Act to run when the buy or
 * carry button is pressed. One action is held at a time, that of whatever was opened last.
 */
#include "features/mysterious_sea/trader/SeaShopCells.h"

#include "data/items/ItemAmounts.h"
#include "data/items/ItemLooks.h"
#include "tables/TableItem.h"
#include "tables/TableTextBlo.h"
#include "ui/kit/Dress.h"

static Class<SeaShopCell> seaShopCellEntry{"SeaShopCell"};
static Class<SeaShopCarryItemCell> seaShopCarryItemCellEntry{"SeaShopCarryItemCell"};
static Class<SeaShopItemInfoPart> seaShopItemInfoPartEntry{"SeaShopItemInfoPart"};

static constexpr CommonIcon::Look lookOnly{.isClickDesc = false};

SeaItemBagData::SeaItemBagData(int itemId) {
  constexpr int64_t mostShown = 999;
  // An item without a row in the table counts as a plain ITEM.
  const int type = FieldOr(tableItemDao.GetById(itemId), &TableItem::itemType, int{msg::ItemBaseType::ITEM});
  itemBaseData = {.id = itemId, .type = type};
  // The count is asked for by id and type, so both must be set first. Owning 1500 gives 999.
  itemBaseData.num = std::min(mostShown, CommonMethod::GetItemNumByItemBase(itemBaseData));
}

void SeaShopCell::LoadData(const msg::MSeaShopItem& good) {
  constexpr int fullPrice = 1000;
  // A good can be opened only if it is buyable and has both goods and cost, since the panel reads
  // both.
  const bool isThere = good.canBuy == 1 && good.goods && good.cost;
  icon.SetActive(bool(good.goods));
  if (good.goods) {
    icon->SetData(good.goods->id, good.goods->type, good.goods->num, lookOnly);
    itemName = CommonMethod::GetCommonName(good.goods->id, good.goods->type);
  }
  soldOutMark.SetActive(!isThere);
  OpenDetailButton->SetInteractable(isThere);
  // The discount is in thousandths: 900 shows as 0.9, and 1000, the full price, hides the text.
  discountText.SetActive(good.discount != fullPrice);
  discountText = fmt::format("{:.1f}", good.discount / double{fullPrice});
  coinDisplayer.SetActive(bool(good.cost));
  if (good.cost) coinDisplayer->SetData(*good.cost, good.cost->num);
}

void SeaShopCarryItemCell::Init(const SeaItemBagData& thing) {
  checkMark.SetActive(thing.isCarry);
  ItemIconKit->SetData(thing.itemBaseData.id, thing.itemBaseData.type, thing.itemBaseData.num, lookOnly);
}

void SeaShopItemInfoPart::OpenSeaShopItemInfo(const msg::MSeaShopItem& good, Callback<void()> buys) {
  coinDisplayer->SetData(*good.cost, good.cost->num);
  LoadUI(*good.goods, true, std::move(buys));
}

void SeaShopItemInfoPart::OpenSeaShopItemInfo(const SeaItemBagData& thing, Callback<void()> carries) {
  carryButton = dress::Caption(thing.isCarry ? "取消携带" : "携带");
  LoadUI(thing.itemBaseData, false, std::move(carries));
}

void SeaShopItemInfoPart::LoadUI(const msg::ItemBase& item, bool isGood, Callback<void()> acts) {
  onAct = std::move(acts);
  node.SetActive(true);
  buyButton.SetActive(isGood);
  costParrentObj.SetActive(isGood);
  carryButton.SetActive(!isGood);
  icon->SetData(item.id, item.type, CommonIcon::NoCount, lookOnly);
  titleText = CommonMethod::GetCommonName(item.id, item.type);
  haveText = CommonMethod::GetItemNumByItemBase(item);
  desText = TableTextBlo::TransferText(FieldOr(tableItemDao.GetById(item.id), &TableItem::intro, ""));
}

void SeaShopItemInfoPart::Act() {
  // CloseUI only hides the node, so onAct is still there to run.
  CloseUI();
  onAct();
}

template ClassInfo& ClassInfo::Of<SeaShopCell>();
template ClassInfo& ClassInfo::Of<SeaShopCarryItemCell>();
template ClassInfo& ClassInfo::Of<SeaShopItemInfoPart>();
