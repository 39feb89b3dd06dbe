#pragma once
#include "protocol/crafting.h"

class GameServer;
namespace msg {
struct Hero;
}

namespace sample {
class Player;

// What the sample player has learnt, in the field and in the workshops.
struct Skills {
  Skills();
  std::map<int, msg::LifeSkill> byType;  // LifeSkillType
  auto Saved() { return std::tie(byType); }

  const msg::LifeSkill& Practise(int type, int exp);
  const msg::LifeSkill& Advance(GameServer& server, int type);  // for a price, or it is refused
};
Skills& SkillsOf(GameServer& server);

int BookPoints(const msg::Hero& hero);                // the skill points that a hero has from books
void Teach(Player& me, msg::Hero& hero, int points);  // a hero rises as high as the captain, and no higher
}
