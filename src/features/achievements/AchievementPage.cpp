/*
 * Asks once for the achievements of all categories and does the filtering here. The reply fills
 * allAchievements, from which first the tabs and then the list are built, and a press on a tab
 * filters again without a request. A claim goes from the cell through the page to the server. Its
 * reply refreshes the list under the selected tab, while the tabs stay as they are.
 */
#include "features/achievements/AchievementPage.h"

#include "features/achievements/AchievementCell.h"
#include "features/achievements/AchTabCell.h"
#include "features/rewards/ShowReceived.h"

using enum msg::AchievementType;

static PageClass<AchievementPage> achievementPageEntry{"AchievementPage"};

void AchievementPage::DoOpen() {
  QXPage::DoOpen();
  emptyText->SetActive(false);
  // Both handlers are in place before the request goes out.
  On(&AchievementPage::SCGetAchievementInfoFunc);
  On(&AchievementPage::SCGetAchievementRewardFunc);
  Ask(msg::CSGetAchievementInfo{.type = ACHIVE_TYPE_ALL});
}

AchievementPage::Achievements AchievementPage::GetAchievementByType(msg::AchievementType type) const {
  return type == ACHIVE_TYPE_ALL ? allAchievements : All(allAchievements, &msg::Achievement::type, type);
}

void AchievementPage::SCGetAchievementInfoFunc(const msg::SCGetAchievementInfo& reply) {
  // A reply without info empties the list, so that only the tab for everything remains and
  // emptyText shows.
  allAchievements = reply.achievementInfo ? reply.achievementInfo->achievements : Achievements();
  CreateLeftBtns();
  ClearRedPoints();
}

void AchievementPage::CreateLeftBtns() {
  std::vector<msg::AchievementType> types = {ACHIVE_TYPE_ALL};
  for (const auto& achievement : allAchievements) {
    // Tabs stand in the order in which their categories first appear: achievements of types 3, 1,
    // 3 give ALL, 3, 1.
    if (!std::ranges::count(types, achievement->type)) types.push_back(achievement->type);
  }
  achTabCell.Show(types, [this](AchTabCell& tab, msg::AchievementType type) {
    tab.SetAchInfo(type);
    tab.callBack = [this](TabSelectItem& chosen) {
      const auto wanted = static_cast<AchTabCell&>(chosen).achType;
      // A press on the selected tab does not build the list again.
      if (wanted != curSelectType) ClickTab(wanted);
    };
  });
  // Comes after Show, since it goes through the tabs shown to mark the chosen one.
  ClickTab(ACHIVE_TYPE_ALL);
}

void AchievementPage::ClickTab(msg::AchievementType type) {
  curSelectType = type;
  for (const auto& tab : achTabCell.Shown()) tab->ChangeStage(tab->achType == type);
  title = AchTabCell::NameOf(type);
  RefreshRight();
}

void AchievementPage::RefreshRight() {
  const auto shown = GetAchievementByType(curSelectType);
  emptyText->SetActive(shown.empty());
  scroll.Show(shown, [](AchievementCell& cell, const auto& achievement) { cell.RefershInfo(achievement); });
}

void AchievementPage::OnGetAchievementReward(int achievementId) {
  if (achievementId > 0) Ask(msg::CSGetAchievementReward{.achievementId = achievementId});
}

void AchievementPage::SCGetAchievementRewardFunc(const msg::SCGetAchievementReward& reply) {
  // Without info in the reply the list from before stays.
  if (reply.achievementInfo) allAchievements = reply.achievementInfo->achievements;
  ClearRedPoints();
  RefreshRight();
  ShowReceived(reply.getResources);
}

// Whoever looks at the list has seen what waits.
void AchievementPage::ClearRedPoints() const {
  for (const auto& achievement : allAchievements) ShowRedPoint(AchTabCell::RedPointOf(achievement->type), false);
}
