/*
 * Turns a chess id into its hero's portrait and one star object per star of the table row; an id
 * without a row gives an empty picture name.
 */
#include "features/auto_chess/panels/HeroListItem.h"

#include "engine/text/Text.h"
#include "queries/AutoChessBlo.h"
#include "tables/CellFaults.h"
#include "tables/TableHero.h"

static Class<HeroListItem> heroListItemEntry{"HeroListItem"};

void HeroListItem::InitHero(int chessId) {
  const auto* chess = AutoChessBlo::GetChessTable(chessId);
  icon = FieldOr(chess ? tableHeroDao.GetById(chess->heroId) : nullptr, &TableHero::heroPaint, "");
  starObj.Show(std::views::iota(0, HowMany(chess, &TableAutoChessHeroChess::star)), [](Text&, int) {});
}
