/*
 * Declares the pass page, its rows and its reward icons. Data flows down: the page builds one
 * CrawlTowerPassRewardData for each step, a row shows it, and the row's icons show the items. A
 * claim flows up: the marks call the row's handler, which passes its reward id through the
 * callback to the page, and the page sends the request.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/challenges.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/rewards/RewardMarks.h"

// A reward of the pass, locked until the player has it.
class CrawlTowerPassRewardIcon : public Component {
 public:
  void Show(const msg::ItemBase& item, bool isLocked);

 private:
  Ui<CommonIcon> icon{this, "icon"};
  Ui<Node> lockObj{this, "lockObj"};
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerPassRewardIcon>();

struct CrawlTowerPassRewardData {
  int id = 0, target = 0;
  ItemList normalReward{}, passReward{};
  RewardState state = RewardState::Locked;
  bool unlock = false;  // the pass is bought
};

// One step of the pass.
class CrawlTowerPassRewardItem : public Component {
 public:
  void Show(const CrawlTowerPassRewardData& step, Callback<void(int rewardId)> claim);

 private:
  void OnClickGetReward() { onClaim(rewardId); }

  Ui<Text> targetText{this, "targetText"};
  Cell<CrawlTowerPassRewardIcon> normalReward{this, "normalReward"}, passReward{this, "passReward"};
  Ui<RewardMarks> marks{this, "marks", &CrawlTowerPassRewardItem::OnClickGetReward};
  // Set anew by each Show along with rewardId, so a claim names the step shown now.
  Callback<void(int)> onClaim;
  int rewardId = 0;
};
extern template ClassInfo& ClassInfo::Of<CrawlTowerPassRewardItem>();

// Rewards for how high the player has climbed; more of them with the tower's pass.
class CrawlTowerPassPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  // Sends without waiting; the handler registered in DoOpen marks the pass as bought when the
  // reply comes.
  void OnClickBuyPass() { Tell(msg::CSBuyCrawlTowerPass{}); }
  void Claim(int rewardId) { Run(AskForReward(rewardId)); }
  Routine AskForReward(int rewardId);
  void Refresh();
  RewardState GetRewardState(int id, int target) const;

  Ui<InfiniteList> scrollView{this, "scrollView"};
  Ui<Node> buyPassObj{this, "buyPassObj"};
  Ui<Text> maxLevelText{this, "maxLevelText"};
  Ui<Button> buyBtn{this, "buyBtn", &CrawlTowerPassPage::OnClickBuyPass};
  msg::SCEnterCrawlTowerPass serverData;
};
