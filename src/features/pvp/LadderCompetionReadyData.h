#pragma once
#include "base/OrderedMap.h"
#include "protocol/Ref.h"

namespace msg {
struct LadderCompetitionReadyData;
}

struct LadderCompetionReadyPlayerData {
  int64_t playerId = 0;
  std::string name, icon;
  int displayServerId = 0;

  void Init(const msg::LadderCompetitionReadyData& data);
};

// The moments before a match, in which both players say that they are ready.
class LadderCompetionReadyData {
 public:
  int64_t readyTime = 0;  // when the match begins
  bool isSelfReady = false, isEnemyReady = false;
  OrderedMap<int64_t, LadderCompetionReadyPlayerData> playerDatas;

  void SetReadyData(int64_t time, bool self, bool enemy,
                    const std::vector<msg::Ref<msg::LadderCompetitionReadyData>>& players);
  void UpdateReadyStateData(bool self, bool enemy);
  void Clear();

  int GetReadyCountDownSecond() const;  // within the current minute
  const LadderCompetionReadyPlayerData* GetSelfPlayerData(int64_t selfPlayerId) const {
    return playerDatas.Find(selfPlayerId);
  }
  const LadderCompetionReadyPlayerData* GetOtherPlayerData(int64_t selfPlayerId) const;
};
