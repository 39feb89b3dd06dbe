/*
 * Does what all chores have in common: Init takes over the state from the server, a click turns
 * the tick, and ShowState makes the marks follow.
 */
#include "features/assistant/TinkrelLittleAssistantItem.h"

#include "engine/templates/Class.h"
#include "ui/boxes/Confirm.h"

static Class<TinkrelLittleAssistantItem> littleAssistantItemEntry{"TinkrelLittleAssistantItem"};

void TinkrelLittleAssistantItem::Init(const TinkrelTaskState& state) {
  node.SetActive(state.isDisplay);
  isOpen = state.isOpen;
  // A hidden chore does not count as ticked, even if it was the last time.
  isSelect = state.isLastSelect && state.isDisplay;
  lockedTips = state.msg;
  title = state.title;
  ShowState();
}

void TinkrelLittleAssistantItem::ShowState() {
  tickMark.SetActive(CanExecute());
  lockMark.SetActive(!isOpen);
  subContent.SetActive(CanExecute());
}

void TinkrelLittleAssistantItem::OnClickToggleButton() {
  // A locked chore gives its reason and keeps its tick as it is.
  if (!isOpen) return Tip(lockedTips);
  isSelect = !isSelect;
  ShowState();
}

msg::EastCollapseTaskStartMsg TinkrelLittleAssistantItem::GetTaskStartMsg() const {
  // Choice is virtual, so each kind sends its own selection here; the base sends an empty text.
  return {.id = taskId, .customMsg = Choice()};
}

RewardParam TinkrelLittleAssistantItem::GetRewardParam(const msg::Ref<msg::EastCollapseRewards>& reward) {
  return {reward, title->GetText(), reward->customMsg};
}
