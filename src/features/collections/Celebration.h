#pragma once
#include "ui/pages/Page.h"

// What the pages of the collections have in common.

void ShowActiveValue(int activeValue);  // counts up what a collection has become worth

// Pages that come and go behind a curtain.
Routine OpenBehindCurtain(std::string pageName, float seconds);
Routine CloseBehindCurtain(Page& page);
void DrawCurtain();  // so that the page behind it is seen
