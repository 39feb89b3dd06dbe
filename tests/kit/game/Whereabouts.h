#pragma once
#include <string>

// Where the player of a whole client is.
bool IsPlaying();       // logged in, and the line holds
std::string PageNow();  // the foremost
bool IsInTown();        // where nothing is asked, and nothing holds them back
