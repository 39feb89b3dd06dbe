#include "features/sea_treasure/pages/SeaShopPage.h"

#include "common/Purchase.h"
#include "features/sea_treasure/SeaTreasureCtrl.h"
#include "tables/TableConfig.h"

static const PageClass<SeaShopPage> seaShopPageEntry{"SeaShopPage", PopUp};

void SeaShopPage::OnClickRecruitRole() {
  CommonMethod::BuySomething(msg::ItemBaseType::COIN1, TableConfig::hideTreasureGetHeroCost,
                             &SeaTreasureCtrl::SendUnlockHero);
}
void SeaShopPage::OnClickBuildShip() {
  CommonMethod::BuySomething(msg::ItemBaseType::COIN1, TableConfig::hideTreasureGetShipCost,
                             &SeaTreasureCtrl::SendUnlockShip);
}
void SeaShopPage::OnClickBuyEquip() {
  CommonMethod::BuySomething(msg::ItemBaseType::COIN1, TableConfig::hideTreasureGetEquipCost,
                             &SeaTreasureCtrl::SendUnlockEquip);
}
