#pragma once

class Page;

// Closes a page that makes no sense without a team, with whatever was opened over it.
void CloseWithCovers(Page& page);
