#pragma once
#include "protocol/contacts.h"

// Another player whom this one knows, whatever they are to each other.
class Contacter {
 public:
  msg::Ref<msg::FriendInfo> Friend;
  bool UnreadChatMsg = false;

  bool IsFriend() const;
  bool IsInEnemy() const { return IsIn(msg::ContactGroup::CONTACT_GROUP_EMENY); }
  bool IsInBlackList() const { return IsIn(msg::ContactGroup::CONTACT_GROUP_BLACK); }

 private:
  bool IsIn(msg::ContactGroup group) const { return std::ranges::count(Friend->group, group) > 0; }
};
