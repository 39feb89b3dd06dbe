/*
 * Offers fuel at the price and amount set in TableConfig and sends the purchase for the ship it
 * was opened with. The window stays open until the success reply arrives, then shows a tip and
 * closes.
 */
#include "features/open_sea/windows/MessageBoxBuyOil.h"

#include "data/items/ItemLooks.h"
#include "data/player/PlayerRoleData.h"
#include "network/Talk.h"
#include "protocol/common.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static const PageClass<MessageBoxBuyOil> messageBoxBuyOilEntry{"MessageBoxBuyOil", PopUp};

BuyOilParam MessageBoxBuyOil::Sample() {
  const auto ships = Role().GetHaveShipFleets();
  return {.shipGuid = ships.empty() ? 0 : ships[0]->guid, .leftTimes = 3};
}

void MessageBoxBuyOil::DoOpen() {
  QXPage::DoOpen();
  On([this](const msg::SCKraBuyEnergy&) {
    Tip(T("KraBuyEnergySuc"));
    Close();
  });
  // Opened without a BuyOilParam it still shows the price, but the button is off, because
  // OnClickBuyOil reads the ship from that parameter.
  const bool isForShip = Params().Is<BuyOilParam>();
  buyBtn->SetInteractable(isForShip);
  const auto cost = CommonMethod::ParseItemBaseOne(TableConfig::kraShipEnergyBuyCost);
  ShowPicture(*costIcon, CommonMethod::GetTextureType(cost.type), CommonMethod::GetIconName(cost.type, cost.id));
  costNum = text::Of(int64_t{cost.num});
  oilNum = std::to_string(TableConfig::kraShipEnergyBuyValue);
  buyTimes = isForShip ? T("KraBuyOilTimes", Param<BuyOilParam>().leftTimes) : "";
}

void MessageBoxBuyOil::OnClickBuyOil() { Ask(msg::CSKraBuyEnergy{.shipGuid = Param<BuyOilParam>().shipGuid}); }
