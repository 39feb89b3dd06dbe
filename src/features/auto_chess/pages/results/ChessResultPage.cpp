/*
 * Shows both sides' pieces after a round, strongest first, then the gold that the round brought.
 * The pieces come from the page's parameter, while the gold is asked from the server. The win or
 * defeat effect waits for that answer.
 */
#include "features/auto_chess/pages/results/ChessResultPage.h"

#include "base/Numbers.h"
#include "features/auto_chess/AutoChessManager.h"
#include "features/auto_chess/UtilityHelper.h"
#include "features/auto_chess/views/MeteorEffect.h"
#include "framework/effects/CommonEffectManager.h"

static PageClass<ChessResultPage> chessResultPageEntry{"ChessResultPage", PopUp};

void ChessResultPage::DoOpen() {
  QXPage::DoOpen();
  goldItem.SetActive(false);
  if (const auto result = Param<Parameter>()) {
    UtilityHelper::PlayUIAudio("AC_winning");
    ShowSide(myPref, result->myChess);
    ShowSide(enermyPref, result->enemyChess);
    isWin = result->win;
    // The result is now on the page, so the cached one is emptied.
    AutoChessManager::Ins().cacheData.fighResult = {};
  }
  // The handler is registered before the question is sent, so that it is there for the answer.
  On(&ChessResultPage::OnGold);
  Ask(msg::CSAutoChessGetFightSettle{});
}

// The list is taken by value, so removing and sorting leaves the message as it was.
void ChessResultPage::ShowSide(Cell<ChessResultItem>& rows, Heroes heroes) {
  std::erase(heroes, nullptr);
  // Most damage first: 412, 655, 130, 288 become 655, 412, 288, 130. The front is then the measure
  // for all bars of this side.
  SortBy(heroes, [](const auto& one, const auto& other) { return ToInt(other->demage - one->demage); });
  const double most = heroes.empty() ? 0 : +heroes.front()->demage;
  rows.Show(heroes, [most](ChessResultItem& row, const auto& hero) { row.Init(*hero, most); });
}

void ChessResultPage::OnGold(const msg::SCAutoChessGetFightSettle& settle) {
  goldItem.SetActive(settle.gold > 0);
  if (settle.gold > 0) {
    addGoldNum = fmt::format("+{}", settle.gold);
    // Turns a place on the screen into the page node's own space, in which the effect gets its
    // start and end.
    const auto within = [this](const Node& place) { return node.ToLocal(place.Position()); };
    MeteorEffect::GenMeteorEffect(node, within(*goldItem), within(*coinPos), {300, 0, 0}, true);
  }
  // Played even when there is no gold, as it depends on the result alone.
  const auto effect =
      isWin ? CommonEffectResId::UnionSeaFight_ResultPage_ShengLi : CommonEffectResId::UnionSeaFight_ResultPage_ShiBai;
  CommonEffectManager::Instance().PlayEffectImmediate(effect, effectParent);
}

ChessResultPage::Parameter ChessResultPage::Sample() {
  using Piece = msg::AutoChessFightHeroInfo;
  return msg::SCAutoChessRoundFightResult{
      .myChess = {Piece{1002, 3, 412}, Piece{1012, 3, 655}, Piece{1052, 2, 130}, Piece{1101, 3, 288}},
      .enemyChess = {Piece{1022, 2, 240}, Piece{1091, 1, 505}, Piece{1032, 3, 96}},
      .win = true};
}
