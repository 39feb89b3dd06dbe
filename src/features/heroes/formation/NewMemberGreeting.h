#pragma once
#include <vector>

// The first of these heroes who has something to say says it, unless somebody has just spoken.
void GreetAsNewMembers(const std::vector<int>& heroIds);
