/*
 * Fills a cell from a row of the title table. A special title shows a picture of its own where
 * others show the rank in words.
 */
#include "features/auto_chess/pages/mode/AutoChessRewardsTitleCell.h"

#include "engine/templates/Class.h"
#include "tables/TableAutoChessSeasionTitle.h"

static Class<AutoChessRewardsTitleCell> autoChessRewardsTitleCellEntry{"AutoChessRewardsTitleCell"};

void AutoChessRewardsTitleCell::Init(const TableAutoChessSeasionTitle& table) {
  const bool isSpecial = table.isSpecialTitle == 1;
  sensonTitle = table.titleIcon;
  // An empty name is not handed on, so the picture stays as it was.
  if (!table.specialTitleIcon.empty()) spaecialTitle = table.specialTitleIcon;
  rankName = std::string(table.titleRank);
  curMask.SetActive(false);
  rankName.SetActive(!isSpecial);
  spaecialTitle.SetActive(isSpecial);
}
