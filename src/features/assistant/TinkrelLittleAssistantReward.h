/*
 * Declares a reward page and the component for one result in it. The page is opened with a vector
 * of RewardParam, while the component is filled from a single RewardParam through Show, so an item
 * needs nothing from the page but its own result.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/assistant/TinkrelLittleAssistantItem.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"

// What one chore has brought, or why it has brought nothing.
class TinkrelLittleAssistantRewardItem : public Component {
 public:
  void Show(const RewardParam& result);

 private:
  void SetRightUpMsg(int taskType, const std::string& customMsg);

  Ui<Text> NameText{this, "NameText"}, messageText{this, "messageText"};
  Ui<Node> donateCost{this, "donateCost"};
  Ui<Text> costText{this, "costText"};
  Ui<GroupSpriteKit> costIcon{this, "costIcon"};
  Ui<Text> commonLabel{this, "commonLabel"};
  Ui<ScrollView> scrollView{this, "scrollView"};
  Ui<CommonIconCreateTools> rewardRoot{this, "rewardRoot"};
};

// The results, which come in one after the other.
class TinkrelLittleAssistantReward : public QXPage {
 public:
  using Parameter = std::vector<RewardParam>;
  // Static, so a Parameter can be had before there is a page to open with it.
  static Parameter Sample();
  void DoOpen() override;

 private:
  Routine ShowPageCoroutine();
  Routine ShowItems();
  Routine OnUpdateScroll();

  Setting<float> intervalTime{this, "intervalTime", 0.35f}, showPageDelay{this, "showPageDelay", 0.1f};
  // Counted by the frame, so the pace follows the frame rate: the same 0.06 is applied twice as
  // often at 60 frames a second as at 30.
  Setting<float> slideSpeed{this, "slideSpeed", 0.06f};  // of the list, in a frame
  Ui<Node> contentRoot{this, "contentRoot"};
  Ui<ScrollView> scrollView{this, "scrollView"};
  Cell<TinkrelLittleAssistantRewardItem> itemDemo{this, "itemDemo"};
  Running sliding;
};
