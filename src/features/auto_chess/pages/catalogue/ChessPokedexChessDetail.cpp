/*
 * Fills the detail view of one hero and passes steps to the neighbouring hero on to the page above
 * it. ShowPanel keeps the row, and each choice of a star looks up the chess row for that hero and
 * star.
 */
#include "features/auto_chess/pages/catalogue/ChessPokedexChessDetail.h"

#include "features/auto_chess/pages/catalogue/ChessPokedexPage.h"
#include "features/pvp/ladder_war/CaptainModel.h"
#include "queries/AutoChessBlo.h"

static Class<ChessPokedexChessDetail> chessPokedexChessDetailEntry{"ChessPokedexChessDetail"};

void ChessPokedexChessDetail::OnDestroy() {
  if (ModelKit.target) ModelKit->ClearModel();
}

void ChessPokedexChessDetail::ShowPanel(const TableAutoChessHero& row) {
  node.SetActive(true);
  // Set before OnSelectStarLv(1) below, which returns at once while this is null.
  tableData = &row;
  ShowCaptain(*ModelKit, row.heroId, 0, onHeroScreen);
  ChessInfoPanel->Close();  // what it told of another hero
  starBtns[0].SetQuiet(true);
  OnSelectStarLv(1);
}

void ChessPokedexChessDetail::OnSelectStarLv(int starLv) {
  if (!tableData) return;
  if (const auto* chess = AutoChessBlo::GetChessTable(tableData->heroId, starLv)) {
    ChessInfoPanel->SetData(chess->chessId);
  }
}

void ChessPokedexChessDetail::Select(bool next) {
  if (auto* page = node.GetAbove<ChessPokedexPage>()) page->SelectNext(next);
}
