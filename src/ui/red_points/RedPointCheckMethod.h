#pragma once

struct TableFormation;

// The red points that the client works out by itself. Whoever changes heroes, formations or the bag calls the check
// that this may concern.
namespace RedPointCheckMethod {
// Each sets one point for each of the five places of the formation.
void CheckHeroSkillRedPoint();
void CheckHeroSurpassRedPoint();
void CheckHeroPromoteRedPoint();
void CheckHeroIntensifyRedPoint();
void CheckHeroBreach();
void CheckHeroEquip();
void CheckHeroAdd();
void CheckHeroLevelUp();

void ShowFormationRedPoint();  // whether the next layout can be unlocked
bool CheckBagForamtionItem(const TableFormation* dict);
void CheckFormationRedPoint();  // all of the above

// A recruit ticket lights its point when there are more than the player has last seen. `isRemove`: the player has
// just seen `redPoint`.
void CheckBagRedPoint(bool isRemove = false, int redPoint = 0);
}
