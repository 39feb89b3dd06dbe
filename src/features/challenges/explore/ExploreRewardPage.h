#pragma once
#include "engine/widgets/Toggle.h"
#include "features/challenges/ScoreRewardItem.h"
#include "protocol/explore.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

struct TableExploreRankReward;

// What a place in the ranking brings: a title or items.
class ExploreRankRwdItem : public Component {
 public:
  void SetData(const TableExploreRankReward& row);

 private:
  Ui<Text> rank{this, "rank"};
  Ui<GroupSpriteKit> title{this, "title"};
  Ui<CommonIconCreateTools> items{this, "items"};
};
extern template ClassInfo& ClassInfo::Of<ExploreRankRwdItem>();

// The rewards for scores against the explore bosses, and those for the best of all.
class ExploreRewardPage : public QXPage {
 public:
  static void Sample();
  void OnCreate() override;
  void DoOpen() override;

 private:
  using Infos = std::vector<msg::Ref<msg::ExploreScoreRewardInfo>>;
  void OnSwitchPanel();
  Routine Fetch();
  void UpdateRewards(const Infos& infos);
  Routine CSExploreScoreReward(int score);

  UiList<Toggle> tabs{this, "tabs", 2};  // by score, by place
  Ui<Node> scorePanel{this, "scorePanel"}, rankPanel{this, "rankPanel"};
  Ui<Text> scoreText{this, "scoreText"};
  Cell<ScoreRewardItem> scoreItem{this, "scoreItem"};
  Cell<ExploreRankRwdItem> rankItem{this, "rankItem"};
};
