/*
 * Lists the tiers of ranks that earn rewards, a row each, from a table in the code. DoOpen numbers
 * the rows from 1, and SetData takes that number as a place in the table, not as a rank: 4 gives
 * the tier of ranks 4 to 10.
 */
#include "features/union/ranks/UIUnionRankRewardPage.h"

#include "base/Find.h"

static Class<UIUnionRankRewardItem> uiUnionRankRewardItemEntry{"UIUnionRankRewardItem"};
static PageClass<UIUnionRankRewardPage> uiUnionRankRewardPageEntry{"UIUnionRankRewardPage", PopUp};

namespace {
struct RankTier {
  // Both ends belong to the tier.
  int first, last;
  const char *left, *right;
};
constexpr RankTier rankTiers[] = {{1, 1, "UI_war_hanghaibazhu", "UI_war_haiyulingjun"},
                                  {2, 2, "UI_war_hanghailingzhu", "UI_war_haiyujingrui"},
                                  {3, 3, "UI_war_hanghaitongshuai", "UI_war_haiyujianbing"},
                                  {4, 10, "UI_war_hanghaixinxing", "UI_war_haiyuxianfeng"},
                                  {11, 50, "UI_war_hanghaiqiangzhe", "UI_war_haiyuyongshi"}};
}

void UIUnionRankRewardItem::SetData(int rank) {
  const RankTier* tier = At(rankTiers, rank - 1);
  if (!tier) return;
  // A tier of a single rank has a wording with one number.
  text =
      tier->first == tier->last ? T("usfrankwithsize", tier->first) : T("usfrankwithoutsize", tier->first, tier->last);
  spriteKitLeft = tier->left;
  spriteKitRight = tier->right;
}

void UIUnionRankRewardPage::DoOpen() {
  QXPage::DoOpen();
  // The end of iota is left out, so five tiers give 1 to 5. A tier added to the table gets its row
  // without a change here.
  item.Show(std::views::iota(1, static_cast<int>(std::size(rankTiers)) + 1),
            [](UIUnionRankRewardItem& row, int rank) { row.SetData(rank); });
}
