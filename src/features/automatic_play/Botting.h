#pragma once
#include <string>

enum class BottingType;
struct TableSceneBotMonster;

// What the pages of automatic play have in common.
namespace botting {
void Toggle(BottingType type);  // ends whatever plays by itself, or else begins this
std::string NameOf(const TableSceneBotMonster& monster);
}
