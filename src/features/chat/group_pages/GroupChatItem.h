/*
 * Declares a row that knows its group by id and looks the group up when needed. The owner decides
 * which row is chosen and what a tap does.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/chat/group_pages/GroupChatItemHead.h"

// One of the player's chat groups, in their list.
class GroupChatItem : public Component {
 public:
  // The callback is kept and called at each tap on the background, so what it captures must live
  // as long as the row.
  void Init(int64_t groupId, bool isChosen, Callback<void(int64_t groupId)> clickBgAction);

 private:
  void OnBackgroudClick();
  void OnRightBtnClick();

  Ui<Button> back{this, "back", &GroupChatItem::OnBackgroudClick};
  Ui<Button> RightBtn{this, "RightBtn", &GroupChatItem::OnRightBtnClick};
  Ui<GroupChatItemHead> HeadGCIH{this, "HeadGCIH"};
  Ui<Text> GroupNameText{this, "GroupNameText"}, memberText{this, "memberText"};
  Ui<Node> SelectedObject{this, "SelectedObject"}, RedPoint{this, "RedPoint"};
  int64_t groupId = 0;
  Callback<void(int64_t)> clickAction;
};
