#pragma once
#include <string>

// Says what the check was doing if the program dies of it, and ends a program that is stuck in it.
void NowDoing(std::string step);  // nothing: the watch is over
