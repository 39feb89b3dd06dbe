/*
 * Draws one ship of the dock's list from a copy of her data and passes clicks on to the page.
 * SetData draws the whole icon; UpdateHpSlider and UpdateLevel redraw a part once the data has
 * changed.
 */
#include "features/open_sea/dock/KraShipIcon.h"

#include "features/open_sea/KraPlayerData.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static Class<KraShipIcon> kraShipIconEntry{"KraShipIcon"};

void KraShipIcon::SetData(const KraShipData& ship, Callback<void(KraShipIcon&)> clickAction) {
  kraShipData = ship;
  m_clickAction = std::move(clickAction);
  ShowPicture(*shipIcon, TextureType::SHIP_BIAS, ship.shipData->shipIcon);
  UpdateHpSlider();
  UpdateLevel();
  noOpenSign.SetActive(ship.IsShipNoOpen());
  lockSign.SetActive(ship.shipState() == KraShipState::LOCK);
  // A guid of 0 must not count as a match when no ship is current.
  fightSign.SetActive(ship.shipData->guid != 0 && ship.shipData->guid == KraPlayerData::Instance().CurrentShipGuid);
  // A reused icon loses its mark here, so the page selects one after SetData.
  SetSelect(false);
}

void KraShipIcon::UpdateHpSlider() {
  const bool isSeen = kraShipData.IsShipCanUse();
  // Sliders count from 0: state 2 lights slider 1, and state 0 gives -1, which lights none.
  const int state = std::to_underlying(kraShipData.shipHpState()) - 1;
  repairState.SetActive(isSeen && kraShipData.IsNeedRepair());
  for (int i = 0; i < hpSlider.Count(); ++i) {
    hpSlider[i].node.SetActive(isSeen && i == state);
    hpSlider[i].SetFill(kraShipData.shipHpPercent);
  }
}

void KraShipIcon::UpdateLevel() {
  shipLevel.SetActive(kraShipData.IsShipCanUse());
  shipLevel = T("lv", kraShipData.shipData->level + 1);
}

void KraShipIcon::Click() {
  if (kraShipData.IsShipNoOpen()) return Tip(T("KraShipNoOpenTips"));
  m_clickAction(*this);
}
