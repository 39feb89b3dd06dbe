/*
 * Keeps how far the player has come in the life skills, and raises heroes with experience.
 * Practise adds experience and climbs the levels that cost nothing. At a level with a price it
 * stops and leaves that price in `items`, until Advance takes it and has Practise go on with what
 * is left over.
 */
#include "local_servers/state/Skills.h"

#include "base/Find.h"
#include "local_servers/GameServer.h"
#include "local_servers/state/Player.h"
#include "queries/TableHeroLevelBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableLifeSkillLevel.h"

namespace sample {
static const TableLifeSkillLevel* LevelOf(const msg::LifeSkill& skill) {
  return First(tableLifeSkillLevelDao.GetByTwoIndex(skill.skillType, skill.level));
}

Skills::Skills() {
  using enum msg::LifeSkillType;
  for (int type = LIFE_SKILL_FELLING; type <= LIFE_TASK_COLLECTION; ++type) {
    const int exp = type >= LIFE_COMPOSE_SHIP && type <= LIFE_COMPOSE_JUMBO ? 60 : 20;
    byType[type] = {type, 3};
    Practise(type, exp);
  }
}

// Levels without a price come by themselves.
const msg::LifeSkill& Skills::Practise(int type, int exp) {
  msg::LifeSkill& skill = byType[type];
  skill.skillType = type;
  skill.exp += exp;
  // A full bar is not emptied while a price is due, so further practice piles up for later levels.
  // A row whose exp is 0 or less ends the climb as well.
  for (const auto* row = LevelOf(skill); row && row->exp > 0 && skill.exp >= row->exp; row = LevelOf(skill)) {
    skill.items = CommonMethod::ParseItemBase(row->cost);
    if (!skill.items.empty()) break;
    skill.exp -= row->exp;
    ++skill.level;
  }
  return skill;
}

const msg::LifeSkill& Skills::Advance(GameServer& server, int type) {
  const auto known = byType.find(type);
  const auto* row = known == byType.end() ? nullptr : LevelOf(known->second);
  if (!row || row->exp < 0 || known->second.exp < row->exp) throw Refusal{"You need more practice."};
  // The price goes first: if Take throws, the skill is still as it was.
  PlayerOf(server).Take(CommonMethod::ParseItemBase(row->cost));
  known->second.exp -= row->exp;
  ++known->second.level;
  known->second.items.clear();
  return Practise(type, 0);
}

Skills& SkillsOf(GameServer& server) { return server.Shared<Skills>(); }

void Teach(Player& me, msg::Hero& hero, int points) {
  hero.exp += points;
  while (hero.level < me.info.level && hero.exp >= TableHeroLevelBlo::GetHeroExpByLevel(hero.level)) {
    hero.exp -= TableHeroLevelBlo::GetHeroExpByLevel(hero.level++);
    ++hero.skillPoint;
  }
  // At the captain's level the surplus is lost: with 100 needed and 130 gathered, 100 stay.
  hero.exp = std::min(hero.exp, TableHeroLevelBlo::GetHeroExpByLevel(hero.level));
  me.Sync(hero);
}
}
