/*
 * Fills the card of an arena rival from the server's data and keeps that data, so that later
 * presses on the card act on the rival shown.
 */
#include "features/pvp/arena/ArenaItemInfo.h"

#include "common/Requests.h"
#include "data/common/ChatMarkup.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "protocol/arena.h"
#include "tables/TableTextBlo.h"
#include "ui/tweens/UGUITweens.h"

static Class<ArenaItemInfo> arenaItemInfoEntry{"ArenaItemInfo"};

void ArenaItemInfo::Refresh(const msg::Ref<msg::ArenaPlayer>& info, int myRank) {
  scRankInfo = info;
  rank = T("Ranking", fmt::format("<color=#AF4A22FF>{}</color>", info->rank));
  const auto& player = *info->information;
  icon = player.icon;
  heroName = ChatMarkup::OfName(player.nickName);
  unionName = ChatMarkup::OfName(player.unionName);
  fightPower = player.fightPower;
  // A smaller number is the better rank: to a player ranked 8, rank 3 is a challenge and rank 12 a
  // rapid battle. ArenaPage::Challenge makes the same comparison.
  challengeBtn = T(info->rank < myRank ? "Challenge" : "RapidBattle");
}

void ArenaItemInfo::Turn() {
  constexpr float seconds = 0.3f;
  // The card starts with no width and opens to its full size, which looks like a card being
  // turned.
  node.SetLocalScale({0, 1, 1});
  UGUITweenScale::Begin(node, seconds, Vec3::one);
}

void ArenaItemInfo::ClickIcon() {
  if (!scRankInfo || !scRankInfo->information) return;
  Root().login.isSeeOtherPlayerChooseFormation = true;
  CommonMethod::SendOtherArenaPlayerInfoMsg(Me().serverId, scRankInfo->information->playerId);
}
