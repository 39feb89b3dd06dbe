#pragma once
class Page;

// Where the "Go" of a task leads, a row of `TableGameModuleTarget`. The page closes if the player may go there.
void GoToTarget(Page& page, int targetId);
void JumpToTask(Page& page, int targetId);  // not where that is closed today
