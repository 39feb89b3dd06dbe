/*
 * Holds the data of one milestone and the cell that shows it, which tells its owner through a
 * callback when the reward is asked for.
 */
#pragma once
#include "ui/icons/CommonIcon.h"

// What a pool gives at a number of recruits.
struct RecruitMilestone {
  int doTimes = 0, rewardType = 0;  // a RecruitReward
  // These views own no text, so the table row's strings must outlive the milestone.
  std::string_view rewardParam{}, tenNum{}, rewardContent{}, rewardIcon{}, iconDiscount{}, buttonDiscount{};

  // Works for any row type with these field names, which lets the superior and promote tables
  // share one struct.
  template <class Row>
  static RecruitMilestone Of(const Row& row) {
    // The values are matched by position, so their order must follow the declarations above.
    return {row.doTimes,       row.rewardType, row.rewardParam,  row.tenNum,
            row.rewardContent, row.rewardIcon, row.iconDiscount, row.buttonDiscount};
  }
};

class RecruitMilestoneItem : public Component {
 public:
  void Show(const RecruitMilestone& milestone, bool isReached, bool isReceived);
  bool CanReceive() const { return canReceive; }
  // Receives the number of recruits from the last Show, which identifies the reward.
  Callback<void(int doTimes)> onReceive;

 private:
  void ClickReceive();
  void ShowThing(int type, int id, int64_t count);

  Ui<TextureKit> icon{this, "icon"};
  Ui<CommonIcon> thing{this, "thing"};  // in place of the icon
  Ui<Text> des1{this, "des1"}, des2{this, "des2"};
  Ui<GroupSpriteKit> discount{this, "discount"};
  Ui<Node> UIParticle{this, "UIParticle"}, received{this, "received"};
  Ui<Button> receiveBtn{this, "receiveBtn", &RecruitMilestoneItem::ClickReceive};
  int itemDoTimes = 0, rewardType = 0;
  bool canReceive = false;
};
