/*
 * Declares the page that owns the achievement list, which its cells and tabs only display or
 * filter.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/achievement.h"
#include "ui/pages/QXPage.h"

class AchTabCell;

// The player's achievements, by category, with the rewards that wait for a claim.
class AchievementPage : public QXPage {
 public:
  using Achievements = std::vector<msg::Ref<msg::Achievement>>;

  void DoOpen() override;
  Achievements GetAchievementByType(msg::AchievementType type) const;
  // Called by the cell whose button was pressed; ids below 1 are not sent.
  void OnGetAchievementReward(int achievementId);

 private:
  void SCGetAchievementInfoFunc(const msg::SCGetAchievementInfo& reply);
  void SCGetAchievementRewardFunc(const msg::SCGetAchievementReward& reply);
  void CreateLeftBtns();
  void ClickTab(msg::AchievementType type);
  void RefreshRight();
  void ClearRedPoints() const;

  Cell<AchTabCell> achTabCell{this, "achTabCell"};
  Ui<InfiniteList> scroll{this, "scroll"};
  Ui<Text> title{this, "title"};
  Ui<Node> emptyText{this, "emptyText"};

  // The unfiltered list from the server; GetAchievementByType returns copies made from it.
  Achievements allAchievements;
  // Stays the same through a claim, so the player remains on the same tab.
  msg::AchievementType curSelectType = msg::AchievementType::ACHIVE_TYPE_ALL;
};
