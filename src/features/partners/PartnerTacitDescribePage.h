#pragma once
#include "protocol/partner.h"
#include "tables/TablePartnerLevel.h"
#include "ui/icons/CommonIconCreateTools.h"
#include "ui/lists/B3LoopScrollRectAction.h"
#include "ui/pages/QXPage.h"
#include "ui/tweens/UGUITweens.h"

// What one level of the partners brings. A press unfolds it.
class PartnerTacitDescribeItem : public Component {
 public:
  enum class PartnerRewardState { Limit, CanGet, Getted };
  void Refresh(const TablePartnerLevel& data, int rewardServerState, Callback<void(int level)> action);
  void PlayRewardTween(int rewardServerState);
  int Level() const { return data->level; }
  static PartnerRewardState StateOf(const TablePartnerLevel& row, int rewardServerState);

 private:
  void SetRewardState(int rewardServerState);
  void OnClickExtend() { content.SetActive(!content->Active()); }
  void OnClickGetReward() { action(data->level); }

  Ui<Button> back{this, "back", &PartnerTacitDescribeItem::OnClickExtend};
  Ui<Text> lv{this, "lv"}, rank{this, "rank"}, simpleDesc{this, "simpleDesc"}, complexDesc{this, "complexDesc"};
  Ui<Text> tacitLimit{this, "tacitLimit"};  // how much the player has done, of how much is asked
  Ui<Node> content{this, "content"}, rewardContent{this, "rewardContent"};
  Ui<CommonIconCreateTools> rewardParent{this, "rewardParent"};
  Ui<Button> rewardBtn{this, "rewardBtn", &PartnerTacitDescribeItem::OnClickGetReward};
  Ui<Node> rewardUnGet{this, "rewardUnGet"}, rewardGetted{this, "rewardGetted"}, redPoint{this, "redPoint"};
  Ui<UGUITweenScale> tweenScale{this, "tweenScale"};

  const TablePartnerLevel* data = nullptr;
  Callback<void(int)> action;
};

// What the levels of the partners bring, to claim once both they and the player have come far enough.
class PartnerTacitDescribePage : public QXPage {
 public:
  void DoOpen() override;

 private:
  void Init(const msg::SCGetPartnerRewardInfo& told);
  void SCGetOrInitPartnerReward(const msg::SCGetOrInitPartnerReward& reply);
  void OnClickReward(int level);
  int ClaimOf(const TablePartnerLevel& row) const;  // as the server tells it

  Ui<B3LoopVerticalScrollRect> list{this, "list"};
  std::vector<const TablePartnerLevel*> levels;
  std::map<int, int> claims;  // by level
};
