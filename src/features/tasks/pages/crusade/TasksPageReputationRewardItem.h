/*
 * Declares a chest that shows one reward and reports clicks to whoever holds it.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/buttons/UGUIButtonPoses.h"

// Naming the type is enough here, as the header uses it only by pointer and reference.
struct TableReputationReward;

// A chest for a good name in the region. One that can be claimed wobbles and glows.
class TasksPageReputationRewardItem : public Component {
 public:
  void SetData(const TableReputationReward& reward);
  const TableReputationReward* Reward() const { return _reputationReward; }
  void SetTipEnable(bool enable) { tipRoot->SetActive(enable); }

  // Gets the item itself, so that the listener can read Reward(); it does not run before SetData
  // has been called.
  Callback<void(TasksPageReputationRewardItem&)> clicked;

 private:
  static std::string GenerateTipContent(const TableReputationReward& reward);  // what it gives, in words
  void SetNoticeEnable(bool enable);
  void OnButtonClick();

  Ui<Button> itemButton{this, "itemButton", &TasksPageReputationRewardItem::OnButtonClick};
  Ui<UGUIButtonScale> buttonScale{this, "buttonScale"};
  Ui<UGUITweenRotation> rotationTweener{this, "rotationTweener"};
  Ui<Node> tipRoot{this, "tipRoot"}, checkMark{this, "checkMark"}, notGetRewardObj{this, "notGetRewardObj"};
  Ui<Node> noticeEffectAnchor{this, "noticeEffectAnchor"};
  Ui<Text> tipTitleText{this, "tipTitleText"}, tipContentText{this, "tipContentText"};

  // Not owned: it points to the row given to SetData, which must outlive its use here.
  const TableReputationReward* _reputationReward = nullptr;
  bool _noticeEffectRequested = false;
};
