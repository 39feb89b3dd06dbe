/*
 * Shows an item and offers to use it if a use is known for it; opening and reopening both pass
 * through InitGetPage, which reads the param anew.
 */
#include "features/shops/items/ShopItemGetPage.h"

#include "data/items/ItemLooks.h"
#include "features/shops/items/ShopItemUseLogicManager.h"

static PageClass<ShopItemGetPage> shopItemGetPageEntry{"ShopItemGetPage", PopUp};

ShopItemGetPageParam ShopItemGetPage::Sample() {
  return {.item = msg::ItemBase{.id = 214011, .type = msg::ItemBaseType::ITEM, .num = 5}, .count = 5};
}

void ShopItemGetPage::DoOpen() {
  QXPage::DoOpen();
  InitGetPage();
}

void ShopItemGetPage::InitGetPage() {
  const auto param = Param<ShopItemGetPageParam>();
  // Cleared first, so a param without an item can't leave the previous item's use behind.
  m_useLogic = nullptr;
  useButton.SetActive(false);
  if (!param.item) return Log::Error("参数错误：ShopItemGetPage::InitGetPage");
  commonIcon = *param.item;
  nameText = CommonMethod::GetCommonName(param.item->id, param.item->type);
  if (param.showUse) m_useLogic = ShopItemUseLogicManager::GetItemUseLogic(*param.item, param.count);
  useButton.SetActive(bool(m_useLogic));
}

void ShopItemGetPage::OnClickUse() {
  // Copied before Close, so the call doesn't rest on the closed page.
  const auto use = m_useLogic;
  Close();
  use();
}
