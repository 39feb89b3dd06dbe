#pragma once
#include <string>

struct TableQXDex;
struct TableQXDexDescription;

// What a row of the catalogue asks for, and what it gives, in words.
namespace CatalogueTexts {
std::string GetConditionText(const TableQXDexDescription* description, const TableQXDex& row);
std::string GetPropText(const TableQXDex& row);
}
