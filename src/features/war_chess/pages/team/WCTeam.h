#pragma once

class HeroData;

// The team of a copy that has not begun: who stands on which of the cells where it starts. Slots keep their places.
namespace war_chess {
bool IsInTeam(int heroId);
bool JoinTeam(int heroId);  // into the first free slot; else the player is told why not
void LeaveTeam(int heroId);
void ClearInvalidHeros();  // the fallen, and those for whom there is no cell
}
