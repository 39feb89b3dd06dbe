#pragma once
#include <string>

#include "data/player/Me.h"
#include "protocol/Ref.h"

namespace msg {
struct LifeSkill;
}

class PlayerData {
 public:
  int64_t playerId = 0;
  int serverId = 0;
  std::string playerName;
  int sex = 0;
  int level = 0;
  int vip = 0;        // what switches compare
  int vipLevel = -1;  // what the chat's query answered
  int64_t playerFightPoint = 0;
  bool isNewServerHeroSkill = false;

  msg::Ref<msg::LifeSkill> GetLifeSkillByType(int type) const;  // or none
  int64_t GetItemCountById(int id, int itemBaseType) const;
  int HomeLobbyLevel() const;
};
