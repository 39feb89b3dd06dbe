/*
 * Turns a rank number into its text, and asks for another member's card, leaving the member in the
 * shared login state.
 */
#include "features/union/hall/MemberCard.h"

#include "common/Requests.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "tables/TableTextBlo.h"

std::string UnionRankName(int unionPlayerType) { return T(fmt::format("Union_Job_{}", unionPlayerType)); }

void OpenMemberCard(const msg::Ref<msg::UnionMemberShowInfo>& member, FriendTabOpenType from, bool isTransferring) {
  if (!member || member->playerId == Me().playerId) return;
  // Both fields are set before the request goes out, so they are in place when its answer arrives.
  Root().login.unionMemberInfo = member;
  Root().login.isTransfing = isTransferring;
  CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, member->playerId, {.tabType = from});
}
