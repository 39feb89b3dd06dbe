#include "features/friends/Contacter.h"

using enum msg::ContactGroup;

bool Contacter::IsFriend() const {
  const auto& more = Friend->customFriendInfo;
  return more && more->identity == msg::ContactIdentity::CONTACT_IDENTITY_FRIEND &&
         std::ranges::any_of(Friend->group,
                             [](auto group) { return group != CONTACT_GROUP_EMENY && group != CONTACT_GROUP_BLACK; });
}
