#include "features/friends/tabs/GroupTab.h"

#include "features/friends/Events.h"
#include "features/friends/FriendData.h"

using enum msg::ContactGroup;
using namespace CommonEvent;

static Class<GroupTab> groupTabEntry{"GroupTab"};

void GroupTab::RegistHandler() {
  ContactsTab::RegistHandler();
  On(ON_FRIEND_GROUP_TAB_GROUP_BTN_CLICK, &GroupTab::Refresh);
  On(ON_FRIEND_NETWORK_APPLY_CONTACTER, &GroupTab::Refresh);
}

void GroupTab::Init() { FriendData::CSGetContacterGroupRequest(currentGroup); }

void GroupTab::Refresh() {
  ShowGroups();
  ShowContacts();
  ShowChat();
}

void GroupTab::ShowContacts() {
  ContactsTab::ShowContacts();
  NumberStatisticText = GetStatisticText();
}

void GroupTab::ShowGroups() {
  listed.clear();
  std::vector<Dropdown::Option> names;
  for (const auto& [group, info] : FriendData::GetFriendData().groups.Groups()) {
    listed.push_back(group);
    names.push_back({info.Name, nullptr});
  }
  GroupChoose->SetOptions(std::move(names));
  const auto current = std::ranges::find(listed, currentGroup);
  if (current != listed.end()) GroupChoose->SetValue(static_cast<int>(current - listed.begin()));
}

// The customer service's agent is in no group, and at hand in all.
std::vector<int64_t> GroupTab::Players() const {
  std::vector<int64_t> players = FriendData::PlayersOf(currentGroup);
  if (const Contacter* agent = FriendData::GetFriendData().contacters.GetVipKF())
    players.insert(players.begin(), agent->Friend->playerId);
  return players;
}

bool GroupTab::ListsSystem() const { return currentGroup == CONTACT_GROUP_FRIEND; }

void GroupTab::OnGroupBtnClick(int option) {
  const int* group = At(listed, option);
  if (!group || *group == currentGroup) return;
  currentGroup = *group;
  Forget();
  Refresh();
  FriendData::CSGetContacterGroupRequest(currentGroup);
}

void GroupTab::OnEditGroupBtnClick() { EventManager::TriggerEvent(ON_FRIEND_EDIT_GROUP_TAB_SHOW, true); }

std::string GroupTab::GetStatisticText() const {
  const auto& data = FriendData::GetFriendData();
  if (!data.groups.GetGroup(currentGroup)) return "";
  const int count = data.groups.GetGroupContacterNum(currentGroup);
  if (currentGroup == CONTACT_GROUP_EMENY) return fmt::format("{}/{}", count, int(data.setting.enemyMaxLimit));
  if (currentGroup == CONTACT_GROUP_BLACK) return fmt::format("{}/{}", count, int(data.setting.blackMaxLimit));
  return fmt::format("{}/{}/{}", count, int(data.setting.friendCount), int(data.setting.friendMaxLimit));
}
