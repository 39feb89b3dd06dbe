/*
 * Declares the chest placed on the repair bar, which is told the common count and decides for
 * itself whether a click claims or previews.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/union_buildings.h"
#include "ui/tweens/UGUITweens.h"

// The chest at one mark of the repairs.
class UnionActivityProgressItem : public Component {
 public:
  // Call this before the other two, since both rely on the mark stored here.
  void SetItem(const msg::UnionRepairRewardItem& item, int currRepairNum, Callback<void(int)> click);
  void SetState(int currRepairNum);
  void SetGetState(const msg::UnionRepairRewardItem& item);

 private:
  void SetNoticeEnable(bool enable);
  void Click();

  Ui<Button> chest{this, "chest", &UnionActivityProgressItem::Click};
  Ui<Text> target{this, "target"};
  Ui<Node> notReached{this, "notReached"}, reachNotGet{this, "reachNotGet"}, reachGetted{this, "reachGetted"};
  Ui<Node> noticeEffectAnchor{this, "noticeEffectAnchor"};
  Ui<UGUITweenRotation> rotationTweener{this, "rotationTweener"};

  int targetNum = 0;
  // isGet comes from the server, while isCanGet is derived in SetState and must not be set
  // elsewhere, or the look and the click would disagree.
  bool isGet = false, isCanGet = false, _noticeEffectRequested = false;
  std::vector<msg::Ref<msg::ItemBase>> list;
  Callback<void(int)> click;
};
