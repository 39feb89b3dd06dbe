#pragma once
#include "features/auto_chess/pages/results/ChessResultItem.h"
#include "protocol/auto_chess.h"
#include "ui/pages/QXPage.h"

// How the player's round went: what each piece of both sides did, and the gold that it brought.
class ChessResultPage : public QXPage {
 public:
  using Parameter = msg::Ref<msg::SCAutoChessRoundFightResult>;
  static Parameter Sample();
  static constexpr auto Intended = "close";  // it goes by itself as the next round begins

  void DoOpen() override;

 private:
  using Heroes = std::vector<msg::Ref<msg::AutoChessFightHeroInfo>>;
  static void ShowSide(Cell<ChessResultItem>& rows, Heroes heroes);
  void OnGold(const msg::SCAutoChessGetFightSettle& settle);

  Cell<ChessResultItem> myPref{this, "myPref"}, enermyPref{this, "enermyPref"};
  Ui<Node> effectParent{this, "effectParent"}, coinPos{this, "coinPos"}, goldItem{this, "goldItem"};
  Ui<Text> addGoldNum{this, "addGoldNum"};
  bool isWin = true;
};
