#pragma once
#include "scene/auto_path/AutoPathManager.h"

struct TableSceneNpc;

// Trips to the NPCs of two activities, with the page that opens there.
namespace CommonMethod {
void RespondEnterSpringActivity();  // the invitation at the first time, else to the cook
void ComeToSpringCookNPC();
void TransforScene(int sceneId);  // and from there on to the cook
void SpringAutoPath(const AutoPathResult& result);

void GoToPersonTasks();  // to who hands out the player's own daily tasks

// To who hands out the team's daily task; asks first if a member's level calls for another.
void GoToCrusadeFight(Callback<void()> pageCloseCallback = {});

// The members whose level calls for another NPC than the player's, each lower than those before.
struct LowMembers {
  std::string names = {};
  int level = 0;  // of the lowest
};
LowMembers FindLowMembers(const TableSceneNpc& ownNpc);
const TableSceneNpc* TeamTaskNpcFor(int level);  // none where nobody has tasks for it
}
