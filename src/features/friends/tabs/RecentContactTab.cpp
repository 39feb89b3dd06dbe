#include "features/friends/tabs/RecentContactTab.h"

#include "features/chat/Events.h"
#include "features/friends/Events.h"
#include "features/friends/FriendData.h"

using namespace CommonEvent;
using enum RecentActionType;

static Class<RecentContactTab> recentContactTabEntry{"RecentContactTab"};

void RecentContactTab::RegistHandler() {
  ContactsTab::RegistHandler();
  On(ON_CHAT_PRIVATE_NEW_MSG, &RecentContactTab::ShowContacts);
  On(ON_FRIEND_ADD_LAST_INTERACTION, [this] { ShowContacts(); });
  On(ON_FRIEND_NETWORK_GET_RECENT_CONTACTERS, [this] { ShowContacts(); });
  On(ON_FRIEND_NETWORK_GET_RECENT_INTERACTION, [this] { ShowContacts(); });
  for (const auto& event : {ON_FRIEND_NETWORK_REMOVE_RECENT_CONTACT, ON_FRIEND_NETWORK_REMOVE_RECENT_INTERACT})
    On(event, [this](int, int64_t playerId) { Forsake(playerId); });
}

void RecentContactTab::Init() {
  if (!Params().empty()) Choose(Params().front().Get<FriendPageParam>());
}

void RecentContactTab::Refresh() {
  FriendTabBtns[std::to_underlying(currentRecentType)].SetQuiet(true);
  ShowContacts();
  ShowChat();
}

void RecentContactTab::Release() {
  ContactsTab::Release();
  currentRecentType = Contact;
}

ContactItemType RecentContactTab::RowType() const {
  return currentRecentType == Contact ? ContactItemType::RecentContact : ContactItemType::RecentInteract;
}

std::vector<int64_t> RecentContactTab::Players() const {
  const auto& relations = FriendData::GetFriendData().relations;
  return currentRecentType == Contact ? relations.recentContactIds : relations.recentInteractIds;
}

void RecentContactTab::ShowRecent(RecentActionType type) {
  currentRecentType = type;
  ShowContacts();
  if (type == Interactive && !FriendData::GetFriendData().IsLoadRecentInteractData)
    FriendData::CSGettRecentInteractersRequest();
}
