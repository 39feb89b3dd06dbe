#pragma once
#include <string>

// Where servers were joined, the union's name may exist twice: it is then told with the player's server, "Seal_007".
std::string ShownUnionName(const std::string& name);

bool IsUnionNameFitting(std::string_view name);
