/*
 * Fills one row of the potion list: icon, name, healing text, and either the choose button or the
 * mark of the chosen one.
 */
#include "features/automatic_play/healing/AutoHpItem.h"

#include "data/items/ItemLooks.h"
#include "features/automatic_play/healing/NewAutoHp.h"
#include "tables/TableTextBlo.h"

static Class<AutoHpItem> autoHpItemEntry{"AutoHpItem"};

void AutoHpItem::SetItem(const HpItem& hpItem, bool isSelected, Callback<void(int)> choose) {
  static constexpr std::string_view units[] = {"", "%", "", "%/s", "/s"};  // by HpItemType
  Item = hpItem;
  onChooseBtnClick = std::move(choose);
  itemIcon->InitItem(Item.ItemId, msg::ItemBaseType::ITEM, Item.Num, true);
  // Captures only the id, so the click does not depend on this row.
  itemIcon->ClickItemFunc = [id = Item.ItemId] { NewAutoHp::ShowPotion(id); };
  itemNameText = CommonMethod::GetCommonName(Item.ItemId, msg::ItemBaseType::ITEM);
  // The unit joins the format text before the value is filled in: type 1 adds "%", type 3 "%/s". A
  // new HpItemType needs its own entry in units.
  const std::string amount = T("AutoHeal_Reply") + std::string(units[std::to_underlying(Item.Type)]);
  itemHpText = Item.Type == HpItemType::NONE ? "" : text::Format(amount, Item.Value);
  chooseBtn.SetActive(!isSelected);
  choosedImg.SetActive(isSelected);
}
