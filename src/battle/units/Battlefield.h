#pragma once
#include "battle/exports/FightExport.h"
#include "engine/nodes/Node.h"

class BattleHero;
class BattlePanel;
class BattleUnitManager;
class LoadEventManager;

// What a unit needs to know of the battle around it.
namespace Battlefield {
Node& Centre();  // positions on the field are local to it
LoadEventManager& Loads();
BattleUnitManager* Units();  // none outside of a battle
BattlePanel* Panel();        // none until it is loaded
BattleHero* Unit(const _SingleHero& who);
BattleHero* Unit(int64_t uid);
int MapId();     // 0 outside of a battle
bool IsBoard();  // of auto chess or war chess
void Put(Node& node, Node& parent, Vec3 position = {}, Vec3 euler = {}, float scale = 1);
Vec3 VectorOf(std::string_view cell);  // zero for an empty one
}
