#include "features/friends/Contacter.h"

#include "data/common/ChatMarkup.h"

using enum msg::ContactGroup;
using enum msg::ContactIdentity;

bool IsFriendGroup(int group) {
  return group >= CONTACT_GROUP_FRIEND && group <= CONTACT_GROUP_KUAFU && group != CONTACT_GROUP_EMENY &&
         group != CONTACT_GROUP_BLACK;
}

bool Contacter::IsFriend() const {
  return Friend->customFriendInfo->identity == CONTACT_IDENTITY_FRIEND &&
         std::ranges::any_of(Friend->group, IsFriendGroup);
}

void Contacter::AddFriend() {
  Friend->group = {IsIn(CONTACT_GROUP_KUAFU) ? CONTACT_GROUP_KUAFU : CONTACT_GROUP_FRIEND};
  SetIdentity(CONTACT_IDENTITY_FRIEND);
}

void Contacter::ChangeFriendGroup(const Groups& groups) {
  DelFriendGroup();
  const auto next = std::ranges::find_if(groups, IsFriendGroup);
  if (next != groups.end()) Friend->group.push_back(*next);
}

void Contacter::DelFriend() {
  DelFriendGroup();
  Friend->customFriendInfo->friendlyDegree = 1;
  SetIdentity(CONTACT_IDENTITY_TEMP);
}

void Contacter::DelFriendGroup() { std::erase_if(Friend->group, IsFriendGroup); }

void Contacter::Shun(msg::ContactGroup group) {
  DelFriendGroup();
  if (!IsIn(group)) Friend->group.push_back(group);
  SetIdentity(CONTACT_IDENTITY_TEMP);
}

void Contacter::Forgive(msg::ContactGroup group) {
  std::erase(Friend->group, group);
  SetIdentity(CONTACT_IDENTITY_TEMP);
}

void Contacter::UpdateData(const msg::SCPushFriendInfo& change) {
  Friend->doubleFriend = change.doubleFriend;
  Friend->customFriendInfo->friendlyDegree = change.friendlyDegree;
  if (change.identity) Friend->identity = change.identity;
  if (!change.name.empty()) Friend->playerName = ChatMarkup::OfName(change.name);
}

// Records of its own, as the player's changes are made in them.
void Contacter::UpdateData(const msg::FriendInfo& info) {
  msg::FriendInfo own = info;
  own.playerName = ChatMarkup::OfName(own.playerName);
  own.unionName = ChatMarkup::OfName(own.unionName);
  own.customFriendInfo = own.customFriendInfo ? msg::CustomFriendInfo(*own.customFriendInfo) : msg::CustomFriendInfo();
  Friend = std::move(own);
}
