#pragma once
#include "protocol/contacts.h"

// The player sorts friends into four groups; those on other servers have one of their own.
bool IsFriendGroup(int contactGroup);

// Another player whom this one knows, whatever they are to each other. Names have lost their tags here.
class Contacter {
 public:
  using Groups = std::vector<msg::ContactGroup>;

  Contacter() = default;
  explicit Contacter(const msg::FriendInfo& info) { UpdateData(info); }

  msg::Ref<msg::FriendInfo> Friend;
  bool UnreadChatMsg = false;

  bool IsFriend() const;
  bool IsInEnemy() const { return IsIn(msg::ContactGroup::CONTACT_GROUP_EMENY); }
  bool IsInBlackList() const { return IsIn(msg::ContactGroup::CONTACT_GROUP_BLACK); }
  bool IsVipKF() const { return Friend->role == 1; }  // the agent of the customer service
  int FriendlyDegree() const { return Friend->customFriendInfo->friendlyDegree; }

  void AddFriend();
  void ChangeFriendGroup(const Groups& groups);  // to the first that is one of friends
  void DelFriend();
  void AddEnemy() { Shun(msg::ContactGroup::CONTACT_GROUP_EMENY); }
  void DelEnemy() { Forgive(msg::ContactGroup::CONTACT_GROUP_EMENY); }
  void AddBlankList() { Shun(msg::ContactGroup::CONTACT_GROUP_BLACK); }
  void DelBlankList() { Forgive(msg::ContactGroup::CONTACT_GROUP_BLACK); }

  void UpdateData(const msg::SCPushFriendInfo& change);
  void UpdateData(const msg::FriendInfo& info);  // all of it

 private:
  bool IsIn(msg::ContactGroup group) const { return std::ranges::count(Friend->group, group) > 0; }
  void SetIdentity(msg::ContactIdentity identity) { Friend->customFriendInfo->identity = identity; }
  void DelFriendGroup();
  void Shun(msg::ContactGroup group);
  void Forgive(msg::ContactGroup group);
};
