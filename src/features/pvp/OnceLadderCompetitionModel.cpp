#include "features/pvp/OnceLadderCompetitionModel.h"

#include "base/Cells.h"
#include "base/Find.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/ladder_war.h"
#include "tables/TableConfig.h"

using enum msg::CompetitionState;

static constexpr int bouts = 3;
static constexpr int firstBout = static_cast<int>(CCommonFormationType::LADDER_COMPETITION_FIGHT1);

void OnceLadderCompetitionModel::SetMainData(const msg::SCOnceLadderCompetitionData& reply) {
  ladderCompetitionPlayerDatas.clear();
  onceCompetitionDatas.clear();
  for (const auto& record : reply.playerDatas) {
    LadderCompetitionPlayerData player;
    player.Init(*record);
    ladderCompetitionPlayerDatas.try_emplace(player.playerId, player);
  }
  for (const auto& record : reply.competitionDatas) {
    OnceCompetitionData bout;
    bout.Init(*record);
    onceCompetitionDatas.try_emplace(bout.index, bout);
  }
  supportPlayerId = reply.supportPlayerId;
}

// They never shrink.
void OnceLadderCompetitionModel::SetPlayerSupportNum(const msg::SCLadderCompetitionSupportRefresh& reply) {
  for (const auto& count : reply.supportPlayerData) {
    const auto player = ladderCompetitionPlayerDatas.find(count->playerId);
    if (player == ladderCompetitionPlayerDatas.end()) continue;
    player->second.SetPlayerSurppotNum(std::max<int>(player->second.supportNum, count->supportNum));
  }
}

void OnceLadderCompetitionModel::AddPlayerSupportNum(const msg::SCLadderCompetitionSupport& reply) {
  const auto player = ladderCompetitionPlayerDatas.find(reply.playerId);
  if (player == ladderCompetitionPlayerDatas.end()) return;
  const bool isNew = std::exchange(supportPlayerId, player->first) != player->first;
  player->second.SetPlayerSurppotNum(player->second.supportNum + isNew);
}

void OnceLadderCompetitionModel::ClearPairing() {
  auto formations = std::move(ladderCompetitionFormationData);
  *this = {};
  ladderCompetitionFormationData = std::move(formations);
}

static bool IsKnown(msg::CompetitionState state) { return state >= PREPARE && state <= FINISH; }

msg::CompetitionState OnceLadderCompetitionModel::GetOnceLadderCompetitionState() const {
  msg::CompetitionState state = PREPARE;
  for (const auto& [index, bout] : onceCompetitionDatas) {
    if (state != FIGHTING && IsKnown(bout.state)) state = bout.state;
  }
  return state;
}

// The one that is fought, else the first after those that are over, else the last.
int OnceLadderCompetitionModel::GetOnceLadderCompetSession() const {
  int session = 0;
  msg::CompetitionState state = FINISH;
  for (const auto& [index, bout] : onceCompetitionDatas) {
    if (!IsKnown(bout.state) || (bout.state == PREPARE && state != FINISH)) continue;
    session = index;
    state = bout.state;
  }
  return session;
}

int64_t OnceLadderCompetitionModel::GetCurrentSessionStartTime(int index) const {
  const auto bout = onceCompetitionDatas.find(index);
  return bout == onceCompetitionDatas.end() ? 0 : bout->second.startTime;
}

bool OnceLadderCompetitionModel::IsGetReadyTime() const {
  const auto first = onceCompetitionDatas.find(1);
  return first != onceCompetitionDatas.end() && first->second.state == PREPARE &&
         ServerTimerTool::CurrentUTCJavaTime() <
             first->second.startTime - int64_t{1000} * TableConfig::ladderWarReadyWindowTime;
}

bool OnceLadderCompetitionModel::IsLadderCompetitionFormation(int type) {
  return type >= firstBout && type < firstBout + bouts;
}

CCommonFormationType OnceLadderCompetitionModel::GetCommonFormationTypeByIndex(int index) {
  return index >= 1 && index <= bouts ? CCommonFormationType(firstBout + index - 1) : CCommonFormationType::NONE;
}

int OnceLadderCompetitionModel::GetFormationMaxNum(CCommonFormationType type) {
  const auto numbers = Numbers(TableConfig::ladderCompetitionFormationNum);
  const auto* number = At(numbers, static_cast<int>(type) - firstBout);
  return number ? *number : 5;
}
