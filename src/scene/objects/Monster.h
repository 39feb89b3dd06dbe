#pragma once
#include "protocol/Enumerations.h"
#include "scene/objects/GameObj.h"

struct MonsterAIData {
  bool isNpc = false, showBossEffect = false;
};

class Monster : public GameObj {
 public:
  explicit Monster(SceneObjectType type = SceneObjectType::Monster) : GameObj(type) {}

  int monsterId = 0;
  msg::MonsterType MsType = msg::MonsterType::WILD_MONSTER;
  std::optional<MonsterAIData> M_AI_Data;
};
