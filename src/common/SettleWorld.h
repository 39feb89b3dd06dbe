#pragma once

// For modes that take the place of the world: nobody looks for the player any longer, and nothing that they began goes
// on.
void SettleWorld();
