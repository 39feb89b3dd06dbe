/*
 * Turns the server's ladder war message into a bracket of regions, groups and players, and answers
 * lookups in it. UpdateData replaces regions and winners as a whole, each constructor building the
 * level below it, while curSelectRegionIdx is left alone and so survives. The player id also tells
 * the state of a place: negative is undecided, zero is empty, positive is a known player. Pointers
 * from TopRace and GetGrpData lead into regionData and must not be kept across an update.
 */
#include "features/pvp/ladder_war/LadderWarTreeData.h"

#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "protocol/ladder_war.h"
#include "protocol/player.h"
#include "tables/TableTextBlo.h"

LadderWarPlayerData::LadderWarPlayerData(const msg::LadderWarPlayerSimpleInfo& info)
    : playerId(info.playerId), winState(info.winnerState), isBet(info.isBet), isBetPlayer(info.isBetPlayer) {
  const auto& shown = info.displayInfo;
  // Without display information the name, icon and numbers keep their defaults; the id, the result
  // and the bet flags are already set.
  if (!shown) return;
  playerName = shown->nickName;
  headIcon = shown->icon;
  serverId = shown->serverId;
  fashionId = shown->fashionId;
  playerLevel = shown->level;
  heroId = shown->modelId;
}

std::string LadderWarPlayerData::ShownName() const {
  if (IsStageNotArrive()) return T("LadderWar_NotDefine");
  if (IsPlayerEmpty()) return T("LadderWar_RoundEmpty");
  return playerId == Me().playerId ? T("LadderWar_MyColorName", playerName) : playerName;
}

LadderWarRaceGrp::LadderWarRaceGrp(const msg::LadderWarRaceGroupInfo& info)
    : grpId(info.grpId), raceProgressType(RaceType(int{info.raceProgressType})) {
  for (const auto& player : info.playersInfo) playerData.emplace_back(*player);
  // A group sent without players gets two default ones. Their id of -1 reads as undecided, so both
  // places can still be drawn.
  if (playerData.empty()) playerData.resize(2);
}

bool LadderWarRaceGrp::CanCheck() const {
  // An empty list would pass this test, but the constructor leaves at least one player in it, and
  // the default ones with -1 fail.
  return std::ranges::all_of(playerData, [](const auto& player) { return player.playerId > 0; });
}

LadderWarRegionData::LadderWarRegionData(const msg::LadderWarRegionInfo& info)
    : regionId(info.regionId), progressTime(info.progressTime.begin(), info.progressTime.end()) {
  for (const auto& group : info.raceGrp) raceGrpData.emplace_back(*group);
}

void LadderWarTreeData::UpdateData(const msg::SCLadderWarInfo& info) {
  seasonStartTime = info.seasonStartTime;
  seasonEndTime = info.seasonEndTime;
  seasonNum = info.seasonNum;
  joinType = PlayerJoinType(int{info.joinType});
  raceProgressType = RaceType(int{info.raceProgressType});
  myGrpId = info.myGrpId;
  myRegionId = info.myRegionId;
  // The loops only append, so without clearing, each update would add a second bracket behind the
  // first.
  regionData.clear();
  for (const auto& region : info.regionInfo) regionData.emplace_back(*region);
  winnerInfo.clear();
  for (const auto& winner : info.winnerInfo) winnerInfo.emplace_back(*winner);
}

// This is the position in the list, the fifth entry, and not topRaceRegionId.
const LadderWarRegionData* LadderWarTreeData::TopRace() const { return At(regionData, topRace); }

const LadderWarRaceGrp* LadderWarTreeData::GetGrpData(int grpId) const {
  for (const auto& region : regionData) {
    if (const auto* group = Find(region.raceGrpData, &LadderWarRaceGrp::grpId, grpId)) return group;
  }
  return nullptr;
}

void LadderWarTreeData::MarkBet(int64_t playerId) {
  for (auto& region : regionData) {
    for (auto& group : region.raceGrpData) {
      for (auto& player : group.playerData) {
        // The walk goes on after a hit, since a player who advances may stand in several groups.
        if (player.playerId == playerId) player.isBet = player.isBetPlayer = true;
      }
    }
  }
}
