#pragma once

// For modes that take the place of the world: nobody looks for the player any longer, and nothing that they began goes
// on.
void SettleWorld();

// As such a mode ends, or a scene: its pages, its small map and its boxes go with it.
void ClearScreen();
