/*
 * Shows one of the game's own senders as a row, and on a press marks its messages read before
 * telling the list which sender was chosen.
 */
#include "features/friends/rows/SystemContacterItem.h"

#include "features/friends/FriendData.h"
#include "ui/red_points/RedPointComponent.h"

using enum msg::SystemContacter;

static Class<SystemContacterItem> systemContacterItemEntry{"SystemContacterItem"};

void SystemContacterItem::Init(int systemType, Callback<void(int)> clickBgAction, bool isSelected) {
  systemContacterType = systemType;
  clickAction = std::move(clickBgAction);
  // There are two looks only: a type other than the helper gets the picture and red point of the
  // notices.
  const bool isHelper = systemType == CONTACT_SYSTEM_HELPER;
  helper.SetActive(isHelper);
  notices.SetActive(!isHelper);
  SelectedObject.SetActive(isSelected);
  PinRedPoint(back->node, isHelper ? msg::RedPointType::SAIL_ASSISTANT : msg::RedPointType::SYSTEM_MESSAGE);
  const SysContacter* sender = FriendData::GetFriendData().contacters.GetSystemContacter(systemType);
  // If the sender is not known yet, the name stays as it was.
  if (sender) NameText = std::string(sender->ContacterInfo->playerName);
}

void SystemContacterItem::OnBackgroudClick() {
  auto& data = FriendData::GetFriendData();
  const SysContacter* sender = data.contacters.GetSystemContacter(systemContacterType);
  // The unread mark goes before the callback runs, because the tab behind it then reads
  // UnreadChatMsg to decide about the red point.
  if (sender && sender->UnreadChatMsg) data.SetUnreadSystemMsg(systemContacterType, false);
  clickAction(systemContacterType);
}
