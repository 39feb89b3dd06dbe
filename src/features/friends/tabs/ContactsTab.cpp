/*
 * Keeps a list of players, the game's own senders above it, and a chat that follows whichever of
 * them is chosen. Derived tabs say who is listed and with which kind of row. A press on a row sets
 * the choice, repaints both lists and points the chat at it; events from the server redraw the
 * list, and drop the choice if that player is no longer in it. At most one of `chosen` and
 * `chosenSystem` is set at a time.
 */
#include "features/friends/tabs/ContactsTab.h"

#include "data/red_points/RedPointTips.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"
#include "framework/config/GameConfig.h"
#include "platform/AIHelpTool.h"
#include "protocol/system.h"

using enum msg::SystemContacter;
using namespace CommonEvent;

void ContactsTab::RegistHandler() {
  On(ON_FRIEND_NETWORK_DELETE_CONTACTER, &ContactsTab::Forsake);
  On(ON_FRIEND_NETWORK_ADD_BLACKLIST, &ContactsTab::Forsake);
  On(ON_FRIEND_NETWORK_REMOVE_BLACKLIST, &ContactsTab::Forsake);
  On(ON_FRIEND_NETWORK_REMOVE_ENEMY, &ContactsTab::Forsake);
  // A new name changes neither who is listed nor the choice, so repainting the rows is enough.
  On(ON_FRIEND_NETWORK_PUSH_FRIEND_INFO_CHANGE_NAME, [this](int64_t) { ContactParent.Refresh(); });
  On(ON_FRIEND_ONLINE, &ContactsTab::ShowContacts);
  On(ON_FRIEND_NETWORK_PUSH_FRIEND_INFO_CHANGE_FRIEND_DEGREE, &ContactsTab::ShowContacts);
  On([this](const msg::SCPushAddEnemy&) { ShowContacts(); });
  On([this](const msg::SCRedPoingList&) { ContactParent.Refresh(); });  // it says who has written
}

void ContactsTab::ShowContacts() {
  auto players = Players();
  // Ids without a contacter in FriendData are left out before the count, so emptyText shows even
  // if such ids are all there is.
  std::erase_if(players, [](int64_t playerId) { return !FriendData::GetContacter(playerId); });
  emptyText.SetActive(players.empty());
  ContactParent.Show(players, [this](ContacterItem& row, int64_t playerId) {
    // `chosen` is read when a row is filled, not when the list is shown, which is why ShowChosen
    // can move the mark with a mere Refresh.
    row.Init(RowType(), playerId, {this, &ContactsTab::ClickContacterItemBg}, playerId == chosen.playerId);
  });
  ShowSystemContacts();
}

void ContactsTab::ShowSystemContacts() {
  std::vector<int> senders;
  if (ListsSystem()) senders = {CONTACT_SYSTEM_MSG, CONTACT_SYSTEM_HELPER};
  // With this tag the helper is not listed; the notices still are, if the tab lists senders at
  // all.
  if (GameConfig::AuditTag == 1) std::erase(senders, CONTACT_SYSTEM_HELPER);
  systemPart.SetActive(!senders.empty());
  systemContacts.Show(senders, [this](SystemContacterItem& row, int sender) {
    row.Init(sender, {this, &ContactsTab::ClickSystemContacterItemBg}, sender == chosenSystem);
  });
}

void ContactsTab::ShowChat() {
  // The sender is tested first, then the player; a player id of 0, as Forget leaves it, means
  // nobody and blanks the chat.
  if (chosenSystem != none) {
    ChatTab->Init(chosenSystem == CONTACT_SYSTEM_MSG ? ChatType::System : ChatType::SmallSprite, 0, 0);
  } else if (chosen.playerId > 0) {
    ChatTab->Init(ChatType::Contacter, chosen.serverId, chosen.playerId, chosen.playerName);
  } else {
    ChatTab->SetBlank(true, ChatType::Contacter);
  }
  // A chat tab already open has been pointed at the new partner by Init above and is not opened a
  // second time.
  if (!ChatTab->IsShow()) ChatTab->ShowTab(std::vector<Any>());
}

void ContactsTab::ShowChosen() {
  ContactParent.Refresh();
  ShowSystemContacts();
  ShowChat();
}

void ContactsTab::Choose(const FriendPageParam& whom) {
  chosen = whom;
  chosenSystem = none;
  ShowChosen();
}

// Changes the state only; callers that stay open must call ShowChat afterwards, as Forsake does.
void ContactsTab::Forget() {
  chosen = {};
  chosenSystem = none;
}

void ContactsTab::ClickContacterItemBg(int serverId, int64_t playerId) {
  Choose({.serverId = serverId, .playerId = playerId});
  CheckRedPoint();
}

void ContactsTab::ClickSystemContacterItemBg(int sender) {
  // Clearing the player keeps a single choice, the counterpart of what Choose does with the
  // sender.
  chosen = {};
  chosenSystem = sender;
  ShowChosen();
  CheckRedPoint();
  if (sender != CONTACT_SYSTEM_MSG) AIHelpTool::Instance().CheckVipForAIHelp();
}

void ContactsTab::Forsake(int64_t playerId) {
  // Being taken off one list need not take a player out of this tab. If player 7 is chosen and
  // Players() still has 7, the chat stays; if not, it goes blank. The list is redrawn in both
  // cases.
  if (playerId == chosen.playerId && std::ranges::count(Players(), playerId) == 0) {
    Forget();
    ShowChat();
  }
  ShowContacts();
}

// The town's button says that somebody has written, until all of them are read.
void ContactsTab::CheckRedPoint() const {
  auto& data = FriendData::GetFriendData();
  const auto everybody = data.contacters.ContacterDic() | std::views::values;  // not only those of this tab
  // One unread contacter anywhere keeps the point lit. This method only puts points out; it does
  // not light them.
  if (std::ranges::none_of(everybody, &Contacter::UnreadChatMsg))
    ShowRedPoint(msg::RedPointType::FRIENT_MESSAGE, false);
  const SysContacter* notices = data.contacters.GetSystemContacter(CONTACT_SYSTEM_MSG);
  // An unknown sender counts as read.
  if (!notices || !notices->UnreadChatMsg) ShowRedPoint(msg::RedPointType::SYSTEM_MESSAGE, false);
}

void ContactsTab::Release() {
  CheckRedPoint();
  // Forgetting here lets the next opening start with no one chosen.
  Forget();
  ChatTab->CloseTab();
}
