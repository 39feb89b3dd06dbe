#pragma once
#include "data/player/Me.h"
#include "protocol/Ref.h"

namespace msg {
struct LifeSkill;
}

class PlayerData {
 public:
  int level = 0;
  bool isNewServerHeroSkill = false;

  msg::Ref<msg::LifeSkill> GetLifeSkillByType(int type) const;  // or none
  int64_t GetItemCountById(int id, int itemBaseType) const;
  int HomeLobbyLevel() const;
};
