#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/challenges.h"

// What the server and the table say of one chore.
struct TinkrelTaskState {
  std::string title{};
  int taskId = 0;
  bool isDisplay = false, isOpen = false, isLastSelect = false;
  std::string msg{};        // why it is locked
  std::string customMsg{};  // what was chosen for it last time
};

// What one chore has brought, and whatever its card shall say beside.
struct RewardParam {
  msg::Ref<msg::EastCollapseRewards> data{};
  std::string name{};
  std::string customMsg{};
};

// A chore that the little assistant can do. Some have something to choose, which they send along.
class TinkrelLittleAssistantItem : public Component {
 public:
  Setting<int> taskId{this, "taskId"};

  virtual bool Check() { return true; }  // whether it can be paid
  virtual void Init(const TinkrelTaskState& state);
  virtual void OnClickButton() {}
  virtual RewardParam GetRewardParam(const msg::Ref<msg::EastCollapseRewards>& reward);
  msg::EastCollapseTaskStartMsg GetTaskStartMsg() const;
  void OnClickToggleButton();
  bool IsSelect() const { return isSelect; }
  bool CanExecute() const { return isOpen && isSelect; }

 protected:
  virtual std::string Choice() const { return ""; }
  std::string lockedTips;

 private:
  void ShowState();

  Ui<Button> button{this, "button", &TinkrelLittleAssistantItem::OnClickToggleButton};
  Ui<Text> title{this, "title"};
  Ui<Node> tickMark{this, "tickMark"}, lockMark{this, "lockMark"};
  Maybe<Node> subContent{this, "subContent"};  // shown while it is open and ticked
  bool isOpen = false, isSelect = false;
};
