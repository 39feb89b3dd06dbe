/*
 * Holds the start time, both ready flags and the players of a coming match. SetReadyData replaces
 * all of it, while UpdateReadyStateData changes only the flags as confirmations arrive.
 */
#include "features/pvp/LadderCompetionReadyData.h"

#include "framework/time/ServerTimerTool.h"
#include "protocol/ladder_war.h"
#include "protocol/player.h"

void LadderCompetionReadyPlayerData::Init(const msg::LadderCompetitionReadyData& data) {
  displayServerId = data.displayServerId;
  // Without playInfo only the server id is taken.
  if (!data.playInfo) return;
  playerId = data.playInfo->playerId;
  name = data.playInfo->nickName;
  icon = data.playInfo->icon;
}

void LadderCompetionReadyData::SetReadyData(int64_t time, bool self, bool enemy,
                                            const std::vector<msg::Ref<msg::LadderCompetitionReadyData>>& players) {
  readyTime = time;
  UpdateReadyStateData(self, enemy);
  playerDatas.Clear();
  for (const auto& player : players) {
    // Players without playInfo have no key and are skipped. Of two records with the same id the
    // first wins.
    if (player->playInfo && !playerDatas.Has(player->playInfo->playerId))
      playerDatas[player->playInfo->playerId].Init(*player);
  }
}

void LadderCompetionReadyData::UpdateReadyStateData(bool self, bool enemy) {
  isSelfReady = self;
  isEnemyReady = enemy;
}

void LadderCompetionReadyData::Clear() {
  readyTime = 0;
  isSelfReady = false;
  playerDatas.Clear();
}

int LadderCompetionReadyData::GetReadyCountDownSecond() const {
  // Times are in milliseconds, and a start already past counts as 0. With 95500 ms left this gives
  // 95 whole seconds, then 35 within the minute.
  return std::max<int64_t>(readyTime - ServerTimerTool::CurrentUTCJavaTime(), 0) / 1000 % 60;
}

// Returns the first player with another id, or null if there is none.
const LadderCompetionReadyPlayerData* LadderCompetionReadyData::GetOtherPlayerData(int64_t selfPlayerId) const {
  for (const auto& [id, player] : playerDatas) {
    if (id != selfPlayerId) return &player;
  }
  return nullptr;
}
