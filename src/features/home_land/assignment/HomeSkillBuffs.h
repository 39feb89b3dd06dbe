#pragma once
#include <vector>

#include "protocol/home_land.h"

struct TableHomeHeroBuff;
struct TableHomeHeroSkill;

// What skills of heroes and decorations do for the home's buildings.
namespace HomeSkillBuffs {
enum Type { ForProduction = 1, ForCream = 6 };  // of production, the buff names the formula's type

std::vector<const TableHomeHeroSkill*> ActiveSkills(int heroId, int level, int star);
std::vector<const TableHomeHeroBuff*> BuffsOf(const TableHomeHeroSkill& skill, int type, int formulaType = 0);
double Production(int heroId, int level, int star, int formulaType);  // all of a hero's, 0.1 for 10%
double Cream(int heroId, int level, int star);                        // likewise
double ProductionOfDresses(const std::vector<msg::Ref<msg::HomeLandDressInfo>>& owned, int formulaType);
}
