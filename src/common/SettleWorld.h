#pragma once
#include "battle/FightType.h"

// Only one thing at a time has the whole screen: a scene, a fight, or a mode with a board or a sea of its own. Whoever
// takes it ends what has it. A mode goes by the kind of its fights, which leave it as it is; a scene is `None`.
void TakeScreen(FightType by);
bool IsScreenTaken();  // by a fight or a mode

// For modes that take the place of the world: nobody looks for the player any longer, and nothing that they began goes
// on.
void SettleWorld(FightType by);

// As such a mode ends, or a scene: its pages, its small map and its boxes go with it.
void ClearScreen();
