/*
 * Copies one player's final figures into a result row, taking name, face and highest fight power
 * from the ship and the kills from the fight record.
 */
#include "features/union_fight/views/cells/UFResultInfinityCellNew.h"

#include "engine/templates/Class.h"
#include "features/union_fight/pages/players/USInfoSorter.h"
#include "features/union_fight/units/UnionFightPlayer.h"
#include "protocol/player.h"
#include "protocol/union_sea_fight.h"
#include "ui/pictures/ShowPicture.h"

static Class<UFResultInfinityCellNew> ufResultCellEntry{"UFResultInfinityCellNew"};

void UFResultInfinityCellNew::Show(const UFSortInfo& row) {
  const UnionFightPlayer* ship = row.fightPlayer;
  // A row without a ship keeps whatever it showed before.
  if (!ship) return;
  fleetLabel.SetActive(ship->IsOwn());
  ShowFace(*icon, ship->displayInfo->icon);
  playerName = ship->displayInfo->nickName;
  fightPower = ship->maxFightPower;
  killCount = row.fightInfo->killCountTotal;
}
