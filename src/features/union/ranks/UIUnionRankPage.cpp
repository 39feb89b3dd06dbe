/*
 * Asks for the ranks of a season and shows them, with myRank in a row of its own that the same
 * cell class fills. The page asks once as it opens and again when a toggle is switched on.
 * ShowRanks draws from whichever reply comes.
 */
#include "features/union/ranks/UIUnionRankPage.h"

#include "data/common/ChatMarkup.h"
#include "framework/time/ServerTimerTool.h"

static Class<UIUnionRankInfinityCell> uiUnionRankInfinityCellEntry{"UIUnionRankInfinityCell"};
static PageClass<UIUnionRankPage> uiUnionRankPageEntry{"UIUnionRankPage"};

void UIUnionRankInfinityCell::Reload(const msg::USFRankInfo& item, int index) {
  const Ui<Node>* medals[] = {&fir, &sec, &thd};
  bool hasMedal = false;
  for (int place = 1; const auto* medal : medals) {
    // The place goes up after the comparison in the next line, so both use the same one. Rank 2
    // lights `sec` alone; rank 4 matches no medal and is written as text.
    hasMedal |= item.rank == place;
    medal->SetActive(item.rank == place++);
  }
  oth = hasMedal ? "" : T("uiunionrank", item.rank);
  bgColor.SetActive(index % 2 == 0);
  itemServer = T("uiunionserver", item.displayServerId);
  itemUnionName = ChatMarkup::OfName(item.unionName);
  itemIntegral = item.integral;
  itemWinRate = T("uiunionrate", item.winRatio);
}

void UIUnionRankPage::DoOpen() {
  QXPage::DoOpen();
  On(&UIUnionRankPage::ShowRanks);
  cur->SetQuiet(true);
  // The first request has a type of its own, not that of the `cur` toggle.
  Ask(msg::CSUSFGetRankInfo{.type = Opening});
}

void UIUnionRankPage::OnSwitchClick(Season season) { Ask(msg::CSUSFGetRankInfo{.type = season}); }

void UIUnionRankPage::ShowRanks(const msg::SCUSFGetRankInfo& reply) {
  const Date updated = ServerTimerTool::Java2CSTimeLocale(reply.time);
  month = reply.month;
  tips = T("uiuniontips", updated.Month(), updated.Day(), updated.Hour(), updated.Minute());
  myItem.SetActive(reply.myRank != nullptr);
  // No index is given, so this row takes 0 and has the background of the even rows.
  if (reply.myRank) myItem->Reload(*reply.myRank);
  infosContent.SetActive(!reply.ranks.empty());
  noRank.SetActive(reply.ranks.empty());
  scrollView.Show(reply.ranks,
                  [](UIUnionRankInfinityCell& row, const auto& item, int index) { row.Reload(*item, index); });
}
