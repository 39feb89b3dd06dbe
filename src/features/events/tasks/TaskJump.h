#pragma once
class Page;

// Where the "Go" of a task leads, a row of `TableGameModuleTarget`. The page closes if the player may go there.
void JumpToTask(Page& page, int targetId);
