#pragma once

void GivenGuides();        // the tutorial's manager and its mask, which only a login makes
void GivenRunningGuide();  // the same, and a guide of its own that waits
