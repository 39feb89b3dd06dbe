/*
 * Fills a list popup with one row for each board of the group it was opened with. Each row numbers
 * its board and shows the icons of that board's big prize.
 */
#include "features/festivals/summer/SummerActivityRoundRewardPopup.h"

#include "queries/SummerActivityBlo.h"
#include "tables/ItemStrings.h"

static Class<SummerRoundReward> summerRoundRewardEntry{"SummerRoundReward"};
static PageClass<SummerActivityRoundRewardPopup> summerActivityRoundRewardPopupEntry{
    "SummerActivity/SummerActivityRoundRewardPopup", PopUp};

void SummerActivityRoundRewardPopup::DoOpen() {
  QXPage::DoOpen();
  // Rows count from 0 and boards from 1, so index 0 is titled with number 1.
  roundItemPrefab.Show(
      SummerActivityBlo::GetFlipRoundsByGroup(Param<Parameter>()),
      [](SummerRoundReward& row, const auto* round, int index) { row.Show(index + 1, round->bigAward); });
}

void SummerRoundReward::Show(int number, std::string_view rewards) {
  title = T("SummerActivity_RoundAward", number);
  icons = CommonMethod::ParseItemBase(rewards);
}
