#pragma once

// Raises the curtains and parts the clouds that somebody has let fall for a page: what is told now hides the pages, and
// who would raise them sleeps.
void MakeWay();
