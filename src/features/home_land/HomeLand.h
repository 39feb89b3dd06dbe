#pragma once
#include <map>

#include "protocol/home_land.h"
#include "protocol/player.h"

// A home land as the server told of it: the player's own, or one that they look at.
struct HomeLand {
  using Plot = msg::Ref<msg::HomeBuildingGridArea>;

  std::map<int, Plot> gridInfo;                                             // by the plot's id
  std::map<int, msg::Ref<msg::HomeLandBuildingProduceState>> produceInfos;  // likewise
  std::map<int, msg::Ref<msg::HomeLandGridDressInfo>> gridDressInfos;       // by the decoration plot's id
  msg::Ref<msg::PlayerDisplayInformation> PlayerInfo;                       // whose it is
  int Prosperity = 0, WarValue = 0;
  int64_t monthCardEndTime = 0;

  int64_t OwnerId() const { return PlayerInfo ? int64_t{PlayerInfo->playerId} : 0; }
};
