#pragma once

struct TableTeamTarget;

// The way to what a team is for: a page, an NPC or an area. The pages that hide it close.
bool CanGoToTarget(const TableTeamTarget& target);
void GoToTarget(const TableTeamTarget& target);
