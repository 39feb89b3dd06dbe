/*
 * Lists the ships that the player can bring and asks the server to choose one. A click moves no
 * mark by itself: OnChosen does so when the answer comes, and stores the choice in the shared
 * cache for the next opening.
 */
#include "features/auto_chess/pages/ships/ChessChooseShipPage.h"

#include "data/player/PlayerRoleData.h"
#include "features/auto_chess/AutoChessManager.h"
#include "tables/TableConfig.h"

static Class<ChessChooseShipItem> chessChooseShipItemEntry{"ChessChooseShipItem"};
static PageClass<ChessChooseShipPage> chessChooseShipPageEntry{"ChessChooseShipPage"};

void ChessChooseShipItem::SetItem(const ShipData& ship, bool isSelect) {
  shipId = ship.shipId;
  isGet = ship.IsGet();
  icon = ship.shipIcon;
  shipName = std::string(ship.shipName);
  // A ship that the player lacks is darkened, unless it is the selected one, as the default ship
  // may be.
  icon->Picture()->SetColor(isGet || isSelect ? Color::white : Color{0.45f, 0.45f, 0.45f, 1});
  lockObj.SetActive(!isGet);
  SetSelectState(isSelect);
}

void ChessChooseShipItem::Choose() {
  // Neither a locked ship nor the one already selected sends a request.
  if (isGet && !selected->Active()) Ask(msg::CSAutoChessChooseShip{.shipId = shipId});
}

void ChessChooseShipPage::DoOpen() {
  QXPage::DoOpen();
  On(&ChessChooseShipPage::OnChosen);
  selectShipId = AutoChessManager::Ins().cacheData.DefaultShipId;
  Build();
}

// The ship that everybody begins with stands right after the player's own, until another one is chosen.
void ChessChooseShipPage::Build() {
  auto ships = Role().GetShipFleets();
  // Zero means that nothing was chosen yet. The default is marked on this page but not written to
  // the cache.
  if (selectShipId == 0) {
    selectShipId = TableConfig::autochessDefaultShip;
    const auto usual = std::ranges::find(ships, selectShipId, &ShipData::shipId);
    if (usual != ships.end()) {
      // Copied out first, because erasing makes the iterator invalid.
      const auto ship = *usual;
      ships.erase(usual);
      // With three owned ships and a default that isn't owned, it goes to index 3, the fourth
      // place. The limit keeps the index inside the shortened list.
      ships.insert(ships.begin() + std::min(std::ssize(Role().GetHaveShipFleets()), std::ssize(ships)), ship);
    }
  }
  pref.Show(ships,
            [this](ChessChooseShipItem& item, const auto& ship) { item.SetItem(*ship, ship->shipId == selectShipId); });
}

void ChessChooseShipPage::OnChosen(const msg::SCAutoChessChooseShip& chosen) {
  selectShipId = AutoChessManager::Ins().cacheData.DefaultShipId = chosen.shipId;
  for (const auto& item : pref.Shown()) item->SetSelectState(item->ShipId() == selectShipId);
}
