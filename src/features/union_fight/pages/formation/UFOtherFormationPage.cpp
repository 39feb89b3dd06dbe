/*
 * Shows another member's formations, which the server sends on request. Opening draws the empty
 * state first and then asks; the reply is stored in playerInfo, and the first formation is drawn
 * from it. Switching teams reads the stored reply again without a new request.
 */
#include "features/union_fight/pages/formation/UFOtherFormationPage.h"

#include "local_servers/state/Things.h"
#include "queries/TableShipBlo.h"

static PageClass<UFOtherFormationPage> ufOtherFormationPageEntry{"UFOtherFormationPage", PopUp};

UFOtherFormationArgs UFOtherFormationPage::Sample() { return {.PlayerId = sample::Other(3).playerId}; }

void UFOtherFormationPage::DoOpen() {
  QXPage::DoOpen();
  On(&UFOtherFormationPage::GetOtherFormationReplay);
  OnClickFormationID(0);
  if (const auto args = Param<UFOtherFormationArgs>(); args.PlayerId != 0)
    Ask(msg::CSUSFGetOtherFormation{.playerId = args.PlayerId});
}

void UFOtherFormationPage::GetOtherFormationReplay(const msg::SCUSFGetOtherFormation& reply) {
  playerInfo = reply.infos;
  OnClickFormationID(0);
}

void UFOtherFormationPage::OnClickFormationID(int index) {
  teams[index].SetQuiet(true);
  const auto info = At(playerInfo, index);
  heroItem.Show(info ? info->heros : std::vector<msg::Ref<msg::USFPlayerHeroInfo>>(),
                [](UFFOtherHeroItem& cell, const auto& hero) { cell.SetOtherHeroItemData(*hero); });
  const auto* row = info ? TableShipBlo::GetTableShip(info->shipId) : nullptr;
  emptyText.SetActive(!info);
  // The ship hangs on its table row, the empty text on the formation itself: an unknown ship id
  // hides the ship, yet the heroes stay and the empty text does not appear.
  ship.SetActive(row);
  if (!row) return;
  currentShipIcon = row->shipIcon;
  currentShipName = std::string(row->shipName);
  skillItem->ShowSkillOf(info->shipId, info->shipLevel);
}
