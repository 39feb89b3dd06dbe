/*
 * Shows the ladder war's rewards in two lists, items and titles, one visible at a time. Opening
 * uses the reward data that the manager already holds and otherwise asks the server; both ways end
 * in SetRewardItems, which fills the two lists from one message. The tabs only switch what is
 * visible, so they need no data.
 */
#include "features/pvp/ladder_war/UILadderWarRewardPage.h"

#include "features/pvp/LadderCompetitionManager.h"
#include "protocol/ladder_war.h"
#include "queries/TableTitleBlo.h"

static PageClass<UILadderWarRewardPage> ladderWarRewardEntry{"UILadderWarRewardPage", PopUp};
static Class<UII_LadderWarRewardListItem> rewardListItemEntry{"UII_LadderWarRewardListItem"};
static Class<UII_LadderWarTitleRewardListItem> titleRewardListItemEntry{"UII_LadderWarTitleRewardListItem"};

// Type 2 reads the text LadderWar_RewardType2, so each new type needs a text of its own.
static std::string GetRewardTypeName(int type) { return T(fmt::format("LadderWar_RewardType{}", type)); }

void UILadderWarRewardPage::DoOpen() {
  QXPage::DoOpen();
  title = T("LadderWar_RewardPageTitle");
  describeText = T("LadderWar_RewardDesc");
  selects[0].SetQuiet(true);
  OnTabClick(RewardType::Item);
  const auto known = LadderCompetitionManager::Instance().rewardData;
  // An empty list counts as unknown and is asked for again.
  if (known && !known->rewardItem.empty()) return SetRewardItems(*known);
  On(&UILadderWarRewardPage::SetRewardItems);
  Ask(msg::CSLadderWarRewardRequest{});
}

void UILadderWarRewardPage::OnTabClick(RewardType type) {
  scrollView.SetActive(type == RewardType::Item);
  titleScrollView.SetActive(type == RewardType::Title);
}

void UILadderWarRewardPage::SetRewardItems(const msg::SCLadderWarRewardRequest& data) {
  scrollView->Show(data.rewardItem, [](UII_LadderWarRewardListItem& row, const auto& group) {
    row.Title = GetRewardTypeName(group->rewardType);
    row.items = group->items;
  });
  std::vector<std::pair<int, std::string_view>> titles;  // those without a picture are left out
  for (const auto& group : data.rewardItem) {
    // Flattened to one row per title: a group with two pictured titles gives two rows under the
    // same type name.
    for (const int titleId : group->titleId) {
      const auto icon = TableTitleBlo::GetTitleIconById(titleId);
      if (!icon.empty()) titles.emplace_back(group->rewardType, icon);
    }
  }
  titleScrollView->Show(titles, [](UII_LadderWarTitleRewardListItem& row, const auto& reward) {
    row.title = GetRewardTypeName(reward.first);
    row.titleSprite = reward.second;
  });
}
