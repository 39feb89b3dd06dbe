/*
 * Copies competition messages into plain records that pages can keep. Parts of a message may be
 * absent, and each case has its own fallback: player details stay untouched, enemy fields take
 * defaults, and line-ups become null.
 */
#include "features/pvp/LadderCompetitionRecords.h"

#include "data/formations/FormationData.h"
#include "protocol/ladder_war.h"
#include "protocol/player.h"

void LadderCompetitionPlayerData::Init(const msg::LadderCompetitionPlayerData& data) {
  serverId = data.displayServerId;
  ladderRank = data.rank;
  ladderScore = data.score;
  isLeft = data.isLeft;
  supportNum = data.supportNum;
  const auto& shown = data.displayInfo;
  // Rank, score, side and support are already taken by now; without displayInfo the identity and
  // looks keep their former values.
  if (!shown) return;
  playerId = shown->playerId;
  name = shown->nickName;
  icon = shown->icon;
  fightPower = shown->fightPower;
  playerLv = shown->level;
  heroId = shown->modelId;
  fashionId = shown->fashionId;
}

void OnceCompetitionData::Init(const msg::OnceCompetitionData& data) {
  state = msg::CompetitionState(data.state);
  index = data.index;
  groupId = data.groupId;
  startTime = data.startTime;
  endTime = data.endTime;
  winPlayerId = data.winPlayerId;
  replayUrl = data.replayUrl;
}

// An absent record gives null rather than an empty formation, so callers must check before use.
static std::shared_ptr<FormationData> LineUp(const msg::Ref<msg::PlayerFormation>& record) {
  if (!record) return nullptr;
  const auto formation = std::make_shared<FormationData>(record->formationId, FormationData::DEFAULT_ARRAY_ID);
  formation->InitOtherBattleHero(*record);
  return formation;
}

void LadderCompetitonPKPlayerData::SetData(const msg::SCStartLadderCompetitionFight& data) {
  // Without enemy info the server id becomes 0 and the name empty, so nothing lingers from an
  // earlier fight.
  enemyServerId = FieldOr(data.enemyPlayerInfo, &msg::PlayerDisplayInformation::serverId, 0);
  enemyName = FieldOr(data.enemyPlayerInfo, &msg::PlayerDisplayInformation::nickName, "");
  selfFormationData = LineUp(data.selfFormation);
  enemyFormationData = LineUp(data.enemyFormation);
}
