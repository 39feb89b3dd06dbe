#pragma once
#include "protocol/crafting.h"

class GameServer;

namespace sample {
// What the sample player has learnt, in the field and in the workshops.
struct Skills {
  Skills();
  std::map<int, msg::LifeSkill> byType;  // LifeSkillType

  const msg::LifeSkill& Practise(int type, int exp);
  const msg::LifeSkill& Advance(GameServer& server, int type);  // for a price, or it is refused
};
Skills& SkillsOf(GameServer& server);
}
