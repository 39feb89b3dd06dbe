/*
 * Registers the shop as a popup and passes each of its three buttons straight on to a purchase in
 * SeaTreasureCtrl.
 */
#include "features/sea_treasure/pages/SeaShopPage.h"

#include "features/sea_treasure/SeaTreasureCtrl.h"

static const PageClass<SeaShopPage> seaShopPageEntry{"SeaShopPage", PopUp};

void SeaShopPage::OnClickRecruitRole() { SeaTreasureCtrl::BuyHero(); }
void SeaShopPage::OnClickBuildShip() { SeaTreasureCtrl::BuyShip(); }
void SeaShopPage::OnClickBuyEquip() { SeaTreasureCtrl::BuyEquip(); }
