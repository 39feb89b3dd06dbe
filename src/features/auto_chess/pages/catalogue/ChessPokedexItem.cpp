/*
 * Turns one hero row into a card of the catalogue and answers whether the card passes the page's
 * filters. SetData has to come first, since the filter test, the hero id and the press all work
 * from what it stored. A press goes up to the page, which opens the detail view.
 */
#include "features/auto_chess/pages/catalogue/ChessPokedexItem.h"

#include "features/auto_chess/pages/catalogue/ChessPokedexPage.h"
#include "queries/AutoChessBlo.h"
#include "queries/TableHeroBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<ChessPokedexItem> chessPokedexItemEntry{"ChessPokedexItem"};

int ChessPokedexItem::HeroId() const { return tableData ? tableData->heroId : 0; }

void ChessPokedexItem::SetData(const TableAutoChessHero& row) {
  tableData = &row;
  const auto groups = AutoChessBlo::ParseGroups(row.acHeroGroups);
  propertyHash = {groups.begin(), groups.end()};
  NameTxt = std::string(TableHeroBlo::GetHeroName(row.heroId));
  ShowFace(*IconTex, TableHeroBlo::GetHeroIcon(row.heroId, 0));
  GroupSprites.Show(groups, [](GroupSpriteKit& sprite, int group) {
    if (const auto* known = AutoChessBlo::GetGroup(group)) sprite.SetSpriteName(known->altasName);
  });
  FrameSprite = FieldOr(AutoChessBlo::GetTableRareByRare(row.rare), &TableAutoChessHeroRare::rareFrameIcon, "");
}

// Group and type are both looked up in the one set of group ids. With (3, -1, 7) a hero passes if
// their rarity is 3 and 7 is among their ids.
bool ChessPokedexItem::IsChoosedItem(int wantedRare, int group, int type) const {
  return (wantedRare == 0 || (tableData && tableData->rare == wantedRare)) &&
         (group == -1 || propertyHash.contains(group)) && (type == -1 || propertyHash.contains(type));
}

void ChessPokedexItem::Choose() {
  auto* page = node.GetAbove<ChessPokedexPage>();
  if (page && tableData) page->OnSelectHero(*tableData);
}
