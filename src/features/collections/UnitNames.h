#pragma once
#include <string>
#include <utility>
#include <vector>

// Heroes and ships to be gathered together, "Mira+Joran": green for those that the player has, red for the others.
std::string UnitNames(const std::vector<std::pair<std::string, bool>>& units);
