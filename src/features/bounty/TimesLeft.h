#pragma once
#include <string>

// "2/3": how often the player may still do today what TableModuleTimes limits.
std::string TimesLeft(int timesType, int used);
