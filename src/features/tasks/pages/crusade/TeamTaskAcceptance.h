#pragma once
#include "base/Callback.h"

struct TableSceneNpc;

// How a team takes its daily task, from whichever page.
namespace TeamTaskAcceptance {
int ParseMinLevelFromLevelRegion(std::string_view region);  // 30 of "30-40"; 0 of anything else

void AskForTeam(Callback<void()> lookForOne);  // of a player without a team
void OpenSwiftTeam();

// Members of a lower level may belong to another NPC. Then the player is asked whether to go there, and this is true.
bool SendsElsewhere(const TableSceneNpc& ownNpc, int minLevel);
void Accept();
}
