/*
 * Declares the reward page and the row that both of its panels use. A row is filled either for a
 * band of places or for a score reward, and the two ways share the description and the icons.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "protocol/challenges.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

// Declared here by name alone; the source file includes the table header and can read its fields.
struct UCRewardItemParams;

class UCRewardItem : public Component {
 public:
  void SetRankData(const UCRewardItemParams& band, int myRank);
  void SetScoreData(const msg::UltimateRewardState& state);

 private:
  void ShowRewards(const std::vector<msg::Ref<msg::ItemBase>>& rewards);

  Ui<Text> DescTxt{this, "DescTxt"};
  Cell<CommonIcon> Prefab{this, "Prefab"};
  // currentTip is set by SetRankData, the other two by SetScoreData. Neither method resets the
  // nodes of the other, so a row should stay with one kind.
  Ui<Node> currentTip{this, "currentTip"}, GotObj{this, "GotObj"}, UnlockObj{this, "UnlockObj"};
};
extern template ClassInfo& ClassInfo::Of<UCRewardItem>();

// What places and scores of the ultimate challenge earn. All that is due is taken at once.
class UCRewardPage : public QXPage {
 public:
  static void Sample();
  void DoOpen() override;
  void DoClose(bool immediately) override;

 private:
  void OnSwitch(int tab);
  void SetRankPanel();
  void SetScorePanel();
  void OnReceiveAllScoreRewardBtn();

  Ui<UITab> Tab{this, "Tab"};
  Ui<InfiniteList> RankPanel{this, "RankPanel"}, ScorePanel{this, "ScorePanel"};
  Ui<Button> receiveBtn{this, "receiveBtn", &UCRewardPage::OnReceiveAllScoreRewardBtn};
};
