/*
 * Decides whether a player may be asked to be a friend, showing the reason as a tip if not.
 */
#include "features/friends/SocialUtility.h"

#include "data/player/PlayerData.h"
#include "features/friends/FriendData.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

// Gives the text key of the first obstacle found, or null if there is none. Full lists come before
// the contact's own state: with a full list, even somebody who is a friend already gets
// "FriendNumberIsFull".
static const char* ReasonAgainst(int serverId, int64_t playerId) {
  if (FriendData::IsFriendFull()) return "FriendNumberIsFull";
  if (serverId != Me().serverId && FriendData::IsKuafuFriendFull()) return "KuafuFriendNumberIsFull";
  const Contacter* known = FriendData::GetContacter(playerId);
  // A stranger is in none of the groups checked below.
  if (!known) return nullptr;
  if (known->IsInBlackList()) return "CannotAddFriendAsInBlacklist";
  if (known->IsInEnemy()) return "CannotAddFriendAsInEnemy";
  return known->IsFriend() ? "IsYourFriendAlready" : nullptr;
}

bool SocialUtility::CheckCanAddToFriend(int serverId, int64_t playerId) {
  const char* reason = ReasonAgainst(serverId, playerId);
  if (reason) Tip(T(reason));
  return !reason;
}
