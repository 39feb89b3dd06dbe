/*
 * Declares the ranking page, whose one piece of state, isCurrentSeason, decides which cached list
 * GetRankInfos hands out. The two buttons set it through Show.
 */
#pragma once
#include "engine/lists/InfinityScrollView.h"
#include "features/auto_chess/pages/ranks/ChessRankItem.h"
#include "ui/pages/QXPage.h"

// The best of this season or the last, and how the player stands among them.
class ChessRankPage : public QXPage {
 public:
  using Ranks = std::vector<msg::Ref<msg::AutoChessRankPlayerInfo>>;
  static void Sample();
  void DoOpen() override;
  // The reference leads into the shared cache and not to a copy, so don't hold it across a change
  // of those lists.
  const Ranks& GetRankInfos() const;

 private:
  void OnClickPrevious() { Show(false); }
  void OnClickNext() { Show(true); }
  void Show(bool currentSeason);

  Ui<RowsOf<ChessRankItem>> scrollView{this, "scrollView"};
  Ui<Button> previousRank{this, "previousRank", &ChessRankPage::OnClickPrevious};
  Ui<Button> nextRank{this, "nextRank", &ChessRankPage::OnClickNext};
  Ui<Node> lineLeft{this, "lineLeft"}, lineRight{this, "lineRight"};
  Ui<Node> rankObj{this, "rankObj"}, gradeObj{this, "gradeObj"};
  Ui<Text> myRank{this, "myRank"}, myGrade{this, "myGrade"};
  bool isCurrentSeason = true;
};
