#pragma once
#include "scene/auto_path/AutoPathManager.h"

// Trips to the NPCs of two activities, with the page that opens there.
namespace CommonMethod {
void RespondEnterSpringActivity();  // the invitation at the first time, else to the cook
void ComeToSpringCookNPC();
void TransforScene(int sceneId);  // and from there on to the cook
void SpringAutoPath(const AutoPathResult& result);

// To who hands out the team's daily task; asks first if a member's level calls for another.
void GoToCrusadeFight(Callback<void()> pageCloseCallback = {});
}
