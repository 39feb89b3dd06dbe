/*
 * Fills the two kinds of cell and passes their clicks on to whoever set them up. A cell holds only
 * an id and a callback; the pictures come from the tables.
 */
#include "features/sea_treasure/pages/LeftCells.h"

#include "queries/TableHeroBlo.h"
#include "queries/TableShipBlo.h"
#include "ui/pictures/ShowPicture.h"

static const Class<LeftHeroCell> leftHeroCellEntry{"LeftHeroCell"};
static const Class<LeftShipCell> leftShipCellEntry{"LeftShipCell"};

void LeftHeroCell::SetHeroCell(int hero, Callback<void(LeftHeroCell&)> act) {
  heroId = hero;
  clickAct = std::move(act);
  ShowFace(*heroHead, FieldOr(TableHeroBlo::GetTableHero(heroId), &TableHero::heroPaint, {}));
}

void LeftShipCell::SetShipCell(int ship, Callback<void(int)> act) {
  shipId = ship;
  clickAct = std::move(act);
  ShowPicture(*shipHead, TextureType::SHIP_BIAS, FieldOr(TableShipBlo::GetTableShip(shipId), &TableShip::shipIcon, {}));
}

void LeftShipCell::SelectShip() {
  // The callback goes first: SeaFormationPage answers it by clearing all marks, the ship's
  // included, so a mark set earlier would be lost.
  clickAct(shipId);
  SetSelectIamge(true);
}
