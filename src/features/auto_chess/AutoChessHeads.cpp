/*
 * Shows the small labels of auto-chess units: stars, groups, name and price for a piece, and lost
 * health for a ship. DoOpen takes the piece from its arguments, and the later refresh calls work
 * on that same pointer, so it must stay alive as long as they may come. A missing piece or table
 * row ends the work early.
 */
#include "features/auto_chess/AutoChessHeads.h"

#include "engine/templates/Class.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/auto_chess/field/GridUnit.h"
#include "network/Talk.h"
#include "protocol/auto_chess.h"
#include "queries/AutoChessBlo.h"
#include "tables/CellFaults.h"
#include "tables/TableHero.h"
#include "ui/pictures/GroupSpriteKit.h"

static Class<AutoChessHeroInfoUI> autoChessHeroInfoEntry{"AutoChessHeroInfoUI"};
static Class<AutoChessShipHitUI> autoChessShipHitEntry{"AutoChessShipHitUI"};

void AutoChessHeroInfoUI::DoOpen(const Any& args) {
  piece = args.GetOr(AutoChessHeroArgs()).logicObj;
  SetNameGoldActive(false);
  const auto* chess = ChessRow();
  if (!chess) return;
  // Hidden on opening until SetUpStarActive shows it.
  upStarBtn.SetActive(false);
  RefreshStar(HowMany(chess->star));
  if (const auto* hero = AutoChessBlo::GetChessHero(chess->heroId)) {
    RefreshGroupJobIcon(AutoChessBlo::ParseGroups(hero->acHeroGroups));
  }
}

const TableAutoChessHeroChess* AutoChessHeroInfoUI::ChessRow() const {
  // Null stands for no piece as well as for an unknown ChessId, but only the second is logged.
  const auto* chess = piece ? tableAutoChessHeroChessDao.GetById(piece->ChessId) : nullptr;
  if (piece && !chess) Log::Error("不存在ChessId：{}", piece->ChessId);
  return chess;
}

void AutoChessHeroInfoUI::RefreshStarByChessId() {
  if (const auto* chess = ChessRow()) RefreshStar(HowMany(chess->star));
}

void AutoChessHeroInfoUI::RefreshStar(int starNum) {
  // One star is not drawn: 1 gives no items, while 3 gives three. The callback is empty because
  // the items need no text of their own.
  starObj.Show(std::views::iota(0, starNum < 2 ? 0 : starNum), [](Text&, int) {});
}

void AutoChessHeroInfoUI::RefreshGroupJobIcon(const std::vector<int>& groups) {
  buffObj.Show(groups, [](GroupSpriteKit& icon, int group) {
    icon.SetSpriteName(FieldOr(AutoChessBlo::GetGroup(group), &TableAutoChessGroup::altasName, {}));
  });
}

void AutoChessHeroInfoUI::ShowHeroNameAndGold(const TableAutoChessHero& hero, const TableAutoChessHeroChess& chess) {
  const bool isForSale = piece && piece->mapGrid && piece->mapGrid->gridType == GridType::ShopGrid;
  // A piece outside the shop gets blank texts, which also wipes what an earlier call wrote.
  heroName = std::string(isForSale ? FieldOr(tableHeroDao.GetById(hero.heroId), &TableHero::heroName, {}) : "");
  goldNum = isForSale ? std::to_string(chess.sellPrice) : "";
}

void AutoChessHeroInfoUI::SetUpStarActive(bool active) { upStarBtn.SetActive(active); }

void AutoChessHeroInfoUI::UpgradeStar() {
  // The server is told the cell, not the piece, so a piece that stands on no grid sends nothing.
  if (piece && piece->mapGrid) Ask(msg::CSAutoChessGrowthChessStar{.pos = piece->mapGrid->ServerIndex()});
}

// The argument is the health lost: 15 shows as "-15", and a missing one as "-0".
void AutoChessShipHitUI::DoOpen(const Any& args) { dropOfBlood = fmt::format("-{}", args.GetOr(0)); }
