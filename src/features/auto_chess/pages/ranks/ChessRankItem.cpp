/*
 * Fills a row of the ranking. Reload looks the player up by index in the list that the page above
 * holds, and Show and ShowGrade draw the player's place, face, name and grade from it. The row
 * itself stores no player.
 */
#include "features/auto_chess/pages/ranks/ChessRankItem.h"

#include "features/auto_chess/pages/ranks/ChessRankPage.h"
#include "protocol/player.h"
#include "queries/AutoChessBlo.h"
#include "ui/pictures/RankMedal.h"
#include "ui/pictures/ShowPicture.h"

static Class<ChessRankItem> chessRankItemEntry{"ChessRankItem"};

void ChessRankItem::Reload(InfinityScrollView& view, int index) {
  InfinityBaseItem::Reload(view, index);
  const auto* page = node.GetAbove<ChessRankPage>();
  if (!page || index < 0 || index >= std::ssize(page->GetRankInfos())) return;
  // The index counts from 0 and the rank from 1.
  if (const auto& player = page->GetRankInfos()[index]) Show(*player, index + 1);
}

void ChessRankItem::Show(const msg::AutoChessRankPlayerInfo& player, int rank) {
  ShowRank(rank, T("ChessRunk", rank), *topThree, *rankNum, "UI_paihang_icon_");
  if (player.displayInformation) {
    ShowFace(*heroIcon, player.displayInformation->icon);
    heroName = player.displayInformation->nickName;
  }
  ShowGrade(player);
  bgMask.SetActive(rank % 2 == 0);
}

void ChessRankItem::ShowGrade(const msg::AutoChessRankPlayerInfo& player) {
  constexpr int highest = 37;
  // A grade above 37 is drawn with the row of 37. The plus makes a plain int of the field, as
  // std::min needs two of one type.
  const auto* grade = AutoChessBlo::GetGradeById(std::min(+player.grade, highest));
  if (!grade) return;
  rankIconBg = FrameOf(grade->rankType);
  rankIcon = grade->gradeTextIcon;
  if (grade->subGradeType != 0) {
    rankScore = T("AutoChess_Level_N", grade->subGradeType);
  } else {
    // Counts from the beginning of the grade: a score of 2150 where it begins at 2000 shows 150.
    rankScore = player.score - grade->minScore;
  }
}

std::string_view ChessRankItem::FrameOf(int rankType) {
  static constexpr std::string_view frames[] = {"UI_zhuangbei_pinzhi_03", "UI_zhuangbei_pinzhi_02",
                                                "UI_zhuangbei_pinzhi_01"};
  // Types 1 and 2 take the first frame, 3 and 4 the second, 5 and above the third. A type below 1
  // takes the first.
  return frames[std::clamp((rankType - 1) / 2, 0, 2)];
}
