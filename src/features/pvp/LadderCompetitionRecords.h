#pragma once
#include <memory>
#include <string>

#include "protocol/Enumerations.h"

class FormationData;

namespace msg {
struct LadderCompetitionPlayerData;
struct OnceCompetitionData;
struct SCStartLadderCompetitionFight;
}

// A competitor.
struct LadderCompetitionPlayerData {
  int64_t playerId = 0, fightPower = 0;
  int serverId = 0;  // as it is shown
  std::string name, icon;
  int playerLv = 0, heroId = 0, fashionId = 0;
  int ladderRank = 0, ladderScore = 0;
  bool isLeft = false;  // the side of the bracket
  int supportNum = 0;

  void Init(const msg::LadderCompetitionPlayerData& data);
  void SetPlayerSurppotNum(int num) { supportNum = num; }
};

// A match.
struct OnceCompetitionData {
  msg::CompetitionState state = {};
  int index = 0, groupId = 0;
  int64_t startTime = 0, endTime = 0;
  int64_t winPlayerId = 0;
  std::string replayUrl;

  void Init(const msg::OnceCompetitionData& data);
};

// The match that the player is about to fight.
struct LadderCompetitonPKPlayerData {
  int enemyServerId = 0;
  std::string enemyName;
  std::shared_ptr<FormationData> selfFormationData, enemyFormationData;

  void SetData(const msg::SCStartLadderCompetitionFight& data);
  void Clear() { *this = {}; }
};
