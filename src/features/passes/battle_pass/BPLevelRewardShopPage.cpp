/*
 * Sells the two passes: it shows the items of the pack, both prices and, by curType, either a buy
 * button or a sold mark for each pass. SetData runs on opening and on each ON_BP_DATA_UPDATE, so a
 * finished purchase changes the page without a call from here.
 */
#include "features/passes/battle_pass/BPLevelRewardShopPage.h"

#include "data/items/ItemLooks.h"
#include "features/passes/battle_pass/BattlePassData.h"
#include "features/passes/Events.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"

static PageClass<BPLevelRewardShopPage> bpLevelRewardShopPageEntry{"BPLevelRewardShopPage"};

void BPLevelRewardShopPage::DoOpen() {
  QXPage::DoOpen();
  On(CommonEvent::ON_BP_DATA_UPDATE, &BPLevelRewardShopPage::SetData);
  SetData();
}

void BPPackItem::Show(const msg::ItemBase& item) {
  icon = item;
  itemName = CommonMethod::GetItemBaseNameNew(item.id, item.type);
}

void BPLevelRewardShopPage::SetData() {
  const auto& pass = BattlePassData::Instance();
  pack.Show(CommonMethod::ParseItemBase(TableConfig::NavigationPassPackItems),
            [](BPPackItem& cell, const auto& item) { cell.Show(*item); });
  type1CostTxt = std::to_string(TableConfig::NavigationPassType1Cost);
  // The discount price and its mark hold only while no pass has been bought.
  type2CostTxt = std::to_string(pass.curType != 0 ? TableConfig::NavigationPassType2CompCost
                                                  : TableConfig::NavigationPassType2DiscountCost);
  offTxt = std::string(TableConfig::NavigationPassPackOff);
  offObj.SetActive(pass.curType == 0);
  sold1Obj.SetActive(pass.curType > 0);
  buy1Btn.SetActive(pass.curType == 0);
  // A curType of 2 passes both tests, so the second pass marks the first as sold too.
  sold2Obj.SetActive(pass.curType > 1);
  buy2Btn.SetActive(pass.curType <= 1);
  const auto pictures = text::Split(TableConfig::BPShopTexture, ";");
  // If the list has no picture for this version, the old one stays.
  if (const auto* picture = At(pictures, pass.GetDataVersion())) adsTex = *picture;
}

void BPLevelRewardShopPage::BuyPass(int passType) { BattlePassData::CSBuyPass(passType); }
