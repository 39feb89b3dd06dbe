#pragma once
#include "data/heroes/HeroData.h"

class SkillTreeSimulateData;

// Plans for a hero's skills that the player has kept on this device: "1001,3,True;1002,0,False".
namespace SaveSimulateSkillTree {
void SaveSimulateData(int heroId, const SkillList& skills);
void ClearLocalData(int heroId);
void GetSimulateData(int heroId, SkillTreeSimulateData& tree);   // brings the tree to what was kept, if anything was
bool JudgeSkillDifference(int heroId, const SkillList& skills);  // from what was kept; also where nothing was
}
